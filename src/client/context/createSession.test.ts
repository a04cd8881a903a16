import { QueryObserver } from '@tanstack/react-query'
import type { PublicConfig, Viewer } from '@/contract/viewer'
import type { UiLocale } from '@/copy/locales'
import { provideMessages } from '@/copy/message'
import { createActivity } from '@/platform/appActivity/fake'
import { createNetwork } from '@/platform/network/fake'
import { RequestScope } from '@/rules/session/RequestScope'
import type { ApiCallOptions } from '../http/createApiClient'
import { ClientError } from '../http/ClientError'
import { createLoadClient } from '../load/createLoadClient'
import { createSession, type SessionServices } from './createSession'

beforeEach(() => jest.useFakeTimers())

const mina: Viewer = {
  id: 'mina',
  name: 'Mina',
  email: 'mina@vorda.test',
  emailVerified: true,
  role: 'USER',
  locale: 'en',
  uiLocale: null,
  image: null,
  creatorId: null,
}
const config = { mode: 'development', payments: 'SIMULATED' } as PublicConfig
const refusal = (status: number, code = 'REFUSED') => new ClientError(code, 'No.', status)

/** A phone whose service answers as `service` says; each of its answers may be a value, a failure or a wait. */
function openApp(stored: UiLocale = 'en', unsent: UiLocale | null = null) {
  const service = {
    viewer: (): unknown => null,
    config: (): unknown => config,
    pick: (locale: UiLocale): unknown => ({ ...mina, uiLocale: locale }),
  }
  const written: string[] = []
  const known: (string | null)[] = []
  const words = new Map<UiLocale, Promise<void>>()
  let current = stored
  const phone = { unsent }
  const settleWith = async (answer: unknown) => {
    const settled = await answer
    if (settled instanceof Error) throw settled
    return settled
  }
  const answer = (path: string, { method, body }: ApiCallOptions = {}) => {
    if (path.startsWith('/api/config')) return settleWith(service.config())
    if (method !== 'PATCH') return settleWith(service.viewer())
    const { locale } = body as { locale: UiLocale }
    written.push(locale)
    return settleWith(service.pick(locale))
  }
  const activity = createActivity()
  const network = createNetwork()
  const progress = { setAccount: jest.fn(), forgetOthers: jest.fn(), wake: jest.fn() }
  const changed = new Set<() => void>()
  const answered = new Set<() => void>()
  const doubted = new Set<() => void>()
  const arrived = new Set<() => void>()
  const listenTo = (set: Set<() => void>) => (listener: () => void) => {
    set.add(listener)
    return () => void set.delete(listener)
  }
  const cache = createLoadClient()
  const session = createSession({
    api: answer as SessionServices['api'],
    scope: new RequestScope(),
    cache,
    progress,
    measurement: {
      mmpContextId: () => null,
      pauseMmpSession: () => {},
      invalidateMmpSession: () => {},
      refreshMmpSession: async () => {},
    },
    keepAlive: { touch: async () => {} },
    locales: {
      current: () => current,
      load: async () => current,
      apply: async locale => void (current = locale),
      loadUnsent: async () => phone.unsent,
      keepUnsent: locale => void (phone.unsent = locale),
      ensureMessages: async locale => words.get(locale),
    },
    activity,
    network,
    onSessionChange: listenTo(changed),
    onServiceAnswer: listenTo(answered),
    onDoubt: listenTo(doubted),
    onMessagesArrived: listenTo(arrived),
    wait: async () => {},
  })
  session.setCallbacks({ onSessionKnown: id => known.push(id) })
  const settle = () => jest.advanceTimersByTimeAsync(0)
  const start = async () => {
    session.start()
    await settle()
  }
  const tell = (set: Set<() => void>) => set.forEach(listener => listener())
  return {
    service,
    phone,
    written,
    known,
    words,
    activity,
    network,
    cache,
    progress,
    session,
    settle,
    start,
    changed,
    answered,
    doubted,
    arrived,
    tell,
  }
}

test('a start on a flaky connection finds the viewer at the third attempt', async () => {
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
  ['the service says that nobody is signed in', refusal(401, 'AUTH_REQUIRED'), null],
  ['the session belongs to somebody else', refusal(409, 'SESSION_CHANGED'), null],
  ['a hotel asks for its own sign-in', refusal(401, 'INVALID_RESPONSE'), 'mina'],
  ['the answer takes too long', refusal(0, 'REQUEST_TIMEOUT'), 'mina'],
])('when %s', async (_, failure, viewerId) => {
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
  ['the service answers somebody who tries again', 'answered'],
  ['the service is there again, though nobody asks it for anything', 'time'],
] as const)('a start that reaches nobody finds the viewer when %s', async (_, sign) => {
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

test('settings that the start has missed come with the next answer of the service', async () => {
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

test('coming back with nothing changed draws no screen again', async () => {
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

test('what was asked before the app left the screen is dropped', async () => {
  const { service, session, activity, settle, start } = openApp()
  let answer: ((viewer: Viewer) => void) | undefined
  service.viewer = () => new Promise<Viewer>(resolve => void (answer = resolve))
  await start()
  activity.change(false)
  answer?.(mina)
  await settle()
  expect(session.get()).toMatchObject({ viewer: null, ready: false })
})

test('a language picked before the viewer is known reaches the service, a guest’s stays on the phone', async () => {
  const early = openApp()
  early.service.viewer = () => mina
  const picked = early.session.get().setLocale('ko')
  await early.start()
  await picked
  expect(early.written).toEqual(['ko'])
  expect(early.session.get()).toMatchObject({ locale: 'ko', viewer: { uiLocale: 'ko' } })

  const guest = openApp()
  await guest.start()
  await guest.session.get().setLocale('ko')
  expect(guest.written).toEqual([])
  expect(guest.session.get().locale).toBe('ko')
})

test('the last of two quick picks stays, also when its words come first', async () => {
  const { service, session, start, written, words, settle } = openApp()
  service.viewer = () => mina
  await start()
  words.set('ja', new Promise(resolve => setTimeout(resolve, 3000)))
  void session.get().setLocale('ja')
  void session.get().setLocale('ko')
  await settle()
  await jest.advanceTimersByTimeAsync(3000)
  expect(written).toEqual(['ja', 'ko'])
  expect(session.get()).toMatchObject({ locale: 'ko', viewer: { uiLocale: 'ko' } })
})

test('a language that comes into force while the session is read anew stays', async () => {
  const { service, session, start, words, activity } = openApp()
  await start()
  const after = <Answer>(ms: number, answer: Answer) =>
    new Promise<Answer>(resolve => setTimeout(() => resolve(answer), ms))
  words.set('ja', after(100, undefined))
  service.viewer = () => after(500, null)
  void session.get().setLocale('ja')
  activity.change(true)
  await jest.advanceTimersByTimeAsync(500)
  expect(session.get().locale).toBe('ja')
})

test('a pick that the service refuses changes nothing', async () => {
  const { service, session, start } = openApp()
  service.viewer = () => mina
  service.pick = () => refusal(503)
  await start()
  await expect(session.get().setLocale('ko')).rejects.toMatchObject({ status: 503 })
  expect(session.get()).toMatchObject({ locale: 'en', viewer: { uiLocale: null } })
})

test('a language that was taken without an answer has not failed', async () => {
  const { service, session, start } = openApp()
  service.viewer = () => mina
  await start()
  service.pick = locale => {
    service.viewer = () => ({ ...mina, uiLocale: locale })
    return refusal(0)
  }
  await session.get().setLocale('ko')
  expect(session.get()).toMatchObject({ locale: 'ko', viewer: { uiLocale: 'ko' } })
})

test('a language that has failed for all that anybody knew does not come by itself later', async () => {
  const { service, phone, session, start, written, answered, tell, settle } = openApp()
  service.viewer = () => mina
  await start()
  const { pick } = service
  service.pick = () => refusal(0)
  service.viewer = () => refusal(0)
  await expect(session.get().setLocale('ko')).rejects.toMatchObject({ status: 0 })
  await settle()

  const next = openApp('ja', phone.unsent)
  service.pick = pick
  service.viewer = () => ({ ...mina, uiLocale: 'ko' })
  tell(answered)
  await settle()
  expect(written).toEqual(['ko', 'en'])
  expect(session.get()).toMatchObject({ locale: 'en', viewer: { uiLocale: 'en' } })
  expect(phone.unsent).toBeNull()

  /** The app was closed before the service could be reached. */
  next.service.viewer = service.viewer
  await next.start()
  expect(next.session.get()).toMatchObject({ locale: 'en', viewer: { uiLocale: 'en' } })
  expect(next.phone.unsent).toBeNull()
})

test.each([
  ['signs in on the same phone', async () => {}],
  ['signs in once the first one’s session has ended', async (end: () => Promise<void>) => end()],
])('a language without an answer is not written for somebody else who %s', async (_, between) => {
  const { service, session, start, written, answered, tell, settle } = openApp()
  const { pick } = service
  service.viewer = () => mina
  await start()
  service.pick = service.viewer = () => refusal(0)
  await expect(session.get().setLocale('ko')).rejects.toMatchObject({ status: 0 })
  await settle()

  service.pick = pick
  await between(async () => {
    service.viewer = () => refusal(401)
    tell(answered)
    await settle()
  })
  service.viewer = () => ({ ...mina, id: 'jun', uiLocale: 'ja' })
  await session.get().refresh()
  expect(written).toEqual(['ko'])
  expect(session.get()).toMatchObject({ locale: 'ja', viewer: { id: 'jun', uiLocale: 'ja' } })
})

test('signing out forgets the viewer at once and reads the session anew', async () => {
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
  ['the same person', mina, 0],
  ['nobody who could be asked about', refusal(503), 0],
  ['another person', { ...mina, id: 'noa' }, 1],
  ['nobody', null, 1],
  ['nobody any more', refusal(401, 'AUTH_REQUIRED'), 1],
])('coming back from the browser as %s', async (_, found, resets) => {
  const { service, session, start } = openApp()
  service.viewer = () => mina
  await start()
  const onSessionReset = jest.fn()
  session.setCallbacks({ onSessionReset })
  const shown: (string | undefined)[] = []
  session.subscribe(() => shown.push(session.get().viewer?.id))
  service.viewer = () => found
  await session.get().refresh('browser')
  expect(onSessionReset).toHaveBeenCalledTimes(resets)
  /** What the viewer has open stays only if the viewer does. */
  expect(shown.includes(undefined)).toBe(resets > 0)
})

test('several calls that find the session changed cause one new read', async () => {
  const { service, start, changed, tell, settle } = openApp()
  await start()
  service.viewer = jest.fn(() => mina)
  tell(changed)
  tell(changed)
  await settle()
  expect(service.viewer).toHaveBeenCalledTimes(1)
})

test('words that arrive late draw every screen again', async () => {
  const { session, start, arrived, tell } = openApp()
  await start()
  const before = session.get()
  provideMessages('es', {})
  tell(arrived)
  expect(session.get()).not.toBe(before)
})

test('unsent positions are tried again whenever the internet may be back', async () => {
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
  ['the service is there again after a write without an answer', 'doubt'],
  ['its viewer comes back from another app, where nobody waited for the service', 'return'],
] as const)('what a page could not read is read when %s, a refusal is not', async (_, sign) => {
  const { start, network, doubted, tell, cache, settle, activity } = openApp()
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
  else tell(doubted)
  if (sign === 'return') activity.change(false)
  await jest.advanceTimersByTimeAsync(5000)
  if (sign === 'return') activity.change(true)
  await settle()
  expect(reads).toEqual({ lost: 2, refused: 1 })
  stops.forEach(stop => stop())
})
