import type { CoinPack } from '@/contract/commerce'
import type { StarterOffer } from '@/contract/starterOffer'
import { onDeviceClock, starterClock, starterRemainingMs, starterSpokenParts } from './starterClock'
import { rememberedStarterPack, rememberStarterPack, subscribeStarterPack } from './starterPackMemory'
import { splitStarterPacks, starterPurchaseMatches, starterSelection } from './starterPacks'
import { startWithRecovery } from './startWithRecovery'

const offer: StarterOffer = {
  state: 'ACTIVE',
  bonusPercent: 50,
  startedAt: null,
  endsAt: '2026-06-01T13:00:00.000Z',
  packs: [
    { code: 'LARGE', bonusCoins: 500 },
    { code: 'SMALL', bonusCoins: 100 },
    { code: 'GONE', bonusCoins: 900 },
    { code: 'MIDDLE', bonusCoins: 0 },
  ],
  recommendedCode: 'GONE',
  serverNow: '2026-06-01T12:00:00.000Z',
}

const pack = (code: string, coins: number): CoinPack => ({
  id: code.toLowerCase(),
  code,
  coins,
  bonusCoins: 5,
  version: 1,
  amountMinor: 100,
  currency: 'USD',
})
const packs = [pack('LARGE', 1000), pack('MIDDLE', 400), pack('SMALL', 200), pack('TINY', 100)]
const [large = pack('LARGE', 1000)] = packs

test("the countdown is right even if the phone's clock is wrong", () => {
  const arrival = Date.parse('2026-06-01T12:05:00.000Z')
  const moved = onDeviceClock(offer, arrival, 400)
  expect(moved).toMatchObject({ endsAt: '2026-06-01T13:04:59.600Z', serverNow: '2026-06-01T12:05:00.000Z' })
  expect(starterRemainingMs(moved, new Date(arrival))).toBe(3_599_600)
  expect(onDeviceClock(offer, arrival, NaN)).toEqual({ ...offer, state: 'EXPIRED' })
  expect(onDeviceClock({ ...offer, serverNow: 'now' }, arrival).state).toBe('EXPIRED')
})

test.each([
  [0, '00:00:00', 0, 0],
  [1, '00:00:01', 0, 1],
  [3_599_999, '01:00:00', 0, 59],
  [360_061_000, '100:01:01', 100, 1],
])('%s ms are shown as %s and spoken as %s hours and %s minutes', (ms, clock, hours, minutes) => {
  expect(starterClock(ms)).toBe(clock)
  expect(starterSpokenParts(ms)).toEqual({ hours, minutes })
})

test('packs of an open offer are not listed among the ordinary packs', () => {
  const { starter, others } = splitStarterPacks(packs, offer, true)
  expect(starter.map(card => [card.pack.code, card.bonusCoins])).toEqual([
    ['LARGE', 500],
    ['SMALL', 100],
  ])
  expect(others.map(({ code }) => code)).toEqual(['TINY', 'MIDDLE'])
  expect(splitStarterPacks(packs, offer, false).starter).toEqual([])
  expect(starterSelection(packs, offer, true).defaultId).toBe('large')
  expect(starterSelection(packs, { ...offer, recommendedCode: 'SMALL' }, true).defaultId).toBe('small')
})

test.each<[string, Partial<StarterOffer>, number, boolean]>([
  ['accepts the same offer', {}, 500, true],
  ['refuses a smaller bonus', { packs: [] }, 500, false],
  ['refuses another percentage', { bonusPercent: 100 }, 500, false],
  ['refuses a used offer', { state: 'USED' }, 500, false],
  ['refuses an offer that has just ended', { endsAt: '2026-06-01T12:00:00.000Z' }, 500, false],
])('right before the purchase, the app %s', (_, change, bonus, matches) => {
  const at = new Date('2026-06-01T12:00:00.000Z')
  expect(starterPurchaseMatches(offer, { ...offer, ...change }, large, bonus, at)).toBe(matches)
})

test('a pack without a starter offer can be bought only after the app has loaded the state of the offer', () => {
  const none: StarterOffer = { ...offer, state: 'INELIGIBLE' }
  expect(starterPurchaseMatches(none, none, large, 5)).toBe(true)
  expect(starterPurchaseMatches(null, none, large, 5)).toBe(false)
})

test('loads the offer when two requests to start it have failed', async () => {
  const fails = () => Promise.reject(new Error('no'))
  const steps: unknown[] = []
  const start = () => {
    steps.push('start')
    return fails()
  }
  const wait = async (ms: number) => void steps.push(ms)
  expect(await startWithRecovery(start, async () => offer, wait)).toBe(offer)
  expect(steps).toEqual(['start', 1500, 'start'])
  expect(await startWithRecovery(fails, fails, wait)).toBeNull()
})

test('remembers the chosen pack for the last ten viewers', () => {
  let changes = 0
  const unsubscribe = subscribeStarterPack(() => void changes++)
  for (let n = 0; n < 11; n++) rememberStarterPack(`viewer ${n}`, 'small')
  rememberStarterPack('viewer 10', 'small')
  rememberStarterPack(null, 'small')
  unsubscribe()
  expect(changes).toBe(11)
  expect([rememberedStarterPack('viewer 0'), rememberedStarterPack('viewer 1')]).toEqual([null, 'small'])
})
