import { say, type TextFunction } from '@/copy/inline'
import type { UiLocale } from '@/copy/locales'
import { clipConversation } from './clipConversation'
import { clipWatch } from './clipWatch'

const textIn =
  (locale: UiLocale): TextFunction =>
  (...texts) =>
    say(locale, ...texts)
const clip = { episodeId: 'e 1', work: { slug: 'a/b' } }

test.each([
  [clip, '/watch/e%201', 'Watch full story', 'Watch this story'],
  [{ ...clip, watch: null }, '/work/a%2Fb', 'View story', 'See this story'],
  [{ ...clip, episodeId: null }, '/work/a%2Fb', 'View story', 'See this story'],
  [
    { ...clip, watch: { episodeId: 'e3', number: 3 } },
    '/watch/e3',
    'Watch Episode 3',
    'Watch Episode 3 of this story',
  ],
  [
    { ...clip, special: { videoId: 'v 1', title: 'On {item}', specialKind: 'BEHIND' as const } },
    '/watch/video/v%201?work=a%2Fb',
    'Watch behind the scenes',
    'On {item}',
  ],
])('the clip %j links to %s', (item, href, label, title) => {
  expect(clipWatch(item, textIn('en'))).toEqual({ href, label, title })
})

test("the link under a clip names the episode in the viewer's language", () => {
  const item = { ...clip, watch: { episodeId: 'e', number: 3 } }
  expect((['ko', 'zh-Hant', 'fr'] as const).map(locale => clipWatch(item, textIn(locale)).label)).toEqual([
    '3화 보기',
    '觀看第 3 集',
    'Watch Episode 3',
  ])
})

const trailer = { id: 't', kind: 'TRAILER' as const, episodeId: null }
const episode = { kind: 'EPISODE' as const, id: 'e' }

test.each([
  [
    { ...trailer, kind: 'CLIP' as const, conversation: episode },
    { kind: 'CLIP', id: 't' },
  ],
  [{ ...trailer, conversation: episode }, episode],
  [{ ...trailer, watch: { episodeId: 'e' } }, episode],
  [{ ...trailer, episodeId: 'e', watch: null }, episode],
  [trailer, { kind: 'CLIP', id: 't' }],
])('the clip %j shows the comments of %j', (item, thread) => {
  expect(clipConversation(item)).toEqual(thread)
})
