import { partnerPlatform } from './deployment'
import { TRACKING_DIMENSIONS, type TrackingDimension } from './trackingDimensions'
import type { UtmKey } from './trackingParams'
import type { TrackingSite } from './trackingSites'

type FieldKind = 'dimension' | 'os' | 'date' | 'version' | 'note' | 'platformId'

export interface TrackingTemplateField {
  key: string
  label: string
  kind: FieldKind
  /**
   * Set if `kind` is "dimension". The field then accepts only terms of this dimension from the tracking
   * dictionary.
   */
  dimension?: TrackingDimension
  required: boolean
}

export type TrackingTemplateId =
  | 'meta_ads'
  | 'tiktok_ads'
  | 'x_ads'
  | 'google_ads'
  | 'organic_post'
  | 'creator_promo'
  | 'influencer'
  | 'share'
  | 'email'
  | 'push'
  | 'basic'

export interface TrackingTemplate {
  id: TrackingTemplateId
  label: string
  group: 'PAID' | 'ORGANIC' | 'CREATOR' | 'SHARE' | 'OWNED'
  /** `url` for a whole link, `suffix` for the part that an ad service appends to its own link. */
  output: 'url' | 'suffix'
  /** One fixed source, or a list to choose from. `choose: null` accepts any source in the right format. */
  source: { fixed: string } | { choose: readonly string[] | null }
  medium: string | null
  work: 'required' | 'optional' | 'none'
  episode: boolean
  creator: boolean
  fields: readonly TrackingTemplateField[]
  /** Parameters whose values the ad service fills in. */
  macros: Readonly<Partial<Record<UtmKey, string>>>
  sites: readonly TrackingSite[]
}

const dimensionField = (key: string, dimension: TrackingDimension): TrackingTemplateField => ({
  key,
  label: TRACKING_DIMENSIONS[dimension].label,
  kind: 'dimension',
  dimension,
  required: true,
})

const PAID: readonly TrackingTemplateField[] = [
  dimensionField('channel', 'CHANNEL'),
  { key: 'os', label: '운영체제', kind: 'os', required: true },
  dimensionField('project', 'PROJECT'),
  dimensionField('objective', 'OBJECTIVE'),
  dimensionField('optimization', 'OPTIMIZATION'),
  dimensionField('event', 'EVENT'),
  dimensionField('budget', 'BUDGET'),
  dimensionField('country', 'COUNTRY'),
  { key: 'date', label: '캠페인 시작일 (YYMMDD, 비우면 오늘)', kind: 'date', required: false },
]

const CREATIVE: readonly TrackingTemplateField[] = [
  dimensionField('language', 'LANGUAGE'),
  dimensionField('hook', 'HOOK'),
  dimensionField('format', 'FORMAT'),
  dimensionField('ratio', 'RATIO'),
  { key: 'version', label: '소재 버전 (V01, V01-C2)', kind: 'version', required: true },
  { key: 'note', label: '메모 (선택, 대문자·숫자·하이픈)', kind: 'note', required: false },
]

const PURPOSE = dimensionField('purpose', 'PURPOSE')

const X_CAMPAIGN: TrackingTemplateField = {
  key: 'platformCampaignId',
  label: 'X 캠페인 ID (캠페인을 만든 뒤 입력)',
  kind: 'platformId',
  required: false,
}

const SEND_DAY: TrackingTemplateField = {
  key: 'date',
  label: '발송일 (YYMMDD, 비우면 오늘)',
  kind: 'date',
  required: false,
}

export const ORGANIC_SOURCES: readonly string[] = [
  'x',
  'youtube',
  'instagram',
  'threads',
  'tiktok',
  'reddit',
  'naver',
  'kakao',
  'line',
  'discord',
  partnerPlatform.value,
]

export const CREATOR_PROMO_SOURCES: readonly string[] = [
  'youtube',
  'tiktok',
  'instagram',
  'x',
  'threads',
  'reddit',
]

const BOTH_SITES: readonly TrackingSite[] = ['PLATFORM', 'STUDIO']
const PLATFORM_ONLY: readonly TrackingSite[] = ['PLATFORM']

const templateDefaults = {
  output: 'url',
  work: 'optional',
  episode: true,
  creator: false,
  fields: [],
  macros: {},
  sites: BOTH_SITES,
} as const

const paidDefaults = {
  ...templateDefaults,
  group: 'PAID',
  work: 'required',
  fields: [...PAID, ...CREATIVE],
} as const

/** One template for each way of promoting a link. */
export const TRACKING_TEMPLATES: Readonly<Record<TrackingTemplateId, TrackingTemplate>> = {
  meta_ads: {
    ...paidDefaults,
    id: 'meta_ads',
    label: '메타 광고 (페이스북·인스타그램)',
    source: { fixed: 'meta' },
    medium: 'paid_social',
    macros: {
      utm_campaign: '{{campaign.name}}',
      utm_term: '{{adset.name}}',
      utm_content: '{{ad.name}}',
      utm_id: '{{campaign.id}}',
    },
  },
  tiktok_ads: {
    ...paidDefaults,
    id: 'tiktok_ads',
    label: '틱톡 광고',
    source: { fixed: 'tiktok' },
    medium: 'paid_social',
    macros: {
      utm_campaign: '__CAMPAIGN_NAME__',
      utm_term: '__AID_NAME__',
      utm_content: '__CID_NAME__',
      utm_id: '__CAMPAIGN_ID__',
    },
  },
  x_ads: {
    ...paidDefaults,
    id: 'x_ads',
    label: 'X 광고',
    source: { fixed: 'x' },
    medium: 'paid_social',
    fields: [...PAID, ...CREATIVE, X_CAMPAIGN],
  },
  google_ads: {
    ...paidDefaults,
    id: 'google_ads',
    label: '구글 광고 (최종 URL 접미사)',
    output: 'suffix',
    source: { fixed: 'google' },
    medium: null,
  },
  organic_post: {
    ...templateDefaults,
    id: 'organic_post',
    label: '오가닉 게시물',
    group: 'ORGANIC',
    source: { choose: ORGANIC_SOURCES },
    medium: 'social',
    fields: [PURPOSE, ...CREATIVE],
  },
  creator_promo: {
    ...templateDefaults,
    id: 'creator_promo',
    label: '크리에이터 홍보 링크',
    group: 'CREATOR',
    source: { choose: CREATOR_PROMO_SOURCES },
    medium: 'creator',
    creator: true,
    sites: PLATFORM_ONLY,
  },
  influencer: {
    ...templateDefaults,
    id: 'influencer',
    label: '인플루언서 협업',
    group: 'CREATOR',
    source: { choose: ORGANIC_SOURCES },
    medium: 'influencer',
    work: 'required',
    fields: CREATIVE,
  },
  share: {
    ...templateDefaults,
    id: 'share',
    label: '공유 링크',
    group: 'SHARE',
    source: { fixed: 'vorda_share' },
    medium: 'referral',
    work: 'required',
    sites: PLATFORM_ONLY,
  },
  email: {
    ...templateDefaults,
    id: 'email',
    label: '이메일 (뉴스레터)',
    group: 'OWNED',
    source: { fixed: 'newsletter' },
    medium: 'email',
    fields: [PURPOSE, SEND_DAY],
  },
  push: {
    ...templateDefaults,
    id: 'push',
    label: '앱 푸시',
    group: 'OWNED',
    source: { fixed: 'vorda_app' },
    medium: 'push',
    fields: [PURPOSE, SEND_DAY],
    sites: PLATFORM_ONLY,
  },
  basic: {
    ...templateDefaults,
    id: 'basic',
    label: '기본 링크',
    group: 'ORGANIC',
    source: { choose: null },
    medium: null,
  },
}

export const TRACKING_TEMPLATE_IDS = Object.keys(TRACKING_TEMPLATES) as readonly TrackingTemplateId[]

export const isTrackingTemplateId = (text: string): text is TrackingTemplateId =>
  Object.hasOwn(TRACKING_TEMPLATES, text)

export const trackingTemplate = (id: TrackingTemplateId): TrackingTemplate => TRACKING_TEMPLATES[id]
