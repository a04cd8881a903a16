import { randomUUID } from 'node:crypto'
import type { AvailableCoinOffer, CoinOffer, CoinPurchase } from '@/contract/commerce'
import { sampleId } from '../content/sampleId'
import type { SampleEpisode, SampleSeries, SampleSpecial } from '../content/types'
import type { Account } from '../world/createWorld'
import { perAccount } from '../world/perAccount'
import { instantOf, textFor, type Reader } from './reader'

const DAY = 86_400_000
const HOUR = 3_600_000
/** A rental waits this long to be begun, and lasts this long once it is. */
const START_WINDOW_DAYS = 30
const WATCH_WINDOW_HOURS = 48

interface Rental {
  purchase: CoinPurchase
  rentedAt: number
  startedAt: number | null
}

/** The newest first. */
const rentals = perAccount<Rental[]>(() => [])

const endOf = ({ rentedAt, startedAt }: Rental) =>
  startedAt === null ? rentedAt + START_WINDOW_DAYS * DAY : startedAt + WATCH_WINDOW_HOURS * HOUR

const current = (account: Account, episodeId: string, now: number) =>
  rentals(account).find(rental => rental.purchase.episodeIds.includes(episodeId) && endOf(rental) > now)

/** Whether the person may watch a priced episode now. */
export const isOwned = (account: Account | null, episodeId: string, now: number) =>
  account !== null && current(account, episodeId, now) !== undefined

/** Watching begins the hours that a rental lasts. */
export function beginRental(account: Account, episodeId: string, now: number) {
  const rental = current(account, episodeId, now)
  if (rental) rental.startedAt ??= now
}

function stateOf(rental: Rental, now: number): CoinPurchase['rentalState'] {
  const over = endOf(rental) <= now
  if (rental.startedAt === null) return over ? 'EXPIRED_UNSTARTED' : 'RENTED'
  return over ? 'EXPIRED' : 'ACTIVE'
}

export const purchasesOf = (account: Account, now: number): CoinPurchase[] =>
  rentals(account).map(rental => {
    const { purchase, rentedAt, startedAt } = rental
    return {
      ...purchase,
      rentalState: stateOf(rental, now),
      startDeadline: new Date(rentedAt + START_WINDOW_DAYS * DAY).toISOString(),
      startedAt: startedAt === null ? null : new Date(startedAt).toISOString(),
      expiresAt: startedAt === null ? null : new Date(endOf(rental)).toISOString(),
    }
  })

type Priced = SampleEpisode | SampleSpecial

const numberOf = (item: Priced) => ('number' in item ? [item.number] : [])

const isOut = (reader: Reader, { releasedOn }: Priced) =>
  releasedOn !== null && instantOf(reader, releasedOn) <= reader.world.clock()

export const offerOf = (
  workId: string,
  { id, title, price }: { id: string; title: string; price: number },
): CoinOffer => ({
  id: sampleId('offer', id),
  workId,
  version: 1,
  title,
  unit: 'EPISODE',
  coins: price,
  episodeIds: [id],
  accessMode: 'RENTAL',
  accessDurationDays: null,
  startWindowDays: START_WINDOW_DAYS,
  watchWindowHours: WATCH_WINDOW_HOURS,
})

/** What every priced episode and special that is out can be rented for. */
export const offersOf = (reader: Reader, work: SampleSeries): AvailableCoinOffer[] =>
  [...work.episodes, ...work.specials]
    .filter(item => item.price > 0 && isOut(reader, item))
    .map(item => ({ item, owned: isOwned(reader.account, item.id, reader.world.clock()) }))
    .map(({ item, owned }) => ({
      ...offerOf(work.id, { ...item, title: textFor(reader, item.title) }),
      available: !owned,
      unavailableReason: owned ? 'ALREADY_OWNED' : null,
    }))

export function rent(
  reader: Reader,
  account: Account,
  work: SampleSeries,
  offer: AvailableCoinOffer,
): CoinPurchase {
  const now = reader.world.clock()
  const items = [...work.episodes, ...work.specials].filter(({ id }) => offer.episodeIds.includes(id))
  const purchase: CoinPurchase = {
    id: randomUUID(),
    workId: work.id,
    workTitle: textFor(reader, work.title),
    title: offer.title,
    coins: offer.coins,
    offerId: offer.id,
    offerVersion: offer.version,
    status: 'PAID',
    episodeIds: offer.episodeIds,
    episodeNumbers: items.flatMap(numberOf),
    accessMode: 'RENTAL',
    rentalState: 'RENTED',
    startDeadline: null,
    startedAt: null,
    expiresAt: null,
    createdAt: new Date(now).toISOString(),
    isTest: false,
  }
  rentals(account).unshift({ purchase, rentedAt: now, startedAt: null })
  return purchase
}
