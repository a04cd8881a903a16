import type { AvailableCoinOffer } from '@/contract/commerce'

type Offer = Readonly<Pick<AvailableCoinOffer, 'episodeIds'>>
type EpisodeOffer = Offer & Readonly<Pick<AvailableCoinOffer, 'unit' | 'available'>>

/** The offer of the episode alone, also when it can't be had now. */
export const listedOffer = <Item extends Omit<EpisodeOffer, 'available'>>(
  offers: readonly Item[] | null,
  episodeId: string | null,
): Item | null =>
  offers?.find(
    ({ unit, episodeIds }) => unit === 'EPISODE' && episodeId !== null && episodeIds.includes(episodeId),
  ) ?? null

/** The offer under which the episode alone can be had now. */
export const episodeOffer = <Item extends EpisodeOffer>(
  offers: readonly Item[],
  episodeId: string,
): Item | null =>
  offers.find(
    ({ unit, available, episodeIds }) => unit === 'EPISODE' && available && episodeIds.includes(episodeId),
  ) ?? null

/** The offers of an episode first, then the others. */
export function offersForEpisode<Item extends Offer>(
  offers: readonly Item[],
  episodeId: string | null | undefined,
): Item[] {
  if (!episodeId) return [...offers]
  const isFor = ({ episodeIds }: Item) => episodeIds.includes(episodeId)
  return [...offers.filter(isFor), ...offers.filter(offer => !isFor(offer))]
}

/**
 * What the idempotency key of a purchase is kept under. Every screen that sells the offer uses the same, so
 * that a repeat from another screen spends no coins twice.
 */
export const purchaseIntentScope = ({
  id,
  version,
  coins,
}: Readonly<Pick<AvailableCoinOffer, 'id' | 'version' | 'coins'>>): string =>
  `purchase:${id}:${version}:${coins}`
