import { commentSource, commentFilterChips, type CommentableContent } from './workCommunity'

const places: CommentableContent = {
  episodes: [
    { id: 'e2', number: 2, title: 'Two' },
    { id: 'e0', number: 0, title: 'Teaser' },
  ],
  specials: [{ id: 's1', title: '', specialKind: 'SIDE_STORY' }],
  shorts: [{ id: 'c1', title: 'A wink' }],
  others: [{ id: 'v1', title: 'On set', kind: 'SPECIAL' }],
  posts: [{ id: 'p1', title: 'Meet the seven' }],
  workSlug: 'a-work',
}
const source = { episodeId: null, videoId: null, videoKind: null, count: 1 }

test('offers a filter for each episode and each kind of content that has comments', () => {
  const chips = commentFilterChips(
    [
      { ...source, episodeId: 'e2', count: 3 },
      { ...source, episodeId: 'e0', count: 1 },
      { ...source, episodeId: 's1', count: 2 },
      { ...source, videoId: 'c1', videoKind: 'CLIP', count: 4 },
      { ...source, postId: 'p1', count: 5 },
    ],
    places,
    'en',
  )
  expect(chips.map(({ key, label, count }) => `${key} ${label} ${count}`)).toEqual([
    'all All 15',
    'ep:e0 Trailer 1',
    'ep:e2 Episode 2 3',
    'ep:s1 Side story 2',
    'kind:CLIP Shorts 4',
    'posts Post 5',
  ])
})

test.each([
  [{ postId: 'gone' }, 'Post||/post/gone?comment=k'],
  [{ episodeId: 'e0' }, 'Trailer|Teaser|/watch/e0?comment=k'],
  [{ episodeId: 's1' }, 'Side story||/watch/s1?comment=k'],
  [{ episodeId: 'gone' }, 'Episodes||/watch/gone?comment=k'],
  [{ videoId: 'c1' }, 'Shorts|A wink|/clips/c1?comment=k'],
  [{ videoId: 'v1' }, 'Specials|On set|/watch/video/v1?comment=k&work=a-work'],
  [{ videoId: 'gone' }, 'Shorts||/clips/gone?comment=k'],
])('links a comment on %j to the place where it was written', (on, expected) => {
  const found = commentSource({ id: 'k', episodeId: null, ...on }, places, 'en')
  expect(found && [found.kind, found.title, found.href].join('|')).toBe(expected)
})
