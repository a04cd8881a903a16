import { SUBTITLE_LANGUAGE_NAMES, subtitleRightsLanguage } from '@/contract/languages'

/** The name of a language in that language; a region or script of its own is told beside it. */
export function subtitleLanguageLabel(tag: string): string {
  const language = subtitleRightsLanguage(tag)
  if (language === null) return tag
  const name = SUBTITLE_LANGUAGE_NAMES[language]
  return tag.toLowerCase() === language.toLowerCase() ? name : `${name} (${tag})`
}
