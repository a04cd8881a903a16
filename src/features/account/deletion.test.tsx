import { act, fireEvent, screen } from '@testing-library/react-native'
import { Stack } from 'expo-router'
import { useSyncExternalStore, type ComponentType } from 'react'
import { Text } from 'react-native'
import { api, sessionRequestScope } from '@/client/api'
import { askAs } from '@/client/ask'
import { createVordaStore } from '@/client/context/createVordaStore'
import { VordaContext } from '@/client/context/vordaContext'
import { ClientError } from '@/client/http/ClientError'
import { onSessionChange } from '@/client/signals'
import type { Viewer } from '@/contract/viewer'
import { openPage } from '@/design/fixtures/openPage'
import { useLeaveGuard } from '@/design/forms/useLeaveGuard'
import { ToastProvider } from '@/design/toast/ToastProvider'
import { answerDialogs, asked } from '@/platform/dialogs/fake'
import { createMemoryStore } from '@/platform/secureStore/fake'
import { useDeletionPromptOpen } from './deletion'
import { DeletionOutcomeHandler } from './DeletionOutcomeHandler'
import { DeletionPendingNotice } from './DeletionPendingNotice'
import { createDeletionRequests } from './parts/createDeletionRequests'
import { AccountDeletionScreen } from './screens/AccountDeletionScreen'

jest.mock('@/client/api', () => {
  const { RequestScope } = jest.requireActual('@/rules/session/RequestScope')
  return { api: jest.fn(), sessionRequestScope: new RequestScope() }
})
jest.mock('@/platform/dialogs', () => jest.requireActual('@/platform/dialogs/fake'))
beforeEach(() => jest.useFakeTimers())

const MINA = { id: 'mina', name: 'Mina', email: 'mina@vorda.example' } as Viewer
const lost = () => new ClientError('NETWORK_ERROR', 'Nobody answers.', 0)
const refusal = () => new ClientError('FORBIDDEN', 'Not now.', 403)

/** Mocks a service with one account. `remove` handles the request to delete it. */
function openService(remove: (service: { viewer: Viewer | null; isAway: boolean }) => unknown) {
  const service = { viewer: MINA as Viewer | null, isAway: false }
  jest.mocked(api).mockImplementation(async (_path, { method } = {}) => {
    if (method === 'DELETE') return remove(service)
    if (service.isAway) throw lost()
    if (method === 'POST') service.viewer = MINA
    return service.viewer
  })
  return service
}

/** Opens the page in an app that reloads its session as the real app does. */
async function openApp(page: ComponentType = AccountDeletionScreen) {
  async function refresh() {
    try {
      const viewer = await api<Viewer | null>('/api/me')
      sessionRequestScope.switchViewer(viewer?.id ?? null)
      app.set({ viewer, ready: true, uncertain: false })
    } catch {
      app.set({ ready: true, uncertain: true })
    }
    return !app.get().uncertain
  }
  const app = createVordaStore('en', {
    setLocale: async () => {},
    refresh,
    storeViewer: () => {},
    resetSession: () => void refresh(),
  })
  await refresh()
  onSessionChange(() => void refresh())
  function Layout() {
    return (
      <VordaContext value={useSyncExternalStore(app.subscribe, app.get)}>
        <ToastProvider>
          <DeletionOutcomeHandler />
          <Stack screenOptions={{ headerShown: false }} />
        </ToastProvider>
      </VordaContext>
    )
  }
  openPage('/account/delete', { pages: { _layout: Layout, 'account/delete': page } })
  return refresh
}

const pressDelete = () => act(async () => fireEvent.press(screen.getByTestId('account-deletion-grace')))

async function requestDeletion() {
  fireEvent.press(screen.getByTestId('account-deletion-ack'))
  fireEvent.changeText(screen.getByTestId('account-deletion-confirm'), 'DELETE')
  await pressDelete()
}

const MINUTE = 60_000
const AT = '2030-05-08T12:00:00Z'
const REQUESTED = 'Deletion requested'
const UNSURE = 'Deletion not confirmed'
const NOT_DONE = 'The deletion did not go through. Your account stays active.'

const never = () => {
  throw lost()
}
type Service = ReturnType<typeof openService>

test.each<[string, (service: Service) => unknown, Partial<Service>, string[]]>([
  ['the request never arrived', never, {}, [NOT_DONE]],
  ['the request never arrived and the session ends on another device', never, { viewer: null }, [UNSURE]],
  ['the request never arrived and another viewer signs in', never, { viewer: { ...MINA, id: 'jun' } }, []],
  [
    'the request ended the session',
    held => {
      held.viewer = null
      throw lost()
    },
    {},
    [UNSURE],
  ],
  [
    'the request ended the session and the service is then unreachable for minutes',
    held => {
      Object.assign(held, { viewer: null, isAway: true })
      throw lost()
    },
    {},
    [UNSURE],
  ],
  [
    'the deletion is scheduled and the session still works',
    held => {
      held.viewer = { ...MINA, deletionScheduledFor: AT }
      throw lost()
    },
    {},
    [REQUESTED],
  ],
])(
  'shows only what is certain when a deletion request gets no response and %s',
  async (_, remove, later, told) => {
    const service = openService(remove)
    const refresh = await openApp()
    const isTold = () => [REQUESTED, UNSURE, NOT_DONE].filter(text => screen.queryByText(text))
    await requestDeletion()
    Object.assign(service, later)
    await act(refresh)
    if (service.isAway) await act(() => jest.advanceTimersByTimeAsync(5 * MINUTE))
    service.isAway = false
    await act(() => jest.advanceTimersByTimeAsync(MINUTE))
    expect(isTold()).toEqual(told)
  },
)

test('reports a refused deletion as failed, even if the session ends during the request', async () => {
  const service = openService(() => {
    throw refusal()
  })
  const refresh = await openApp()
  await requestDeletion()
  expect(screen.getByRole('alert')).toBeOnTheScreen()

  jest.mocked(api).mockImplementationOnce(async () => {
    service.viewer = null
    await refresh()
    throw new ClientError('SESSION_CHANGED', 'Somebody else asks.', 409)
  })
  await pressDelete()
  expect(screen.getByText(/^Delete account · /)).toBeOnTheScreen()
  await act(() => jest.advanceTimersByTimeAsync(2 * MINUTE))
  expect(screen.queryByText(REQUESTED) ?? screen.queryByText(UNSURE)).toBeNull()
})

test('sends the deletion request only after the viewer has confirmed it and agreed to lose unsaved input', async () => {
  const remove = jest.fn(() => {
    throw refusal()
  })
  openService(remove)
  await openApp(function Page() {
    useLeaveGuard(true, { outcome: 'isLost' })
    return <AccountDeletionScreen />
  })
  answerDialogs(0, 1)
  await pressDelete()
  expect(asked).toHaveLength(0)
  await requestDeletion()
  expect(asked).toHaveLength(1)
  expect(remove).not.toHaveBeenCalled()
  await pressDelete()
  expect(remove).toHaveBeenCalled()
})

test('a cancelled deletion is no longer shown as scheduled, even if the response to the cancellation was lost', async () => {
  const service = openService(never)
  service.viewer = { ...MINA, deletionScheduledFor: AT }
  await openApp()
  const lines = [lost(), lost(), lost()]
  const answer = jest.mocked(api).getMockImplementation()
  jest.mocked(api).mockImplementation(async (...call) => {
    service.viewer = MINA
    const failure = lines.pop()
    if (failure) throw failure
    return answer?.(...call)
  })
  await act(async () => fireEvent.press(screen.getByTestId('account-deletion-cancel')))
  expect(screen.queryByText('Deletion scheduled')).toBeNull()
  expect(screen.getByTestId('account-deletion-grace')).toBeOnTheScreen()
})

test('shows the deletion notice again when a cancelled deletion is scheduled again for the same time', async () => {
  const service = openService(never)
  const schedule = () => void (service.viewer = { ...MINA, deletionScheduledFor: AT })
  schedule()
  const refresh = await openApp(DeletionPendingNotice)
  fireEvent.press(screen.getByTestId('deletion-pending-keep'))
  await act(() => jest.advanceTimersByTimeAsync(MINUTE))
  expect(screen.queryByTestId('deletion-pending-notice')).not.toBeOnTheScreen()
  schedule()
  await act(refresh)
  expect(screen.getByTestId('deletion-pending-notice')).toBeOnTheScreen()
})

test('other prompts stay closed until the viewer has read that the account stays, even on a slow network', async () => {
  const service = openService(never)
  service.viewer = { ...MINA, deletionScheduledFor: AT }
  await openApp(function Page() {
    return (
      <>
        <DeletionPendingNotice />
        <Text>{useDeletionPromptOpen() ? 'Others wait' : 'Others may open'}</Text>
      </>
    )
  })
  const answer = jest.mocked(api).getMockImplementation()
  jest.mocked(api).mockImplementation(async (...call) => {
    await new Promise(resolve => setTimeout(resolve, 6000))
    return answer?.(...call)
  })
  fireEvent.press(screen.getByTestId('deletion-pending-keep'))
  await act(() => jest.advanceTimersByTimeAsync(13_000))
  expect(screen.getByTestId('deletion-pending-kept')).toBeOnTheScreen()
  expect(screen.getByText('Others wait')).toBeOnTheScreen()
  await act(() => jest.advanceTimersByTimeAsync(5000))
  expect(screen.getByText('Others may open')).toBeOnTheScreen()
})

test.each([
  ['before the response, and nobody is signed in now', null, null, { kind: 'unsure' }],
  ['before the service received the request', null, MINA, { kind: 'notDone' }],
  ['after the response', { status: 'PENDING', scheduledFor: AT }, null, { kind: 'scheduled', at: AT }],
])(
  'shows the result of a deletion after a restart, when the app was closed %s',
  async (_, answer, found, outcome) => {
    const store = createMemoryStore()
    const start = () =>
      createDeletionRequests({
        askAs,
        store,
        reportSessionChange: () => {},
        now: Date.now,
        schedule: (run, ms) => {
          const timer = setTimeout(run, ms)
          return () => clearTimeout(timer)
        },
      })
    const service = openService(() => answer ?? new Promise(() => {}))
    void start().request('mina')
    await jest.advanceTimersByTimeAsync(1000)
    service.viewer = found
    const restarted = start()
    await restarted.restore()
    await restarted.checkResult()
    await jest.advanceTimersByTimeAsync(MINUTE)
    expect(restarted.get()?.outcome).toEqual(outcome)

    restarted.forget()
    await jest.advanceTimersByTimeAsync(0)
    const third = start()
    await third.restore()
    expect(third.get()).toBeNull()
  },
)
