import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import type { AvailableCoinOffer } from '@/contract/commerce'
import type { PurchaseInput } from '@/contract/commerceInputs'
import { purchaseOffer } from '../purchaseOffer'
import type { RentalSheetTarget } from '../RentalSheetTarget'
import { createRental } from './createRental'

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

/** The page of a locked episode for 40 coins, and a service that refuses to rent it in the given ways. */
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
    const rental = createRental({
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

test('two taps rent an episode once, which then plays', async () => {
  const { rental, charged, told } = openPage()
  void rental.rentInstantly(target, 40)
  void rental.rentInstantly(target, 40)
  expect(rental.get().phase).toBe('paying')
  await settle()
  expect([charged, told]).toEqual([[40], ['plays', '40 here']])
  expect(rental.get()).toMatchObject({ phase: 'unpaid', target: null, charge: { coins: 40, balance: 100 } })
})

test.each([
  ['that costs more than the button has named', 30, [], 'offer'],
  ['that the service does not rent', 40, [refusal('INSUFFICIENT_COINS')], 'coins'],
  ['of which nobody knows whether it is paid', 40, [LOST, LOST], 'network'],
  ['that was rented on another phone just now', 40, [refusal('ALREADY_OWNED')], null],
])('an episode %s opens the sheet', async (_which, named, refusals, reason) => {
  const { rental, charged } = openPage(...refusals)
  await rental.rentInstantly(target, named)
  expect(rental.get()).toMatchObject({ phase: 'unpaid', target, reason, priceBefore: named })
  expect(charged).toEqual([])
})

test.each([
  ['paid', [], 'One: 40 elsewhere'],
  ['refused', [refusal('OFFER_CHANGED')], 'One: failed'],
])('whoever has left an episode that is then %s hears of it by its title', async (_end, refusals, words) => {
  for (const asks of [true, false]) {
    const { rental, leave, told } = openPage(...refusals)
    if (asks) rental.open(target)
    void (asks ? rental.pay(offer) : rental.rentInstantly(target, 40))
    leave()
    await settle()
    expect(told).toEqual([words])
  }
})

test.each([
  ['a pack that was bought here', 'p490', [40]],
  ['a pack of an earlier purchase', 'p910', []],
  ['the attendance', undefined, []],
])('coins of %s pay as soon as they suffice, or wait for a press', async (_whose, packId, paid) => {
  const { rental, charged } = openPage()
  rental.open(target)
  rental.buy('p490', 40)
  rental.spend(offer)
  rental.credited({ packId, coins: 490 })
  expect(rental.get()).toMatchObject({ phase: 'unpaid', credit: { coins: 490 } })
  rental.spend(offer)
  await settle()
  expect(charged).toEqual(paid)
})

test('bought coins pay no higher price than the one that they were bought for', async () => {
  const { rental, charged } = openPage()
  rental.open(target)
  rental.buy('p490', 40)
  rental.credited({ packId: 'p490', coins: 490 })
  rental.spend(forCoins(60))
  rental.spend(forCoins(60))
  await settle()
  expect(rental.get()).toMatchObject({ phase: 'unpaid', reason: 'offer', priceBefore: 40 })
  expect(charged).toEqual([])
})

test('a closed sheet rents nothing, though its coins come and suffice', async () => {
  const { rental, charged } = openPage()
  rental.open(target)
  rental.buy('p490', 40)
  rental.close(false)
  rental.credited({ packId: 'p490', coins: 490 })
  rental.spend(offer)
  await settle()
  expect(charged).toEqual([])
})

test('a refused price is kept beside the new one, which two presses pay once', async () => {
  const { rental, charged } = openPage(refusal('OFFER_CHANGED'))
  rental.open(target)
  await rental.pay(offer)
  expect(rental.get()).toMatchObject({ phase: 'unpaid', reason: 'offer', priceBefore: 40 })
  await Promise.all([rental.pay(forCoins(50)), rental.pay(forCoins(50))])
  expect(charged).toEqual([50])
})

test('what nobody heard of is told once the episode proves to be paid, however often that is heard', async () => {
  const { rental, told } = openPage(LOST, LOST, refusal('ALREADY_OWNED'))
  rental.open(target)
  await rental.pay(offer)
  await rental.pay(offer)
  expect(rental.get().reason).toBeNull()
  rental.close(true)
  rental.close(true)
  await settle()
  expect(told).toEqual(['plays', '40 here'])

  /** It runs out on the open page, whose list of episodes still calls it the viewer's. */
  rental.findOwned(target)
  await settle()
  expect(told).toEqual(['plays', '40 here', 'plays'])
})

test('whoever goes back and rents again while the first attempt is under way pays and reads of it once', async () => {
  const { rental, leave, openAnother, charged, told } = openPage()
  void rental.rentInstantly(target, 40)
  leave()
  void openAnother().rental.rentInstantly(target, 40)
  await settle()
  expect([charged, told]).toEqual([[40], ['plays', 'One: 40 elsewhere']])
})

test('a sheet that opens while another page still rents the episode knows what that costs', async () => {
  const { rental, viewerId, told } = openPage()
  const renting = purchaseOffer(viewerId, offer)
  rental.open(target)
  rental.watchNow()
  await renting
  await settle()
  expect(told).toEqual(['plays', '40 here'])
})

test('a locked episode that the list calls the viewer’s is asked for anew, once', () => {
  const { rental, told } = openPage()
  rental.findOwned(target)
  rental.findOwned(target)
  expect(told).toEqual(['plays'])
})
