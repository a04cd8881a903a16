import { channelSearchHref, channelSort } from './channelSort'

test('the directory finds its order and search in the address', () => {
  expect(channelSearchHref('NEWEST')).toBe('/channels?sort=NEWEST')
  expect(channelSearchHref('FOLLOWERS', 'love & war')).toBe('/channels?sort=FOLLOWERS&q=love+%26+war')
  expect(['NEWEST', 'newest', ['NEWEST'], undefined].map(channelSort)).toEqual([
    'NEWEST',
    'FOLLOWERS',
    'FOLLOWERS',
    'FOLLOWERS',
  ])
})
