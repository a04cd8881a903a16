import type { CastMediaStatus } from './castReceiver'
import { createEpisodeCast } from './createEpisodeCast'
import type { PreparedCast } from './prepareCast'

const OURS = 'vorda:episode:ep1:v1'
const PREPARED: PreparedCast = {
  mediaInfo: {
    contentId: OURS,
    contentUrl: 'https://media.example/master.m3u8',
    contentType: 'application/x-mpegURL',
    streamType: 'buffered',
    metadata: { type: 'tvShow', title: 'Episode 1' },
  },
  textTrackId: 2,
  trackIds: new Map([['ja', 2]]),
}

const status = (playerState: string, extra: object = {}): CastMediaStatus => ({
  mediaInfo: { contentId: OURS },
  playerState,
  ...extra,
})
const settle = () => new Promise(resolve => setImmediate(resolve))

async function setUp(
  first: CastMediaStatus | null = null,
  prepare: () => Promise<PreparedCast> = async () => PREPARED,
  getMediaStatus = async () => first,
) {
  const log: unknown[] = []
  const receiver = { status: (_status: CastMediaStatus | null) => {}, progress: (_seconds: number) => {} }
  const remove = jest.fn()
  const client = {
    loadMedia: jest.fn(async (_request: object) => {}),
    setActiveTrackIds: jest.fn(async (_ids: number[]) => {
      throw new Error('no such track')
    }),
    getMediaStatus,
    onMediaStatusUpdated: (listener: typeof receiver.status) => {
      receiver.status = listener
      return { remove }
    },
    onMediaProgressUpdated: (listener: typeof receiver.progress) => {
      receiver.progress = listener
      return { remove }
    },
  }
  const cast = createEpisodeCast({
    client,
    contentId: OURS,
    prepare,
    start: () => -1,
    onPhase: (phase, error) => log.push(error instanceof Error ? `${phase}: ${error.message}` : phase),
    onProgress: (seconds, playing) => log.push([seconds, playing]),
    onEnded: () => log.push('over'),
  })
  await settle()
  return { cast, client, receiver, remove, log }
}

test('joins an episode that the receiver already plays, without loading it again', async () => {
  const { client, log } = await setUp(status('playing', { streamPosition: 42 }))
  expect(log).toEqual(['playing', [42, true]])
  expect(client.loadMedia).not.toHaveBeenCalled()
})

test('loads the episode again if it had already ended on the receiver before this phone connected', async () => {
  const ended = status('idle', { idleReason: 'finished' })
  const answers: ((now: CastMediaStatus) => void)[] = []
  const slow = () => new Promise<CastMediaStatus>(resolve => answers.push(resolve))
  const { client, receiver, log } = await setUp(null, undefined, slow)
  receiver.status(ended)
  answers[0]?.(ended)
  await settle()
  expect(log).toEqual(['loading', 'buffering'])
  expect(client.loadMedia).toHaveBeenCalledTimes(1)
})

test('loads the episode on a receiver that plays another video, and reports its end only once', async () => {
  const { cast, client, receiver, log } = await setUp({
    mediaInfo: { contentId: 'other' },
    playerState: 'playing',
  })
  expect(client.loadMedia).toHaveBeenCalledWith({
    mediaInfo: PREPARED.mediaInfo,
    startTime: 0,
    autoplay: true,
  })
  receiver.status({ mediaInfo: { contentId: 'other' }, playerState: 'idle' })
  receiver.progress(3)
  receiver.status(status('playing'))
  receiver.progress(5)
  const ended = status('idle', { idleReason: 'finished' })
  receiver.status(ended)
  receiver.status(ended)
  expect(log).toEqual(['loading', 'buffering', 'playing', [5, true], 'ended', 'over'])

  cast.retry()
  await settle()
  receiver.status(ended)
  expect(log.slice(6)).toEqual(['loading', 'buffering', 'ended', 'over'])
})

test("stops reporting the episode's progress when the receiver plays another video", async () => {
  const { receiver, log } = await setUp(status('paused'))
  receiver.status({ mediaInfo: { contentId: 'other' }, playerState: 'playing' })
  receiver.progress(9)
  expect(log).toEqual(['paused', 'none'])
})

test('reports only the latest load, and nothing after `dispose`', async () => {
  const failures: ((error: Error) => void)[] = []
  const prepare = () => new Promise<PreparedCast>((_, reject) => failures.push(reject))
  const { cast, receiver, remove, log } = await setUp(null, prepare)
  cast.retry()
  failures[0]?.(new Error('old'))
  await settle()
  failures[1]?.(new Error('new'))
  await settle()
  expect(log).toEqual(['loading', 'failed: new'])

  cast.dispose()
  cast.dispose()
  cast.retry()
  receiver.status(status('playing'))
  expect(log).toHaveLength(2)
  expect(remove).toHaveBeenCalledTimes(2)
})
