import { subtitleRightsLanguage } from '@/contract/languages'
import type { UiLocale } from '@/copy/locales'
import { uiLocaleForTag } from '@/copy/uiLocaleForTag'
import { recordOf } from '@/rules/recordOf'
import { tryOr } from '../tryOr'

const SIZES = ['S', 'M', 'L'] as const
export type SubtitleSize = (typeof SIZES)[number]

/** The subtitle choice, which is the same for everyone who uses the device. */
export type SubtitlePreference = Readonly<{
  /**
   * A language tag: the viewer's choice, or else the language of one of the video's tracks. Empty if there is
   * neither.
   */
  language: string
  enabled: boolean
  size: SubtitleSize
}>

type SubtitleResolution = Readonly<{
  preference: SubtitlePreference
  /** Language of the track to show, spelled as in the track. Null for no subtitles. */
  activeLanguage: string | null
  /** True when the viewer chose a language that this video does not have. */
  missingPreferredLanguage: boolean
}>

const MAX_TAG_LENGTH = 35

/** Returns null for a malformed tag. */
const canonicalTag = (tag: string): string | null =>
  tryOr(() => Intl.getCanonicalLocales(tag)[0] ?? null, null)

/** Compares canonical tags, because some languages have an older code, such as "iw" for "he". */
const isSameTag = (a: string, b: string) =>
  (canonicalTag(a) ?? a).toLowerCase() === (canonicalTag(b) ?? b).toLowerCase()

const storedLanguage = (value: unknown): string | null =>
  typeof value === 'string' && value.length <= MAX_TAG_LENGTH ? canonicalTag(value) : null

/** Returns the track for `locale`, or else one in the same language for another region. */
function trackForLocale(tracks: readonly string[], locale: string): string | undefined {
  const exactTrack = tracks.find(track => isSameTag(track, locale))
  if (exactTrack !== undefined) return exactTrack
  // `uiLocaleForTag` also recognizes tags such as "zh-TW", but returns null for languages that the app is not
  // translated into.
  const languageOf = uiLocaleForTag(locale) === null ? subtitleRightsLanguage : uiLocaleForTag
  const language = languageOf(locale)
  return language === null ? undefined : tracks.find(track => languageOf(track) === language)
}

/** Applies a stored choice to the tracks of a video. Invalid fields count as not chosen. */
export function resolveSubtitlePreference(
  stored: unknown,
  tracks: readonly string[],
  locale: string,
): SubtitleResolution {
  const storedChoice = recordOf(stored)
  const preferredLanguage = storedLanguage(storedChoice?.language)
  const localTrack = trackForLocale(tracks, locale)
  const wantedLanguage = preferredLanguage ?? localTrack ?? tracks[0] ?? ''
  const matchingTrack = tracks.find(track => isSameTag(track, wantedLanguage))
  // Without a choice, subtitles are on if the video has them in the language of `locale`.
  const enabled = typeof storedChoice?.enabled === 'boolean' ? storedChoice.enabled : localTrack !== undefined
  return {
    preference: {
      language: matchingTrack ?? wantedLanguage,
      enabled,
      size: SIZES.find(size => size === storedChoice?.size) ?? 'M',
    },
    activeLanguage: (enabled && matchingTrack) || null,
    missingPreferredLanguage: preferredLanguage !== null && matchingTrack === undefined,
  }
}

/**
 * Returns the default language for subtitles: the app's language. If the app does not support the phone's
 * language, but the video has subtitles in it, returns the phone's language instead.
 */
export function appSubtitleLocale(
  deviceTag: string | null,
  locale: UiLocale,
  tracks: readonly string[],
): string {
  if (!deviceTag || uiLocaleForTag(deviceTag) !== null) return locale
  return resolveSubtitlePreference(null, tracks, deviceTag).activeLanguage === null ? locale : deviceTag
}
