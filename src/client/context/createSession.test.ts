import { QueryObserver } from '@tanstack/react-query'
import type { Viewer } from '@/contract/viewer'
import { provideMessages } from '@/copy/message'
import { retryQueue } from '../retryQueue'
import { config, mina, openApp, refusal } from './fixtures/openApp'

beforeEach(() => jest.useFakeTimers())

test('on a flaky connection, the app start finds the signed-in viewer at the third attempt', async () => {
  const { service, session, start } = openApp()
  const answers = [refusal(503), refusal(0, 'NETWORK_ERROR'), { ...mina, uiLocale: 'ko' }]
  service.viewer = () => answers.shift()
  await start()
  expect(session.get()).toMatchObject({
    viewer: { id: 'mina' },
    config,
    ready: true,
    locale: 'ko',
    error: null,
  })
})

test.each([
  [
    'signs the viewer out when the service says that nobody is signed in',
    refusal(401, 'AUTH_REQUIRED'),
    null,
  ],
  ['signs the viewer out when the session belongs to somebody else', refusal(409, 'SESSION_CHANGED'), null],
  ["keeps the viewer when a hotel's login page responds", refusal(401, 'INVALID_RESPONSE'), 'mina'],
  ['keeps the viewer when the response takes too long', refusal(0, 'REQUEST_TIMEOUT'), 'mina'],
])('returning to the app %s', async (_, failure, viewerId) => {
  const { service, session, start, progress, activity, settle } = openApp()
  service.viewer = () => mina
  await start()
  service.viewer = () => failure
  activity.change(true)
  await settle()
  expect(session.get().viewer?.id ?? null).toBe(viewerId)
  expect(progress.setAccount).toHaveBeenLastCalledWith(viewerId)
  expect(session.get()).toMatchObject({ ready: true, error: expect.any(String) })
})

test.each([
  ['the network returns', 'network'],
  ['another request gets a response', 'answered'],
  ['the service is available again, even if the app sends no other request', 'time'],
] as const)('after a start without the service, the viewer is loaded when %s', async (_, sign) => {
  const { service, session, start, network, answered, tell, settle, known } = openApp()
  service.viewer = () => refusal(0, 'NETWORK_ERROR')
  await start()
  expect(session.get()).toMatchObject({ viewer: null, ready: true, uncertain: true })
  expect(known).toEqual([])

  service.viewer = () => mina
  if (sign === 'network') network.change({ connected: true, reachable: true })
  else if (sign === 'answered') tell(answered)
  else await jest.advanceTimersByTimeAsync(5000)
  await settle()
  expect(session.get()).toMatchObject({ viewer: { id: 'mina' }, uncertain: false, error: null })
})

test('settings that failed to load at the start are loaded after the next response of the service', async () => {
  const { service, session, start, answered, tell, settle } = openApp()
  service.viewer = () => mina
  service.config = () => refusal(503)
  await start()
  expect(session.get()).toMatchObject({ viewer: { id: 'mina' }, config: null, error: expect.any(String) })
  service.config = () => config
  tell(answered)
  await settle()
  expect(session.get()).toMatchObject({ config, error: null })
})

test('returning to the app renders no screen again when nothing has changed', async () => {
  const { service, session, start, activity, settle } = openApp()
  service.viewer = () => ({ ...mina })
  service.config = () => ({ ...config })
  await start()
  const drawn = jest.fn()
  session.subscribe(drawn)
  activity.change(false)
  activity.change(true)
  await settle()
  expect(drawn).not.toHaveBeenCalled()
})

test('a response that arrives after the app has left the foreground is dropped', async () => {
  const { service, session, activity, settle, start } = openApp()
  let answer: ((viewer: Viewer) => void) | undefined
  service.viewer = () => new Promise<Viewer>(resolve => void (answer = resolve))
  await start()
  activity.change(false)
  answer?.(mina)
  await settle()
  expect(session.get()).toMatchObject({ viewer: null, ready: false })
})

test('signing out forgets the viewer at once and loads the session again', async () => {
  const { service, session, start, known, settle } = openApp()
  service.viewer = () => mina
  await start()
  const { clipIntents } = session.get()
  clipIntents.write('clip', 'c1', null, false)
  service.viewer = () => null
  session.get().resetSession()
  expect(session.get()).toMatchObject({ viewer: null, ready: false })
  expect(clipIntents.read('clip', 'c1', null)).toBe(true)
  await settle()
  expect(session.get().ready).toBe(true)
  expect(known).toEqual(['mina', null])
})

test.each([
  ['keeps the session of the same viewer', mina, mina, 0],
  ['keeps the session when the service fails', mina, refusal(503), 0],
  ['resets the session for another viewer', mina, { ...mina, id: 'noa' }, 1],
  ['resets the session when nobody is signed in', mina, null, 1],
  ['resets the session when it has ended', mina, refusal(401, 'AUTH_REQUIRED'), 1],
  ['keeps the session of a guest', null, null, 0],
])('a return from the browser %s', async (_, before, found, resets) => {
  const { service, session, start } = openApp()
  service.viewer = () => before
  await start()
  const onSessionReset = jest.fn()
  session.setCallbacks({ onSessionReset })
  const shown: (string | undefined)[] = []
  session.subscribe(() => shown.push(session.get().viewer?.id))
  service.viewer = () => found
  await session.get().refresh('browser')
  expect(onSessionReset).toHaveBeenCalledTimes(resets)
  // The viewer disappears from the screens only after a reset.
  expect(shown.includes(undefined)).toBe(resets > 0)
})

test('renews the session of a viewer at the start and at each return to the app, so that it does not end', async () => {
  const { service, start, activity, settle, keepAlive } = openApp()
  service.viewer = () => mina
  await start()
  activity.change(true)
  await settle()
  expect(keepAlive.touch).toHaveBeenCalledTimes(2)
})

test('when several requests notice that the session has changed, it is loaded only once', async () => {
  const { service, start, changed, tell, settle } = openApp()
  await start()
  service.viewer = jest.fn(() => mina)
  tell(changed)
  tell(changed)
  await settle()
  expect(service.viewer).toHaveBeenCalledTimes(1)
})

test('translations that load late render every screen again', async () => {
  const { session, start, arrived, tell } = openApp()
  await start()
  const before = session.get()
  provideMessages('es', {})
  tell(arrived)
  expect(session.get()).not.toBe(before)
})

test('unsent watch positions are sent when the phone may be online again', async () => {
  const { start, network, progress } = openApp()
  await start()
  network.change({ connected: true, reachable: false })
  network.change({ connected: false, reachable: null })
  expect(progress.wake).not.toHaveBeenCalled()
  network.change({ connected: true, reachable: null })
  expect(progress.wake).toHaveBeenCalledTimes(1)
})

test.each([
  ['the connection returns', 'network'],
  ['the viewer returns to the app', 'return'],
] as const)(
  'a request that got no response is repeated when %s, but a refused request is not',
  async (_, sign) => {
    const { start, network, cache, settle, activity } = openApp()
    await start()
    const reads = { lost: 0, refused: 0 }
    const show = (name: keyof typeof reads, status: number) =>
      new QueryObserver(cache, {
        queryKey: [name],
        queryFn: async () => {
          reads[name] += 1
          throw refusal(status)
        },
      }).subscribe(() => {})
    const stops = [show('lost', 0), show('refused', 404)]
    await settle()
    if (sign === 'network') network.change({ connected: true, reachable: true })
    else activity.change(false)
    await jest.advanceTimersByTimeAsync(5000)
    if (sign === 'return') activity.change(true)
    await settle()
    expect(reads).toEqual({ lost: 2, refused: 1 })
    stops.forEach(stop => stop())
  },
)

test('data on screen is refetched when the viewer returns to the app after an hour, and not before', async () => {
  const { start, cache, settle, activity } = openApp()
  await start()
  const read = jest.fn(async () => 'today')
  const stop = new QueryObserver(cache, { queryKey: ['home'], queryFn: read }).subscribe(() => {})
  await settle()
  for (const [minutes, reads] of [
    [59, 1],
    [1, 2],
  ] as const) {
    activity.change(false)
    await jest.advanceTimersByTimeAsync(minutes * 60_000)
    activity.change(true)
    await settle()
    retryQueue.resume()
    await settle()
    expect(read).toHaveBeenCalledTimes(reads)
  }
  stop()
})
