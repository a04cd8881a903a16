import { MmpEventSchema } from './measurement'

const id = '6f1c2a34-5b6d-4e7f-8a9b-0c1d2e3f4a5b'
const event = {
  version: 1,
  eventId: id,
  occurredAt: '2026-01-02T03:04:05.000Z',
  environment: 'production',
  platform: 'android',
}
const playback = {
  workId: 'w_1',
  contentId: 'c-1',
  contentType: 'trailer',
  sessionId: id,
  activeSeconds: 0,
  durationSeconds: 86_400,
}
const topUp = {
  transactionId: 't',
  productId: 'com.zanto.vorda.coins.490',
  amount: 1_000_000_000,
  currency: 'KRW',
  coinAmount: 2_147_483_647,
  store: 'google',
  amountSource: 'store_verified',
}

test.each([
  ['playback_started', playback, {}, true],
  ['playback_started', { ...playback, contentType: 'work' }, {}, false],
  ['playback_started', { ...playback, durationSeconds: 0 }, {}, false],
  ['playback_started', { ...playback, workId: 'w.1' }, {}, false],
  ['content_viewed', { workId: 'w', contentType: 'trailer' }, {}, false],
  ['coin_topup_completed', topUp, {}, true],
  ['coin_topup_completed', { ...topUp, currency: 'XAU' }, {}, false],
  ['coin_topup_completed', { ...topUp, more: 1 }, {}, false],
  ['login_completed', { method: 'email' }, {}, true],
  ['login_completed', { method: 'email' }, { occurredAt: '2026-01-02T03:04:05Z' }, false],
  ['login_completed', { method: 'email' }, { occurredAt: '2026-01-02T12:04:05.000+09:00' }, false],
  ['login_completed', { method: 'email' }, { occurredAt: '2026-02-30T03:04:05.000Z' }, false],
])(
  'the event %s with the payload %j and the other fields %j is valid: %s',
  (name, payload, envelope, valid) => {
    expect(MmpEventSchema.safeParse({ ...event, name, payload, ...envelope }).success).toBe(valid)
  },
)
