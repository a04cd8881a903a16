import type { PublicChannelPost, PublicChannelPostPage } from '@/contract/posts'
import { postCopy } from './postCopy'
import { episodePostsOf, postPlacementLabel, readEpisodeStories } from './workPosts'

const post = (id: string, rest: Partial<PublicChannelPost> = {}): PublicChannelPost => ({
  id,
  body: '',
  createdAt: '2026-01-01T00:00:00Z',
  episodeId: 'e',
  ...rest,
})

test("lists an episode's posts in this order: those without a position, newest first, then the others by position", () => {
  const posts = [
    post('second', { position: 2 }),
    post('old'),
    post('elsewhere', { episodeId: 'x' }),
    post('first', { position: 1 }),
    post('first too', { position: 1, createdAt: '2026-03-01T00:00:00Z' }),
    post('new', { createdAt: '2026-02-01T00:00:00Z' }),
  ]
  expect(episodePostsOf(posts, 'e').map(({ id }) => id)).toEqual([
    'new',
    'old',
    'first',
    'first too',
    'second',
  ])
})

test.each([
  ['Whole work', {}],
  ['Whole work', { episodeId: 'four', episodeNumber: -1 }],
  ['Trailer · Nine minutes', { episodeId: 'trailer', episodeNumber: 0 }],
  ['Fog', { episodeId: 'three' }],
  ['Episode 4', { episodeId: 'four', episodeNumber: 4 }],
  ['Specials', { episodeId: 'behind' }],
  ['Episode 9', { episodeId: 'gone', episodeNumber: 9 }],
  ['', { episodeId: 'gone' }],
])('a post is labelled with the part of the series that it is about: "%s"', (placement, attached) => {
  const detail = {
    episodes: [
      { id: 'trailer', number: 0, title: 'Nine minutes' },
      { id: 'three', number: 3, title: ' Fog ' },
      { id: 'four', number: 4, title: ' ' },
    ],
    specials: [{ id: 'behind', title: '' }],
  }
  expect(postPlacementLabel(attached, detail, postCopy('en'), 'en')).toBe(placement)
})

const pages =
  (...list: PublicChannelPostPage[]) =>
  (address: string) => {
    const page = list[Number(address.split('=').pop())]
    return page ? Promise.resolve(page) : Promise.reject(new Error(address))
  }

test('loads all pages of a list of posts, and fails when the pages never end', async () => {
  const whole = pages(
    { items: [post('a', { body: 'old' }), post('b')], nextOffset: 1 },
    { items: [post('a', { body: 'new' }), post('c')], nextOffset: null },
  )
  const stories = await readEpisodeStories(whole, '/posts?limit=20', {})
  expect(stories.map(({ id, body }) => id + body)).toEqual(['anew', 'b', 'c'])

  const circle = pages({ items: [], nextOffset: 1 }, { items: [], nextOffset: 1 })
  await expect(readEpisodeStories(circle, '/posts?limit=20', {})).rejects.toThrow('Invalid post pagination')
})
