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

/** Returns the keyword of each shelf: the editors' choice, or else the one in `HOME_KEYWORDS`. */
export const homeKeywordPlaces = (shelves?: readonly KeywordPlace[] | null): KeywordPlace[] =>
  HOME_KEYWORDS.map((keyword, index) => {
    const position = index + 1
    const editorsChoice = shelves?.find(shelf => shelf.position === position)
    return editorsChoice?.keyword ? editorsChoice : { position, keyword, titleKo: '', titleEn: '' }
  })

/**
 * Returns the title that the editors gave a shelf, or null if it has none in this language. Editors write
 * titles only in Korean and English.
 */
export function keywordPlaceTitle({ titleKo, titleEn }: KeywordPlace, locale: UiLocale): string | null {
  if (locale === 'ko') return titleKo || null
  return (locale === 'en' && titleEn) || null
}
