import { rewardExpiryLabel, rewardLastDayLabel } from './rewardExpiryLabel'

/** Midnight in Seoul, when May 9 begins. */
const MIDNIGHT = '2026-05-08T15:00:00.000Z'

test('shows the day before as the last day of coins that expire at midnight', () => {
  expect(rewardExpiryLabel(MIDNIGHT, 'en')).toBe('Expires May 8')
  expect(rewardExpiryLabel(MIDNIGHT, 'ko')).toBe('5월 8일까지')
  expect(rewardLastDayLabel(MIDNIGHT, 'en', 'Pacific/Kiritimati')).toBe('May 9')
})

test("uses the service's time zone when the phone does not know the requested one", () => {
  expect(rewardLastDayLabel(MIDNIGHT, 'en', 'Moon/Tranquility')).toBe('May 8')
  expect(rewardLastDayLabel('soon', 'en')).toBe('')
})
