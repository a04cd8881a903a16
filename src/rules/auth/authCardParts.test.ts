import { authAvailability, type AuthConfig } from './authAvailability'
import { authCardParts } from './authCardParts'
import { emptyAuthForm } from './authForm'
import type { AuthMode } from './authMode'
import { isNewAccount } from './isNewAccount'

const ALL = { emailEnabled: true, emailDelivery: 'SMTP', googleEnabled: true, appleEnabled: true } as const
const NO_EMAIL = { ...ALL, emailEnabled: false }
const NOTHING = { ...NO_EMAIL, googleEnabled: false, appleEnabled: false }

function partsOf(mode: AuthMode, config: AuthConfig, changes: { lastMethodKnown?: boolean } = {}) {
  const available = authAvailability(mode, config, true)
  const parts = authCardParts({
    mode,
    available,
    configured: config !== null,
    form: emptyAuthForm(available.anyProvider),
    lastMethodKnown: true,
    callbackFailed: false,
    ...changes,
  })
  return Object.entries(parts).flatMap(([name, there]) => (there ? name : []))
}

test.each<[AuthMode, string, AuthConfig, string[]]>([
  ['sign-in', 'nothing known yet', null, ['reward', 'email', 'submit', 'links']],
  ['sign-in', 'everything', ALL, ['reward', 'providers', 'signInConsent', 'continueWithEmail', 'links']],
  ['sign-in', 'no email', NO_EMAIL, ['reward', 'providers', 'signInConsent', 'links']],
  ['sign-in', 'nothing', NOTHING, ['reward', 'noSignIn', 'links']],
  [
    'sign-up',
    'no email',
    NO_EMAIL,
    ['noEmail', 'providers', 'name', 'email', 'secret', 'submit', 'signUpConsent', 'links'],
  ],
  ['verify-email', 'everything', ALL, ['delivery', 'email', 'submit', 'links']],
  ['access', 'nothing', NOTHING, ['secret', 'submit']],
  ['auth-callback', 'everything', ALL, []],
])(
  'the account card for "%s" shows the right parts (sign-in methods of the service: %s)',
  (mode, _, config, parts) => {
    expect(partsOf(mode, config)).toEqual(parts)
  },
)

test('the provider buttons wait for the last used method on the sign-in page, but not on the sign-up page', () => {
  const waiting = { lastMethodKnown: false }
  expect(partsOf('sign-in', ALL, waiting)).toEqual(['reward', 'signInConsent', 'continueWithEmail', 'links'])
  expect(partsOf('sign-up', ALL, waiting)).toContain('providers')
})

test.each([
  [5 * 60_000, true],
  [10 * 60_000, false],
  [-1, false],
  [NaN, false],
])('an account created %d ms ago counts as new: %s', (age, isNew) => {
  const createdAt = Number.isNaN(age) ? 'yesterday' : new Date(1_800_000_000_000 - age)
  expect(isNewAccount(createdAt, 1_800_000_000_000)).toBe(isNew)
})
