import { act, fireEvent, screen } from '@testing-library/react-native'
import { Stack } from 'expo-router'
import { useSyncExternalStore } from 'react'
import { api, requestScope } from '@/client/api'
import { createAsk } from '@/client/createAsk'
import { createVordaStore } from '@/client/context/createVordaStore'
import { VordaContext } from '@/client/context/vordaContext'
import { ClientError } from '@/client/http/ClientError'
import { onSessionChange } from '@/client/sessionChange'
import type { Viewer } from '@/contract/viewer'
import { openPage } from '@/design/fixtures/openPage'
import { ToastProvider } from '@/design/toast/ToastProvider'
import { createMemoryStore } from '@/platform/secureStore/fake'
import { DeletionNews } from './DeletionNews'
import { createDeletions } from './parts/createDeletions'
import { AccountDeletionScreen } from './screens/AccountDeletionScreen'

jest.mock('@/client/api', () => {
  const { RequestScope } = jest.requireActual('@/rules/session/RequestScope')
  return { api: jest.fn(), requestScope: new RequestScope() }
})
beforeEach(() => jest.useFakeTimers())

const MINA = { id: 'mina', name: 'Mina', email: 'mina@vorda.example' } as Viewer
const lost = () => new ClientError('NETWORK_ERROR', 'Nobody answers.', 0)
const refusal = () => new ClientError('FORBIDDEN', 'Not now.', 403)

/** Holds one account. What it does when it is asked to delete that is up to the test. */
function openService(remove: (service: { viewer: Viewer | null; isAway: boolean }) => unknown) {
  const service = { viewer: MINA as Viewer | null, isAway: false }
  jest.mocked(api).mockImplementation(async (_path, { method } = {}) => {
    if (method === 'DELETE') return remove(service)
    if (service.isAway) throw lost()
    return service.viewer
  })
  return service
}

/** The page, in an app that reads its session as the real one does. */
async function openApp() {
  async function refresh() {
    try {
      const viewer = await api<Viewer | null>('/api/me')
      requestScope.switchViewer(viewer?.id ?? null)
      app.set({ viewer, ready: true, uncertain: false })
    } catch {
      app.set({ ready: true, uncertain: true })
    }
    return !app.get().uncertain
  }
  const app = createVordaStore('en', {
    setLocale: async () => {},
    refresh,
    resetSession: () => void refresh(),
  })
  await refresh()
  onSessionChange(() => void refresh())
  function Layout() {
    return (
      <VordaContext value={useSyncExternalStore(app.subscribe, app.get)}>
        <ToastProvider>
          <DeletionNews />
          <Stack screenOptions={{ headerShown: false }} />
        </ToastProvider>
      </VordaContext>
    )
  }
  openPage('/account/delete', { pages: { _layout: Layout, 'account/delete': AccountDeletionScreen } })
  return refresh
}

const pressDelete = () => act(async () => fireEvent.press(screen.getByTestId('account-deletion-grace')))

async function requestDeletion() {
  fireEvent.press(screen.getByTestId('account-deletion-ack'))
  fireEvent.changeText(screen.getByTestId('account-deletion-confirm'), 'DELETE')
  await pressDelete()
}

const MINUTE = 60_000
const isClaimed = () => screen.queryByText('Deletion requested') !== null

test('a refused deletion is refused, also where the session ends meanwhile', async () => {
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
  expect(isClaimed()).toBe(false)
})

test('a deletion that never reached the service is forgotten before the session ends in another way', async () => {
  const service = openService(() => {
    throw lost()
  })
  const refresh = await openApp()
  await requestDeletion()
  expect(screen.getByRole('alert')).toBeOnTheScreen()
  await act(() => jest.advanceTimersByTimeAsync(MINUTE))
  service.viewer = null
  await act(refresh)
  expect(isClaimed()).toBe(false)
})

test('a deletion that was taken without an answer is told, once anybody can tell', async () => {
  const service = openService(held => {
    Object.assign(held, { viewer: null, isAway: true })
    throw lost()
  })
  const refresh = await openApp()
  await requestDeletion()
  expect(screen.getByRole('alert')).toBeOnTheScreen()
  expect(isClaimed()).toBe(false)

  service.isAway = false
  await act(refresh)
  expect(isClaimed()).toBe(true)
})

test.each([
  ['was taken', null, 'taken'],
  ['was not', MINA, 'failed'],
])('the next start tells of a deletion that %s before the app ended', async (_, found, stage) => {
  const store = createMemoryStore()
  const start = () =>
    createDeletions({
      ask: createAsk(api),
      store,
      reportSessionChange: () => {},
      now: Date.now,
      schedule: (run, ms) => {
        const timer = setTimeout(run, ms)
        return () => clearTimeout(timer)
      },
    })
  const service = openService(() => new Promise(() => {}))
  void start().request('mina')
  await jest.advanceTimersByTimeAsync(1000)
  service.viewer = found
  service.isAway = true
  const restarted = start()
  await restarted.restore()
  expect(restarted.get()).toMatchObject({ viewerId: 'mina', stage: 'unheard' })
  service.isAway = false
  await jest.advanceTimersByTimeAsync(MINUTE)
  expect(restarted.get()).toMatchObject({ stage })

  restarted.forget()
  await jest.advanceTimersByTimeAsync(0)
  const third = start()
  await third.restore()
  expect(third.get()).toBeNull()
})
