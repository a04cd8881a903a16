import { channelSearchHref, channelSort } from './channelSort'

test('the URL of the channel directory names the chosen order and the search text', () => {
  expect(channelSearchHref('NEWEST')).toBe('/channels?sort=NEWEST')
  expect(channelSearchHref('FOLLOWERS', 'love & war')).toBe('/channels?sort=FOLLOWERS&q=love+%26+war')
  expect(['NEWEST', 'newest', ['NEWEST'], undefined].map(channelSort)).toEqual([
    'NEWEST',
    'FOLLOWERS',
    'FOLLOWERS',
    'FOLLOWERS',
  ])
})
