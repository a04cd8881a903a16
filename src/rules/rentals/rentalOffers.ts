import type { AvailableCoinOffer } from '@/contract/commerce'

type Offer = Readonly<Pick<AvailableCoinOffer, 'episodeIds'>>
type EpisodeOffer = Offer & Readonly<Pick<AvailableCoinOffer, 'unit' | 'available'>>

/** Returns the offer that contains only this episode, even if it is not available now. */
export const listedEpisodeOffer = <Item extends Omit<EpisodeOffer, 'available'>>(
  offers: readonly Item[] | null,
  episodeId: string | null,
): Item | null =>
  offers?.find(
    ({ unit, episodeIds }) => unit === 'EPISODE' && episodeId !== null && episodeIds.includes(episodeId),
  ) ?? null

/** Returns the offer that contains only this episode, or null if it is not available. */
export const episodeOffer = <Item extends EpisodeOffer>(
  offers: readonly Item[],
  episodeId: string,
): Item | null =>
  offers.find(
    ({ unit, available, episodeIds }) => unit === 'EPISODE' && available && episodeIds.includes(episodeId),
  ) ?? null

/** Returns all offers, those that include the episode first. */
export function offersForEpisode<Item extends Offer>(
  offers: readonly Item[],
  episodeId: string | null | undefined,
): Item[] {
  if (!episodeId) return [...offers]
  const isFor = ({ episodeIds }: Item) => episodeIds.includes(episodeId)
  return [...offers.filter(isFor), ...offers.filter(offer => !isFor(offer))]
}

/**
 * The storage key for a purchase's idempotency key. Every screen that sells the offer uses the same one, so a
 * repeat from another screen does not spend coins twice.
 */
export const purchaseStorageKey = ({
  id,
  version,
  coins,
}: Readonly<Pick<AvailableCoinOffer, 'id' | 'version' | 'coins'>>): string =>
  `purchase:${id}:${version}:${coins}`
