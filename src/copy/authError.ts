import { errorStatusOf } from '@/copy/errorKind'
import type { TextFunction } from '@/copy/inline'
import { coreUiLocale, type CoreUiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import { AUTH_ERROR_TEXTS } from './authErrorTexts'

export const PASSWORD_MIN_LENGTH = 8
export const PASSWORD_MAX_LENGTH = 128

const MAX_CODE_LENGTH = 80

const PROVIDER_NAMES = { google: 'Google', apple: 'Apple' } as const

export type SocialProvider = keyof typeof PROVIDER_NAMES

/** Returns the authentication service's error code in capital letters, or null if there is none. */
export function authErrorCode(error: unknown): string | null {
  if (typeof error !== 'object' || error === null || !('code' in error)) return null
  const { code } = error
  return typeof code === 'string' && code.length <= MAX_CODE_LENGTH ? code.toUpperCase() : null
}

/** True when the viewer closed the provider's sign-in page, which is not shown as an error. */
export const isSocialCancel = (code: unknown): boolean =>
  typeof code === 'string' && ['USER_CANCELLED_AUTHORIZE', 'ACCESS_DENIED'].includes(code.toUpperCase())

const messageOf = (error: unknown): string =>
  typeof error === 'object' && error !== null && 'message' in error ? String(error.message ?? '') : ''

/** True for a failed connection. Such errors have no code and are recognized by their message. */
export const isConnectionError = (error: unknown): boolean =>
  authErrorCode(error) === null &&
  /network|failed to fetch|offline|connection|timed? ?out/i.test(messageOf(error))

/**
 * The app's own error code for a password reset link that was already used. An earlier attempt has probably
 * set the password, but its response was lost.
 */
export const EARLIER_PASSWORD_ERROR_CODE = 'EARLIER_PASSWORD_SET'

type AuthErrorKey = keyof typeof AUTH_ERROR_TEXTS

const TEXT_KEY_BY_CODE: Readonly<Record<string, AuthErrorKey>> = {
  INVALID_EMAIL_OR_PASSWORD: 'wrongPassword',
  INVALID_PASSWORD: 'wrongPassword',
  USER_NOT_FOUND: 'wrongPassword',
  SIGNUP_AGE_RESTRICTED: 'tooYoung',
  INVALID_EMAIL: 'invalidEmail',
  EMAIL_NOT_VERIFIED: 'unverifiedEmail',
  PASSWORD_TOO_SHORT: 'shortPassword',
  PASSWORD_TOO_LONG: 'longPassword',
  USER_ALREADY_EXISTS: 'accountExists',
  USER_ALREADY_EXISTS_USE_ANOTHER_EMAIL: 'accountExists',
  INVALID_TOKEN: 'expiredLink',
  TOKEN_EXPIRED: 'expiredLink',
  [EARLIER_PASSWORD_ERROR_CODE]: 'earlierPassword',
  EMAIL_ALREADY_VERIFIED: 'alreadyVerified',
  VERIFICATION_EMAIL_NOT_ENABLED: 'verificationOff',
  TOO_MANY_REQUESTS: 'tooManyAttempts',
  RATE_LIMITED: 'tooManyAttempts',
  INVALID_CALLBACK_URL: 'blocked',
  INVALID_REDIRECT_URL: 'blocked',
  INVALID_ERROR_CALLBACK_URL: 'blocked',
  INVALID_NEW_USER_CALLBACK_URL: 'blocked',
  INVALID_ORIGIN: 'blocked',
  MISSING_OR_NULL_ORIGIN: 'blocked',
  CROSS_SITE_NAVIGATION_LOGIN_BLOCKED: 'blocked',
  FAILED_TO_CREATE_VERIFICATION: 'serviceFailed',
  FAILED_TO_CREATE_USER: 'serviceFailed',
  FAILED_TO_CREATE_SESSION: 'serviceFailed',
  INTERNAL_SERVER_ERROR: 'serviceFailed',
}

/**
 * Returns the key of the text for the first refused field that the viewer can correct. `text` is the
 * service's message, which names refused fields like this: "[body.email]".
 */
function refusedField(text: string): AuthErrorKey {
  if (/\[body\.email\]/i.test(text)) return 'invalidEmail'
  if (/\[body\.(?:new)?password\]/i.test(text)) return 'invalidPassword'
  return /\[body\.name\]/i.test(text) ? 'missingName' : 'refusedDetails'
}

/**
 * Message keys for a failed sign-in with a provider such as Apple. The text of `named` contains the
 * provider's name, and the one of `plain` doesn't.
 */
const SOCIAL_ERROR_KEYS = {
  PROVIDER_NOT_FOUND: { named: 'auth.error.socialNotConfigured', plain: 'auth.error.socialFailed' },
  SOCIAL_ACCOUNT_ALREADY_LINKED: {
    named: 'auth.error.socialAlreadyLinked',
    plain: 'auth.error.alreadyLinked',
  },
  LINKED_ACCOUNT_ALREADY_EXISTS: {
    named: 'auth.error.socialAlreadyLinked',
    plain: 'auth.error.alreadyLinked',
  },
  ACCOUNT_NOT_LINKED: { named: 'auth.error.socialNotLinked', plain: 'auth.error.accountNotLinked' },
  EMAIL_NOT_FOUND: { named: 'auth.error.socialIdentityRejected', plain: 'auth.error.appleNoEmail' },
  OAUTH_IDENTITY_REJECTED: {
    named: 'auth.error.socialIdentityRejected',
    plain: 'auth.error.identityRejected',
  },
  EMAIL_MISMATCH: { named: 'auth.error.socialIdentityRejected', plain: 'auth.error.identityRejected' },
  APPLE_SIGNUP_DISABLED: { named: null, plain: 'auth.error.appleSignUpPaused' },
  APPLE_ACCOUNT_DELETION_PENDING: { named: null, plain: 'auth.error.appleDeletionPending' },
  APPLE_SIGN_IN_RESTART_REQUIRED: { named: null, plain: 'auth.error.appleRestartRequired' },
} as const

type SocialCode = keyof typeof SOCIAL_ERROR_KEYS

const isSocialCode = (code: string | null): code is SocialCode =>
  code !== null && Object.hasOwn(SOCIAL_ERROR_KEYS, code)

/**
 * Returns the locale of `t`, which `message` needs. Callers of `authErrorMessage` pass `t`, but no locale.
 */
function localeOf(t: TextFunction): CoreUiLocale {
  // `t` returns the text for its locale, and here the text for each locale is that locale's code.
  const code = t('en', 'ko', 'ja', { 'zh-Hant': 'zh-Hant', 'zh-Hans': 'zh-Hans', pt: 'pt', es: 'es' })
  return coreUiLocale(code)
}

function socialMessage(code: SocialCode, t: TextFunction, provider?: SocialProvider): string {
  const locale = localeOf(t)
  const { named, plain } = SOCIAL_ERROR_KEYS[code]
  const appleHidesEmail = code === 'EMAIL_NOT_FOUND' && provider === 'apple'
  return named && provider && !appleHidesEmail
    ? message(locale, named, { provider: PROVIDER_NAMES[provider] })
    : message(locale, plain)
}

function textKeyOf(error: unknown, code: string | null): AuthErrorKey {
  if (isConnectionError(error)) return 'unreachable'
  if (code === 'VALIDATION_ERROR') return refusedField(messageOf(error))
  return TEXT_KEY_BY_CODE[code ?? ''] ?? (errorStatusOf(error) === 429 ? 'tooManyAttempts' : 'failed')
}

/**
 * Returns one of `AUTH_ERROR_TEXTS`. Use this for errors that the app itself detects, such as an invalid
 * password.
 */
export function authErrorTextByKey(name: AuthErrorKey, t: TextFunction): string {
  const texts: Readonly<Parameters<TextFunction>> = AUTH_ERROR_TEXTS[name]
  return t(...texts)
    .replace('{min}', String(PASSWORD_MIN_LENGTH))
    .replace('{max}', String(PASSWORD_MAX_LENGTH))
}

export function authErrorMessage(error: unknown, t: TextFunction, provider?: SocialProvider): string {
  const code = authErrorCode(error)
  return isSocialCode(code) ? socialMessage(code, t, provider) : authErrorTextByKey(textKeyOf(error, code), t)
}
