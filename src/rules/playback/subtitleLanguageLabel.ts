import { SUBTITLE_LANGUAGE_NAMES, subtitleRightsLanguage } from '@/contract/languages'

/** Returns a language's name in that language, followed by the tag if the tag is more specific. */
export function subtitleLanguageLabel(tag: string): string {
  const language = subtitleRightsLanguage(tag)
  if (language === null) return tag
  const name = SUBTITLE_LANGUAGE_NAMES[language]
  return tag.toLowerCase() === language.toLowerCase() ? name : `${name} (${tag})`
}
