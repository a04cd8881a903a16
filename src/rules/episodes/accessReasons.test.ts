import { accessReasonText, nextEpisodeHoldText } from './accessReasons'
import { RELEASE_DATE_PENDING_AT } from '@/contract/releaseDate'
import type { EpisodeOrSpecial } from './watchOrder'

test.each([
  [null, undefined, null],
  ['RIGHTS_TERRITORY_DENIED', undefined, 'Not available in your region right now'],
  ['EPISODE_NOT_RELEASED', '2030-05-04T12:00:00Z', 'Releases May 4, 2030'],
  ['EPISODE_NOT_RELEASED', RELEASE_DATE_PENDING_AT, null],
  ['EPISODE_NOT_RELEASED', 'soon', null],
  ['EPISODE_NOT_RELEASED', undefined, null],
  ['DISTRIBUTION_TBD', undefined, null],
  ['constructor', undefined, null],
])('the reason %s with the release date %s gives the text "%s"', (reason, releaseAt, sentence) => {
  expect(accessReasonText(reason, 'en', releaseAt)).toBe(sentence)
})

const access = { state: 'LOCKED', reason: null, purchaseAllowed: false } as const
const coming = { ...access, state: 'COMING_SOON' } as const

test.each<[Parameters<typeof nextEpisodeHoldText>[0], string | null]>([
  [
    { number: 2, access: { ...access, reason: 'ADULT_VERIFICATION_REQUIRED' }, releaseAt: null },
    'Episode 2 is for adults only. Verify your age to continue.',
  ],
  [{ number: 2, access, releaseAt: null }, "Episode 2 is a paid episode. It can't be purchased right now."],
  [{ number: 2, access: { ...access, purchaseAllowed: true }, releaseAt: null }, null],
  [{ number: 2, access: coming, releaseAt: '2030-05-04T12:00:00Z' }, 'Episode 2 releases May 4, 2030.'],
  [
    { specialKind: 'SIDE_STORY', access: coming, releaseAt: RELEASE_DATE_PENDING_AT },
    'Side story is coming soon.',
  ],
])('explains why the next episode %j does not start: "%s"', (item, sentence) => {
  expect(nextEpisodeHoldText(item, 'en')).toBe(sentence)
})

test("uses the Korean particle that fits the last sound of the episode's name", () => {
  const held = (item: EpisodeOrSpecial) =>
    nextEpisodeHoldText({ ...item, access: coming, releaseAt: null }, 'ko')
  expect([held({ specialKind: 'SIDE_STORY' }), held({ number: 3 })]).toEqual([
    '외전은 공개 예정입니다.',
    '3화는 공개 예정입니다.',
  ])
})
