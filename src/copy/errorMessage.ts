import { authErrorCode, authErrorMessage, isConnectionError } from './authError'
import { errorCopy } from './errorCopy'
import { errorCodeOf, fieldOf, viewerMessageOf, rawErrorMessage } from './errorKind'
import { say, type TextFunction } from './inline'
import type { UiLocale } from './locales'

/** A failed sign-out. `failure` is what the authentication client returned or threw. */
export class NativeSignOutError extends Error {
  override readonly name = 'NativeSignOutError'
  readonly code: string | null
  readonly status: number | null

  constructor(failure: unknown) {
    const text = fieldOf(failure, 'message')
    super(typeof text === 'string' ? text : 'Sign-out request failed')
    const status = fieldOf(failure, 'status')
    this.code = authErrorCode(failure)
    this.status = typeof status === 'number' ? status : null
  }
}

/** Messages with which the phone reports a failure of its secure storage, or of a native call. */
const SECURE_STORE_FAILURE = /KeyChainException|SecureStore|[gs]etValueWithKeyAsync/i
const NATIVE_CALL_FAILURE = /FunctionCallException|\.(?:swift|java|kt):[0-9]/i

function signOutSentence(error: NativeSignOutError, t: TextFunction): string {
  const { code, status } = error
  if (code === 'RATE_LIMITED' || code === 'TOO_MANY_REQUESTS' || status === 429) {
    return authErrorMessage({ code: 'TOO_MANY_REQUESTS' }, t)
  }
  if (isConnectionError(error)) return authErrorMessage(error, t)
  if (code === 'INVALID_ORIGIN' || code === 'MISSING_OR_NULL_ORIGIN') {
    return t(
      'The sign-out request was blocked for safety. Restart VORDA and try signing out again.',
      '안전을 위해 로그아웃 요청이 차단되었습니다. VORDA를 다시 시작한 뒤 로그아웃을 다시 시도하세요.',
      '安全のためログアウトリクエストが拒否されました。VORDAを再起動してから、もう一度ログアウトしてください。',
      {
        'zh-Hant': '為了安全，登出請求已被封鎖。請重新啟動 VORDA 後再嘗試登出。',
        'zh-Hans': '为了安全，退出登录请求已被拦截。请重启 VORDA 后重试退出登录。',
        pt: 'O pedido para sair foi bloqueado por segurança. Reinicie o VORDA e tente sair novamente.',
        es: 'La solicitud para cerrar sesión se bloqueó por seguridad. Reinicia VORDA e intenta cerrar sesión de nuevo.',
      },
    )
  }
  return t(
    'Unable to sign out. Try again.',
    '로그아웃하지 못했습니다. 다시 시도하세요.',
    'ログアウトできませんでした。もう一度お試しください。',
    {
      'zh-Hant': '無法登出。請再試一次。',
      'zh-Hans': '无法退出登录。请重试。',
      pt: 'Não foi possível sair. Tente novamente.',
      es: 'No se pudo cerrar sesión. Inténtalo de nuevo.',
    },
  )
}

/** Returns the text that the app shows for any error. */
export function errorMessage(error: unknown, locale: UiLocale): string {
  const t: TextFunction = (en, ko, ja, others) => say(locale, en, ko, ja, others)
  if (!(error instanceof Error)) {
    return t(
      'Unable to complete request. Try again.',
      '요청을 처리하지 못했습니다. 다시 시도하세요.',
      'リクエストを完了できませんでした。もう一度お試しください。',
      {
        'zh-Hant': '無法完成請求。請重試。',
        'zh-Hans': '无法完成请求。请重试。',
        pt: 'Não foi possível concluir a solicitação. Tente novamente.',
        es: 'No se pudo completar la solicitud. Vuelve a intentarlo.',
      },
    )
  }
  const rawMessage = rawErrorMessage(error)
  if (SECURE_STORE_FAILURE.test(rawMessage)) {
    return t(
      'Secure storage is unavailable. Restart the app and try again.',
      '보안 저장소를 쓸 수 없습니다. 앱을 다시 시작한 뒤 시도하세요.',
      'セキュアストレージを利用できません。アプリを再起動してからもう一度お試しください。',
      {
        'zh-Hant': '安全儲存空間無法使用。請重新啟動 App 後重試。',
        'zh-Hans': '安全存储无法使用。请重启应用后重试。',
        pt: 'O armazenamento seguro está indisponível. Reinicie o app e tente novamente.',
        es: 'El almacenamiento seguro no está disponible. Reinicia la app y vuelve a intentarlo.',
      },
    )
  }
  if (NATIVE_CALL_FAILURE.test(rawMessage)) {
    return t(
      'The app could not complete this action. Restart the app and try again.',
      '앱이 이 작업을 마치지 못했습니다. 앱을 다시 시작한 뒤 시도하세요.',
      'アプリがこの操作を完了できませんでした。アプリを再起動してからもう一度お試しください。',
      {
        'zh-Hant': 'App 無法完成此操作。請重新啟動 App 後重試。',
        'zh-Hans': '应用无法完成此操作。请重启应用后重试。',
        pt: 'O app não conseguiu concluir esta ação. Reinicie o app e tente novamente.',
        es: 'La app no pudo completar esta acción. Reiníciala y vuelve a intentarlo.',
      },
    )
  }
  if (error instanceof NativeSignOutError) return signOutSentence(error, t)
  const hasViewerMessage = errorCodeOf(error) === null && viewerMessageOf(error).trim() !== ''
  // `errorCopy` returns such a message trimmed. In English it is shown unchanged.
  return locale === 'en' && hasViewerMessage ? rawMessage : errorCopy(error, locale)
}
