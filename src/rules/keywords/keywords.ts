import { coreUiLocale, type UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import { KEYWORD_LABELS } from './keywordLabels'

export type KeywordGroup = 'setting' | 'relation' | 'top' | 'bottom'

export const KEYWORD_GROUP_ORDER: readonly KeywordGroup[] = ['setting', 'relation', 'top', 'bottom']

/** The keywords of each group, in the order in which they are offered. */
export const KEYWORD_GROUPS: Readonly<Record<KeywordGroup, readonly string[]>> = {
  setting: [
    '현대물',
    '학원물',
    '리맨물',
    '연예계',
    '동양풍',
    '오메가버스',
    '가이드버스',
    '회귀',
    '인외존재',
    '느와르',
  ],
  relation: [
    '혐관',
    '재회물',
    '계약관계',
    '구원',
    '동거',
    '첫사랑',
    '짝사랑',
    '소꿉친구',
    '친구>연인',
    '배틀연애',
    '금단의관계',
    '청춘',
    '달달물',
    '피폐물',
  ],
  top: [
    '집착공',
    '연하공',
    '후회공',
    '재벌공',
    '직진공',
    '능글공',
    '다정공',
    '대형견공',
    '미인공',
    '광공',
    '개아가공',
    '계략공',
    '순정공',
    '양아치공',
  ],
  bottom: [
    '다정수',
    '미인수',
    '연상수',
    '상처수',
    '연하수',
    '순진수',
    '능력수',
    '까칠수',
    '짝사랑수',
    '햇살수',
    '강수',
    '예민수',
  ],
}

/** For each keyword, other tags with the same meaning. */
export const KEYWORD_ALIASES: Readonly<Record<string, readonly string[]>> = {
  청춘: ['청게', '청춘로맨스'],
  재회물: ['재회'],
  피폐물: ['피폐'],
  리맨물: ['오피스', '오피스물'],
  계약관계: ['계약연애'],
  금단의관계: ['금기'],
  연예계: ['아이돌'],
  학원물: ['학원', '캠퍼스물', '학원/캠퍼스'],
  '친구>연인': ['친구에서연인'],
  회귀: ['회귀물'],
}

/**
 * How many keywords a work needs and may have in each group. `genre` limits its genres, and `total` the
 * keywords of all groups together.
 */
export const KEYWORD_LIMITS = {
  genre: { min: 1, max: 1 },
  setting: { min: 0, max: 1 },
  relation: { min: 1, max: 4 },
  top: { min: 0, max: 2 },
  bottom: { min: 0, max: 2 },
  total: { min: 3, max: 10 },
} as const

export type KeywordLimitName = keyof typeof KEYWORD_LIMITS

/** Number of tags on a work's card. The card shows the first tags of the work. */
export const FEATURED_KEYWORD_COUNT = 3

export const KEYWORD_ARROW_IDLE_MS = 4000

/** The only keyword whose labels are in the message catalogs. `KEYWORD_LABELS` has all others. */
export const EAST_ASIAN_KEYWORD = '동양풍'

/** Maps each alias, in lower case, to its keyword. */
export const KEYWORD_BY_ALIAS: ReadonlyMap<string, string> = new Map(
  Object.entries(KEYWORD_ALIASES).flatMap(([keyword, aliases]) =>
    aliases.map(alias => [alias.toLowerCase(), keyword] as const),
  ),
)

const GROUP_BY_KEYWORD = new Map(
  KEYWORD_GROUP_ORDER.flatMap(group => KEYWORD_GROUPS[group].map(keyword => [keyword, group] as const)),
)

export const removeHashSigns = (text: string): string => text.trim().replace(/^#+/, '').trim()

export function canonicalKeyword(text: string): string {
  const plainText = removeHashSigns(text)
  return KEYWORD_BY_ALIAS.get(plainText.toLowerCase()) ?? plainText
}

/** True when `tag` is `keyword` or one of its aliases. `keyword` itself must not be an alias. */
export const sameKeyword = (tag: string, keyword: string): boolean =>
  tag === keyword || canonicalKeyword(tag) === keyword

export const keywordGroupOf = (text: string): KeywordGroup | 'other' =>
  GROUP_BY_KEYWORD.get(canonicalKeyword(text)) ?? 'other'

export const otherKeywords = (tags: readonly string[]): string[] =>
  tags.filter(tag => keywordGroupOf(tag) === 'other')

/** Returns the keyword's label for `locale`, or the keyword itself, usually Korean, if it has no label. */
export function keywordLabel(text: string, locale: UiLocale): string {
  const keyword = canonicalKeyword(text)
  const labelLanguage = coreUiLocale(locale)
  // In Korean, the keywords themselves are the labels.
  if (labelLanguage === 'ko') return keyword
  // The labels of this keyword are in the message catalogs, not in `KEYWORD_LABELS`.
  if (keyword === EAST_ASIAN_KEYWORD) return message(locale, 'keyword.eastAsian')
  return KEYWORD_LABELS.get(keyword)?.[labelLanguage] ?? keyword
}

export const featuredKeywords = (tags: readonly string[]): string[] => tags.slice(0, FEATURED_KEYWORD_COUNT)

/** Puts the starred tags first, in the order in which they were starred. */
export const arrangeKeywords = (tags: readonly string[], starred: readonly string[]): string[] => [
  ...starred.filter(tag => tags.includes(tag)),
  ...tags.filter(tag => !starred.includes(tag)),
]

/** The genres and tags of a work while its creator chooses them. */
export type KeywordSelection = Readonly<{ genres: readonly string[]; tags: readonly string[] }>

export const keywordTotal = ({ tags }: KeywordSelection): number => tags.length
