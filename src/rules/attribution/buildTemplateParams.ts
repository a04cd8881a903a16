import { buildCampaignName, buildCreativeName, CHANNEL_PROMO_WORK } from './campaignName'
import { kstYymm, kstYymmdd } from './koreaDay'
import { episodeSuffix } from './marketingCode'
import {
  trackingTemplateIssues,
  type TrackingDictionaryLookup,
  type TrackingTemplateInput,
  type TrackingTemplateIssue,
} from './trackingTemplateIssues'
import { sourceChannelCode } from './trackingDimensions'
import type { UtmKey } from './trackingParams'
import { PLATFORM_NAME_SLOT, STUDIO_NAME_SLOT, TRACKING_SITES } from './trackingSites'
import { trackingTemplate, type TrackingTemplate, type TrackingTemplateId } from './trackingTemplates'

type Params = Partial<Record<UtmKey, string>>

type TemplateResult =
  | { ok: false; issues: TrackingTemplateIssue[] }
  | {
      ok: true
      params: Params
      names: { campaign: string; creative: string | null }
      output: TrackingTemplate['output']
    }

interface Link {
  params: Params
  campaign: string
  creative: string | null
}

function linkOf(template: TrackingTemplate, input: TrackingTemplateInput): Link {
  const field = (key: string) => input.fields?.[key]?.trim() ?? ''
  const work = input.workCode?.trim() || null
  const creator = input.creatorCode?.trim() ?? ''
  const source = 'fixed' in template.source ? template.source.fixed : (input.source?.trim() ?? '')
  const emptySlot = TRACKING_SITES[input.site ?? 'PLATFORM'].works ? PLATFORM_NAME_SLOT : STUDIO_NAME_SLOT
  const workSlot = work ?? emptySlot
  const contentCode = work && work + episodeSuffix(input.episodeNumber)
  const yymm = kstYymm(input.now)
  const yymmdd = field('date') || kstYymmdd(input.now)
  const baseParams: Params = { utm_source: source, ...(template.medium && { utm_medium: template.medium }) }
  const purpose = field('purpose')

  const buildCreative = () =>
    buildCreativeName({
      work: workSlot,
      episodeNumber: input.episodeNumber,
      language: field('language'),
      hook: field('hook'),
      format: field('format'),
      ratio: field('ratio'),
      version: field('version'),
      yymm,
      note: field('note'),
    })
  const buildPaidCampaign = () =>
    buildCampaignName({
      kind: 'paid',
      channel: field('channel'),
      os: field('os'),
      project: field('project'),
      objective: field('objective'),
      optimization: field('optimization'),
      event: field('event'),
      budget: field('budget'),
      country: field('country'),
      language: field('language'),
      yymmdd,
    })
  const createLink = (campaign: string, creative: string | null, utmContent: string | null): Link => ({
    params: { ...baseParams, utm_campaign: campaign, ...(utmContent && { utm_content: utmContent }) },
    campaign,
    creative,
  })

  switch (template.id) {
    case 'meta_ads':
    case 'tiktok_ads':
      return {
        params: { ...baseParams, ...template.macros },
        campaign: buildPaidCampaign(),
        creative: buildCreative(),
      }
    case 'x_ads': {
      const link = createLink(buildPaidCampaign(), buildCreative(), buildCreative())
      const id = field('platformCampaignId')
      return id ? { ...link, params: { ...link.params, utm_id: id } } : link
    }
    case 'google_ads':
      return {
        params: { utm_content: buildCreative() },
        campaign: buildPaidCampaign(),
        creative: buildCreative(),
      }
    case 'organic_post': {
      const campaign = buildCampaignName({ kind: 'organic', work: workSlot, purpose, yymm })
      return createLink(campaign, buildCreative(), buildCreative())
    }
    case 'creator_promo': {
      const campaign = buildCampaignName({ kind: 'creator', creator, work: work ?? CHANNEL_PROMO_WORK })
      return createLink(campaign, null, `${contentCode ?? creator}_${sourceChannelCode(source)}`)
    }
    case 'influencer': {
      const campaign = buildCampaignName({ kind: 'influencer', work: workSlot, yymm })
      return createLink(campaign, buildCreative(), buildCreative())
    }
    case 'share':
      return createLink(buildCampaignName({ kind: 'share' }), null, contentCode)
    case 'email':
    case 'push': {
      const channel = template.id === 'email' ? 'EML' : 'PSH'
      return createLink(buildCampaignName({ kind: 'owned', channel, purpose, yymmdd }), null, contentCode)
    }
    case 'basic':
      return basicLink(input, source, contentCode ?? workSlot, yymm)
  }
}

/**
 * Builds a link with the `basic` template. Campaign values that the person typed replace the generated ones.
 */
function basicLink(input: TrackingTemplateInput, source: string, contentCode: string, yymm: string): Link {
  const enteredValue = (key: string) => {
    const value = input.utm?.[key]
    return typeof value === 'string' ? value : null
  }
  const medium = input.medium?.trim()
  const term = enteredValue('term')
  const id = enteredValue('id')
  const campaign = enteredValue('campaign') ?? `VRD_LNK_${contentCode}_${yymm}`
  const content =
    enteredValue('content') ?? (input.promoterCode ? `${contentCode}_${input.promoterCode}` : contentCode)
  return {
    params: {
      utm_source: source,
      ...(medium && { utm_medium: medium }),
      utm_campaign: campaign,
      utm_content: content,
      ...(term && { utm_term: term }),
      ...(id && { utm_id: id }),
    },
    campaign,
    creative: content,
  }
}

/** Returns the parameters and names of a tracking link, or the reasons why `input` can't become a link. */
export function buildTemplateParams(
  id: TrackingTemplateId,
  input: TrackingTemplateInput,
  lookup?: TrackingDictionaryLookup,
): TemplateResult {
  const template = trackingTemplate(id)
  const issues = trackingTemplateIssues(template, input, lookup)
  if (issues.length > 0) return { ok: false, issues }
  const { params, campaign, creative } = linkOf(template, input)
  return { ok: true, params, names: { campaign, creative }, output: template.output }
}
