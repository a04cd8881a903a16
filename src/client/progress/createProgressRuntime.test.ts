import { randomUUID } from 'node:crypto'
import type { ProgressSyncResult } from '@/contract/viewing'
import { ClientError } from '../http/ClientError'
import { createPhone } from './fixtures/createPhone'
import type { SaveState } from './progressSession'

const offline = () => Promise.reject(new ClientError('NETWORK_ERROR', 'No network.', 0))
const online = async (answer: () => ProgressSyncResult) => answer()
const answerLost = async (answer: () => ProgressSyncResult) => {
  answer()
  return offline()
}

/** Resolves once all promises have settled that don't depend on a timer or the network. */
const settled = () => new Promise(resolve => setTimeout(resolve))

function gate() {
  let open = () => {}
  const opened = new Promise<void>(resolve => (open = resolve))
  return { open, opened }
}

test('a position saved offline survives a restart and reaches the service later', async () => {
  const { service, texts, startApp } = createPhone()
  service.network = offline
  const session = startApp().open('mina', service.grant('one'))
  await session.ready
  await session.capture(42.9)
  await settled()
  expect(session.state()).toBe('pending')

  const stillOffline = startApp().open('mina', service.grant('one'))
  expect(await stillOffline.ready).toBe(42)

  service.network = online
  const { begunEpisodes } = startApp()
  await settled()
  expect(service.secondsOf('one')).toBe(42)
  expect(begunEpisodes.get()).toEqual(new Set(['one']))
  expect(service.sent.at(-1)).toEqual(['one', 42, 'replay'])
  expect(texts.size).toBe(0)
})

test('during playback, the position is stored every 5 seconds and sent every 15 seconds', async () => {
  const phone = createPhone()
  const { service, folder } = phone
  const write = jest.spyOn(folder, 'write')
  const session = phone.startApp().open('mina', service.grant('one'))
  for (let second = 1; second <= 120; second += 1) {
    phone.clock += 1_000
    await session.capture(second, true)
    await settled()
  }
  expect(write).toHaveBeenCalledTimes(24)
  expect(service.sent.map(([, seconds]) => seconds)).toEqual([1, 16, 31, 46, 61, 76, 91, 106])

  await session.capture(121)
  await settled()
  expect(service.secondsOf('one')).toBe(121)
  expect(session.state()).toBe('saved')
})

test('a page that saves its position twice while closing does not wait for a slow network', async () => {
  const { service, startApp } = createPhone()
  const session = startApp().open('mina', service.grant('one'))
  await session.ready
  service.network = () => new Promise(() => {})
  await Promise.all([session.capture(42), session.capture(42)])
  expect(session.state()).toBe('queued')
})

test('a position whose response was lost is sent again before a newer one', async () => {
  const { service, startApp } = createPhone()
  const states: SaveState[] = []
  const session = startApp().open('mina', service.grant('one'))
  session.subscribe(state => states.push(state))
  service.network = answerLost
  await session.capture(10)
  await settled()
  service.network = online
  await session.capture(20)
  await settled()
  expect(service.sent).toEqual([
    ['one', 10, 'live'],
    ['one', 10, 'replay'],
    ['one', 20, 'live'],
  ])
  expect(service.secondsOf('one')).toBe(20)
  expect(states).toEqual(['saved', 'queued', 'pending', 'queued', 'saved'])
})

test('a position counts as unsaved if the response confirms a different write, and can be sent again', async () => {
  const { service, startApp } = createPhone()
  const session = startApp().open('mina', service.grant('one'))
  service.network = async answer => ({ ...answer(), writeId: randomUUID() })
  await session.capture(10)
  await settled()
  expect(session.state()).toBe('pending')
  service.network = online
  await session.retry()
  expect(session.state()).toBe('saved')
  expect(service.sent).toEqual([
    ['one', 10, 'live'],
    ['one', 10, 'replay'],
  ])
})

test.each([
  ['an earlier write of this phone had arrived after all', 20, () => {}],
  [
    'another device had saved a position',
    300,
    (service: ReturnType<typeof createPhone>['service']) => service.writeFromElsewhere('one', 300),
  ],
])('when %s, the episode resumes at position %i after a restart', async (_, seconds, meanwhile) => {
  const { service, startApp } = createPhone()
  const session = startApp().open('mina', service.grant('one'))
  service.network = answerLost
  await session.capture(10)
  await settled()
  service.network = offline
  await session.capture(20)
  await settled()
  meanwhile(service)

  const restarted = startApp().open('mina', service.grant('one'))
  expect(await restarted.ready).toBe(seconds)
  service.network = online
  await restarted.retry()
  expect(service.secondsOf('one')).toBe(seconds)
})

test('an episode resumes at the saved position even if its playback grant is older', async () => {
  const { service, startApp } = createPhone()
  const runtime = startApp()
  const early = service.grant('one')
  await runtime.open('mina', early).capture(200)
  await settled()

  const session = runtime.open('mina', early)
  expect(await session.ready).toBe(200)
  await session.capture(205)
  await settled()
  expect(service.secondsOf('one')).toBe(205)
})

test.each([
  ['is outdated when another device has saved a newer one', online, 300, true],
  ['is up to date when only this phone has saved one', online, null, false],
  ['is up to date while this phone still has to send one', offline, 300, false],
])('the position on the page of an open episode %s', async (_, network, elsewhere, isOvertaken) => {
  const { service, startApp } = createPhone()
  const runtime = startApp()
  service.network = network
  await runtime.open('mina', service.grant('one')).capture(10)
  await settled()
  if (elsewhere !== null) service.writeFromElsewhere('one', elsewhere)
  const next = runtime.open('mina', service.grant('one'))
  expect(next.isOutdated).toBe(isOvertaken)
})

test('an unsent position is dropped when another device has saved a newer one, but later positions are saved', async () => {
  const { service, texts, startApp } = createPhone()
  const session = startApp().open('mina', service.grant('one'))
  service.writeFromElsewhere('one', 300)
  await session.capture(10)
  await settled()
  expect([service.secondsOf('one'), texts.size, session.canRetry()]).toEqual([300, 0, true])
  await session.capture(11)
  await settled()
  expect(service.secondsOf('one')).toBe(11)
})

test.each([
  ['is deleted after a sign-out', 'AUTH_REQUIRED', 401, { kept: 0, canRetry: false }],
  ["is kept when a hotel's login page responds", 'INVALID_RESPONSE', 403, { kept: 1, canRetry: true }],
  ['is deleted when somebody else is signed in', 'SESSION_CHANGED', 409, { kept: 0, canRetry: false }],
  ['is deleted when the episode no longer exists', 'EPISODE_NOT_FOUND', 404, { kept: 0, canRetry: false }],
  ['is kept while the service is down', 'REQUEST_FAILED', 503, { kept: 1, canRetry: true }],
])('a position that could not be sent %s', async (_, code, status, { kept, canRetry }) => {
  const { service, texts, startApp } = createPhone()
  const session = startApp().open('mina', service.grant('one'))
  service.network = () => Promise.reject(new ClientError(code, 'No.', status))
  await session.capture(10)
  await settled()
  expect([texts.size, session.canRetry(), session.state()]).toEqual([
    kept,
    canRetry,
    kept ? 'pending' : 'failed',
  ])
})

test('once the service responds that it accepts no positions, the app sends none until an episode is opened again', async () => {
  const { service, startApp } = createPhone()
  const runtime = startApp()
  const first = runtime.open('mina', service.grant('one'))
  const second = runtime.open('mina', service.grant('two'))
  service.network = () => Promise.reject(new ClientError('NOT_FOUND', 'No such address.', 404))
  await first.capture(10)
  await settled()
  service.network = online
  await second.capture(20)
  await first.capture(30)
  await runtime.wake()
  expect(service.sent).toHaveLength(1)
  expect([first.state(), first.canRetry()]).toEqual(['pending', false])

  const opened = runtime.open('mina', service.grant('one'))
  expect(await opened.ready).toBe(30)
  await runtime.wake()
  expect([service.secondsOf('one'), service.secondsOf('two')]).toEqual([30, 20])
})

test('a write that the service rejects as invalid does not block later positions, even after a restart', async () => {
  const { service, texts, startApp } = createPhone()
  const session = startApp().open('mina', service.grant('one'))
  service.network = offline
  await session.capture(10)
  await settled()
  await session.capture(20)
  await settled()

  const unfit = service.sent.length
  service.network = answer =>
    service.sent.length === unfit + 1
      ? Promise.reject(new ClientError('INPUT_INVALID', 'No.', 400))
      : online(answer)
  startApp()
  await settled()
  expect(service.sent.slice(unfit).map(([, seconds]) => seconds)).toEqual([10, 20])
  expect([service.secondsOf('one'), texts.size]).toEqual([20, 0])
})

test('signing out deletes unsent positions, and a late response changes nothing for the next viewer', async () => {
  const { service, texts, startApp } = createPhone()
  const runtime = startApp()
  const session = runtime.open('mina', service.grant('one'))
  const { open, opened } = gate()
  service.network = answer => opened.then(answer)
  await session.capture(10)
  runtime.setAccount('jun')
  const next = runtime.open('jun', { ...service.grant('one'), progressSeconds: 3 })
  expect(await next.ready).toBe(3)
  expect(texts.size).toBe(0)

  await next.capture(4)
  open()
  await settled()
  await session.capture(11)
  expect(session.state()).toBe('queued')
  expect(service.sent.map(([, seconds]) => seconds)).toEqual([10, 4])
})

test('an episode resumes at its stored position even while the stored positions of other episodes are being sent', async () => {
  const phone = createPhone()
  const { service, startApp } = phone
  service.network = offline
  const before = startApp()
  for (const episode of ['one', 'two']) {
    phone.clock += 1
    await before.open('mina', service.grant(episode)).capture(10)
  }
  await settled()

  const { open, opened } = gate()
  service.network = answer => opened.then(answer)
  const runtime = startApp()
  await settled()
  expect(service.sent.at(-1)).toEqual(['two', 10, 'replay'])
  const player = runtime.open('mina', service.grant('one'))
  expect(await player.ready).toBe(10)
  open()
  await runtime.wake()
  await player.capture(15)
  await settled()
  expect([service.secondsOf('one'), service.secondsOf('two')]).toEqual([15, 10])
})

test('a position that could be neither stored on the phone nor sent is sent at the next attempt', async () => {
  const { service, folder, startApp } = createPhone()
  service.network = offline
  const session = startApp().open('mina', service.grant('one'))
  await session.capture(10)
  await settled()
  await session.capture(20)
  await settled()

  const { write } = folder
  folder.write = () => Promise.reject(new Error('The disk is full'))
  service.network = answer => (service.secondsOf('one') === 0 ? online(answer) : offline())
  const runtime = startApp()
  await settled()
  expect(service.secondsOf('one')).toBe(10)
  folder.write = write
  service.network = online
  await runtime.wake()
  expect(service.secondsOf('one')).toBe(20)
})

test('positions for another server are neither sent nor deleted', async () => {
  const { service, texts, startApp } = createPhone()
  service.network = offline
  await startApp('mina', 'https://staging.example').open('mina', service.grant('one')).capture(10)
  await settled()
  service.network = online
  startApp()
  startApp(null).forgetOthers(null)
  await settled()
  expect([service.sent.length, texts.size]).toEqual([1, 1])
})

test.each([
  ['deleted when another viewer signs in', 'jun', 0],
  ['kept when the same viewer signs in', 'mina', 1],
])('after the app was closed during a sign-out, unsent positions are %s', async (_, next, kept) => {
  const { service, texts, startApp } = createPhone()
  service.network = offline
  await startApp().open('mina', service.grant('one')).capture(10)
  await settled()
  startApp(next).forgetOthers(next)
  await settled()
  expect(texts.size).toBe(kept)
})

test('a position is sent even if storing it on the phone hangs, and saving fails only if sending fails too', async () => {
  jest.useFakeTimers()
  const { service, folder, startApp } = createPhone()
  folder.list = () => new Promise(() => {})
  const session = startApp().open('mina', service.grant('one'))
  const waitLong = () => jest.advanceTimersByTimeAsync(5000)
  const saved = session.capture(10)
  await waitLong()
  await saved
  expect(service.secondsOf('one')).toBe(10)

  service.network = offline
  const [outcome] = await Promise.allSettled([session.capture(20), waitLong()])
  expect(outcome).toMatchObject({ reason: { message: 'PROGRESS_SAVE_FAILED' } })
  expect(session.state()).toBe('failed')
  jest.useRealTimers()
})

test('positions for a service without revision numbers are sent but not stored on the phone', async () => {
  const phone = createPhone()
  const { service, savePlainly } = phone
  const session = phone.startApp().open('mina', { ...service.grant('one'), progressRevision: undefined })
  await session.capture(0)
  await session.capture(599.3)
  phone.clock += 5_000
  await session.capture(30, true)
  phone.clock += 10_000
  await session.capture(40, true)
  savePlainly.mockImplementationOnce(offline)
  await expect(session.capture(50)).rejects.toThrow('No network.')
  expect(session.state()).toBe('failed')
  await session.retry()
  expect(session.state()).toBe('saved')
  expect(savePlainly.mock.calls.map(([, seconds]) => seconds)).toEqual([600, 40, 50, 50])
  expect(phone.texts.size).toBe(0)
})

test('saves no position before playback has started, or while it is still at the position where it resumed', async () => {
  const { service, startApp } = createPhone()
  const session = startApp().open('mina', service.grant('one'))
  await session.capture(10, false, false)
  session.adoptResume(77.4)
  await session.capture(77)
  await session.capture(Number.NaN)
  await settled()
  expect(service.sent).toEqual([])
})
