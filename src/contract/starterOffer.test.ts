/*
 * Checks the rounding of the starter bonus, and which requests and web checkout settings the
 * schemas let through. The schema tests go through safeParse and compare only its success flag, so
 * they don't depend on the wording of an error.
 */
import { CoinTossConfigSchema, starterBonus, starterOfferStartInput } from './starterOffer'

// The third value is the percentage. With 1471 coins and the default of 50, 735.5 is rounded down
// to 735. PACK_910 isn't a starter pack, so its bonus is 0.
test.each([
  ['PACK_490', 490, undefined, 245],
  ['PACK_490', 490, 100, 490],
  ['PACK_1470', 1471, undefined, 735],
  ['PACK_910', 910, undefined, 0],
])(
  'the starter bonus for %s with %i coins at %s percent is %i coins (undefined: the default percentage)',
  (code, coins, percent, bonus) => {
    expect(starterBonus(code, coins, percent)).toBe(bonus)
  },
)

test('a request to start the starter offer names either an episode or the top-up screen, not both', () => {
  const episodeId = '6f1c2a34-5b6d-4e7f-8a9b-0c1d2e3f4a5b'
  const accepted = (input: object) => starterOfferStartInput.safeParse(input).success
  expect([accepted({ episodeId }), accepted({ entryPoint: 'COIN_TOP_UP' })]).toEqual([true, true])
  expect([accepted({ episodeId, entryPoint: 'COIN_TOP_UP' }), accepted({})]).toEqual([false, false])
})

test('the settings of the web checkout are refused if they are not for test mode', () => {
  const config = {
    clientKey: 'test_ck_abcd1234',
    customerKey: 'customer'.repeat(3),
    providerMode: 'TEST',
    grantsCoins: false,
    packs: [{ code: 'PACK_490', coins: 490, bonusCoins: 0, amountKrw: 4900 }],
  }
  const accepted = (change: object) => CoinTossConfigSchema.safeParse({ ...config, ...change }).success
  expect(accepted({})).toBe(true)
  // Each change replaces one field of settings that were just accepted, so that field alone causes
  // the refusal.
  for (const change of [{ clientKey: 'live_ck_abcd1234' }, { providerMode: 'LIVE' }, { grantsCoins: true }]) {
    expect(accepted(change)).toBe(false)
  }
})
