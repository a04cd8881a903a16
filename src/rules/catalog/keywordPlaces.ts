import type { Catalog } from '@/contract/catalog'
import type { UiLocale } from '@/copy/locales'

/** The keyword shelves of the home screen, unless the catalog chooses others. */
export const HOME_KEYWORDS: readonly string[] = Object.freeze([
  '혐관',
  '재회물',
  '청춘',
  '연하공',
  '금단의관계',
])

type KeywordPlace = NonNullable<Catalog['keywordShelves']>[number]

/** One keyword for each place, which count from 1. */
export const homeKeywordPlaces = (shelves?: readonly KeywordPlace[] | null): KeywordPlace[] =>
  HOME_KEYWORDS.map((keyword, index) => {
    const position = index + 1
    const chosen = shelves?.find(shelf => shelf.position === position)
    return chosen?.keyword ? chosen : { position, keyword, titleKo: '', titleEn: '' }
  })

/** Editors write titles in two languages; the others have none. */
export function keywordPlaceTitle({ titleKo, titleEn }: KeywordPlace, locale: UiLocale): string | null {
  if (locale === 'ko') return titleKo || null
  return (locale === 'en' && titleEn) || null
}
