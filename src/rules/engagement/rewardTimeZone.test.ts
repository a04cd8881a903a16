import { noticeKey } from './noticeKey'
import { rewardTimeZone } from './rewardTimeZone'

test('a zone that the service would refuse is left out', () => {
  expect(rewardTimeZone(() => 'Asia/Tokyo')).toBe('Asia/Tokyo')
  expect(rewardTimeZone(() => null)).toBe(Intl.DateTimeFormat().resolvedOptions().timeZone)
  expect(rewardTimeZone(() => 'x'.repeat(65))).toBeNull()
  const broken = () => {
    throw new Error('no calendar')
  }
  expect(rewardTimeZone(broken)).toBeNull()
})

test('any viewer id makes a key that the device takes', () => {
  expect(noticeKey('ab1')).toBe('vorda_app_reward_notice_v1.61_62_31')
  expect(noticeKey('😀/')).toBe('vorda_app_reward_notice_v1.1f600_2f')
})
