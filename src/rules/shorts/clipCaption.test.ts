import type { ClipFeedItem } from '@/contract/catalog'
import { say } from '@/copy/inline'
import { clipCaption } from './clipCaption'

const item = {
  title: 'The pier',
  description: '**Nine**\n\nminutes  until __the ferry__ ',
  viewCount: 0,
  episodeId: null,
  work: { slug: 'ferry', title: 'The Last Ferry Waits', genres: [] as string[] },
} as ClipFeedItem
const captionOf = (changes: object) =>
  clipCaption({ ...item, ...changes }, 'en', (...texts) => say('en', ...texts))

test('a caption shows the description without markdown, or else the title, and at most three genres', () => {
  expect(captionOf({})).toEqual({
    text: 'Nine minutes until the ferry',
    meta: '',
    watch: { href: '/work/ferry', text: 'The Last Ferry Waits · View story' },
  })
  const genres = ['a', 'b', 'c', 'd', 'e']
  const { text, meta } = captionOf({ description: '', viewCount: 3, work: { ...item.work, genres } })
  expect([text, meta]).toEqual(['The pier', '3 views  #a  #b  #c'])
})
