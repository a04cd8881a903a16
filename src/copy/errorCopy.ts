import { errorCodeOf, errorKind, errorStatusOf, viewerMessageOf, type ErrorKind } from './errorKind'
import { signInCopy, unavailableCopy } from './errors/transport'
import { CATALOG_ERROR_KEYS, ERROR_COPY } from './errorTable'
import { everyLocale, type LocaleTexts } from './inline'
import type { UiLocale } from './locales'
import { message, type PlainMessageKey } from './message'

export { everyLocale as errorCopyEntry }

const ERROR_KIND_COPY: Readonly<Record<ErrorKind, LocaleTexts>> = Object.freeze({
  input: everyLocale(
    "Some details couldn't be accepted. Check them and try again.",
    '일부 입력을 처리할 수 없습니다. 확인한 뒤 다시 시도하세요.',
    '一部の入力を受け付けられませんでした。確認してからもう一度お試しください。',
    {
      'zh-Hant': '部分內容無法接受。請檢查後再試。',
      'zh-Hans': '部分内容无法接受。请检查后再试。',
      pt: 'Alguns dados não puderam ser aceitos. Confira e tente novamente.',
      es: 'Algunos datos no se pudieron aceptar. Revísalos e inténtalo de nuevo.',
    },
  ),
  'sign-in': signInCopy,
  forbidden: everyLocale(
    "You don't have access to this.",
    '이 항목에 접근할 권한이 없습니다.',
    'このコンテンツにアクセスする権限がありません。',
    {
      'zh-Hant': '您沒有存取此項目的權限。',
      'zh-Hans': '您没有访问此项目的权限。',
      pt: 'Você não tem acesso a isto.',
      es: 'No tienes acceso a esto.',
    },
  ),
  missing: everyLocale(
    "This isn't available right now.",
    '지금은 볼 수 없는 항목입니다.',
    '現在ご利用いただけません。',
    {
      'zh-Hant': '目前無法使用此項目。',
      'zh-Hans': '目前无法使用此项目。',
      pt: 'Isto não está disponível no momento.',
      es: 'Esto no está disponible en este momento.',
    },
  ),
  conflict: everyLocale(
    'This changed in the meantime. Refresh and try again.',
    '그사이 내용이 바뀌었습니다. 새로고침한 뒤 다시 시도하세요.',
    'その間に内容が変更されました。再読み込みしてからもう一度お試しください。',
    {
      'zh-Hant': '內容在這段期間已變更。請重新整理後再試。',
      'zh-Hans': '内容在这段期间已变更。请刷新后再试。',
      pt: 'Isto mudou nesse meio tempo. Atualize e tente novamente.',
      es: 'Esto cambió mientras tanto. Actualiza e inténtalo de nuevo.',
    },
  ),
  'rate-limited': everyLocale(
    'Too many requests. Wait a moment and try again.',
    '요청이 너무 많습니다. 잠시 후 다시 시도하세요.',
    'リクエストが多すぎます。しばらくしてからもう一度お試しください。',
    {
      'zh-Hant': '請求過多。請稍候再試。',
      'zh-Hans': '请求过多。请稍候再试。',
      pt: 'Muitas solicitações. Aguarde um momento e tente novamente.',
      es: 'Demasiadas solicitudes. Espera un momento e inténtalo de nuevo.',
    },
  ),
  unavailable: unavailableCopy,
  other: everyLocale(
    'The request could not be completed.',
    '요청을 완료하지 못했습니다.',
    'リクエストを完了できませんでした。',
    {
      'zh-Hant': '無法完成請求。',
      'zh-Hans': '无法完成请求。',
      pt: 'Não foi possível concluir a solicitação.',
      es: 'No se pudo completar la solicitud.',
    },
  ),
})

const ERROR_CODE_LABEL = everyLocale('Error code', '오류 코드', 'エラーコード', {
  'zh-Hant': '錯誤代碼',
  'zh-Hans': '错误代码',
  pt: 'Código de erro',
  es: 'Código de error',
})

/**
 * Error codes whose texts are in the message catalogs. `formatErrorCopy` doesn't call `lookup` for these
 * codes.
 */
export const MESSAGE_ERROR_KEYS: Readonly<Record<string, PlainMessageKey>> = Object.freeze({
  ADULT_VERIFICATION_CHANNEL_INVALID: 'adultVerification.resultInvalid',
  ADULT_VERIFICATION_RESULT_INVALID: 'adultVerification.resultInvalid',
})

/** Returns the text for an error. `lookup` returns the text for an error code, if there is one. */
export function formatErrorCopy(
  error: unknown,
  locale: UiLocale,
  lookup: (code: string) => string | null | undefined,
): string {
  const code = errorCodeOf(error)
  if (code === null) {
    const viewerMessage = error instanceof Error ? viewerMessageOf(error).trim() : ''
    return viewerMessage || ERROR_KIND_COPY.other[locale]
  }
  const key = MESSAGE_ERROR_KEYS[code]
  if (key) return message(locale, key)
  const kind = errorKind(errorStatusOf(error))
  return lookup(code) ?? `${ERROR_KIND_COPY[kind][locale]} (${ERROR_CODE_LABEL[locale]}: ${code})`
}

/** Like `formatErrorCopy`, with the texts of `CATALOG_ERROR_KEYS` and `ERROR_COPY`. */
export function errorCopy(error: unknown, locale: UiLocale = 'en'): string {
  return formatErrorCopy(error, locale, code => {
    const key = CATALOG_ERROR_KEYS[code]
    return key ? message(locale, key) : ERROR_COPY[code]?.[locale]
  })
}
