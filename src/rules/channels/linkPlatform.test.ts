import { channelLinkName, linkPlatform } from './linkPlatform'

test.each([
  ['insta', 'https://www.youtube.com/@vorda', 'instagram', 'Instagram'],
  [' 인스타 그램 ', 'https://vorda.example', 'instagram', 'Instagram'],
  ['You Tube', 'not an address', 'youtube', 'YouTube'],
  ['Season 2', 'https://M.YouTube.com/watch?v=1', 'youtube', 'YouTube · Season 2'],
  ['Old account', 'https://twitter.com/vorda', 'x', 'X · Old account'],
  [' ', 'https://youtu.be/1', 'youtube', 'YouTube'],
  ['Fan page', 'https://notx.com/vorda', null, 'Fan page'],
  ['Fan page', 'youtube.com/@vorda', null, 'Fan page'],
  ['constructor', '', null, 'constructor'],
])('the link "%s" to %s has the platform %s and the name "%s"', (label, url, platform, name) => {
  expect(linkPlatform(label, url)).toBe(platform)
  expect(channelLinkName({ label, url })).toBe(name)
})
