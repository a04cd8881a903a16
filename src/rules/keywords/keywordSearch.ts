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

const isEastAsianLabel = (text: string, locale: UiLocale) =>
  locale !== 'ko' && message(locale, 'keyword.eastAsian').toLowerCase() === text

/**
 * Returns the keyword for a hashtag, which may be in any language. Returns an empty text if `text` doesn't
 * start with "#".
 */
export function searchKeyword(text: string): string {
  const plain = text.trim().startsWith('#') ? collapseSpaces(removeHashSigns(text)) : ''
  if (!plain) return ''
  const typed = plain.toLowerCase()
  const labelled = KEYWORD_BY_LABEL.get(typed)
  if (labelled) return labelled
  if (UI_LOCALES.some(locale => isEastAsianLabel(typed, locale))) return EAST_ASIAN_KEYWORD
  return KEYWORD_BY_ALIAS.get(typed) ?? plain
}

/**
 * Returns the keyword for a search text. Looks for it in `tags` first, then among the keywords' labels in the
 * viewer's language.
 */
export function resolveSearchKeyword(text: string, locale: UiLocale, tags: readonly string[] = []): string {
  const plain = removeHashSigns(text)
  const lower = plain.toLowerCase()
  const tag = tags.includes(plain) ? plain : tags.find(known => known.toLowerCase() === lower)
  if (tag) return canonicalKeyword(tag)

  const typed = collapseSpaces(lower)
  const written = coreUiLocale(locale)
  if (written !== 'ko') {
    for (const [keyword, labels] of KEYWORD_LABELS)
      if (labels[written].toLowerCase() === typed) return keyword
  }
  return isEastAsianLabel(typed, locale) ? EAST_ASIAN_KEYWORD : canonicalKeyword(plain)
}
