import { canonicalKeyword, KEYWORD_GROUP_ORDER, KEYWORD_GROUPS } from '@/rules/keywords/keywords'

/** The keyword of explicit works. The app never offers it to viewers. */
const EXPLICIT_KEYWORD = '고수위'

/** Returns the same text for all spellings of a keyword. */
export const keywordComparisonKey = (keyword: string): string => canonicalKeyword(keyword).toLowerCase()

export const isBrowsableKeyword = (identity: string): boolean =>
  identity !== '' && identity !== EXPLICIT_KEYWORD

/** Removes duplicates and the keyword of explicit works. Keeps the first spelling of each keyword. */
function distinct(words: readonly string[]): string[] {
  const byIdentity = new Map<string, string>()
  for (const keyword of words.map(canonicalKeyword)) {
    const identity = keyword.toLowerCase()
    if (isBrowsableKeyword(identity) && !byIdentity.has(identity)) byIdentity.set(identity, keyword)
  }
  return [...byIdentity.values()]
}

/** The first keyword chips on the search screen. */
export const SEARCH_KEYWORDS: readonly string[] = Object.freeze(['혐관', '재회물', '리맨물'])

/**
 * Keywords that are always offered as filters. Other keywords of the works in the catalog are listed after
 * these.
 */
export const GENRE_KEYWORDS: readonly string[] = Object.freeze(
  distinct([
    '혐관',
    '집착공',
    '연하공',
    '후회공',
    '계약관계',
    '재회물',
    '구원',
    '리맨물',
    '동거',
    '연예계',
    '청춘',
    '느와르',
    '재벌공',
    '직진공',
    '능글공',
    '첫사랑',
    '피폐물',
    '금단의관계',
    '현대물',
    '학원물',
    '동양풍',
    '오메가버스',
    '가이드버스',
    '달달물',
    '짝사랑',
    '소꿉친구',
    '친구>연인',
    '배틀연애',
    '회귀',
    '인외존재',
    '다정공',
    '대형견공',
    '미인공',
    '광공',
    '개아가공',
    '다정수',
    '미인수',
    '연상수',
    '상처수',
    ...KEYWORD_GROUP_ORDER.flatMap(group => KEYWORD_GROUPS[group]),
  ]),
)

type Tagged = Readonly<{ tags: readonly string[] }>

export const genreKeywords = (works: readonly Tagged[]): string[] =>
  distinct([...GENRE_KEYWORDS, ...works.flatMap(({ tags }) => tags)])

export const searchKeywords = (keywords: readonly string[], max = 9): string[] =>
  distinct([...SEARCH_KEYWORDS, ...keywords]).slice(0, max)
