import type { Ask } from '@/client/createAsk'
import type { IdempotentSend } from '@/client/createIdempotentSend'
import type { PromoLink } from '@/contract/attribution'
import type { PromoTarget } from '@/rules/attribution/episodeSharePath'
import { knownPromoLink } from '@/rules/attribution/shareTargetPath'

const linksOf = (channelId: string) =>
  `/api/creator-center/${encodeURIComponent(channelId)}/promo-links` as const

/** The links that a creator already has for a work, and the sources that more can be made for. */
export const episodePromoLinks = (ask: Ask, channelId: string, workId: string) =>
  ask<'promoLinks'>(`${linksOf(channelId)}?workId=${encodeURIComponent(workId)}`)

const createEpisodePromo = (
  ask: Ask,
  channelId: string,
  workId: string,
  target: PromoTarget,
  source: string,
) =>
  ask<'createPromoLink'>(linksOf(channelId), {
    ifLost: 'fail',
    /** "auto" opens the page in the language of whoever follows the link. */
    body: { workId, ...target, source, locale: 'auto' },
  })

interface Promotion {
  promo: PromoTarget
  channelId: string
  workId: string
}

/** The address on the website of the link that stands for this source, which is made where there is none. */
export async function promotedPath(
  ask: Ask,
  { promo, channelId, workId }: Promotion,
  source: string,
  known: readonly PromoLink[],
  make: IdempotentSend<string, PromoLink>,
) {
  const link =
    knownPromoLink(known, workId, promo, source) ??
    (await make({
      sent: source,
      send: () => createEpisodePromo(ask, channelId, workId, promo, source),
      list: async () => (await episodePromoLinks(ask, channelId, workId)).items,
      isFrom: made => knownPromoLink([made], workId, promo, source) !== null,
    }))
  /** Short links live on a host of their own, which the website stands in for. */
  const { pathname, search } = new URL(link.shortUrl)
  return pathname + search
}
