import { act, fireEvent, render, screen, within } from '@testing-library/react-native'
import { useEffect, useSyncExternalStore as mockUseStore } from 'react'
import { Modal } from 'react-native'
import { sessionRequestScope } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import type { Viewer } from '@/contract/viewer'
import { screenReader } from '@/platform/screenReader'
import { createStore } from '@/rules/createStore'
import { VordaTestProvider } from '../fixtures/VordaTestProvider'
import { BottomSheet } from '../sheet/BottomSheet'
import { ToastProvider } from './ToastProvider'
import { useToast, type ToastRequest } from './useToast'
import { useToastOn } from './useToastOn'

const mockPath = createStore('/work/abc')
jest.mock('expo-router', () => ({ usePathname: () => mockUseStore(mockPath.subscribe, mockPath.get) }))
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)

let show: (request: string | ToastRequest) => void
function Page({ status }: { status?: string }) {
  const given = useToast()
  useEffect(() => void (show = given), [given])
  useToastOn(status)
  return null
}

const app = (status?: string) => (
  <VordaTestProvider>
    <ToastProvider>
      <Page status={status} />
    </ToastProvider>
  </VordaTestProvider>
)

const toast = (request: string | ToastRequest) => act(() => show(request))
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
const open = (path: string) => act(() => mockPath.set(path))
const shown = () => screen.queryByTestId('toast-message')?.children.join('') ?? null

/** Returns an undo that the test completes or fails. */
function undoable() {
  const end = { done: () => {}, fail: (_reason?: unknown) => {} }
  const undo = jest.fn(() => new Promise<void>((done, fail) => void Object.assign(end, { done, fail })))
  return { end, undo, request: { message: 'Unfollowed.', undone: 'Following again.', undo } }
}
const pressUndo = () => fireEvent.press(screen.getByRole('button', { name: 'Undo' }))

const FADE = 300
const announced = jest.spyOn(screenReader, 'announce')

beforeEach(() => {
  jest.useFakeTimers()
  mockPath.set('/work/abc')
  announced.mockClear()
})
afterEach(() => void jest.useRealTimers())

test.each([
  ['x'.repeat(30), 4000],
  ['x'.repeat(100), 7000],
  ['x'.repeat(200), 9000],
  [undoable().request, 6000],
])('the toast %j closes after %i ms', async (request, ms) => {
  render(app())
  toast(request)
  await pass(ms - 10)
  expect(shown()).not.toBeNull()
  await pass(10 + FADE)
  expect(shown()).toBeNull()
})

test('a new toast replaces the last one and is shown for its full time', async () => {
  render(app())
  toast('First')
  await pass(3990)
  toast('Second')
  await pass(3990)
  expect(shown()).toBe('Second')
  fireEvent.press(screen.getByRole('button', { name: 'Second. Close' }))
  toast('Third')
  await pass(FADE)
  expect(shown()).toBe('Third')
})

test('a double tap on "Undo" reverts the change only once', async () => {
  const { end, undo, request } = undoable()
  render(app())
  toast(request)
  const button = screen.getByRole('button', { name: 'Undo' })
  act(() => {
    fireEvent.press(button)
    fireEvent.press(button)
  })
  expect(undo).toHaveBeenCalledTimes(1)
  expect(shown()).toBe('Following again.')
  await pass(60_000)
  await act(async () => end.fail(new ClientError('NETWORK_ERROR', 'offline', 0)))
  expect(shown()).toBe('The service is unavailable. Please try again.')
  await pass(5990)

  pressUndo()
  await act(async () => end.done())
  await pass(2990)
  expect(shown()).toBe('Following again.')
  expect(screen.queryByRole('button', { name: 'Undo' })).toBeNull()
  await pass(10 + FADE)
  expect(shown()).toBeNull()
  expect(announced).toHaveBeenCalledTimes(4)
})

test.each([
  ['was closed', () => fireEvent.press(screen.getByTestId('toast-message'))],
  ['belongs to a page that was left', () => open('/watch/1')],
  ['was replaced by a newer one', () => toast('Saved')],
])('a failed undo is shown even if its toast %s', async (_, leave) => {
  const { end, undo, request } = undoable()
  render(app())
  toast({ ...request, failed: 'Couldn’t follow again.' })
  pressUndo()
  leave()
  await act(async () => end.fail())
  await pass(FADE)
  expect(shown()).toBe('Couldn’t follow again.')
  pressUndo()
  expect(undo).toHaveBeenCalledTimes(2)
})

test('pressing "Undo" while the toast fades out keeps the toast', async () => {
  const { end, request } = undoable()
  render(app())
  toast(request)
  await pass(6000 + 50)
  pressUndo()
  await act(async () => end.done())
  await pass(FADE)
  expect(shown()).toBe('Following again.')
})

test('a toast shows only on its own page, and not again when the viewer returns there', () => {
  render(app())
  toast('Saved')
  open('/watch/1')
  expect(shown()).toBeNull()
  open('/work/abc')
  expect(shown()).toBeNull()

  toast({ message: 'Pick a pack', destination: '/work/봄?need=50' })
  expect(shown()).toBeNull()
  open('/work/봄')
  expect(shown()).toBe('Pick a pack')
})

test('with a screen reader on, a toast with a button stays until the button is pressed', async () => {
  const follow = jest.spyOn(screenReader, 'onChange')
  const run = jest.fn()
  render(app())
  toast({ message: 'Saved', action: { label: 'Open collection', run } })
  await pass(3000)
  act(() => follow.mock.calls.forEach(([listener]) => listener(true)))
  await pass(60_000)
  const link = screen.getByRole('link', { name: 'Open collection' })
  act(() => {
    fireEvent.press(link)
    fireEvent.press(link)
  })
  expect(run).toHaveBeenCalledTimes(1)
  expect(shown()).toBeNull()

  toast('Saved')
  await pass(4000 + FADE)
  expect(shown()).toBeNull()
})

test('a toast shows over the newest open sheet, and over the page after the sheets have closed', async () => {
  const withSheets = (...names: string[]) => (
    <VordaTestProvider>
      <ToastProvider>
        <Page />
        {names.map(name => (
          <BottomSheet key={name} testID={name} visible onClose={() => {}} closeLabel="Close" />
        ))}
      </ToastProvider>
    </VordaTestProvider>
  )
  const windows = () =>
    screen.UNSAFE_getAllByType(Modal).map(window => within(window).queryAllByText('Sent').length)
  render(withSheets('rental'))
  screen.rerender(withSheets('rental', 'report'))
  toast('Sent')
  expect(windows()).toEqual([0, 1])
  screen.rerender(withSheets('rental'))
  expect(windows()).toEqual([1])
  screen.rerender(withSheets())
  expect(shown()).toBe('Sent')
})

test('shows an unchanged status as a toast only once, but again after the status was empty', async () => {
  render(app('Saved'))
  await pass(0)
  screen.rerender(app('Saved'))
  expect(announced).toHaveBeenCalledTimes(1)
  screen.rerender(app(''))
  screen.rerender(app('Saved'))
  expect(announced).toHaveBeenCalledTimes(2)
})

test('a toast about an action of a guest is still shown after signing in', () => {
  render(app())
  sessionRequestScope.switchViewer('mina')
  toast('Saved')
  expect(shown()).toBe('Saved')
  sessionRequestScope.switchViewer(null)
})

test('after the session has ended, a toast about the session is shown, but none about failed requests', async () => {
  const mina = { id: 'mina' } as Viewer
  sessionRequestScope.switchViewer(mina.id)
  render(
    <VordaTestProvider viewer={mina}>
      <ToastProvider>
        <Page />
      </ToastProvider>
    </VordaTestProvider>,
  )
  const { end, request } = undoable()
  toast(request)
  pressUndo()
  announced.mockClear()
  for (const viewerId of [null, 'jun']) {
    sessionRequestScope.switchViewer(viewerId)
    toast('It could not be saved.')
    toast({ message: 'Sign in again.', outlivesSession: true })
  }
  await act(async () => end.fail(new ClientError('NETWORK_ERROR', 'Lost.', 0)))
  expect(announced.mock.calls).toEqual([['Sign in again.']])
  sessionRequestScope.switchViewer(null)
})
