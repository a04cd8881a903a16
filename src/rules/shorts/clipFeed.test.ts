import {
  appendClipPage,
  clipFeedPageCount,
  clipFeedQuery,
  clipStartId,
  clipStartMissed,
  EMPTY_CLIP_FEED,
  needsMoreClips,
} from './clipFeed'

const clips = (...ids: string[]) => ids.map(id => ({ id }))

test('only the first request names the clip to start with, and no request follows the last page', () => {
  const begun = { cursor: 'next page', ended: false }
  expect(clipFeedQuery(EMPTY_CLIP_FEED, { start: 'a&b', limit: 4 })).toBe('start=a%26b&limit=4')
  expect(clipFeedQuery(begun, { start: 'a', limit: 10 })).toBe('cursor=next+page&limit=10')
  expect([clipFeedQuery(EMPTY_CLIP_FEED), clipFeedQuery({ ...begun, ended: true })]).toEqual(['', null])
})

test('a page adds only the clips that are not in the feed yet', () => {
  const first = appendClipPage(EMPTY_CLIP_FEED, { items: clips('a', 'b', 'a'), nextCursor: 'c1' })
  expect(first).toEqual({ items: clips('a', 'b'), cursor: 'c1', ended: false })
  const [a] = first.items
  const last = appendClipPage(first, { items: clips('c', 'a'), nextCursor: null })
  expect(last).toEqual({ items: clips('a', 'b', 'c'), cursor: null, ended: true })
  expect(last.items[0]).toBe(a)
})

test('loads more clips when the viewer reaches the third-last one, and shows an end page after the last one', () => {
  const feed = { items: clips(...'abcdefghijklmn'), ended: false }
  expect([needsMoreClips(feed, 10), needsMoreClips(feed, 11)]).toEqual([false, true])
  expect(needsMoreClips({ items: [], ended: false }, 0)).toBe(true)
  const whole = { ...feed, ended: true }
  expect([needsMoreClips(whole, 13), clipFeedPageCount(feed), clipFeedPageCount(whole)]).toEqual([
    false,
    14,
    15,
  ])
})

test('detects that the feed does not begin at the requested clip', () => {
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
