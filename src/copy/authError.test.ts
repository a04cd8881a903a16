import { say, type TextFunction } from '@/copy/inline'
import type { UiLocale } from '@/copy/locales'
import { authErrorCode, authErrorMessage, isSocialCancel, type SocialProvider } from './authError'

const textIn =
  (locale: UiLocale): TextFunction =>
  (en, ko, ja, others) =>
    say(locale, en, ko, ja, others)

const FAILED = 'The authentication request could not be completed. Try again.'
const UNREACHABLE = "Couldn't reach VORDA. Check your connection and try again."
const NO_EMAIL = "Apple didn't share an email address, so an account can't be created. Sign up another way."

test.each<[unknown, string]>([
  [{ code: 'INVALID_EMAIL_OR_PASSWORD', status: 401 }, 'The email or password is incorrect.'],
  [{ code: 'rate_limited', message: 'connection' }, 'Too many attempts. Wait a moment and try again.'],
  [{ code: 'VALIDATION_ERROR', message: '[BODY.EMAIL] [body.password]' }, 'Enter a valid email address.'],
  [
    { code: 'VALIDATION_ERROR', message: '[body.newPassword]' },
    'Use a password between 8 and 128 characters.',
  ],
  [{ code: 'VALIDATION_ERROR' }, "Some details couldn't be accepted. Check them and try again."],
  [{ code: 'PASSWORD_TOO_LONG' }, 'Use no more than 128 characters.'],
  [{ code: '', message: 'offline' }, FAILED],
  [{ code: 'X'.repeat(80), message: 'offline' }, FAILED],
  [{ code: 'X'.repeat(81), message: 'offline' }, UNREACHABLE],
  [new TypeError('Failed to fetch'), UNREACHABLE],
  [{ message: 'Request time out' }, UNREACHABLE],
  [{ status: 429 }, 'Too many attempts. Wait a moment and try again.'],
  ['offline', FAILED],
])('the error %o is shown as "%s"', (error, sentence) => {
  expect(authErrorMessage(error, textIn('en'))).toBe(sentence)
})

test.each<[string, SocialProvider | undefined, string]>([
  ['PROVIDER_NOT_FOUND', 'apple', 'Apple sign-in is not configured.'],
  [
    'PROVIDER_NOT_FOUND',
    undefined,
    'Social sign-in could not be completed. Try again, or sign in another way.',
  ],
  [
    'EMAIL_NOT_FOUND',
    'google',
    'VORDA could not safely match that Google identity. Use your verified account email.',
  ],
  ['EMAIL_NOT_FOUND', 'apple', NO_EMAIL],
  ['EMAIL_NOT_FOUND', undefined, NO_EMAIL],
])('the sign-in error %s with the provider %s is shown as "%s"', (code, provider, sentence) => {
  expect(authErrorMessage({ code }, textIn('en'), provider)).toBe(sentence)
  expect(authErrorMessage({ code }, textIn('ko'), provider)).toMatch(/[가-힣]/)
  expect(authErrorMessage({ code }, textIn('fr'), provider)).toBe(sentence)
})

test('reads error codes in any letter case, and ignores codes that are not strings', () => {
  expect([{ code: 'abc' }, { code: 429 }, {}, null].map(authErrorCode)).toEqual(['ABC', null, null, null])
  expect(
    ['Access_Denied', 'user_cancelled_authorize', 'OTHER', ['ACCESS_DENIED']].map(isSocialCancel),
  ).toEqual([true, true, false, false])
})
