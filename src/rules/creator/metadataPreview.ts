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

/** The language that all finished translations were made from, or null when they disagree. */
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

/** Returns the texts that viewers see in one language, by field. */
export function metadataPreview(
  source: Texts,
  sourceLanguage: Language,
  previewLanguage: Language,
  translations: Readonly<Partial<Record<TextLanguage, Texts>>> = {},
  candidates: readonly MetadataTranslationCandidate[] = [],
  policy: AutoTranslationPolicy = {},
): Record<string, string> {
  const showsAutomatic =
    policy.autoTranslateMetadata === true &&
    policy.reviewAutoMetadataTranslations === false &&
    policy.published === true &&
    policy.currentSource !== false

  function textIn(language: TextLanguage, field: string): string {
    if (language === sourceLanguage) return source[field] ?? ''
    const manualText = translations[language]?.[field]?.trim()
    if (manualText || !showsAutomatic) return manualText ?? ''
    const candidate = candidates.find(({ locale, status }) => locale === language && status === 'DONE')
    return candidate?.fields?.[field]?.trim() ?? ''
  }

  const preview: Record<string, string> = {}
  for (const [field, text = ''] of Object.entries(source)) {
    preview[field] =
      !previewLanguage || previewLanguage === sourceLanguage
        ? text
        : textIn(previewLanguage, field) || textIn('en', field) || text
  }
  return preview
}
