import { act, fireEvent, screen } from '@testing-library/react-native'
import { router, Slot } from 'expo-router'
import { Text } from 'react-native'
import type { NoticeItem } from '@/contract/notices'
import type { PublicConfig, Viewer } from '@/contract/viewer'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { asked, openPage } from '@/design/fixtures/openPage'
import { appActivity } from '@/platform/appActivity/fake'
import { secureStore } from '@/platform/secureStore'
import { AppUpdateProvider } from '@/features/support/AppUpdateProvider'
import { NOTICE_CLOSED_KEY } from '@/rules/engagement/noticePopup'
import { NoticePopupProvider } from './NoticePopupProvider'
import { useNoticePopupActive } from './useNoticePopupActive'

jest.mock('@/client/api')
jest.mock('./firstContent', () => ({ useFirstContentShown: () => true }))

const DAY = 86_400_000
const settle = () => act(() => jest.advanceTimersByTimeAsync(1000))

const notice: NoticeItem = {
  id: '6f1c1f8e-6f0a-4f39-9d6c-0d9e3b1a2c4d',
  locale: 'en',
  title: 'New on Friday',
  body: 'Three stories begin.',
  publishedAt: '2026-12-01T00:00:00Z',
}
const Others = () => <Text>{useNoticePopupActive() ? 'The others wait' : 'The others may come'}</Text>
const Home = () => (
  <NoticePopupProvider>
    <Others />
  </NoticePopupProvider>
)

// In these tests, the phone can't store which notices were shown or closed.
beforeEach(() => void jest.spyOn(secureStore, 'setItemAsync').mockRejectedValue(new Error('full')))
afterEach(() => {
  jest.restoreAllMocks()
  jest.useRealTimers()
})

test("a notice that the viewer has closed is not shown again the next day, and other prompts don't wait for it", async () => {
  jest.useFakeTimers()
  openPage('/', {
    pages: { index: Home },
    viewer: { id: 'mina' } as Viewer,
    answers: { '/popups': { items: [notice] } },
  })
  await settle()
  screen.getByText('New on Friday')
  screen.getByText('The others wait')
  await act(async () => fireEvent.press(screen.getByTestId('notice-close')))
  await settle()
  expect(secureStore.setItemAsync).toHaveBeenCalledWith(NOTICE_CLOSED_KEY, expect.stringContaining(notice.id))
  // So that the viewer's other devices don't show the notice.
  expect(asked(`/notices/${notice.id}/dismissal`)).toHaveLength(1)
  screen.getByText('The others may come')

  jest.setSystemTime(Date.now() + DAY)
  await act(async () => appActivity.change(true))
  await settle()
  expect(screen.getByText('The others may come')).toBeTruthy()
})

const Root = () => (
  <VordaTestProvider>
    <NoticePopupProvider>
      <Slot />
    </NoticePopupProvider>
  </VordaTestProvider>
)

test('a notice waits while the viewer watches an episode', async () => {
  jest.useFakeTimers()
  const pages = { _layout: Root, index: () => null, 'watch/[id]': () => null }
  openPage('/watch/e1', { pages, answers: { '/popups': { items: [notice] } } })
  await settle()
  expect(screen.queryByText('New on Friday')).toBeNull()
  await act(async () => router.replace('/'))
  await settle()
  expect(screen.getByText('New on Friday')).toBeOnTheScreen()
})

test('closes the notice when another page opens, and shows it again the next day', async () => {
  jest.useFakeTimers()
  const pages = { _layout: Root, index: () => null, 'work/[slug]': () => null }
  openPage('/', { pages, answers: { '/popups': { items: [notice] } } })
  await settle()
  screen.getByText('New on Friday')
  await act(async () => router.push('/work/harbour'))
  await settle()
  expect(screen.queryByText('New on Friday')).toBeNull()
  expect(secureStore.setItemAsync).not.toHaveBeenCalledWith(NOTICE_CLOSED_KEY, expect.anything())

  jest.setSystemTime(Date.now() + DAY)
  await act(async () => appActivity.change(true))
  await settle()
  expect(screen.getByText('New on Friday')).toBeOnTheScreen()
})

test('shows a notice only after the viewer has answered the question about an app update', async () => {
  jest.useFakeTimers()
  const policy = { minimum: null, recommended: '9.0.0', storeUrl: 'https://play.google.com/store' }
  const config = { appVersionPolicy: { ios: policy, android: policy } } as PublicConfig
  const App = () => (
    <AppUpdateProvider>
      <Home />
    </AppUpdateProvider>
  )
  openPage('/', { pages: { index: App }, config, answers: { '/popups': { items: [notice] } } })
  await settle()
  expect(screen.queryByText('New on Friday')).toBeNull()
  await act(async () => fireEvent.press(screen.getByTestId('version-later')))
  await settle()
  expect(screen.getByText('New on Friday')).toBeTruthy()
})
