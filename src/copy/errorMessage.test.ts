import { errorMessage, NativeSignOutError } from './errorMessage'

const failure = (message: string, fields: object = {}) => Object.assign(new Error(message), fields)

const signOut = (fields: unknown) => new NativeSignOutError(fields)

const STORAGE = 'Secure storage is unavailable. Restart the app and try again.'
const ACTION = 'The app could not complete this action. Restart the app and try again.'
const ATTEMPTS = 'Too many attempts. Wait a moment and try again.'
const SIGN_OUT = 'Unable to sign out. Try again.'

test.each<[unknown, string]>([
  ['AUTH_REQUIRED', 'Unable to complete request. Try again.'],
  [{ code: 'AUTH_REQUIRED' }, 'Unable to complete request. Try again.'],
  [failure('Calling getvaluewithkeyasync failed', { code: 'AUTH_REQUIRED' }), STORAGE],
  [failure('at StoreModule.kt:42'), ACTION],
  [failure('at StoreModule.kt:main'), 'at StoreModule.kt:main'],
  [failure('', { code: 'AUTH_REQUIRED' }), 'Sign in to continue.'],
  [failure(' Enter a title. '), ' Enter a title. '],
  [failure(''), 'The request could not be completed.'],
  [new TypeError("Cannot read property 'id' of undefined"), 'The request could not be completed.'],
  [signOut({ code: 'AUTH_REQUIRED', message: 'network' }), SIGN_OUT],
  [signOut('nothing to read'), SIGN_OUT],
  [signOut({ code: 'rate_limited' }), ATTEMPTS],
  [signOut({ code: 'X'.repeat(81), status: 429 }), ATTEMPTS],
  [signOut(new TypeError('Request timed out')), "Couldn't reach VORDA. Check your connection and try again."],
  [
    signOut({ code: 'INVALID_ORIGIN' }),
    'The sign-out request was blocked for safety. Restart VORDA and try signing out again.',
  ],
  [signOut(failure('SecureStore is locked')), STORAGE],
])('the error %o is shown as "%s"', (error, sentence) => {
  expect(errorMessage(error, 'en')).toBe(sentence)
})

test("shows an error in the app's language, or in English if there is no translation", () => {
  expect(errorMessage(failure('  '), 'ko')).toBe('요청을 완료하지 못했습니다.')
  expect(errorMessage(new RangeError('Invalid count'), 'ko')).toBe('요청을 완료하지 못했습니다.')
  expect(errorMessage(signOut(null), 'es')).toBe('No se pudo cerrar sesión. Inténtalo de nuevo.')
  expect(errorMessage(signOut(null), 'sv')).toBe(SIGN_OUT)
})
