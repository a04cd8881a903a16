import type { CommentTranslation, CommentTranslationResult } from '@/contract/comments'
import type { TranslatableComment } from './commentTranslationView'
import { createCommentTranslations, type CommentTranslationOptions } from './createCommentTranslations'

type State = CommentTranslationResult['items'][number]['state']

const translation: CommentTranslation = {
  language: 'en',
  status: 'READY',
  sourceLanguage: 'ko',
  text: 'Hello',
}
const TRANSLATED = { kind: 'translated', text: 'Hello', language: 'en', sourceLanguage: 'ko' }

const comment = (id: string, changes: Partial<TranslatableComment> = {}): TranslatableComment => ({
  id,
  version: 1,
  body: '안녕',
  isOwn: false,
  spoiler: false,
  parentId: null,
  translationTarget: true,
  ...changes,
})

const answer = (states: Record<string, State>): CommentTranslationResult => ({
  items: Object.entries(states).map(([id, state]) =>
    state === 'READY' ? { id, state, translation } : { id, state },
  ),
})

function setUp(options: Partial<CommentTranslationOptions> = {}) {
  const demand = jest.fn<ReturnType<Transport['demand']>, Parameters<Transport['demand']>>()
  const status = jest.fn<ReturnType<Transport['status']>, Parameters<Transport['status']>>()
  demand.mockResolvedValue({ items: [] })
  const transport = { demand, status }
  const base = { language: 'en', available: true, enabled: true, transport } as const
  const translations = createCommentTranslations({ ...base, ...options })
  const kind = (id: string) => translations.view(id).kind
  return { translations, demand, status, kind }
}
type Transport = CommentTranslationOptions['transport']

const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms)

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test('requests the translations of at most 20 comments at a time', async () => {
  const { translations, demand } = setUp({ viewerKey: () => 'guest', channelId: 'c' })
  for (let n = 0; n < 45; n++)
    translations.register(comment(`${n}`, { spoiler: n === 1, parentId: 'parent' }))
  translations.register(comment('own', { isOwn: true }))
  await pass(0)
  expect(demand.mock.calls.map(([{ items }]) => items.length)).toEqual([20, 20, 5])
  expect(demand.mock.calls[0]?.[0]).toMatchObject({
    language: 'en',
    enabled: true,
    viewerKey: 'guest',
    channelId: 'c',
    revealIds: ['1', 'parent'],
  })
})

test('polls only pending translations, until they are ready', async () => {
  const { translations, demand, status, kind } = setUp()
  demand.mockResolvedValue(answer({ a: 'PENDING', b: 'READY', c: 'FAILED' }))
  status.mockRejectedValueOnce(new Error('offline')).mockResolvedValueOnce(answer({ a: 'READY' }))
  for (const id of ['a', 'b', 'c', 'forgotten']) translations.register(comment(id))
  await pass(0)
  expect(['a', 'b', 'c', 'forgotten'].map(kind)).toEqual(['pending', 'translated', 'none', 'none'])
  await pass(1499)
  expect(status).not.toHaveBeenCalled()
  await pass(1)
  expect(status).toHaveBeenCalledWith('language=en&items=a%3A1')
  await pass(3000)
  expect(translations.view('a')).toEqual(TRANSLATED)
  await pass(60_000)
  expect(status).toHaveBeenCalledTimes(2)
})

test("doesn't poll while the app is in the background, and gives up on a translation after 30 seconds", async () => {
  const { translations, demand, status, kind } = setUp({ visible: () => false })
  demand.mockResolvedValue(answer({ a: 'PENDING' }))
  translations.register(comment('a'))
  await pass(29_999)
  expect(kind('a')).toBe('pending')
  await pass(1)
  expect(kind('a')).toBe('none')
  expect(status).not.toHaveBeenCalled()
})

test('requests no more translations once the service reports that the viewer has reached the limit', async () => {
  const { translations, demand, kind } = setUp()
  demand.mockResolvedValue(answer({ a: 'LIMITED' }))
  translations.register(comment('a'))
  await pass(0)
  translations.register(comment('b'))
  translations.setEnabled(false)
  await pass(0)
  expect(kind('b')).toBe('offer')
  translations.translateOne('b')
  expect(kind('b')).toBe('none')
  expect(demand).toHaveBeenCalledTimes(1)
})

test('translates a comment on request while automatic translation is off', async () => {
  const { translations, demand, kind } = setUp({ enabled: false })
  demand.mockResolvedValue(answer({ a: 'READY' }))
  translations.register(comment('a'))
  await pass(0)
  expect(kind('a')).toBe('offer')
  translations.translateOne('a')
  expect(kind('a')).toBe('pending')
  await pass(0)
  expect(demand.mock.lastCall?.[0].enabled).toBe(false)
  expect(kind('a')).toBe('translated')
  translations.toggleOriginal('a')
  expect(translations.view('a')).toEqual({ kind: 'original', sourceLanguage: 'ko' })

  translations.release('a')
  translations.register(comment('a'))
  expect(kind('a')).toBe('original')
  translations.setEnabled(false)
  expect(kind('a')).toBe('offer')
  translations.setEnabled(true)
  expect(kind('a')).toBe('translated')
})

test('notifies once for all comments that enter or leave the screen together', async () => {
  const { translations } = setUp({ enabled: false })
  const listener = jest.fn()
  translations.subscribe(listener)
  for (const id of ['a', 'b', 'c']) translations.register(comment(id))
  await pass(0)
  expect(listener).toHaveBeenCalledTimes(1)
  for (const id of ['a', 'b', 'c']) translations.release(id)
  expect(translations.hasTargets()).toBe(false)
  await pass(0)
  expect(listener).toHaveBeenCalledTimes(2)
})

test("after an edit, requests the comment's translation again and ignores the translation of the old text", async () => {
  const { translations, demand, kind } = setUp()
  let answerOld = (_result: CommentTranslationResult) => {}
  demand.mockReturnValueOnce(new Promise(resolve => (answerOld = resolve)))
  translations.register(comment('a'))
  await pass(0)
  translations.register(comment('a', { version: 2 }))
  answerOld(answer({ a: 'READY' }))
  await Promise.resolve()
  expect(kind('a')).toBe('none')
  await pass(0)
  expect(demand.mock.lastCall?.[0].items).toEqual([{ id: 'a', version: 2 }])
})

test('shows the original when the request fails, and requests nothing after the list of comments has closed', async () => {
  const { translations, demand, kind } = setUp()
  demand.mockRejectedValue(new Error('offline'))
  translations.register(comment('a'))
  await pass(0)
  expect(kind('a')).toBe('none')
  translations.register(comment('b'))
  translations.close()
  await pass(0)
  expect(demand).toHaveBeenCalledTimes(1)
})

test.each([
  [
    "the original if it is in the reader's language",
    { translation: { ...translation, text: null } },
    'none',
    'none',
  ],
  ['the original if the viewer wrote it', { translation, isOwn: true }, 'none', 'none'],
  ['the translation that was loaded with it', { translation }, 'translated', 'offer'],
  ['an offer to translate it', {}, 'none', 'offer'],
])('before its translation is requested, a comment shows %s', (_, changes, automatic, byHand) => {
  const kinds = [true, false].map(
    enabled => setUp({ enabled }).translations.viewOf(comment('a', changes)).kind,
  )
  expect(kinds).toEqual([automatic, byHand])
})
