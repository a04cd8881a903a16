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
  const content = work && work + episodeSuffix(input.episodeNumber)
  const yymm = kstYymm(input.now)
  const yymmdd = field('date') || kstYymmdd(input.now)
  const base: Params = { utm_source: source, ...(template.medium && { utm_medium: template.medium }) }
  const purpose = field('purpose')

  const creative = () =>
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
  const paid = () =>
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
  const named = (campaign: string, ad: string | null, utmContent: string | null): Link => ({
    params: { ...base, utm_campaign: campaign, ...(utmContent && { utm_content: utmContent }) },
    campaign,
    creative: ad,
  })

  switch (template.id) {
    case 'meta_ads':
    case 'tiktok_ads':
      return { params: { ...base, ...template.macros }, campaign: paid(), creative: creative() }
    case 'x_ads': {
      const link = named(paid(), creative(), creative())
      const id = field('platformCampaignId')
      return id ? { ...link, params: { ...link.params, utm_id: id } } : link
    }
    case 'google_ads':
      return { params: { utm_content: creative() }, campaign: paid(), creative: creative() }
    case 'organic_post': {
      const campaign = buildCampaignName({ kind: 'organic', work: workSlot, purpose, yymm })
      return named(campaign, creative(), creative())
    }
    case 'creator_promo': {
      const campaign = buildCampaignName({ kind: 'creator', creator, work: work ?? CHANNEL_PROMO_WORK })
      return named(campaign, null, `${content ?? creator}_${sourceChannelCode(source)}`)
    }
    case 'influencer': {
      const campaign = buildCampaignName({ kind: 'influencer', work: workSlot, yymm })
      return named(campaign, creative(), creative())
    }
    case 'share':
      return named(buildCampaignName({ kind: 'share' }), null, content)
    case 'email':
    case 'push': {
      const channel = template.id === 'email' ? 'EML' : 'PSH'
      return named(buildCampaignName({ kind: 'owned', channel, purpose, yymmdd }), null, content)
    }
    case 'basic':
      return basicLink(input, source, content ?? workSlot, yymm)
  }
}

/**
 * Builds a link with the `basic` template. Campaign values that the person typed replace the generated ones.
 */
function basicLink(input: TrackingTemplateInput, source: string, slot: string, yymm: string): Link {
  const own = (key: string) => {
    const value = input.utm?.[key]
    return typeof value === 'string' ? value : null
  }
  const medium = input.medium?.trim()
  const term = own('term')
  const id = own('id')
  const campaign = own('campaign') ?? `VRD_LNK_${slot}_${yymm}`
  const content = own('content') ?? (input.promoterCode ? `${slot}_${input.promoterCode}` : slot)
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
