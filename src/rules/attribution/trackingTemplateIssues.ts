import { CREATIVE_NOTE_PATTERN, CREATIVE_VERSION_PATTERN, TRACKING_OS } from './campaignName'
import { isLinkableEpisodeNumber } from './marketingCode'
import { TRACKING_DIMENSIONS, type TrackingDimension } from './trackingDimensions'
import { TRACKING_SITES, type TrackingSite } from './trackingSites'
import type { TrackingTemplateField, TrackingTemplate } from './trackingTemplates'

export const PLATFORM_CAMPAIGN_ID_PATTERN = /^[\w-]{1,40}$/
export const BASIC_UTM_CODE_PATTERN = /^[A-Za-z0-9][\w-]{0,119}$/
export const BASIC_PROMOTER_CODE_PATTERN = /^PR[0-9A-F]{12}$/
export const BASIC_PROMOTER_NAME_PATTERN = /^\P{Cc}+$/u

export const TEMPLATE_ISSUE_MESSAGES = {
  REQUIRED: '필수 항목입니다.',
  FORMAT: '형식이 맞지 않습니다.',
  NOT_ALLOWED: '이 템플릿에서 쓸 수 없는 값입니다.',
  NOT_IN_DICTIONARY: '사전에 없거나 비활성화된 값입니다.',
} as const
type TemplateIssueCode = keyof typeof TEMPLATE_ISSUE_MESSAGES

export interface TrackingTemplateIssue {
  field: string
  code: TemplateIssueCode
}

/** What a person entered in the form of a tracking template. */
export interface TrackingTemplateInput {
  fields?: Readonly<Record<string, string | undefined>>
  workCode?: string | null
  site?: TrackingSite
  episodeNumber?: number | null
  creatorCode?: string | null
  source?: string
  medium?: string
  promoterCode?: string
  /** Replaces the generated campaign and content, or adds a term or id. */
  utm?: Readonly<Record<string, unknown>> | null
  now: Date | number
}

/**
 * Returns true if the tracking dictionary, the list of terms for campaign links, contains the value and it is
 * still in use.
 */
export type TrackingDictionaryLookup = (dimension: TrackingDimension, value: string) => boolean

/** The parameters that `TrackingTemplateInput.utm` may set. */
const REPLACEABLE_UTM_KEYS = ['campaign', 'content', 'term', 'id']
const DATE = /^\d{2}(?:0[1-9]|1[0-2])(?:0[1-9]|[12]\d|3[01])$/

const isGiven = (value: unknown) => value !== null && value !== undefined

/** False when there is no issue. */
type MaybeIssueCode = TemplateIssueCode | false

/**
 * Returns the issues of these fields. Each broken rule has its own entry, so the same issue may be listed
 * twice.
 */
function siteAndWorkIssues(
  template: TrackingTemplate,
  input: TrackingTemplateInput,
): [string, MaybeIssueCode][] {
  const site = input.site ?? 'PLATFORM'
  const takesWorks = TRACKING_SITES[site].works
  const workCode = input.workCode?.trim() ?? ''
  const hasWork = workCode !== ''
  const { episodeNumber } = input
  const hasEpisode = isGiven(episodeNumber)
  return [
    ['site', !template.sites.includes(site) && 'NOT_ALLOWED'],
    ['workCode', hasWork && !takesWorks && 'NOT_ALLOWED'],
    ['workCode', !hasWork && takesWorks && template.work === 'required' && 'REQUIRED'],
    ['workCode', hasWork && template.work === 'none' && 'NOT_ALLOWED'],
    ['workCode', hasWork && !/^W\d{4,}$/.test(workCode) && 'FORMAT'],
    ['episodeNumber', hasEpisode && !template.episode && 'NOT_ALLOWED'],
    ['episodeNumber', hasEpisode && !isLinkableEpisodeNumber(Number(episodeNumber)) && 'FORMAT'],
    ['episodeNumber', hasEpisode && (!hasWork || !takesWorks) && 'NOT_ALLOWED'],
  ]
}

function creatorIssue(template: TrackingTemplate, input: TrackingTemplateInput): MaybeIssueCode {
  const code = input.creatorCode?.trim() ?? ''
  if (!code) return template.creator && 'REQUIRED'
  return !/^CR\d{4,}$/.test(code) && 'FORMAT'
}

function sourceIssue(
  { source }: TrackingTemplate,
  input: TrackingTemplateInput,
  lookup?: TrackingDictionaryLookup,
): MaybeIssueCode {
  if ('fixed' in source) return false
  const value = input.source?.trim() ?? ''
  if (!value) return 'REQUIRED'
  const isAllowed = source.choose?.includes(value) ?? TRACKING_DIMENSIONS.SOURCE.pattern.test(value)
  if (!isAllowed) return 'NOT_ALLOWED'
  return lookup?.('SOURCE', value) === false && 'NOT_IN_DICTIONARY'
}

function termIssue(
  dimension: TrackingDimension,
  value: string,
  lookup?: TrackingDictionaryLookup,
): MaybeIssueCode {
  if (!TRACKING_DIMENSIONS[dimension].pattern.test(value)) return 'FORMAT'
  return lookup?.(dimension, value) === false && 'NOT_IN_DICTIONARY'
}

/** Checks the values that only the `basic` template accepts. */
function basicIssues(
  input: TrackingTemplateInput,
  lookup?: TrackingDictionaryLookup,
): [string, MaybeIssueCode][] {
  const medium = input.medium?.trim()
  const { promoterCode } = input
  return [
    ['medium', !!medium && termIssue('MEDIUM', medium, lookup)],
    ['promoterCode', !!promoterCode && !BASIC_PROMOTER_CODE_PATTERN.test(promoterCode) && 'FORMAT'],
    ...Object.entries(input.utm ?? {}).map(([key, value]): [string, MaybeIssueCode] => {
      if (!REPLACEABLE_UTM_KEYS.includes(key)) return [`utm.${key}`, 'NOT_ALLOWED']
      const isCode = typeof value === 'string' && BASIC_UTM_CODE_PATTERN.test(value)
      return [`utm.${key}`, isCode ? false : 'FORMAT']
    }),
  ]
}

/**
 * Reports the values that only the `basic` template accepts. Other templates refuse them even if they are
 * empty.
 */
const onlyBasicIssues = ({
  medium,
  utm,
  promoterCode,
}: TrackingTemplateInput): [string, MaybeIssueCode][] => [
  ['medium', medium !== undefined && 'NOT_ALLOWED'],
  ['utm', utm !== undefined && 'NOT_ALLOWED'],
  ['promoterCode', promoterCode !== undefined && 'NOT_ALLOWED'],
]

function fieldIssue(
  field: TrackingTemplateField,
  value: string,
  lookup?: TrackingDictionaryLookup,
): MaybeIssueCode {
  if (!value) return field.required && 'REQUIRED'
  switch (field.kind) {
    case 'dimension':
      return !!field.dimension && termIssue(field.dimension, value, lookup)
    case 'os':
      return !TRACKING_OS.includes(value) && 'NOT_ALLOWED'
    case 'date':
      return !DATE.test(value) && 'FORMAT'
    case 'version':
      return !CREATIVE_VERSION_PATTERN.test(value) && 'FORMAT'
    case 'note':
      return !CREATIVE_NOTE_PATTERN.test(value) && 'FORMAT'
    case 'platformId':
      return !PLATFORM_CAMPAIGN_ID_PATTERN.test(value) && 'FORMAT'
  }
}

/** Returns all reasons why `input` can't become a link, in the order of the form's fields. */
export function trackingTemplateIssues(
  template: TrackingTemplate,
  input: TrackingTemplateInput,
  lookup?: TrackingDictionaryLookup,
): TrackingTemplateIssue[] {
  const { fields = {} } = input
  const isTemplateField = (key: string) => template.fields.some(field => field.key === key)
  const checks: [string, MaybeIssueCode][] = [
    ...siteAndWorkIssues(template, input),
    ['creatorCode', creatorIssue(template, input)],
    ['source', sourceIssue(template, input, lookup)],
    ...(template.id === 'basic' ? basicIssues(input, lookup) : onlyBasicIssues(input)),
    ...template.fields.map((field): [string, MaybeIssueCode] => [
      field.key,
      fieldIssue(field, fields[field.key]?.trim() ?? '', lookup),
    ]),
    ...Object.keys(fields).map((key): [string, MaybeIssueCode] => [
      key,
      !!fields[key] && !isTemplateField(key) && 'NOT_ALLOWED',
    ]),
  ]
  return checks.flatMap(([field, code]) => (code ? { field, code } : []))
}
