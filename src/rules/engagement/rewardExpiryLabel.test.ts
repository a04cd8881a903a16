import { rewardExpiryLabel, rewardLastDayLabel } from './rewardExpiryLabel'

/** Midnight in Seoul, when May 9 begins. */
const MIDNIGHT = '2026-05-08T15:00:00.000Z'

test('coins that expire at midnight are good until the day before', () => {
  expect(rewardExpiryLabel(MIDNIGHT, 'en')).toBe('Expires May 8')
  expect(rewardExpiryLabel(MIDNIGHT, 'ko')).toBe('5월 8일까지')
  expect(rewardLastDayLabel(MIDNIGHT, 'en', 'Pacific/Kiritimati')).toBe('May 9')
})

test('a zone that the phone does not know reads as the zone of the service', () => {
  expect(rewardLastDayLabel(MIDNIGHT, 'en', 'Moon/Tranquility')).toBe('May 8')
  expect(rewardLastDayLabel('soon', 'en')).toBe('')
})
