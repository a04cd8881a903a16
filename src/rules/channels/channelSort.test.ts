import { channelSearchHref, channelSort } from './channelSort'

test("writes the order and search into the directory's address, and reads the order back", () => {
  expect(channelSearchHref('NEWEST')).toBe('/channels?sort=NEWEST')
  expect(channelSearchHref('FOLLOWERS', 'love & war')).toBe('/channels?sort=FOLLOWERS&q=love+%26+war')
  expect(['NEWEST', 'newest', ['NEWEST'], undefined].map(channelSort)).toEqual([
    'NEWEST',
    'FOLLOWERS',
    'FOLLOWERS',
    'FOLLOWERS',
  ])
})
