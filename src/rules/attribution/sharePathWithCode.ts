import { buildCampaignName } from './campaignName'
import { episodeSuffix, parseMarketingCode } from './marketingCode'
import { trackingQuery } from './trackingParams'

/** The tracking parameters of a shared channel. */
export const channelShareTrackingParams = (code: string) => ({
  utm_source: 'vorda_share',
  utm_medium: 'referral',
  utm_campaign: buildCampaignName({ kind: 'share' }),
  utm_content: code,
})

/**
 * The tracking parameters of a shared work or episode. The trailer, episode 0, is tracked as the work itself.
 */
export const shareTrackingParams = (workCode: string, episodeNumber?: number | null) =>
  channelShareTrackingParams(workCode + episodeSuffix(episodeNumber === 0 ? null : episodeNumber))

/**
 * Returns a website path for sharing: `path` without its query and fragment, but with the tracking parameters
 * of the marketing code, if that is valid.
 */
export function sharePathWithCode(
  path: string,
  marketingCode: string | null | undefined,
  episodeNumber?: number | null,
): string {
  const [page = ''] = path.split(/[?#]/, 1)
  const parsed = parseMarketingCode(marketingCode ?? '')
  if (!parsed) return page
  const params =
    parsed.kind === 'WORK'
      ? shareTrackingParams(parsed.code, episodeNumber)
      : channelShareTrackingParams(parsed.code)
  return `${page}?${trackingQuery(params)}`
}
