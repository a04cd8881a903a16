import { noticeKey } from './noticeKey'
import { rewardTimeZone } from './rewardTimeZone'

test('returns no time zone when the calendar cannot be read or the name is too long to send', () => {
  expect(rewardTimeZone(() => 'Asia/Tokyo')).toBe('Asia/Tokyo')
  expect(rewardTimeZone(() => null)).toBe(Intl.DateTimeFormat().resolvedOptions().timeZone)
  expect(rewardTimeZone(() => 'x'.repeat(65))).toBeNull()
  const broken = () => {
    throw new Error('no calendar')
  }
  expect(rewardTimeZone(broken)).toBeNull()
})

test('builds a valid storage key from any viewer id', () => {
  expect(noticeKey('ab1')).toBe('vorda_app_reward_notice_v1.61_62_31')
  expect(noticeKey('😀/')).toBe('vorda_app_reward_notice_v1.1f600_2f')
})
