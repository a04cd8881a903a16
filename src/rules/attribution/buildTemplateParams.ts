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

/** Builds a template's link. Call it only if `trackingTemplateIssues` has found no issues in `input`. */
function linkOf(template: TrackingTemplate, input: TrackingTemplateInput): Link {
  const field = (key: string) => input.fields?.[key]?.trim() ?? ''
  const work = input.workCode?.trim() || null
  const creator = input.creatorCode?.trim() ?? ''
  const source = 'fixed' in template.source ? template.source.fixed : (input.source?.trim() ?? '')
  const takesWorks = TRACKING_SITES[input.site ?? 'PLATFORM'].works
  // The work's code in names, or what replaces it if the link is not about a work.
  const workInNames = work ?? (takesWorks ? PLATFORM_NAME_SLOT : STUDIO_NAME_SLOT)
  const contentCode = work && work + episodeSuffix(input.episodeNumber)
  const yymm = kstYymm(input.now)
  const yymmdd = field('date') || kstYymmdd(input.now)
  const baseParams: Params = { utm_source: source, ...(template.medium && { utm_medium: template.medium }) }
  const purpose = field('purpose')

  // The name of the ad or post. Only some templates use it.
  const creative = buildCreativeName({
    work: workInNames,
    episodeNumber: input.episodeNumber,
    language: field('language'),
    hook: field('hook'),
    format: field('format'),
    ratio: field('ratio'),
    version: field('version'),
    yymm,
    note: field('note'),
  })
  // Only the templates for ads use this name.
  const paidCampaign = buildCampaignName({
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
  const linkWithCreative = (campaign: string): Link => ({
    params: { ...baseParams, utm_campaign: campaign, utm_content: creative },
    campaign,
    creative,
  })
  const linkWithoutCreative = (campaign: string, content: string | null): Link => ({
    params: { ...baseParams, utm_campaign: campaign, ...(content && { utm_content: content }) },
    campaign,
    creative: null,
  })

  switch (template.id) {
    case 'meta_ads':
    case 'tiktok_ads':
      return { params: { ...baseParams, ...template.macros }, campaign: paidCampaign, creative }
    case 'x_ads': {
      const link = linkWithCreative(paidCampaign)
      const id = field('platformCampaignId')
      return id ? { ...link, params: { ...link.params, utm_id: id } } : link
    }
    case 'google_ads':
      // Google appends these parameters to the ad's link. They contain only the ad's name, no `baseParams`.
      return { params: { utm_content: creative }, campaign: paidCampaign, creative }
    case 'organic_post':
      return linkWithCreative(buildCampaignName({ kind: 'organic', work: workInNames, purpose, yymm }))
    case 'creator_promo': {
      const campaign = buildCampaignName({ kind: 'creator', creator, work: work ?? CHANNEL_PROMO_WORK })
      return linkWithoutCreative(campaign, `${contentCode ?? creator}_${sourceChannelCode(source)}`)
    }
    case 'influencer':
      return linkWithCreative(buildCampaignName({ kind: 'influencer', work: workInNames, yymm }))
    case 'share':
      return linkWithoutCreative(buildCampaignName({ kind: 'share' }), contentCode)
    case 'email':
    case 'push': {
      const channel = template.id === 'email' ? 'EML' : 'PSH'
      return linkWithoutCreative(buildCampaignName({ kind: 'owned', channel, purpose, yymmdd }), contentCode)
    }
    case 'basic':
      return basicLink(input, source, contentCode ?? workInNames, yymm)
  }
}

/**
 * Builds a link with the `basic` template. Campaign values that the person typed replace the generated ones.
 */
function basicLink(input: TrackingTemplateInput, source: string, contentCode: string, yymm: string): Link {
  /** Never returns an empty text, because `basicIssues` refuses it. */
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
