const CODE = /^[a-z0-9_]{1,32}$/
const TERM = /^[A-Z0-9]{2,12}$/

interface Dimension {
  label: string
  pattern: RegExp
  hint: string
}

const dimensions = {
  SOURCE: {
    label: '유입처 (utm_source)',
    pattern: CODE,
    hint: '소문자·숫자·밑줄 1~32자 (예: meta, youtube)',
  },
  MEDIUM: {
    label: '매체 유형 (utm_medium)',
    pattern: CODE,
    hint: '소문자·숫자·밑줄 1~32자 (예: paid_social)',
  },
  CHANNEL: { label: '광고 채널 약어', pattern: /^[A-Z0-9]{1,8}$/, hint: '대문자·숫자 1~8자 (예: META, GG)' },
  PROJECT: { label: '프로젝트', pattern: TERM, hint: '대문자·숫자 2~12자 (예: GTM)' },
  OBJECTIVE: { label: '캠페인 목표', pattern: TERM, hint: '대문자·숫자 2~12자 (예: SALES)' },
  OPTIMIZATION: { label: '최적화 방식', pattern: TERM, hint: '대문자·숫자 2~12자 (예: AEO)' },
  EVENT: { label: '최적화 이벤트', pattern: TERM, hint: '대문자·숫자 2~12자 (예: RENT)' },
  BUDGET: { label: '예산 방식', pattern: TERM, hint: '대문자·숫자 2~12자 (예: CBO)' },
  COUNTRY: { label: '국가·권역', pattern: TERM, hint: '대문자·숫자 2~12자 (예: KR, SEA)' },
  LANGUAGE: { label: '언어', pattern: TERM, hint: '대문자·숫자 2~12자 (예: KO, ZHT)' },
  AUDIENCE: { label: '타깃 오디언스', pattern: TERM, hint: '대문자·숫자 2~12자 (예: LAL1)' },
  HOOK: { label: '소재 훅', pattern: TERM, hint: '대문자·숫자 2~12자 (예: TWIST)' },
  FORMAT: {
    label: '소재 형식',
    pattern: /^[A-Z0-9-]{2,16}$/,
    hint: '대문자·숫자·하이픈 2~16자 (예: VID-15S)',
  },
  RATIO: { label: '화면 비율', pattern: /^\d{1,2}x\d{1,2}$/, hint: '숫자x숫자 (예: 9x16)' },
  PURPOSE: { label: '게시 목적', pattern: TERM, hint: '대문자·숫자 2~12자 (예: LAUNCH)' },
}
export type TrackingDimension = keyof typeof dimensions

/** The kinds of values in the tracking dictionary, with the format that each kind must have. */
export const TRACKING_DIMENSIONS: Readonly<Record<TrackingDimension, Dimension>> = dimensions
export const TRACKING_DIMENSION_IDS = Object.keys(dimensions) as readonly TrackingDimension[]

/** Old values with unclear meanings, which would make reports ambiguous. */
export const BANNED_DICTIONARY_VALUES: Readonly<Partial<Record<TrackingDimension, readonly string[]>>> = {
  MEDIUM: ['da', 'owned', 'viral', 'organic_social'],
}

export const isTrackingDimension = (text: string): text is TrackingDimension =>
  Object.hasOwn(dimensions, text)

type DictionaryIssue = 'DIMENSION_UNKNOWN' | 'VALUE_FORMAT' | 'VALUE_BANNED'

/** Returns why a value can't be added to the tracking dictionary, or null when it can. */
export function dictionaryValueIssue(dimension: string, value: string): DictionaryIssue | null {
  if (!isTrackingDimension(dimension)) return 'DIMENSION_UNKNOWN'
  if (!TRACKING_DIMENSIONS[dimension].pattern.test(value)) return 'VALUE_FORMAT'
  return BANNED_DICTIONARY_VALUES[dimension]?.includes(value) ? 'VALUE_BANNED' : null
}

/** The short name of each source in the names of campaigns. */
export const SOURCE_CHANNEL_CODE: Readonly<Record<string, string>> = {
  meta: 'META',
  google: 'GG',
  tiktok: 'TT',
  x: 'X',
  youtube: 'YT',
  instagram: 'IG',
  threads: 'TH',
  reddit: 'RD',
  naver: 'NAVER',
  kakao: 'KAKAO',
  line: 'LINE',
  discord: 'DC',
}

/** Returns the short name of a source. Sources contain only lower-case letters, digits and underscores. */
export function sourceChannelCode(source: string): string {
  const code = Object.hasOwn(SOURCE_CHANNEL_CODE, source) ? SOURCE_CHANNEL_CODE[source] : undefined
  return (
    code ??
    source
      .toUpperCase()
      .replace(/[^A-Z0-9]/g, '')
      .slice(0, 8)
  )
}
