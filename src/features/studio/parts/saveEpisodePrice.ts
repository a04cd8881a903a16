import type { Ask } from '@/client/createAsk'
import type { BodyOf } from '@/contract/endpoints'
import type { StudioCoinProducts } from '@/contract/studioWorks'

export type EpisodePriceInput = BodyOf<'saveAccessProduct'>

export const episodeOfferOf = ({ offers }: StudioCoinProducts, episodeId: string) =>
  offers.find(({ unit, episodeIds }) => unit === 'EPISODE' && episodeIds[0] === episodeId)

/** Returns the episode's offer if it has changed to the sent price, otherwise null. */
function offerIfSaved(products: StudioCoinProducts, sentPrice: EpisodePriceInput) {
  const offer = episodeOfferOf(products, sentPrice.episodeIds[0] ?? '')
  const isNewer = products.offerVersion > sentPrice.expectedOfferVersion
  return isNewer && offer?.coins === sentPrice.coins && offer.title === sentPrice.title ? offer : null
}

/**
 * Sets the price of an episode. The service refuses a repeated request as outdated, so after a lost response
 * the app checks whether the price was saved.
 */
export function saveEpisodePrice(ask: Ask, workId: string, body: EpisodePriceInput) {
  const address = `/api/beta/works/${workId}/access-products` as const
  return ask<'saveAccessProduct'>(address, {
    body,
    ifLost: async () => offerIfSaved(await ask<'studioCoinOffers'>(address), body),
  })
}
