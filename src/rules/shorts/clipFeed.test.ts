import {
  appendClipPage,
  clipFeedPageCount,
  clipFeedQuery,
  clipStartId,
  clipStartMissed,
  EMPTY_CLIP_FEED,
  needsMoreClips,
  type ClipFeed,
} from './clipFeed'

const clips = (...ids: string[]) => ids.map(id => ({ id }))

test('a feed grows page by page and never shows a clip twice', () => {
  const first: ClipFeed<{ id: string }> = appendClipPage(EMPTY_CLIP_FEED, {
    items: clips('a', 'b', 'a'),
    nextCursor: 'next page',
  })
  expect(first.items).toEqual(clips('a', 'b'))
  expect(clipFeedQuery(EMPTY_CLIP_FEED, { start: 'a&b', limit: 4 })).toBe('start=a%26b&limit=4')
  expect(clipFeedQuery(first, { start: 'a', limit: 10 })).toBe('cursor=next+page&limit=10')

  const known = appendClipPage(first, { items: clips('b'), nextCursor: 'later' })
  expect([known.items.length, known.cursor, clipFeedPageCount(known)]).toEqual([2, 'later', 2])

  const last = appendClipPage(known, { items: clips('c'), nextCursor: null })
  expect([clipFeedQuery(last), clipFeedPageCount(last), needsMoreClips(last, 2)]).toEqual([null, 4, false])
})

test('the next page is fetched three clips before the end', () => {
  const feed = { items: clips(...'abcdefghijklmn'), cursor: 'next', ended: false }
  expect([needsMoreClips(feed, 10), needsMoreClips(feed, 11)]).toEqual([false, true])
  expect(needsMoreClips(EMPTY_CLIP_FEED, 0)).toBe(true)
})

test('a feed says whether it begins at the clip that was asked for', () => {
  const id = '019a1111-2222-7333-8444-555555555555'
  expect(clipStartId(id.toUpperCase())).toBe(id)
  expect([clipStartId('a-work'), clipStartId(null), clipStartId(id.replace('-7', '-9'))]).toEqual([
    null,
    null,
    null,
  ])
  expect([clipStartMissed(undefined, undefined), clipStartMissed(id, id)]).toEqual([false, false])
  expect([clipStartMissed(id, undefined), clipStartMissed('a-work', 'a-work')]).toEqual([true, true])
})
