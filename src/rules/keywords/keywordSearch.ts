import { coreUiLocale, UI_LOCALES, type UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import { KEYWORD_LABELS } from './keywordLabels'
import { KEYWORD_BY_ALIAS, canonicalKeyword, EAST_ASIAN_KEYWORD, removeHashSigns } from './keywords'

const KEYWORD_BY_LABEL = new Map(
  [...KEYWORD_LABELS].flatMap(([keyword, labels]) =>
    Object.values(labels).map(label => [label.toLowerCase(), keyword] as const),
  ),
)

const collapseSpaces = (text: string) => text.replace(/\s+/g, ' ')

/** Korean is left out, because there the keyword itself is the label. */
const isEastAsianLabel = (text: string, locale: UiLocale) =>
  locale !== 'ko' && message(locale, 'keyword.eastAsian').toLowerCase() === text

/**
 * Returns the keyword for a hashtag, which may be in any language. Returns an empty text if `text` doesn't
 * start with "#".
 */
export function searchKeyword(text: string): string {
  const plainText = text.trim().startsWith('#') ? collapseSpaces(removeHashSigns(text)) : ''
  if (!plainText) return ''
  const typedText = plainText.toLowerCase()
  const keyword = KEYWORD_BY_LABEL.get(typedText)
  if (keyword) return keyword
  // The labels of this keyword are in the message catalogs, not in `KEYWORD_LABELS`.
  if (UI_LOCALES.some(locale => isEastAsianLabel(typedText, locale))) return EAST_ASIAN_KEYWORD
  return KEYWORD_BY_ALIAS.get(typedText) ?? plainText
}

/**
 * Returns the keyword for a search text. Looks for it in `tags` first, then among the keywords' labels in the
 * viewer's language.
 */
export function resolveSearchKeyword(text: string, locale: UiLocale, tags: readonly string[] = []): string {
  const plainText = removeHashSigns(text)
  const lowerCaseText = plainText.toLowerCase()
  const tag = tags.includes(plainText)
    ? plainText
    : tags.find(catalogTag => catalogTag.toLowerCase() === lowerCaseText)
  if (tag) return canonicalKeyword(tag)

  const typedText = collapseSpaces(lowerCaseText)
  const labelLanguage = coreUiLocale(locale)
  // In Korean, the keywords themselves are the labels.
  if (labelLanguage !== 'ko') {
    for (const [keyword, labels] of KEYWORD_LABELS)
      if (labels[labelLanguage].toLowerCase() === typedText) return keyword
  }
  // The labels of this keyword are in the message catalogs, not in `KEYWORD_LABELS`.
  if (isEastAsianLabel(typedText, locale)) return EAST_ASIAN_KEYWORD
  return canonicalKeyword(plainText)
}
