import type { MetadataTranslationCandidate } from '@/contract/channels'
import { isTextLanguage, type TextLanguage } from '@/contract/languages'

type Texts = Readonly<Record<string, string | undefined>>
type Language = TextLanguage | '' | null | undefined

/** The settings that decide whether viewers see automatic translations of a text. */
export interface AutoTranslationPolicy {
  autoTranslateMetadata?: boolean
  reviewAutoMetadataTranslations?: boolean
  published?: boolean
  /** False when the text has changed since it was translated. */
  currentSource?: boolean
}

/** Returns the source language of all finished translations, or null if there are none or they differ. */
export function detectedMetadataLanguage(
  candidates: readonly MetadataTranslationCandidate[] | null | undefined,
): TextLanguage | null {
  const languages = new Set<TextLanguage>()
  for (const { status, sourceLanguage } of candidates ?? []) {
    if (status === 'DONE' && isTextLanguage(sourceLanguage)) languages.add(sourceLanguage)
  }
  const [language = null] = languages
  return languages.size === 1 ? language : null
}

/**
 * Returns the texts that viewers see in `previewLanguage`, by field. A missing translation is replaced by the
 * English text, or else by the original.
 */
export function metadataPreview(
  source: Texts,
  sourceLanguage: Language,
  previewLanguage: Language,
  translations: Readonly<Partial<Record<TextLanguage, Texts>>> = {},
  candidates: readonly MetadataTranslationCandidate[] = [],
  policy: AutoTranslationPolicy = {},
): Record<string, string> {
  // Viewers see automatic translations of a published text if they need no review and are up to date. A
  // missing setting hides them, except `currentSource`: without it, they count as up to date.
  const showsAutomatic =
    policy.autoTranslateMetadata === true &&
    policy.reviewAutoMetadataTranslations === false &&
    policy.published === true &&
    policy.currentSource !== false

  function textIn(language: TextLanguage, field: string): string {
    if (language === sourceLanguage) return source[field] ?? ''
    const manualText = translations[language]?.[field]?.trim()
    if (manualText) return manualText
    if (!showsAutomatic) return ''
    const candidate = candidates.find(({ locale, status }) => locale === language && status === 'DONE')
    return candidate?.fields?.[field]?.trim() ?? ''
  }

  const showsOriginal = !previewLanguage || previewLanguage === sourceLanguage
  const preview: Record<string, string> = {}
  for (const [field, text = ''] of Object.entries(source)) {
    preview[field] = showsOriginal ? text : textIn(previewLanguage, field) || textIn('en', field) || text
  }
  return preview
}
