import { pick } from '@/copy/inline'
import type { CoreUiLocale, UiLocale } from '@/copy/locales'

/** One text in each language, with placeholders such as `{title}`. */
export type Phrase = Readonly<Record<CoreUiLocale, string>>

/**
 * Returns the text with its placeholders filled in. Braces inside a value, such as a title, stay as they are.
 */
export const phrase = (
  texts: Phrase,
  locale: UiLocale,
  values: Readonly<Record<string, string | number>> = {},
): string =>
  pick(locale, texts).replace(/\{(\w+)\}/g, (placeholder, name: string) =>
    String(values[name] ?? placeholder),
  )
