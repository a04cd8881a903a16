import type { Ask } from '@/client/createAsk'
import type { IdempotentSend } from '@/client/createIdempotentSend'
import type { PromoLink } from '@/contract/attribution'
import type { PromoTarget } from '@/rules/attribution/episodeSharePath'
import { findPromoLink } from '@/rules/attribution/shareTargetPath'

const promoLinksPath = (channelId: string) =>
  `/api/creator-center/${encodeURIComponent(channelId)}/promo-links` as const

/** Loads a creator's promotion links for a work, and the places where the creator can post new ones. */
export const episodePromoLinks = (ask: Ask, channelId: string, workId: string) =>
  ask<'promoLinks'>(`${promoLinksPath(channelId)}?workId=${encodeURIComponent(workId)}`)

const createEpisodePromo = (
  ask: Ask,
  channelId: string,
  workId: string,
  target: PromoTarget,
  source: string,
) =>
  ask<'createPromoLink'>(promoLinksPath(channelId), {
    ifLost: 'fail',
    // "auto" makes the link open the page in the visitor's language.
    body: { workId, ...target, source, locale: 'auto' },
  })

interface Promotion {
  promo: PromoTarget
  channelId: string
  workId: string
}

/** Returns the path of the promotion link for `source`, which is created if missing. */
export async function findOrCreatePromoPath(
  ask: Ask,
  { promo, channelId, workId }: Promotion,
  source: string,
  existingLinks: readonly PromoLink[],
  sendOnce: IdempotentSend<string, PromoLink>,
) {
  const link =
    findPromoLink(existingLinks, workId, promo, source) ??
    (await sendOnce({
      content: source,
      send: () => createEpisodePromo(ask, channelId, workId, promo, source),
      // `list` and `matches` find a link that was created although the response was lost. `matches` also
      // compares the work and the target, so it never finds the link of another promotion.
      list: async () => (await episodePromoLinks(ask, channelId, workId)).items,
      matches: newLink => findPromoLink([newLink], workId, promo, source) !== null,
    }))
  // Drops the host of the short link, because links are shared with the website's host, which serves the same
  // paths.
  const { pathname, search } = new URL(link.shortUrl)
  return pathname + search
}
