import type { CommentTranslation, CommunityComment } from '@/contract/comments'
import type { UiLocale } from '@/copy/locales'
import { translatedComment } from '../content/commentTranslations'
import type { SampleComment } from '../content/types'
import { perAccount } from '../world/perAccount'
import type { Reader } from './reader'

/** The parts of a comment that its translation needs. */
export interface Translatable {
  body: string
  language: SampleComment['language']
  /** Languages for which a reader has requested a translation. */
  translatedTo: Set<string>
}

/** Whether comments are translated automatically for an account. */
export const commentTranslationSettings = perAccount(() => ({ enabled: true }))

const isInLanguage = (language: Translatable['language'], locale: UiLocale) =>
  language === locale || (language === 'zh' && locale.startsWith('zh'))

export const needsTranslation = ({ language }: Pick<Translatable, 'language'>, locale: UiLocale) =>
  !isInLanguage(language, locale)

export function translate(
  { body, language }: Pick<Translatable, 'body' | 'language'>,
  locale: UiLocale,
): CommentTranslation | null {
  const text = translatedComment(body, locale)
  // All sample comments in Chinese are in Simplified Chinese.
  const sourceLanguage = language === 'zh' ? 'zh-Hans' : language
  return text === undefined ? null : { language: locale, status: 'READY', sourceLanguage, text }
}

/**
 * Returns a comment's translation fields, or none if `isOffered` is false. `translation` is null until a
 * reader has requested this language.
 */
export function translationOf(
  reader: Reader,
  comment: Translatable,
  isOffered: boolean,
): Pick<CommunityComment, 'translationTarget' | 'translation'> {
  if (!isOffered) return {}
  const translation = comment.translatedTo.has(reader.locale) ? translate(comment, reader.locale) : null
  return { translationTarget: needsTranslation(comment, reader.locale), translation }
}
