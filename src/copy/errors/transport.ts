import { everyLocale } from '../inline'

export const signInCopy = everyLocale(
  'Sign in to continue.',
  '계속하려면 로그인하세요.',
  '続行するにはログインしてください。',
  {
    'zh-Hant': '請登入後繼續。',
    'zh-Hans': '请登录后继续。',
    pt: 'Entre para continuar.',
    es: 'Inicia sesión para continuar.',
  },
)

export const unavailableCopy = everyLocale(
  'The service is unavailable. Please try again.',
  '서비스를 사용할 수 없습니다. 잠시 후 다시 시도하세요.',
  'サービスを利用できません。しばらくしてからもう一度お試しください。',
  {
    'zh-Hant': '服務目前無法使用，請稍後再試。',
    'zh-Hans': '服务目前无法使用，请稍后再试。',
    pt: 'O serviço está indisponível. Tente novamente.',
    es: 'El servicio no está disponible. Inténtalo de nuevo.',
  },
)

/** Errors that the client reports itself when there is no valid response. */
export const TRANSPORT_ERROR_COPY = Object.freeze({
  REQUEST_TIMEOUT: everyLocale(
    'The request timed out. Check its status before trying again.',
    '요청 시간이 초과되었습니다. 다시 시도하기 전에 처리 상태를 확인하세요.',
    'リクエストがタイムアウトしました。もう一度試す前に処理状況を確認してください。',
    {
      'zh-Hant': '請求逾時。再次嘗試前請先確認處理狀態。',
      'zh-Hans': '请求超时。再次尝试前请先确认处理状态。',
      pt: 'A solicitação expirou. Confira o status antes de tentar novamente.',
      es: 'La solicitud agotó el tiempo de espera. Revisa su estado antes de intentarlo de nuevo.',
    },
  ),
  REQUEST_ABORTED: everyLocale(
    'The request was canceled.',
    '요청이 취소되었습니다.',
    'リクエストがキャンセルされました。',
    {
      'zh-Hant': '請求已取消。',
      'zh-Hans': '请求已取消。',
      pt: 'A solicitação foi cancelada.',
      es: 'La solicitud se canceló.',
    },
  ),
  NETWORK_ERROR: unavailableCopy,
})
