import { z } from 'zod'
import { CORE_UI_LOCALES, SUBTITLE_ONLY_LOCALES, UI_LOCALE_LABELS, UI_LOCALES } from '@/copy/locales'
import { lazySchema } from './lazySchema'

export {
  CORE_UI_LOCALES,
  EXTRA_UI_LOCALES,
  SUBTITLE_ONLY_LOCALES,
  UI_LOCALES,
  UI_LOCALE_LABELS,
  UI_LOCALE_OG,
  UI_LOCALE_TAGS,
  contentLocale,
  coreUiLocale,
  isCoreUiLocale,
  isExtraLocale,
  isUiLocale,
} from '@/copy/locales'
export type { CoreUiLocale, ExtraUiLocale as ExtraLocale, UiLocale } from '@/copy/locales'
export { uiLocaleForTag, uiLocaleFromAcceptLanguage } from '@/copy/uiLocaleForTag'

export const UiLocaleSchema = lazySchema(() => z.enum(UI_LOCALES))

/** The languages that titles, synopses and other metadata are written in. */
export const TEXT_LANGUAGES = CORE_UI_LOCALES

export const TextLanguageSchema = lazySchema(() => z.enum(TEXT_LANGUAGES))
export type TextLanguage = (typeof TEXT_LANGUAGES)[number]

export const SUBTITLE_LANGUAGES = Object.freeze([...TEXT_LANGUAGES, ...SUBTITLE_ONLY_LOCALES] as const)

export const ContentLanguageSchema = lazySchema(() => z.enum(SUBTITLE_LANGUAGES))
export type ContentLanguage = (typeof SUBTITLE_LANGUAGES)[number]

export const SUBTITLE_LANGUAGE_NAMES = UI_LOCALE_LABELS

/** The language tag of a subtitle track, which may include a region or script, such as "pt-BR". */
export const languageTagSchema = () => z.string().min(2).max(35)

export const isTextLanguage = (value: unknown): value is TextLanguage =>
  TEXT_LANGUAGES.some(language => language === value)

const isSubtitleLanguage = (value: unknown): value is ContentLanguage =>
  SUBTITLE_LANGUAGES.some(language => language === value)

function subtagsOf(tag: string): string[] {
  try {
    return Intl.getCanonicalLocales(tag)[0]?.split('-') ?? []
  } catch {
    return [] // a malformed tag names no language
  }
}

/**
 * Returns the language that the work's contract must allow for subtitles with this tag. A Chinese tag must
 * name its script, because a region alone doesn't say which script was licensed.
 */
export function subtitleRightsLanguage(tag: string): ContentLanguage | null {
  const subtags = subtagsOf(tag)
  const [language] = subtags
  if (language === 'zh') {
    return subtags.includes('Hant') ? 'zh-Hant' : subtags.includes('Hans') ? 'zh-Hans' : null
  }
  return isSubtitleLanguage(language) ? language : null
}

/**
 * True when the work's contract allows subtitles in `language`. A contract that lists only languages from
 * `TEXT_LANGUAGES` doesn't restrict subtitles in other languages.
 */
export function workOffersSubtitleLanguage(
  contractLanguages: readonly string[] | null | undefined,
  language: string,
): boolean {
  if (!contractLanguages || contractLanguages.includes(language)) return true
  const rights = subtitleRightsLanguage(language)
  return rights !== null && !isTextLanguage(rights) && contractLanguages.every(isTextLanguage)
}

/**
 * Maps the id of an episode or video to the languages into which its subtitles are not machine-translated.
 */
export type AutoTranslateOff = Record<string, ContentLanguage[]>

/** Returns a Map, because in an object, an id such as "constructor" would clash with a built-in property. */
function languagesOffByItem(value: unknown): Map<string, ContentLanguage[]> {
  const read = new Map<string, ContentLanguage[]>()
  if (typeof value !== 'object' || value === null || Array.isArray(value)) return read
  for (const [itemId, list] of Object.entries(value)) {
    const languages = Array.isArray(list) ? [...new Set(list.filter(isSubtitleLanguage))] : []
    if (languages.length > 0) read.set(itemId, languages)
  }
  return read
}

export const readAutoTranslateOff = (value: unknown): AutoTranslateOff =>
  Object.fromEntries(languagesOffByItem(value))

export const autoTranslateOffFor = (map: unknown, itemId: string): ContentLanguage[] =>
  languagesOffByItem(map).get(itemId) ?? []

export function withAutoTranslateOff(
  map: unknown,
  itemId: string,
  language: ContentLanguage,
  isOff: boolean,
): AutoTranslateOff {
  const byItem = languagesOffByItem(map)
  const others = (byItem.get(itemId) ?? []).filter(other => other !== language)
  const languages = isOff ? [...others, language] : others
  if (languages.length > 0) byItem.set(itemId, languages)
  else byItem.delete(itemId)
  return Object.fromEntries(byItem)
}

/**
 * Other names of `autoTranslateOffFor` and `withAutoTranslateOff`, which `rules/domain.ts` exports for other
 * programs.
 */
export const subtitleLanguagesOffFor = autoTranslateOffFor
export const withSubtitleLanguageOff = withAutoTranslateOff

export const itemOffersSubtitleLanguage = (
  contractLanguages: readonly string[] | null | undefined,
  map: unknown,
  itemId: string,
  language: string,
): boolean =>
  workOffersSubtitleLanguage(contractLanguages, language) &&
  !autoTranslateOffFor(map, itemId).some(off => off === language)

/** Keywords that start other blocks of a subtitle file, so no cue may use one as its id. */
const RESERVED_CUE_IDS = ['NOTE', 'STYLE', 'REGION']

export const SubtitleCueSchema = lazySchema(() =>
  z
    .strictObject({
      id: z
        .string()
        .regex(/^[A-Za-z0-9_-]{1,80}$/)
        .refine(id => !RESERVED_CUE_IDS.includes(id)),
      startMs: z.int().min(0),
      endMs: z.int().min(1),
      text: z.string().min(1).max(10_000),
    })
    .refine(cue => cue.endMs > cue.startMs, {
      path: ['endMs'],
      error: 'A subtitle must end after it starts.',
    }),
)
export type SubtitleCue = z.infer<typeof SubtitleCueSchema>

export const subtitleDraftInput = lazySchema(() =>
  z.strictObject({
    expectedVersion: z.int().min(1),
    expectedSubtitleId: z.guid().optional(),
    videoAssetId: z.guid(),
    cues: z.array(SubtitleCueSchema).min(1).max(10_000),
  }),
)
export type SubtitleDraftInput = z.infer<typeof subtitleDraftInput>

export const subtitlePublicationInput = lazySchema(() =>
  z
    .strictObject({
      published: z.boolean(),
      expectedVersion: z.int().min(1).optional(),
      expectedSubtitleId: z.guid().optional(),
      videoAssetId: z.guid().optional(),
    })
    .refine(
      ({ expectedVersion, expectedSubtitleId, videoAssetId }) =>
        (expectedVersion === undefined) === (videoAssetId === undefined) &&
        (expectedSubtitleId === undefined || expectedVersion !== undefined),
      { error: 'Both version and video are required together.' },
    ),
)
export type SubtitlePublicationInput = z.infer<typeof subtitlePublicationInput>

export const autoTranslateInput = lazySchema(() =>
  z.strictObject({
    subjectId: z.guid(),
    language: ContentLanguageSchema,
    on: z.boolean(),
  }),
)
export type AutoTranslateInput = z.infer<typeof autoTranslateInput>
