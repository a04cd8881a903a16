import { randomUUID } from 'node:crypto'
import type { AvailableCoinOffer, CoinOffer, CoinPurchase } from '@/contract/commerce'
import { sampleId } from '../content/sampleId'
import type { SampleEpisode, SampleSeries, SampleSpecial } from '../content/types'
import type { Account } from '../world/createWorld'
import { perAccount } from '../world/perAccount'
import { isReleased, textFor, type Reader } from './reader'

const DAY_MS = 86_400_000
const RENTAL_DAYS = 365

/** The rentals of each account, newest first. */
const rentals = perAccount<CoinPurchase[]>(() => [])

const endTimeOf = ({ createdAt }: CoinPurchase) => Date.parse(createdAt) + RENTAL_DAYS * DAY_MS

/** True when the account has rented the episode and the rental has not expired. */
export const isRented = (account: Account | null, episodeId: string, now: number) =>
  account !== null &&
  rentals(account).some(rental => rental.episodeIds.includes(episodeId) && endTimeOf(rental) > now)

export const purchasesOf = (account: Account, now: number): CoinPurchase[] =>
  rentals(account).map(purchase => ({
    ...purchase,
    rentalState: endTimeOf(purchase) > now ? 'ACTIVE' : 'EXPIRED',
  }))

type Watchable = SampleEpisode | SampleSpecial

const episodeNumbersOf = (item: Watchable) => ('number' in item ? [item.number] : [])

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
  accessDurationDays: RENTAL_DAYS,
  startWindowDays: null,
  watchWindowHours: null,
})

/** Returns a rental offer for each released episode or special that has a price. */
export const availableOffersOf = (reader: Reader, work: SampleSeries): AvailableCoinOffer[] =>
  [...work.episodes, ...work.specials]
    .filter(item => item.price > 0 && isReleased(reader, item))
    .map(item => ({ item, owned: isRented(reader.account, item.id, reader.world.clock()) }))
    .map(({ item, owned }) => ({
      ...offerOf(work.id, { ...item, title: textFor(reader, item.title) }),
      available: !owned,
      unavailableReason: owned ? 'ALREADY_OWNED' : null,
    }))

/** Adds a rental to the account. Doesn't charge its price, which is up to the caller. */
export function rent(
  reader: Reader,
  account: Account,
  work: SampleSeries,
  offer: AvailableCoinOffer,
): CoinPurchase {
  const now = reader.world.clock()
  const rentedAt = new Date(now).toISOString()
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
    episodeNumbers: items.flatMap(episodeNumbersOf),
    accessMode: 'RENTAL',
    rentalState: 'ACTIVE',
    startDeadline: null,
    startedAt: rentedAt,
    expiresAt: new Date(now + RENTAL_DAYS * DAY_MS).toISOString(),
    createdAt: rentedAt,
    isTest: false,
  }
  rentals(account).unshift(purchase)
  return purchase
}
