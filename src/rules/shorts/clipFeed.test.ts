import { clipFeedPageCount, clipFeedPath, clipStartId, clipStartMissed, needsMoreClips } from './clipFeed'

const clips = (...ids: string[]) => ids.map(id => ({ id }))

test('only the first page begins at a chosen clip', () => {
  expect(clipFeedPath(0, 'a&b')).toBe('/api/beta/clips?start=a%26b&limit=4')
  expect(clipFeedPath('next page', 'a')).toBe('/api/beta/clips?cursor=next+page&limit=10')
})

test('the next page is fetched three clips before the end, and behind the last one stands the end', () => {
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
