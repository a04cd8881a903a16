import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import type { PublicConfig, Viewer } from '@/contract/viewer'
import { mockResponses, asked, openPage, currentPath } from '@/design/fixtures/openPage'
import { appActivity } from '@/platform/appActivity/fake'
import { dismissDeletionPrompt } from '../account/deletion'
import { unfinishedEpisode } from '../catalog/fixtures/unfinishedEpisode'
import { AppFirstLoginRewardProvider } from './AppFirstLoginRewardProvider'
import { AttendanceProvider } from './AttendanceProvider'
import { appReward } from './fixtures/appReward'
import { attendance, checkIn } from './fixtures/attendance'
import { NoticePopupProvider } from './NoticePopupProvider'
import { HomePromptSheets } from './parts/HomePromptSheets'
import { AppRewardScreen } from './screens/AppRewardScreen'

jest.mock('@/client/api')
jest.mock('@/client/auth', () => ({ signOut: async () => ({ error: null }) }))
jest.mock('./firstContent', () => ({ useFirstContentShown: () => true, useMarkFirstContentShown() {} }))

const Home = () => (
  <AppFirstLoginRewardProvider>
    <AttendanceProvider>
      <HomePromptSheets started={unfinishedEpisode} />
    </AttendanceProvider>
  </AppFirstLoginRewardProvider>
)
const Reward = () => (
  <AppFirstLoginRewardProvider>
    <AppRewardScreen />
  </AppFirstLoginRewardProvider>
)

const refused = new ClientError('APP_LOGIN_REWARD_NATIVE_SESSION_REQUIRED', '', 403)

const answers = {
  '/attendance': attendance,
  '/attendance/claims': checkIn,
  '/app-login-reward': appReward,
  '/app-login-reward/claims': refused,
}

/**
 * Tests that wait for the invitation to check in have their own viewer, because the phone remembers whom the
 * app has already invited.
 */
const openHome = (config: Partial<PublicConfig>, viewer: Partial<Viewer> = {}, news: object = {}) =>
  openPage('/', {
    pages: { index: Home, 'watch/[id]': () => null, 'app-reward': Reward, 'sign-in': () => null },
    viewer: { id: 'mina', ...viewer } as Viewer,
    config: { attendance: true, ...config } as PublicConfig,
    answers: { ...answers, ...news },
  })

beforeEach(() => void jest.mocked(api).mockReset())
afterEach(() => void jest.useRealTimers())

test('after a check-in on the home page, a button opens the last watched episode', async () => {
  openHome({})
  fireEvent.press(await screen.findByTestId('attendance-prompt-claim'))
  fireEvent.press(await screen.findByTestId('attendance-go'))
  await waitFor(() => expect(currentPath()).toBe('/watch/e9'))
})

test('after "Not today", the app does not invite the viewer to check in again at its next start', async () => {
  jest.useFakeTimers()
  async function start() {
    openHome({}, { id: 'jun' })
    await act(() => jest.advanceTimersByTimeAsync(3000))
  }
  await start()
  await act(async () => fireEvent.press(screen.getByText('Not today')))
  screen.unmount()
  await start()
  expect(screen.queryByText('Not today')).not.toBeOnTheScreen()
})

test('invites the viewer to check in only after the notice has been closed', async () => {
  jest.useFakeTimers()
  const notice = { id: 'n', title: 'New on Friday', body: '', publishedAt: '2026-12-01T00:00:00Z' }
  const WithNotices = () => (
    <NoticePopupProvider>
      <Home />
    </NoticePopupProvider>
  )
  openPage('/', {
    pages: { index: WithNotices },
    viewer: { id: 'sua' } as Viewer,
    config: { attendance: true } as PublicConfig,
    answers: { ...answers, '/popups': { items: [notice] } },
  })
  const pass = () => act(() => jest.advanceTimersByTimeAsync(3000))
  await pass()
  expect(screen.queryByText('Not today', { includeHiddenElements: true })).not.toBeOnTheScreen()
  await act(async () => fireEvent.press(screen.getByTestId('notice-close')))
  // First the notice slides out, then the invitation opens.
  await pass()
  await pass()
  expect(screen.getByText('Not today')).toBeOnTheScreen()
})

test('does not invite a viewer who may not check in', async () => {
  jest.useFakeTimers()
  openHome({}, { id: 'rin' }, { '/attendance': { ...attendance, eligible: false } })
  await act(() => jest.advanceTimersByTimeAsync(3000))
  expect(asked('/attendance')).toHaveLength(1)
  expect(screen.queryByText('Not today')).not.toBeOnTheScreen()
})

test('when the reward can be claimed only after a new sign-in, signing in leads back to the reward page', async () => {
  openHome({ appLoginReward: true })
  fireEvent.press(await screen.findByText('Sign in again'))
  fireEvent.press(await screen.findByTestId('app-reward-relogin'))
  screen.getByRole('button', { name: 'Sign out and sign in again', disabled: true, busy: true })
  await waitFor(() => expect(currentPath()).toBe('/sign-in?returnTo=%2Fapp-reward'))
})

const comeBack = () => [false, true].forEach(appActivity.change)
test.each([
  ['the viewer returns to the app', comeBack],
  ['"Check reward again" is pressed', () => fireEvent.press(screen.getByText('Check reward again'))],
])(
  'after the response to claiming the reward was lost, shows the coins as added once %s',
  async (_, check) => {
    openHome({ appLoginReward: true }, {}, { '/app-login-reward/claims': new ClientError('LOST', '', 0) })
    await screen.findByText('Your reward could not be confirmed')
    mockResponses({ ...answers, '/app-login-reward': { ...appReward, claimed: true, eligible: false } })
    act(check)
    expect(await screen.findByText('70 free coins added')).toBeOnTheScreen()
  },
)

test('claims no reward for the first sign-in when the account is scheduled for deletion', async () => {
  dismissDeletionPrompt('noa')
  openHome({ appLoginReward: true }, { id: 'noa', deletionScheduledFor: '2027-01-01T00:00:00Z' })
  await screen.findByTestId('attendance-prompt-claim')
  expect(asked('/app-login-reward')).toEqual([])
})
