import type { AvailableCoinOffer } from '@/contract/commerce'
import type { RentalView } from '@/rules/rentals/sheetView'
import { createRentalSheet, shownOf } from './createRentalSheet'

const refusal = (code: string) => Object.assign(new Error(code), { code })
const settle = () => new Promise(setImmediate)

/** An open sheet of an episode for 40 coins, and what a service charges that refuses in the given ways. */
function openSheet(...refusals: Error[]) {
  const desk = createRentalSheet({ reason: null, unanswered: null, whileDoneShows: async () => {} })
  const charged: number[] = []
  const told: number[] = []
  const world = { price: 40, found: 'rent' as RentalView, mayBePaid: false }
  const draw = (): void =>
    desk.follow({
      found: world.found,
      balance: 100,
      mayBePaid: world.mayBePaid,
      offer: { coins: world.price, accessMode: 'RENTAL' } as AvailableCoinOffer,
      async pay({ coins }) {
        const refused = refusals.shift()
        if (refused) throw refused
        charged.push(coins)
      },
      reload: async () => draw(),
      onRented: coins => told.push(coins),
    })
  const find = (found: RentalView) => {
    world.found = found
    draw()
    return settle()
  }
  draw()
  return { desk, world, find, charged, told }
}

test.each([
  ['a pack that was bought here', 'p490', [40]],
  ['a pack of an earlier purchase', 'p910', []],
  ['the attendance', undefined, []],
])('coins of %s pay as soon as they suffice, or wait for a press', async (_whose, packId, paid) => {
  const { desk, find, charged, told } = openSheet()
  await find('short')
  desk.buy('p490')
  desk.credited({ packId, coins: 490 })
  await settle()
  expect(charged).toEqual([])
  await find('rent')
  expect([charged, told]).toEqual([paid, paid])
  expect(desk.get()).toMatchObject({ credit: { coins: 490 }, done: paid.length ? 'RENTAL' : null })
})

test('a closed sheet rents nothing, though its coins come and suffice', async () => {
  const { desk, find, charged } = openSheet()
  await find('short')
  desk.buy('p490')
  desk.credited({ packId: 'p490', coins: 490 })
  desk.close()
  await find('rent')
  desk.buy('p910')
  desk.close()
  desk.credited({ packId: 'p910', coins: 910 })
  await settle()
  expect(charged).toEqual([])
})

test('a test top-up pays once it is over, and only for a pack that brought coins', async () => {
  const { desk, find, charged } = openSheet()
  await find('short')
  await desk.topUp('p490', async () => {})
  await find('rent')
  expect(charged).toEqual([])
  await desk.topUp('p490', async () => {
    desk.credited({ packId: 'p490', coins: 490 })
    await settle()
    expect(charged).toEqual([])
  })
  await settle()
  expect(charged).toEqual([40])
})

test('a refused price is kept beside the new one, which two presses pay once', async () => {
  const { desk, world, charged } = openSheet(refusal('OFFER_CHANGED'))
  const refused = desk.rent()
  world.price = 50
  await refused
  expect(desk.get()).toMatchObject({ busy: null, reason: 'offer', priceBefore: 40, unanswered: null })
  await Promise.all([desk.rent(), desk.rent()])
  expect(charged).toEqual([50])
})

test('what a lost answer may have cost is kept, also when the next try hears that the episode is owned', async () => {
  const { desk } = openSheet(refusal('AUTO_RENT_UNCONFIRMED'), refusal('ALREADY_OWNED'))
  await desk.rent()
  await desk.rent()
  expect(desk.get()).toMatchObject({ owned: true, reason: null, unanswered: 40 })
})

test('a sheet that opens while a rental is still on its way knows what that may have cost', () => {
  const { desk, world, find } = openSheet()
  world.mayBePaid = true
  void find('owned')
  expect(desk.get().unanswered).toBe(40)
})

test.each(['main', 'consent'] as const)('coins that run short in step "%s" lead to the packs', step => {
  const open = { busy: null, step, owned: false, sells: null }
  expect(shownOf(open, 'rent')).toMatchObject({ view: 'rent', step })
  expect(shownOf(open, 'short')).toMatchObject({ view: 'short', step: 'main' })
})
