import { pick } from '@/copy/inline'
import type { CoreUiLocale, UiLocale } from '@/copy/locales'

/** One wording in every written language, with the names of its values in braces. */
export type Phrase = Readonly<Record<CoreUiLocale, string>>

/** Values are never searched for braces again, so a title may hold some. */
export const phrase = (
  texts: Phrase,
  locale: UiLocale,
  values: Readonly<Record<string, string | number>> = {},
): string => pick(locale, texts).replace(/\{(\w+)\}/g, (place, name: string) => String(values[name] ?? place))
