import { markRentIntent } from '@/rules/rentals/rentalIntents'
import type { RentalSheetTarget } from '../RentalSheetTarget'
import type { InstantRent } from '../useInstantRent'
import { createWatchRental, type WatchPage } from './createWatchRental'

const settle = () => new Promise(setImmediate)

const target = (episodeId: string) =>
  ({ episodeId, key: episodeId, episodeTitle: episodeId }) as RentalSheetTarget
const one = target('one')
const two = target('two')

/** A watch page that shows "one", and what the viewer is told there or elsewhere. */
function openPage(facts: Partial<WatchPage> = {}) {
  const rental = createWatchRental()
  const told: string[] = []
  let answer = (_answer: InstantRent) => {}
  const show = (key: string, more: Partial<WatchPage> = {}) =>
    rental.follow({
      key,
      viewerId: 'mina',
      keepsWatching: true,
      covered: false,
      isInSight: () => true,
      rentAtOnce: () => {
        told.push('rents')
        return new Promise(resolve => (answer = resolve))
      },
      renew: () => told.push('plays'),
      reload: () => {},
      chargeOf: async coins => ({ coins, balance: null }),
      tell: ({ coins }) => told.push(`${coins} here`),
      tellElsewhere: (title, { coins }) => told.push(`${title}: ${coins} elsewhere`),
      ...facts,
      ...more,
    })
  show('one')
  return { rental, told, show, answer: (given: InstantRent) => answer(given) }
}

test('two taps rent an episode once, which then plays', async () => {
  const { rental, told, answer } = openPage()
  void rental.rent(one)
  void rental.rent(one)
  expect(rental.get().busyKey).toBe('one')
  answer({ decision: 'RENT', coins: 40 })
  await settle()
  expect(told).toEqual(['rents', 'plays', '40 here'])
  expect(rental.get()).toMatchObject({ busyKey: null, target: null, charge: { key: 'one', coins: 40 } })
})

test.each<[string, InstantRent, string[]]>([
  ['was rented is told by its title', { decision: 'RENT', coins: 40 }, ['rents', 'one: 40 elsewhere']],
  ['was not rented opens no sheet', { decision: 'SHEET', reason: 'coins', unanswered: null }, ['rents']],
])('an episode that the viewer has left and that %s', async (_how, given, expected) => {
  const { rental, told, show, answer } = openPage()
  void rental.rent(one)
  show('two')
  answer(given)
  await settle()
  expect(told).toEqual(expected)
  expect(rental.get().target).toBeNull()
})

test('a sheet opens by itself once, spends nothing unasked, and not where something lies over the page', async () => {
  const { rental, told, show } = openPage({ keepsWatching: false })
  rental.arrive(one, null)
  expect(rental.get().target).toEqual(one)
  rental.close(one, false, null)
  rental.arrive(one, null)
  expect(rental.get().target).toBeNull()

  show('two', { covered: true })
  rental.arrive(two, null)
  expect(rental.get().target).toBeNull()
  show('one', { keepsWatching: true })
  rental.arrive(one, null)
  expect(told).toEqual([])
  markRentIntent('one')
  rental.arrive(one, null)
  expect(told).toEqual(['rents'])
})

test('a locked episode that the list calls the viewer’s is asked for anew, once', () => {
  const { rental, told } = openPage()
  rental.findOwned('one')
  rental.findOwned('one')
  expect(told).toEqual(['plays'])
})

test('what a closed sheet had paid for is told once, however often it is heard of', async () => {
  const { rental, told } = openPage({ keepsWatching: false })
  await rental.rent(one)
  rental.close(one, true, 40)
  rental.rented(one, 40)
  await settle()
  expect(told).toEqual(['plays', '40 here'])
})
