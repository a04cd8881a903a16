import { createVerificationPlaybackIntents } from './verificationPlaybackIntents'
import { verificationPlaybackTarget } from './verificationPlaybackTarget'

test.each([
  ['/watch/ep_1', 'episode ep_1'],
  ['/watch/ep_1/?t=4#top', 'episode ep_1'],
  ['/watch/video/v-9?work=w', 'video v-9'],
  ['/watch/video/', 'episode video'],
  ['/watch/a%2Db', 'episode a-b'],
  [`/watch/${'a'.repeat(200)}`, `episode ${'a'.repeat(200)}`],
  [`/watch/${'a'.repeat(201)}`, null],
  ['/watch/a%2Fb', null],
  ['/watch/a%', null],
  ['/watch/a b', null],
  ['/watch/a/b', null],
  ['/watch/./ep_1', null],
  ['/watch\\ep_1', null],
  ['//watch/ep_1', null],
  ['watch/ep_1', null],
])('after an age verification for the path %s, the app plays %s', (path, expected) => {
  const target = verificationPlaybackTarget(path)
  expect(target && `${target.kind} ${target.id}`).toBe(expected)
})

const MARK = { viewerId: 'me', locale: 'en', next: '/watch/ep_1' }
const HERE = { viewerId: 'me', locale: 'en', target: { kind: 'episode', id: 'ep_1' } } as const
const ELSEWHERE = { ...HERE, target: { kind: 'episode', id: 'ep_2' } } as const
const READY = { authorized: true, sourceReady: true, focused: true, foreground: true }

function setUp() {
  const clock = { now: 1000 }
  const intents = createVerificationPlaybackIntents(() => clock.now)
  const heard = jest.fn()
  intents.mark({ ...MARK, requestToken: {} })
  intents.subscribe(heard)
  return { clock, intents, heard }
}

test('starts playback after a verification as soon as the player is ready, and only once', () => {
  const { intents, heard } = setUp()
  expect(intents.consume(ELSEWHERE, { ...READY, focused: false })).toBe(false)
  expect(intents.consume(HERE, { ...READY, sourceReady: undefined })).toBe(false)
  expect(intents.consume(HERE, READY)).toBe(true)
  expect(intents.consume(HERE, READY)).toBe(false)
  expect(heard).not.toHaveBeenCalled()
})

test.each([
  ['another episode', ELSEWHERE],
  ['content for a guest', { ...HERE, viewerId: null }],
  ['another language', { ...HERE, locale: 'ko' }],
])(
  'a video no longer starts by itself after an age verification if the screen has shown %s since',
  (_, query) => {
    const { intents, heard } = setUp()
    expect(intents.observe(query)).toBe(false)
    expect(intents.observe(HERE)).toBe(false)
    expect(heard).toHaveBeenCalledTimes(1)
  },
)

test.each([
  [30_999, true],
  [31_000, false],
  [999, false],
])('a video that was requested at 1000 ms still starts by itself at %i ms: %s', (now, counts) => {
  const { clock, intents, heard } = setUp()
  clock.now = now
  expect(intents.observe(HERE)).toBe(counts)
  expect(heard).toHaveBeenCalledTimes(counts ? 0 : 1)
})

test('a screen can request an automatic start only once, and a verification for the settings cancels the request', () => {
  const { clock, intents } = setUp()
  const requestToken = {}
  expect(intents.mark({ ...MARK, next: '/watch/ep_2', intent: 'rent', requestToken })).toBe(true)
  clock.now += 20_000
  expect(intents.mark({ ...MARK, requestToken })).toBe(false)
  expect(intents.observe(ELSEWHERE)).toBe(true)
  expect(intents.mark({ ...MARK, intent: 'settings', requestToken: {} })).toBe(false)
  expect(intents.observe(ELSEWHERE)).toBe(false)
})

test('a video still starts by itself after the age verification when it turns out to be an episode', () => {
  const { clock, intents } = setUp()
  intents.mark({ ...MARK, next: '/watch/video/ep_1', requestToken: {} })
  expect(intents.episodeAlias(HERE)).toBe(false)
  clock.now += 29_000
  expect(intents.episodeAlias({ ...HERE, target: { kind: 'video', id: 'ep_1' } })).toBe(true)
  expect(intents.observe(HERE)).toBe(true)
  clock.now += 1000
  expect(intents.observe(HERE)).toBe(false)
})
