import { episodeSuffix } from './marketingCode'

/** The operating systems that names of paid campaigns can contain. */
export const TRACKING_OS: readonly string[] = ['WEB', 'IOS', 'AND', 'ALL']
/** Replaces the work's code when a whole channel is promoted. */
export const CHANNEL_PROMO_WORK = 'CH'
export const CREATIVE_VERSION_PATTERN = /^V\d{2}(?:-C\d{1,2})?$/
export const CREATIVE_NOTE_PATTERN = /^[A-Z0-9-]{1,16}$/

interface PaidCampaign {
  kind: 'paid'
  channel: string
  os: string
  project: string
  objective: string
  optimization: string
  event: string
  budget: string
  country: string
  language: string
  yymmdd: string
}

type CampaignInput =
  | PaidCampaign
  | { kind: 'organic'; work: string; purpose: string; yymm: string }
  | { kind: 'creator'; creator: string; work: string }
  | { kind: 'influencer'; work: string; yymm: string }
  | { kind: 'owned'; channel: string; purpose: string; yymmdd: string }
  | { kind: 'share' }

function namePartsOf(input: CampaignInput): readonly string[] | null {
  switch (input.kind) {
    case 'paid': {
      const { channel, os, project, objective, optimization, event, budget, country, language } = input
      const { yymmdd } = input
      return [channel, os, project, objective, optimization, event, budget, country, language, yymmdd]
    }
    case 'organic':
      return ['ORG', input.work, input.purpose, input.yymm]
    case 'creator':
      return ['CRT', input.creator, input.work]
    case 'influencer':
      return ['INF', input.work, input.yymm]
    case 'owned':
      return [input.channel, input.purpose, input.yymmdd]
    case 'share':
      return ['SHR']
    default:
      return null // `buildCampaignName` also accepts unknown kinds
  }
}

/** Returns the campaign name that reports are grouped by, or null for an unknown kind. */
export function buildCampaignName(input: CampaignInput): string
export function buildCampaignName(input: { kind: string }): string | null
export function buildCampaignName(input: { kind: string }): string | null {
  const parts = namePartsOf(input as CampaignInput)
  return parts && ['VRD', ...parts].join('_')
}

interface CreativeInput {
  work: string
  episodeNumber?: number | null
  language: string
  hook: string
  format: string
  ratio: string
  version: string
  yymm: string
  note?: string
}

/** Returns the name of one advertisement or post. */
export function buildCreativeName(input: CreativeInput): string {
  const { work, episodeNumber, language, hook, format, ratio, version, yymm, note } = input
  const parts = [work + episodeSuffix(episodeNumber), language, hook, format, ratio, version, yymm]
  return [...parts, ...(note ? [note] : [])].join('_')
}
