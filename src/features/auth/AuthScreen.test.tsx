import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { router, useLocalSearchParams } from 'expo-router'
import { authClient } from '@/client/auth'
import { ClientError } from '@/client/http/ClientError'
import { createProviderSignIn } from '@/client/session/createProviderSignIn'
import { sessionCookies } from '@/client/sessionCookies'
import type { PublicConfig, Viewer } from '@/contract/viewer'
import { mockResponses, asked, openPage, currentPath } from '@/design/fixtures/openPage'
import { AppFirstLoginRewardProvider } from '@/features/engagement/AppFirstLoginRewardProvider'
import { appReward } from '@/features/engagement/fixtures/appReward'
import { appActivity } from '@/platform/appActivity/fake'
import { pressBack } from '@/platform/backButton/fake'
import { links, setInitialUrl } from '@/platform/links/fake'
import { secureStore } from '@/platform/secureStore/fake'
import { forgetSignUp, pendingSignUp, rememberSignUp } from '@/rules/auth/signUpMemory'
import { createApp, MINA } from './fixtures/createApp'
import { saveLastLoginMethod } from './parts/flows/lastLogin'
import { AgeVerificationScreen } from './screens/AgeVerificationScreen'

jest.mock('@/client/api')
jest.mock('@/client/auth', () => ({
  authClient: {
    signIn: { email: jest.fn(), social: jest.fn() },
    signUp: { email: jest.fn() },
    requestPasswordReset: jest.fn(),
    resetPassword: jest.fn(),
    verifyEmail: jest.fn(),
    sendVerificationEmail: jest.fn(),
    getSession: jest.fn(),
  },
}))

const client = jest.mocked(authClient)
const agreed = { data: null, error: null } as never
const refused = (status: number, code: string) => ({ data: null, error: { status, code } }) as never

function openApp(address: string, viewer?: Viewer) {
  const { root, ...app } = createApp(address, viewer)
  render(root)
  return app
}

const lost = () => Promise.reject(new TypeError('Network request failed'))
const unreachable = "Couldn't reach VORDA. Check your connection and try again."

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }))
const fill = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text)
const settled = () => act(async () => {})

function enterEmail(email = ' mina@vorda.example ') {
  press('Continue with email')
  fill('Email', email)
  press('Continue')
}

beforeEach(() => {
  jest.resetAllMocks()
  mockResponses({})
  forgetSignUp()
})

test.each([
  ['/sign-in?returnTo=%2Fpost%2F7', 'Home'],
  [
    `/sign-in?returnTo=${encodeURIComponent('/verify-age?intent=rent&next=%2Fwatch%2Fvideo%2F9%3Fwork%3Dferry%26a%3Db')}`,
    'Age check for /watch/video/9?work=ferry&a=b',
  ],
])('a double tap on "Sign in" at %s sends one request and then opens "%s"', async (address, end) => {
  const { service, pages } = openApp(address)
  await settled()
  enterEmail()
  fill('Password', 'watch-it-all')
  client.signIn.email.mockImplementation(async () => {
    service.viewer = MINA
    return agreed
  })
  rememberSignUp('somebody@vorda.example', 'else-entirely')
  const submit = screen.getByRole('button', { name: 'Sign in' })
  fireEvent.press(submit)
  fireEvent.press(submit)
  await screen.findByText(end)
  expect(client.signIn.email.mock.calls).toEqual([
    [{ email: 'mina@vorda.example', password: 'watch-it-all' }],
  ])
  expect(pages()).toHaveLength(1)
  expect(pendingSignUp()).toBeNull()
  expect(secureStore.getItem('vorda.last-login-method')).toBe('email')
})

test('a guest who signs in on the age verification stays there and can confirm their age', async () => {
  mockResponses({ '/adult-verification': { verified: false, verifiedAt: null, available: true } })
  const { service } = openApp('/verify-age?next=%2Fsearch')
  await settled()
  enterEmail()
  fill('Password', 'watch-it-all')
  client.signIn.email.mockImplementation(async () => {
    service.viewer = MINA
    return agreed
  })
  press('Sign in')
  fireEvent.press(await screen.findByRole('checkbox'))
  expect(screen.getByRole('button', { name: 'Confirm age' })).toBeEnabled()
})

test('offers a new verification link when the email is not verified, until the viewer goes back', async () => {
  openApp('/sign-in')
  await settled()
  enterEmail('mina@vorda')
  screen.getByText('Enter a valid email address.')
  fill('Email', 'mina@vorda.example')
  press('Continue')
  fill('Password', 'watch-it-all')
  client.signIn.email.mockResolvedValue(refused(403, 'EMAIL_NOT_VERIFIED'))
  press('Sign in')
  await screen.findByText('Verify your email before signing in.')

  client.sendVerificationEmail.mockResolvedValue(agreed)
  press('Resend verification')
  await screen.findByText(/^Check your inbox and spam folder/)
  expect(client.sendVerificationEmail).toHaveBeenCalledWith(
    expect.objectContaining({ email: 'mina@vorda.example' }),
  )
  press('Edit')
  press('Continue')
  expect(screen.queryByText('Need a new verification link?')).toBeNull()
  expect(screen.getByLabelText('Password')).toHaveProp('value', '')
})

test.each([
  ['before the sign-in has a response', lost],
  ['before the app knows who has signed in', async () => agreed],
])('the sign-in card stays open with an error when the connection is lost %s', async (_, given) => {
  const { service } = openApp('/sign-in')
  await settled()
  enterEmail()
  client.signIn.email.mockImplementation(given)
  service.answers = false
  press('Sign in')
  expect(await screen.findByText(unreachable)).toBeOnTheScreen()
  expect(screen.getByRole('button', { name: 'Sign in' })).toBeEnabled()
})

test('asks for missing input of a sign-up, then signs in automatically once the email is verified', async () => {
  const { service } = openApp('/sign-up')
  fill('Email', ' noa@vorda.example ')
  fill('Password', 'seven77')
  fill('Name', '  ')
  press('Create account')
  await screen.findByText('Enter your name.')
  fill('Name', ' Noa ')
  press('Create account')
  await screen.findByText('Use a password between 8 and 128 characters.')
  expect(client.signUp.email).not.toHaveBeenCalled()

  fill('Password', 'one-more-episode')
  client.signUp.email.mockResolvedValue(agreed)
  fireEvent(screen.getByLabelText('Password'), 'submitEditing')
  await screen.findByText('Check your inbox for the link.')
  expect(client.signUp.email).toHaveBeenCalledWith(
    expect.objectContaining({
      email: 'noa@vorda.example',
      password: 'one-more-episode',
      name: 'Noa',
      callbackURL: 'vorda-dev://auth-callback?returnTo=%2F',
    }),
    { query: { locale: 'en' } },
  )

  client.signIn.email.mockResolvedValueOnce(refused(403, 'EMAIL_NOT_VERIFIED'))
  await act(async () => appActivity.change(true))
  expect(screen.getByRole('button', { name: 'Resend verification' })).toBeEnabled()
  client.signIn.email.mockImplementation(async () => {
    service.viewer = MINA
    return agreed
  })
  await act(async () => {
    appActivity.change(true)
    appActivity.change(true)
  })
  await screen.findByText('Home')
  const credentials = { email: 'noa@vorda.example', password: 'one-more-episode' }
  expect(client.signIn.email.mock.calls).toEqual([[credentials], [credentials]])
})

test.each([
  ['', 'short', 'short', 'Use a password between 8 and 128 characters.'],
  ['', 'long-enough', 'long-enougj', 'Passwords do not match.'],
  ['', 'long-enough', 'long-enough', 'Invalid reset link. Request a new link.'],
  ['?token=t&error=INVALID_TOKEN', 'long-enough', 'long-enough', 'Invalid reset link. Request a new link.'],
])(
  '/reset-password%s refuses the new password "%s", repeated as "%s": %s',
  async (query, password, repeated, sentence) => {
    openApp(`/reset-password${query}`)
    fill('New password', password)
    fill('Confirm new password', repeated)
    press('Update password')
    await screen.findByText(sentence)
    expect(client.resetPassword).not.toHaveBeenCalled()
  },
)

test('the link in a password reset email leads back to the page that asked for the sign-in', async () => {
  openApp('/')
  await act(async () => router.push('/sign-in?returnTo=%2Fpost%2F7'))
  fireEvent.press(screen.getByRole('link', { name: 'Forgot password?' }))
  client.requestPasswordReset.mockResolvedValue(agreed)
  fill('Email', ' mina@vorda.example ')
  press('Request reset link')
  await screen.findByText('If an eligible account exists, the reset request was accepted.')
  expect(client.requestPasswordReset).toHaveBeenCalledWith({
    email: 'mina@vorda.example',
    redirectTo: 'vorda-dev://reset-password?returnTo=%2Fpost%2F7',
  })
})

test.each([
  ['/sign-in', 'Create account', 'sign-up'],
  ['/sign-up', 'Already have an account? Sign in', 'sign-in'],
  ['/forgot-password', 'Back to sign in', 'sign-in'],
])('on %s, the link "%s" opens the page %s', async (address, name, page) => {
  const { pages } = openApp(address)
  await settled()
  await act(async () => fireEvent.press(screen.getByRole('link', { name })))
  expect(pages()?.at(-1)).toBe(page)
})

test('verifies the email with the token in the link from the mail', async () => {
  openApp('/verify-email?token=t')
  client.verifyEmail.mockResolvedValue(agreed)
  press('Continue')
  await screen.findByText('Email verified.')
  expect(client.verifyEmail).toHaveBeenCalledWith({ query: { token: 't' } })
})

test.each([
  ['ends the session of a signed-in viewer', MINA, 1],
  ['resets no session for a guest', undefined, 0],
])('after saving a new password, shows a link to sign in and %s', async (_, viewer, resets) => {
  const { resetSession } = openApp('/reset-password?token=t', viewer)
  fill('New password', 'long-enough')
  fill('Confirm new password', 'long-enough')
  client.resetPassword.mockResolvedValue(agreed)
  fireEvent(screen.getByLabelText('Confirm new password'), 'submitEditing')
  await screen.findByText('Password updated. Sign in again.')
  expect(resetSession).toHaveBeenCalledTimes(resets)
  expect(screen.queryByLabelText('New password')).toBeNull()
  screen.getByRole('link', { name: 'Sign in' })
})

test('says that the new password may already be saved when its response was lost and the link no longer works', async () => {
  openApp('/reset-password?token=t')
  fill('New password', 'long-enough')
  fill('Confirm new password', 'long-enough')
  client.resetPassword.mockImplementationOnce(lost).mockResolvedValue(refused(400, 'INVALID_TOKEN'))
  press('Update password')
  await screen.findByText(/^The password you entered before may already be saved. Sign in with it or/)
  expect(screen.queryByLabelText('New password')).toBeNull()
  screen.getByRole('link', { name: 'Sign in' })
  screen.getByRole('link', { name: 'Request a new link' })
})

test.each([
  ['succeeds if the password is right', refused(403, 'EMAIL_NOT_VERIFIED'), 'Check your inbox for the link.'],
  [
    'shows an error if the password is wrong',
    refused(401, 'INVALID_EMAIL_OR_PASSWORD'),
    /^An account already exists/,
  ],
])(
  'when the response to a sign-up was lost and the account then exists, the sign-up %s',
  async (_, signIn, end) => {
    openApp('/sign-up')
    fill('Name', 'Noa')
    fill('Email', 'noa@vorda.example')
    fill('Password', 'one-more-episode')
    client.signUp.email.mockImplementationOnce(lost).mockResolvedValue(refused(422, 'USER_ALREADY_EXISTS'))
    client.signIn.email.mockResolvedValue(signIn)
    press('Create account')
    expect(await screen.findByText(end)).toBeOnTheScreen()
  },
)

// Comes before the other sign-ins with Google, because a link completes a sign-in only if none has begun since
// the app started.
test('signs in with Google even if Android has ended the app while the browser was open', async () => {
  const endedApp = createProviderSignIn({ store: secureStore, links, now: Date.now })
  void endedApp.during('google', () => new Promise(() => {}))
  setInitialUrl('vorda-dev://auth-callback?cookie=session_token%3Dabc')
  openApp('/auth-callback')
  await screen.findByText('Home')
  expect(await sessionCookies()).toBe('session_token=abc')
})

test.each(['/sign-in', '/sign-up'])(
  '%s stays open when Google returns no user, so that the viewer can try again',
  async address => {
    const { service, viewer } = openApp(address)
    await settled()
    client.signIn.social.mockResolvedValue(agreed)
    client.getSession.mockResolvedValue(agreed)
    press('Continue with Google')
    screen.getByText('Connecting…')
    const errorCallbackURL = 'vorda-dev://auth-callback?provider=google&returnTo=%2Faccount'
    expect(client.signIn.social.mock.lastCall?.[0]).toMatchObject({ provider: 'google', errorCallbackURL })
    await screen.findByText('Continue with Google')

    client.getSession.mockResolvedValue({ data: { user: MINA }, error: null })
    client.signIn.social.mockImplementation(async () => {
      service.viewer = MINA
      return agreed
    })
    press('Continue with Google')
    await screen.findByText('Home')
    await settled()
    expect(viewer()).toEqual(MINA)
    expect(secureStore.getItem('vorda.last-login-method')).toBe('google')
  },
)

test('marks the sign-in method that was last used on this device', async () => {
  saveLastLoginMethod('email')
  openApp('/sign-in')
  await settled()
  const methods = screen.getAllByRole('button', { name: /^Continue with/ })
  expect(methods.map(({ props }) => props.accessibilityValue?.text)).toEqual([undefined, 'Last used'])
  expect(screen.getByText('Last used', { includeHiddenElements: true })).toBeOnTheScreen()
})

test('a sign-up opened from the age verification leads back to the age verification', async () => {
  const AgeCheck = () => (
    <AppFirstLoginRewardProvider>
      <AgeVerificationScreen {...useLocalSearchParams<{ next: string; intent: string }>()} />
    </AppFirstLoginRewardProvider>
  )
  openPage('/verify-age?intent=rent&next=%2Fwatch%2Fe3', {
    pages: { 'verify-age': AgeCheck, 'sign-up': () => null },
    config: { emailEnabled: true } as PublicConfig,
  })
  fireEvent.press(await screen.findByRole('link', { name: 'Create account' }))
  const back = encodeURIComponent('/verify-age?intent=rent&next=/watch/e3')
  await waitFor(() => expect(currentPath()).toBe(`/sign-up?returnTo=${back}`))
})

test('if the service refused the reward for the first sign-in, the next sign-in claims it again', async () => {
  const refusal = new ClientError('APP_LOGIN_REWARD_NATIVE_SESSION_REQUIRED', '', 403)
  mockResponses({ '/claims': refusal, '/app-login-reward': appReward })
  openApp('/sign-up', MINA)
  await waitFor(() => expect(asked('/claims')).toHaveLength(1))
  client.signIn.social.mockResolvedValue(agreed)
  client.getSession.mockResolvedValue({ data: { user: MINA }, error: null })
  press('Continue with Google')
  await waitFor(() => expect(asked('/claims')).toHaveLength(2))
})

test.each([
  ['provider=google&error=account_not_linked', /^Google sign-in could not be linked\./],
  ['provider=github&error=account_not_linked', /^Sign-in could not be linked to your account\./],
  ['error=account_not_linked&error=invalid_token', /^Sign-in could not be linked to your account\./],
])("shows the reason when a provider's sign-in returns with %s", async (query, sentence) => {
  openApp(`/auth-callback?${query}&returnTo=%2Fpost%2F7`)
  await screen.findByText("Sign-in wasn't completed")
  expect(screen.getByText(sentence)).toBeOnTheScreen()
})

test("returns to the previous page without a message when the viewer cancels a provider's sign-in", async () => {
  const { pages } = openApp('/')
  act(() => router.push('/sign-up'))
  await act(async () => router.push('/auth-callback?provider=google&error=access_denied'))
  expect(pages()).toEqual(['(consumer)', 'sign-up'])
})

test.each([
  [[], ['(consumer)']],
  [['/search'], ['(consumer)', 'search', '(consumer)']],
] as const)(
  'a completed sign-in closes only the account pages and opens the home page, with %j open below',
  async (over, end) => {
    const { pages } = openApp('/')
    for (const page of [...over, '/sign-in', '/sign-up'] as const) act(() => router.push(page))
    await act(async () => router.push('/auth-callback?returnTo=%2F'))
    expect(pages()).toEqual(end)
  },
)

test('opens the home page when the viewer closes a sign-in that a link has opened', async () => {
  const { pages } = openApp('/sign-in')
  await settled()
  for (const closer of screen.getAllByLabelText('Close dialog')) fireEvent.press(closer)
  await waitFor(() => expect(pages()).toEqual(['(consumer)']))
})

test('ignores the close buttons and the back button while the sign-in runs', async () => {
  const { pages } = openApp('/')
  await act(async () => router.push('/sign-in'))
  enterEmail()
  let reply: (given: never) => void = () => {}
  client.signIn.email.mockReturnValue(new Promise(resolve => (reply = resolve)))
  press('Sign in')
  const closers = screen.getAllByLabelText('Close dialog', { includeHiddenElements: true })
  expect(closers).toHaveLength(2)
  for (const closer of closers) fireEvent.press(closer)
  expect(pressBack()).toBe(true)
  expect(pages()).toEqual(['(consumer)', 'sign-in'])

  await act(async () => reply(refused(401, 'INVALID_EMAIL_OR_PASSWORD')))
  act(() => void pressBack())
  expect(pages()).toEqual(['(consumer)'])
})
