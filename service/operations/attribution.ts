import { randomBytes, randomUUID } from 'node:crypto'
import type { PromoLink, PromoLinkList } from '@/contract/attribution'
import { deniedMmpConsentSettings, type MmpConsentSettings } from '@/contract/measurementConsent'
import { buildTemplateParams } from '@/rules/attribution/buildTemplateParams'
import { shortCodeFromBytes, shortLinkUrl } from '@/rules/attribution/shortLinks'
import { buildTrackingUrl } from '@/rules/attribution/trackingParams'
import { CREATOR_PROMO_SOURCES } from '@/rules/attribution/trackingTemplates'
import { notFound, HttpError } from '../http/httpError'
import { channelsIn, type StoredChannel } from '../records/storedChannels'
import { channelCode, workCode } from '../records/marketingCodes'
import { publicCatalog } from '../records/publicCatalog'
import { roleIn } from '../records/team'
import type { World } from '../world/createWorld'
import { perAccount } from '../world/perAccount'
import { perWorld } from '../world/perWorld'
import { pathParam, signedIn, type OperationCall, type Handlers } from './handler'

/** Origin of the short links. They redirect to pages of `WEB_ORIGIN`. */
const LINK_ORIGIN = 'https://go.vorda.example'
const WEB_ORIGIN = 'https://vorda.example'

const consents = perAccount<MmpConsentSettings>(deniedMmpConsentSettings)
/**
 * Tokens that an account has already redeemed. A token connects an earlier visit to the website with the
 * account, and counts only once.
 */
const redeemedTokens = perAccount(() => new Set<string>())

const promoLinks = perWorld(() => new Map<string, PromoLink[]>())

/** Returns the path and query that a short link redirects to, or null if the link is unknown. */
export function shortLinkTarget(world: World, path: string): string | null {
  const links = [...promoLinks(world).values()].flat()
  const link = links.find(({ shortUrl }) => new URL(shortUrl).pathname === path)
  if (!link) return null
  const { pathname, search } = new URL(link.url)
  return pathname + search
}

/** Returns the channel in the request's path and its links. Throws unless the person is on its team. */
function requireChannelLinks(call: OperationCall<'promoLinks'> | OperationCall<'createPromoLink'>) {
  const channel = channelsIn(call.world).find(({ id }) => id === pathParam(call, 'channelId'))
  if (!channel || !roleIn(signedIn(call), channel)) {
    throw new HttpError(403, 'FORBIDDEN', 'This channel is somebody else’s.')
  }
  const links = promoLinks(call.world).get(channel.id) ?? []
  promoLinks(call.world).set(channel.id, links)
  return { channel, links }
}

/**
 * Creates a link to a series or to one of its episodes or specials. Without a `workId`, the link opens the
 * channel.
 */
function newLink(call: OperationCall<'createPromoLink'>, channel: StoredChannel): PromoLink {
  const { workId = null, episodeNumber, videoId, source, locale } = call.body
  const works = publicCatalog(call.world).series.filter(({ channelId }) => channelId === channel.id)
  const work = works.find(({ id }) => id === workId)
  const episode = work?.episodes.find(({ number }) => number === episodeNumber)
  const special = work?.specials.find(({ id }) => id === videoId)
  if ((workId && !work) || (episodeNumber && !episode) || (videoId && !special)) throw notFound()
  const creatorCode = channelCode(call, channel)
  const seriesCode = work && workCode(call, work)
  const now = new Date(call.world.clock())
  const result = buildTemplateParams('creator_promo', {
    creatorCode,
    source,
    now,
    ...(seriesCode && { workCode: seriesCode }),
    ...(episodeNumber && { episodeNumber }),
  })
  if (!result.ok) throw new HttpError(400, 'INPUT_INVALID', 'No link can be made for this source.')
  const watchPath = special ? `/watch/video/${special.id}` : episode && `/watch/${episode.id}`
  const pagePath = watchPath ?? (work ? `/work/${work.slug}` : `/creator/${channel.slug}`)
  const shortCode = shortCodeFromBytes(randomBytes(8))
  return {
    id: randomUUID(),
    shortCode,
    workId,
    episodeNumber: episodeNumber ?? null,
    videoId: videoId ?? null,
    source,
    locale,
    workCode: seriesCode ?? '',
    creatorCode,
    params: result.params,
    url: buildTrackingUrl({ origin: WEB_ORIGIN, destinationPath: pagePath, params: result.params }),
    shortUrl: shortLinkUrl(LINK_ORIGIN, shortCode),
    createdAt: now.toISOString(),
    visits30d: 0,
    signups30d: 0,
  }
}

export const attributionHandlers: Handlers = {
  mmpConsent: call => consents(signedIn(call)),
  updateMmpConsent: call => {
    const consent = consents(signedIn(call))
    const { analytics, deviceUUID } = call.body
    consent.analytics = analytics
    if (!analytics) consent.contextId = null
    else if (deviceUUID) consent.contextId ??= randomUUID()
    return consent
  },
  redeemAttributionHandoff: call => {
    const tokens = redeemedTokens(signedIn(call))
    const linked = !tokens.has(call.body.token)
    tokens.add(call.body.token)
    return { linked, touches: Number(linked) }
  },

  promoLinks: (call): PromoLinkList => {
    const { workId } = call.query
    const { links } = requireChannelLinks(call)
    return {
      items: links.filter(link => !workId || link.workId === workId),
      sources: [...CREATOR_PROMO_SOURCES],
    }
  },
  createPromoLink: call => {
    const { channel, links } = requireChannelLinks(call)
    const link = newLink(call, channel)
    links.push(link)
    return link
  },
}
