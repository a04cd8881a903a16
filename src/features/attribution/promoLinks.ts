import { ask } from '@/client/ask'
import type { PromoTarget } from '@/rules/attribution/episodeSharePath'

const linksOf = (channelId: string) =>
  `/api/creator-center/${encodeURIComponent(channelId)}/promo-links` as const

/** The links that a creator already has for a work, and the sources that more can be made for. */
export const episodePromoLinks = (channelId: string, workId: string, expectedViewer: string) =>
  ask<'promoLinks'>(`${linksOf(channelId)}?workId=${encodeURIComponent(workId)}`, { expectedViewer })

export const createEpisodePromo = (
  channelId: string,
  workId: string,
  target: PromoTarget,
  source: string,
  expectedViewer: string,
) =>
  ask<'createPromoLink'>(linksOf(channelId), {
    method: 'POST',
    expectedViewer,
    ifLost: 'fail',
    /** "auto" opens the page in the language of whoever follows the link. */
    body: { workId, ...target, source, locale: 'auto' },
  })
