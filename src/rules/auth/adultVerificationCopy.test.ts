import { adultVerificationCopy } from './adultVerificationCopy'

test('inserts the minimum age into the texts, and leaves no placeholder', () => {
  const texts = Object.values(adultVerificationCopy('en', 20)).filter(text => typeof text === 'string')
  expect(texts).toHaveLength(70)
  expect(texts.filter(text => /[{}]|adultVerification\./.test(text))).toEqual([])
  expect(texts.filter(text => text.includes('20'))).toHaveLength(7)
  expect(adultVerificationCopy('en').declaration).toBe('I confirm that I am 19 years of age or older.')
})

test('inserts the countdown, the item to watch and the number of coins into the texts', () => {
  const { countdown, rentItem, resumeItem, coinAmount } = adultVerificationCopy('en')
  expect([countdown(3), rentItem('{item}'), resumeItem('Episode 2'), coinAmount('1,200')]).toEqual([
    'Returning in 3 seconds',
    'Rent {item}',
    'Continue Episode 2',
    '1,200 coins',
  ])
})
