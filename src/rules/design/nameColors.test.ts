import { avatarTone, channelColor } from './nameColors'

test.each([
  ['', '#7A5C9E', '#E50914'],
  ['abc', '#9E8A4F', '#3F68C4'],
  ['\u{1F600}', '#4F7DB0', '#7E4CC2'],
  // The hash of this name overflows 32 bits several times.
  ['a name that is rather long', '#B06A4F', '#B9783F'],
])('the name "%s" always gets the avatar colour %s and the channel colour %s', (name, tone, color) => {
  expect([avatarTone(name), channelColor(name)]).toEqual([tone, color])
})
