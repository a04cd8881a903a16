import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import type { AvailableCoinOffer } from '@/contract/commerce'
import type { PurchaseInput } from '@/contract/commerceInputs'
import { takeFullscreenCarry } from '@/rules/watch/fullscreenCarry'
import { purchaseOffer } from '../purchaseOffer'
import type { RentalSheetTarget } from '../RentalSheetTarget'
import { createRentalController } from './createRentalController'

jest.mock('@/client/api')
jest.mock('@/features/wallet/CoinsCreditedSheet', () => ({ CREDITED_BRIEF_MS: 0 }))

const LOST = new ClientError('NETWORK_ERROR', 'Lost.', 0)
const refusal = (code: string) => new ClientError(code, 'No.', 409)
const settle = () => new Promise(resolve => setTimeout(resolve, 5))

const target = { workId: 'w1', episodeId: 'e1', episodeTitle: 'One' } as RentalSheetTarget
const forCoins = (coins: number) =>
  ({
    id: 'o1',
    version: coins,
    coins,
    unit: 'EPISODE',
    episodeIds: ['e1'],
    accessMode: 'RENTAL',
    available: true,
  }) as AvailableCoinOffer
const offer = forCoins(40)

let viewers = 0

/** Creates the rental of an episode for 40 coins. Each purchase request fails with the next of `refusals`. */
function openPage(...refusals: Error[]) {
  const viewerId = `viewer-${++viewers}`
  const charged: unknown[] = []
  const told: string[] = []
  const answers: Record<string, unknown> = {
    '/api/beta/works/w1/coin-offers': [offer],
    '/api/beta/wallet': { balance: 100, frozen: false },
    '/api/beta/rental-settings': { skipRentalConfirm: true },
  }
  jest.mocked(api).mockImplementation(async (path, { body } = {}) => {
    if (path !== '/api/beta/purchases') return answers[path]
    const refused = refusals.shift()
    if (refused) throw refused
    charged.push((body as PurchaseInput).expectedCoins)
    return { status: 'PAID', rentalState: 'ACTIVE' }
  })
  const openAnother = () => {
    const rental = createRentalController({
      viewerId,
      onUnlocked: () => told.push('plays'),
      onRented: ({ coins }, title, seen) =>
        told.push(seen ? `${coins} here` : `${title}: ${coins} elsewhere`),
      onFailed: title => told.push(`${title}: failed`),
    })
    return { rental, leave: rental.watch() }
  }
  return { ...openAnother(), openAnother, viewerId, charged, told }
}

test('charges once for two presses, then plays the episode', async () => {
  const { rental, charged, told } = openPage()
  void rental.rentInstantly(target, 40)
  void rental.rentInstantly(target, 40)
  expect(rental.get().phase).toBe('paying')
  await settle()
  expect([charged, told]).toEqual([[40], ['plays', '40 here']])
  expect(rental.get()).toMatchObject({ phase: 'unpaid', target: null, charge: { coins: 40, balance: 100 } })
})

test.each([
  ['that costs more than the button said', 30, [], 'offer'],
  ['that costs more coins than the viewer has', 40, [refusal('INSUFFICIENT_COINS')], 'coins'],
  ['whose payment got no response', 40, [LOST, LOST], 'network'],
  ['that was just rented on another phone', 40, [refusal('ALREADY_OWNED')], null],
])(
  'renting without confirmation opens the sheet for an episode %s',
  async (_which, named, refusals, reason) => {
    const { rental, charged } = openPage(...refusals)
    await rental.rentInstantly(target, named)
    expect(rental.get()).toMatchObject({ phase: 'unpaid', target, reason, priceBefore: named })
    expect(charged).toEqual([])
  },
)

test.each([
  ['paid', [], 'One: 40 elsewhere'],
  ['refused', [refusal('OFFER_CHANGED')], 'One: failed'],
])(
  'a toast names the episode when its rental is %s after the viewer has left',
  async (_end, refusals, words) => {
    for (const asks of [true, false]) {
      const { rental, leave, told } = openPage(...refusals)
      if (asks) rental.open(target)
      void (asks ? rental.pay(offer) : rental.rentInstantly(target, 40))
      leave()
      await settle()
      expect(told).toEqual([words])
    }
  },
)

test.each([
  ['rents the episode without another press if they are from the pack bought for it', 'p490', [40]],
  ['waits for a press on "Rent" if they are from an earlier purchase', 'p910', []],
  ['waits for a press on "Rent" if they are from a check-in', undefined, []],
])('when coins arrive, the rental sheet %s', async (_whose, packId, paid) => {
  const { rental, charged } = openPage()
  rental.open(target)
  rental.setBoughtPack('p490', 40)
  rental.spend(offer)
  rental.credited({ packId, coins: 490 })
  expect(rental.get()).toMatchObject({ phase: 'unpaid', credit: { coins: 490 } })
  rental.spend(offer)
  await settle()
  expect(charged).toEqual(paid)
})

test('bought coins do not rent the episode when its price has risen since the purchase', async () => {
  const { rental, charged } = openPage()
  rental.open(target)
  rental.setBoughtPack('p490', 40)
  rental.credited({ packId: 'p490', coins: 490 })
  rental.spend(forCoins(60))
  rental.spend(forCoins(60))
  await settle()
  expect(rental.get()).toMatchObject({ phase: 'unpaid', reason: 'offer', priceBefore: 40 })
  expect(charged).toEqual([])
})

test('bought coins that arrive after the sheet was closed do not rent the episode', async () => {
  const { rental, charged } = openPage()
  rental.open(target)
  rental.setBoughtPack('p490', 40)
  rental.close(false)
  rental.credited({ packId: 'p490', coins: 490 })
  rental.spend(offer)
  await settle()
  expect(charged).toEqual([])
})

test('renting at an outdated price charges nothing, and the next attempt charges the new price', async () => {
  const { rental, charged } = openPage(refusal('OFFER_CHANGED'))
  rental.open(target)
  await rental.pay(offer)
  expect(rental.get()).toMatchObject({ phase: 'unpaid', reason: 'offer', priceBefore: 40 })
  await Promise.all([rental.pay(forCoins(50)), rental.pay(forCoins(50))])
  expect(charged).toEqual([50])
})

test('an episode that is rented in the sheet opens in fullscreen', async () => {
  const { rental } = openPage()
  rental.open(target)
  takeFullscreenCarry() // forgets the rentals of other tests
  await rental.pay(offer)
  expect(takeFullscreenCarry()).toBe(true)
})

test('when a rental succeeded but its response was lost, reports its cost only once', async () => {
  const { rental, told } = openPage(LOST, LOST, refusal('ALREADY_OWNED'))
  rental.open(target)
  await rental.pay(offer)
  await rental.pay(offer)
  expect(rental.get().reason).toBeNull()
  rental.close(true)
  rental.close(true)
  await settle()
  expect(told).toEqual(['plays', '40 here'])

  // The rental expires while the page is open, but the episode list still says that the viewer owns the
  // episode.
  rental.playOwned(target)
  await settle()
  expect(told).toEqual(['plays', '40 here', 'plays'])
})

test('charges only once when the viewer reopens the page and rents again while the first rental is running', async () => {
  const { rental, leave, openAnother, charged, told } = openPage()
  void rental.rentInstantly(target, 40)
  leave()
  void openAnother().rental.rentInstantly(target, 40)
  await settle()
  expect([charged, told]).toEqual([[40], ['plays', 'One: 40 elsewhere']])
})

test('reports the cost of a rental that another page had started before the sheet opened', async () => {
  const { rental, viewerId, told } = openPage()
  const renting = purchaseOffer(viewerId, offer)
  rental.open(target)
  rental.watchNow()
  await renting
  await settle()
  expect(told).toEqual(['plays', '40 here'])
})

test('if the episode list wrongly says that the viewer owns a locked episode, tries to play it only once', () => {
  const { rental, told } = openPage()
  rental.playOwned(target)
  rental.playOwned(target)
  expect(told).toEqual(['plays'])
})
