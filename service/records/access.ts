import type { Access } from '@/contract/works'
import type { SampleEpisode } from '../content/types'
import { isProvenAdult } from './ageProof'
import { isReleased, type Reader } from './reader'
import { isRented } from './rentals'

type Priced = Pick<SampleEpisode, 'id' | 'releasedOn' | 'price' | 'adult'>

/** True for adult content, even if it is free or rented, unless the reader is a verified adult. */
export const ageLocked = (reader: Reader, { adult }: { adult?: boolean }) =>
  adult === true && !isProvenAdult(reader)

export const mayWatch = (reader: Reader, episode: Priced) =>
  ['FREE', 'ENTITLED'].includes(accessTo(reader, episode).state)

export function accessTo(reader: Reader, episode: Priced): Access {
  const { id, price } = episode
  const scenarioState = reader.world.scenarioSettings.access?.[id]
  if (scenarioState) return { state: scenarioState, reason: null, purchaseAllowed: false }

  if (!isReleased(reader, episode)) {
    return { state: 'COMING_SOON', reason: 'EPISODE_NOT_RELEASED', purchaseAllowed: false }
  }

  const rented = isRented(reader.account, id, reader.world.clock())
  const priceFields = price > 0 && !rented ? { priceCoins: price, accessMode: 'RENTAL' as const } : {}
  if (ageLocked(reader, episode)) {
    return { state: 'LOCKED', reason: 'ADULT_VERIFICATION_REQUIRED', purchaseAllowed: false, ...priceFields }
  }
  if (rented) return { state: 'ENTITLED', reason: null, purchaseAllowed: false, accessMode: 'RENTAL' }
  if (price > 0) return { state: 'LOCKED', reason: null, purchaseAllowed: true, ...priceFields }
  return { state: 'FREE', reason: null, purchaseAllowed: false }
}
