import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import { loadClient } from '@/client/load/loadClient'
import { errorMessage } from '@/copy/errorMessage'
import type { Viewer } from '@/contract/viewer'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { setTopPage } from '@/design/navigation/topPage'
import { sheetRegistry } from '@/design/sheet/sheetRegistry'
import { ToastProvider } from '@/design/toast/ToastProvider'
import { PushContext, type PushControls } from '../engagement/usePush'
import { FollowControl } from './FollowControl'
import { subscribeChannelFollowChanges } from './followChanges'
import { SaveControl } from './SaveControl'

let mockInFront = true
jest.mock('expo-router', () => ({
  usePathname: () => '/creator/lantern',
  useNavigation: () => ({ isFocused: () => mockInFront }),
  router: { push: jest.fn() },
}))
jest.mock('@/client/api')
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)

const VIEWER = { id: 'v', name: 'Mina' } as Viewer
const offerFollow = jest.fn()
const onChange = jest.fn()

/** Requests that wait for a response. A test ends each of them with `take` or `fail`. */
let answers: { take: (followed: boolean) => void; fail: (reason: unknown) => void }[] = []

/** Each test uses another channel, because the app remembers in memory which channels the viewer follows. */
let channelId = ''
let channels = 0

afterEach(() => loadClient.clear())

beforeEach(() => {
  jest.clearAllMocks()
  answers = []
  mockInFront = true
  channelId = `c${++channels}`
  jest.mocked(api).mockImplementation(
    (): Promise<never> =>
      new Promise<unknown>((resolve, fail) => {
        answers.push({ take: followed => resolve({ followed }), fail })
      }) as Promise<never>,
  )
})

const offline = new ClientError('NETWORK_ERROR', 'Offline', 0)
/** Fails both the write and its automatic retry. */
const lose = async () => {
  await act(async () => answers.at(-1)?.fail(offline))
  await act(async () => answers.at(-1)?.fail(offline))
}

const control = (viewer: Viewer | null, initialFollowed = false) => (
  <VordaTestProvider viewer={viewer}>
    <PushContext value={{ offerFollow } as Partial<PushControls> as PushControls}>
      <ToastProvider>
        <FollowControl
          creatorId={channelId}
          initialFollowed={initialFollowed}
          appearance="light"
          onChange={onChange}
        />
      </ToastProvider>
    </PushContext>
  </VordaTestProvider>
)
const open = (viewer: Viewer | null, initialFollowed?: boolean) => render(control(viewer, initialFollowed))
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }))
const answer = (which: number, followed: boolean) => act(async () => answers[which]?.take(followed))

test('sends a guest to sign-in, and back to the channel afterwards', () => {
  open(null)
  press('Sign in to follow')
  expect(router.push).toHaveBeenCalledWith('/sign-in?returnTo=%2Fcreator%2Flantern')
  expect(api).not.toHaveBeenCalled()
})

test('a double tap follows the channel only once', async () => {
  const heard = jest.fn()
  const stop = subscribeChannelFollowChanges(heard)
  open(VIEWER)
  const button = screen.getByRole('button', { name: 'Follow' })
  await act(async () => {
    fireEvent.press(button)
    fireEvent.press(button)
  })
  screen.getByRole('button', { name: 'Following' })
  expect(screen.queryByText('You’re following this channel')).toBeNull()

  await answer(0, true)
  screen.getByText('You’re following this channel')
  expect(api).toHaveBeenCalledTimes(1)
  expect(offerFollow).toHaveBeenCalledTimes(1)
  expect(heard.mock.calls).toEqual([[{ viewerId: 'v', locale: 'en', channelId, followed: true }]])
  stop()
})

test.each([
  ['gets no response', lose, [[false], [true]]],
  ['is refused', () => answer(1, false), [[false], [false], [true]]],
])('unfollowing can be undone, and an undo that %s can be tried again', async (_, endUndo, changes) => {
  open(VIEWER, true)
  await act(async () => press('Following'))
  await answer(0, false)
  screen.getByText('Unfollowed.')

  await act(async () => press('Undo'))
  screen.getByRole('button', { name: 'Following' })
  await endUndo()
  screen.getByText("Couldn't follow again.")
  expect(screen.queryByText(errorMessage(offline, 'en'))).not.toBeOnTheScreen()
  screen.getByRole('button', { name: 'Follow' })

  await act(async () => press('Undo'))
  await answer(answers.length - 1, true)
  screen.getByRole('button', { name: 'Following' })
  expect(onChange.mock.calls).toEqual(changes)
  expect(offerFollow).not.toHaveBeenCalled()
})

test('a toast confirms that a series was saved, and its removal can be undone', async () => {
  jest.mocked(api).mockImplementation(async (_, { body } = {}) => body)
  render(
    <VordaTestProvider viewer={VIEWER}>
      <ToastProvider>
        <SaveControl workId={channelId} initialSaved={false} appearance="icon" />
      </ToastProvider>
    </VordaTestProvider>,
  )
  await act(async () => press('Save series'))
  screen.getByText('Saved to My list')
  await act(async () => press('Saved'))
  screen.getByText('Removed from your saved stories.')
  await act(async () => press('Undo'))
  screen.getByRole('button', { name: 'Saved' })
  expect(jest.mocked(api).mock.calls.map(([, call]) => call?.body)).toEqual([
    { saved: true },
    { saved: false },
    { saved: true },
  ])
})

test('shows "Follow" again with the error when the request fails', async () => {
  open(VIEWER)
  await act(async () => press('Follow'))
  await lose()
  screen.getByRole('button', { name: 'Follow' })
  await screen.findByText(errorMessage(offline, 'en'))
  expect(onChange).not.toHaveBeenCalled()
})

test('after a lost response, shows "Following" once reloaded data says that the channel is followed', async () => {
  open(VIEWER)
  await act(async () => press('Follow'))
  await lose()
  screen.getByRole('button', { name: 'Follow' })
  screen.rerender(control(VIEWER, true))
  expect(screen.getByRole('button', { name: 'Following' })).toBeEnabled()
})

test('shows "Follow" and no toast when the service responds that the channel isn\'t followed', async () => {
  open(VIEWER)
  await act(async () => press('Follow'))
  await answer(0, false)
  screen.getByRole('button', { name: 'Follow' })
  expect(onChange).toHaveBeenCalledWith(false)
  expect(offerFollow).not.toHaveBeenCalled()
  expect(screen.queryByTestId('toast-message')).toBeNull()
})

test('while a follow request is running, a reopened page shows "Following", but not to another account', async () => {
  open(VIEWER)
  await act(async () => press('Follow'))
  screen.unmount()
  open(VIEWER)
  const button = screen.getByRole('button', { name: 'Following' })
  await act(async () => fireEvent.press(button))
  expect(api).toHaveBeenCalledTimes(1)

  await lose()
  await act(async () => press('Follow'))
  await answer(2, true)
  screen.unmount()
  open(VIEWER)
  screen.getByRole('button', { name: 'Following' })

  // Another account on the same phone doesn't follow the channel.
  screen.unmount()
  open({ ...VIEWER, id: 'noa' })
  screen.getByRole('button', { name: 'Follow' })
})

test.each([
  [
    'opened another page',
    () => {
      setTopPage('/search')
      return () => setTopPage('/')
    },
  ],
  ['opened a sheet beside the video', () => sheetRegistry.add({ covers: false })],
])(
  'after a follow, does not offer notifications if the viewer has %s before the response arrived',
  async (_, goOn) => {
    open(VIEWER)
    await act(async () => press('Follow'))
    const comeBack = goOn()
    await answer(0, true)
    comeBack()
    screen.getByRole('button', { name: 'Following' })
    expect(offerFollow).not.toHaveBeenCalled()
  },
)

test('shows a toast when following fails after the viewer has left the page', async () => {
  open(VIEWER)
  await act(async () => press('Follow'))
  mockInFront = false
  await lose()
  expect(screen.getByTestId('toast-message')).toHaveTextContent(`Follow · ${errorMessage(offline, 'en')}`)
})

test('after a lost response, a reopened page shows whether the service has saved the follow', async () => {
  open(VIEWER)
  await act(async () => press('Follow'))
  await lose()
  screen.getByRole('button', { name: 'Follow' })
  screen.unmount()
  open(VIEWER, true)
  expect(screen.getByRole('button', { name: 'Following' })).toBeEnabled()
})

test('sends a follow again after a server error, and then shows "Following"', async () => {
  open(VIEWER)
  await act(async () => press('Follow'))
  await act(async () => answers[0]?.fail(new ClientError('REQUEST_FAILED', 'Down', 503)))
  await answer(1, true)
  screen.getByRole('button', { name: 'Following' })
  screen.getByText('You’re following this channel')
  expect(onChange.mock.calls).toEqual([[true]])
})
