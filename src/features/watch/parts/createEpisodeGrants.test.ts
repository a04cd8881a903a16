import { ClientError } from '@/client/http/ClientError'
import type { ProgressSession, SaveState } from '@/client/progress/progressSession'
import type { Playback } from '@/contract/works'
import { createAppActivity } from '@/platform/appActivity/fake'
import { network } from '@/platform/network/fake'
import { createEpisodeGrants, type EpisodeRequest } from './createEpisodeGrants'

const EPISODE: Playback = {
  episodeId: 'e1',
  workSlug: 'ferry',
  title: 'Engine Room',
  source: { kind: 'LOCAL', url: '/media/a.mp4', expiresAt: null },
  mediaVersionId: 'v1',
  youtubeUrl: null,
  access: { state: 'FREE', reason: null, purchaseAllowed: false },
  durationSeconds: 1000,
  progressSeconds: 40,
  nextEpisodeId: null,
}
const GUEST: EpisodeRequest = { key: 'guest', id: 'e1', viewerId: null, locale: 'en' }
const MINA: EpisodeRequest = { ...GUEST, key: 'mina', viewerId: 'mina' }

const settled = () => new Promise(resolve => setImmediate(resolve))

function promised<Value = void>() {
  let [resolve, reject]: [(value: Value) => void, (reason: Error) => void] = [() => {}, () => {}]
  const promise = new Promise<Value>((...ends) => void ([resolve, reject] = ends))
  return { promise, resolve, reject }
}

/** A watch screen whose service responds to each request at once, unless a test mocks `ask`. */
function watchScreen({
  handedOver = null as number | null,
  journalled = 70,
  isOvertaken: isOutdated = false,
} = {}) {
  const activity = createAppActivity()
  const ask = jest.fn<Promise<Playback>, [EpisodeRequest, AbortSignal]>(async () => EPISODE)
  const adoptResume = jest.fn<void, [number]>()
  const later: { task: () => Promise<unknown> } = { task: async () => {} }
  const follower: { tell: (state: SaveState) => void } = { tell: () => {} }
  const session: ProgressSession = {
    ready: Promise.resolve(journalled),
    isOutdated,
    adoptResume,
    capture: async () => {},
    retry: async () => {},
    checkpoint: async () => {},
    subscribe(listener) {
      follower.tell = listener
      listener('saved')
      return () => void (follower.tell = () => {})
    },
    state: () => 'saved',
    canRetry: () => true,
    close() {},
  }
  const grants = createEpisodeGrants({
    activity,
    network,
    retryQueue: { add: (_key, task) => void (later.task = task) },
    ask,
    openProgress: () => session,
    markStarted: () => {},
    observe: () => {},
    findPlaying: () => null,
    takeResume: () => handedOver,
    beginStartup: () => ({ mark() {}, cancel() {} }),
  })
  function hold(request: EpisodeRequest) {
    grants.setKey(request.key)
    return grants.hold(request)
  }
  const shown = () => grants.get().grant
  return { activity, ask, adoptResume, follower, later, grants, hold, shown }
}

test('a guest who returns to the app continues at the position where they left it', async () => {
  const { activity, grants, hold, shown } = watchScreen()
  hold(GUEST)
  await settled()
  const { remember } = shown() ?? {}
  grants.suspend.current = async () => remember?.(600, true)

  activity.change(false)
  expect(shown()).toMatchObject({ suspended: true, playback: { progressSeconds: 40 } })
  remember?.(900, true) // the stopped player may still report a position
  activity.change(true)
  await settled()
  expect(shown()).toMatchObject({ playback: { progressSeconds: 600 } })
  expect(shown()?.suspended).toBeUndefined()
})

test.each([
  ['while watching stays at the same position as a guest, paused', false, 600, true],
  ['while another page is open does not get their last position as a guest', true, 40, false],
])('a viewer who is signed out %s', async (_, covered, progressSeconds, paused) => {
  const { grants, hold, shown } = watchScreen()
  const leave = hold(MINA)
  await settled()
  // Simulates a watch screen that calls `suspend` after the player has unmounted. The player's last position
  // is still reported then.
  const { remember } = shown() ?? {}
  grants.suspend.current = async () => remember?.(600, false)
  if (covered) leave()
  grants.setKey(GUEST.key)
  if (!covered) leave()
  grants.hold(GUEST)
  await settled()
  expect(shown()).toMatchObject({ key: 'guest', paused, playback: { progressSeconds } })
})

test.each([
  ['that had ended opens paused', 1000, 1000, true],
  ['that was paused midway lets the player decide whether to play', 600, 600, false],
  [
    'that had ended, but was replayed on another device since, lets the player decide whether to play',
    1000,
    8,
    false,
  ],
])('when the viewer returns, an episode %s', async (_, seconds, journalled, paused) => {
  const { grants, hold, shown } = watchScreen({ journalled })
  const leave = hold(MINA)
  await settled()
  shown()?.remember(seconds, false)
  leave()
  grants.hold(MINA)
  await settled()
  expect(shown()?.paused).toBe(paused)
})

test('repeats the request for an episode if the session changed meanwhile, but the viewer is still the same', async () => {
  const { ask, hold, later, shown } = watchScreen()
  ask.mockRejectedValueOnce(new ClientError('SESSION_CHANGED', 'Your session changed.', 409))
  hold(MINA)
  await settled()
  await later.task()
  expect(shown()?.key).toBe('mina')
})

test.each([
  ['the position saved on this device', null, false, 70],
  ['the position of the mini player', 300, false, 300],
  ['the position from another device if they have continued there since', 300, true, 70],
  ['the end of the video when the position of the mini player is beyond it', 1200, false, 1000],
])('a signed-in viewer starts at %s', async (_, handedOver, isOvertaken, second) => {
  const { adoptResume, hold, shown } = watchScreen({ handedOver, isOvertaken })
  hold(MINA)
  await settled()
  expect(shown()?.playback.progressSeconds).toBe(second)
  expect(adoptResume).toHaveBeenCalledWith(second)
})

test('when the viewer returns to the app, waits for running saves of the position before it requests the episode', async () => {
  const { activity, ask, grants, hold } = watchScreen()
  hold(MINA)
  await settled()
  const [slow, lost] = [promised(), promised()]
  const saves = [slow, lost]
  grants.suspend.current = () => saves.shift()?.promise ?? Promise.resolve()

  activity.change(false)
  activity.change(true)
  lost.reject(new Error('No storage left.'))
  await settled()
  expect(ask).toHaveBeenCalledTimes(1)
  expect(grants.get().saveWarning?.text).toBe("We couldn't save your latest position. No storage left.")

  slow.resolve()
  await settled()
  expect(ask).toHaveBeenCalledTimes(2)
})

test('removes the warning about an unsaved position after the next successful save', async () => {
  const { activity, follower, grants, hold } = watchScreen()
  hold(MINA)
  await settled()
  grants.suspend.current = () => Promise.reject(new Error('No storage left.'))
  activity.change(false)
  activity.change(true)
  await settled()
  expect(grants.get().saveWarning).not.toBeNull()
  follower.tell('queued')
  expect(grants.get().saveWarning).toBeNull()
})

test('when the network is back, repeats a request that could not reach the service', async () => {
  const { ask, grants, hold, shown } = watchScreen()
  ask.mockRejectedValueOnce(new ClientError('SERVICE_UNAVAILABLE', 'Unavailable', 0))
  hold(MINA)
  await settled()
  expect(grants.get().error).not.toBeNull()
  network.change({ connected: true, reachable: true })
  await settled()
  expect(shown()?.key).toBe('mina')
  network.change({ connected: true, reachable: true })
  expect(ask).toHaveBeenCalledTimes(2)
})

test('when the app goes to the background during a request, repeats the request on return and shows no error', async () => {
  const { activity, ask, grants, hold, shown } = watchScreen()
  const answer = promised<Playback>()
  ask.mockImplementationOnce((_, signal) => {
    signal.addEventListener('abort', () => answer.reject(new Error('aborted')))
    return answer.promise
  })
  hold(MINA)
  await settled()
  activity.change(false)
  await settled()
  expect(grants.get()).toEqual({ grant: null, error: null, missing: false, saveWarning: null })
  expect(ask).toHaveBeenCalledTimes(1)

  activity.change(true)
  await settled()
  expect(shown()?.key).toBe('mina')
})

test('does not start the episode if another page covers the screen before the service has permitted playback', async () => {
  const { ask, hold, shown } = watchScreen()
  const answer = promised<Playback>()
  ask.mockReturnValueOnce(answer.promise)
  const leave = hold(MINA)
  await settled()
  leave()
  answer.resolve(EPISODE)
  await settled()
  expect(shown()).toBeNull()
})

test('a locked episode stays visible while another page covers the screen', async () => {
  const { ask, hold, shown } = watchScreen()
  ask.mockResolvedValueOnce({ ...EPISODE, source: null })
  const leave = hold(GUEST)
  await settled()
  leave()
  expect(shown()?.playback.title).toBe('Engine Room')
})

test('loads the episode when the viewer retries after a failure', async () => {
  const { ask, grants, hold, shown } = watchScreen()
  ask.mockRejectedValueOnce(new Error('The harbour is closed.'))
  hold(MINA)
  await settled()
  expect(grants.get()).toMatchObject({ grant: null, error: 'The harbour is closed.' })
  grants.renew()
  await settled()
  expect(grants.get().error).toBeNull()
  expect(shown()?.playback.title).toBe('Engine Room')
})
