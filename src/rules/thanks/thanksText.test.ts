import { thanksEmojiMatches } from './thanksEmoji'
import { thanksCoins, thanksText } from './thanksText'

test('fills each placeholder once, and leaves those without a value visible', () => {
  expect(thanksText('en', 'confirm', { amount: thanksCoins(1000, 'en') })).toBe(
    'Tap again to send 1,000 coins.',
  )
  expect(thanksText('en', 'confirm')).toBe('Tap again to send {amount}.')
  expect(thanksText('en', 'title', { name: '{amount}', amount: 5 })).toBe('Thank {amount}')
  expect([thanksText('fr', 'close'), thanksText('ko', 'close')]).toEqual(['Close Thanks', 'Thanks 닫기'])
})

test.each([
  ['love', '😍🥰🫶❤️💜💙💖💕'],
  [' HEART ', '😍🥰🫶❤️💜💙💖💕💔'],
  ['thank', '🙏'],
  ['😀', '😀'],
  ['사랑', '😍🥰🫶❤️💜💙💖💕'],
  [' ', '👏🙌👍🫶🙏💪'],
])('with the group "gestures" open, the emoji search "%s" finds %s', (query, found) => {
  const emoji = thanksEmojiMatches('gestures', query).map(([sign]) => sign)
  expect(emoji.join('')).toBe(found)
})
