import { subtitleRightsLanguage } from '@/contract/languages'
import type { UiLocale } from '@/copy/locales'
import { uiLocaleForTag } from '@/copy/uiLocaleForTag'
import { recordOf } from '@/rules/recordOf'
import { tryOr } from '../tryOr'

const SIZES = ['S', 'M', 'L'] as const
export type SubtitleSize = (typeof SIZES)[number]

/** The viewer's choice, one for the whole device. */
export type SubtitlePreference = Readonly<{
  /** Empty when there was nothing to choose from. */
  language: string
  enabled: boolean
  size: SubtitleSize
}>

type SubtitleResolution = Readonly<{
  preference: SubtitlePreference
  /** The language of the track to show, as the track writes it. */
  activeLanguage: string | null
  /** The viewer chose a language that this video does not offer. */
  missingPreferredLanguage: boolean
}>

const LONGEST_TAG = 35

/** A malformed tag names no language. */
const canonical = (tag: string): string | null => tryOr(() => Intl.getCanonicalLocales(tag)[0] ?? null, null)

/** Some languages have an older code besides: "iw" is "he". */
const isSameTag = (a: string, b: string) =>
  (canonical(a) ?? a).toLowerCase() === (canonical(b) ?? b).toLowerCase()

const storedLanguage = (value: unknown): string | null =>
  typeof value === 'string' && value.length <= LONGEST_TAG ? canonical(value) : null

/** The track for a language of the viewer's, who also takes another region's. */
function trackForLocale(tracks: readonly string[], locale: string): string | undefined {
  const uiLocale = uiLocaleForTag(locale)
  const rights = uiLocale === null ? subtitleRightsLanguage(locale) : null
  return (
    tracks.find(track => isSameTag(track, locale)) ??
    (uiLocale === null ? undefined : tracks.find(track => uiLocaleForTag(track) === uiLocale)) ??
    (rights === null ? undefined : tracks.find(track => subtitleRightsLanguage(track) === rights))
  )
}

/** Settles what a stored choice means for the tracks of a video. A damaged field counts as not chosen. */
export function resolveSubtitlePreference(
  stored: unknown,
  tracks: readonly string[],
  locale: string,
): SubtitleResolution {
  const choice = recordOf(stored)
  const preferred = storedLanguage(choice?.language)
  const localTrack = trackForLocale(tracks, locale)
  const wanted = preferred ?? localTrack ?? tracks[0] ?? ''
  const chosen = tracks.find(track => isSameTag(track, wanted))
  const enabled = typeof choice?.enabled === 'boolean' ? choice.enabled : localTrack !== undefined
  return {
    preference: {
      language: chosen ?? wanted,
      enabled,
      size: SIZES.find(size => size === choice?.size) ?? 'M',
    },
    activeLanguage: (enabled && chosen) || null,
    missingPreferredLanguage: preferred !== null && chosen === undefined,
  }
}

/** The tag that stands for the viewer: the phone's own language where the app has none for it but a track does. */
export function appSubtitleLocale(
  deviceTag: string | null,
  locale: UiLocale,
  tracks: readonly string[],
): string {
  if (!deviceTag || uiLocaleForTag(deviceTag) !== null) return locale
  return resolveSubtitlePreference(null, tracks, deviceTag).activeLanguage === null ? locale : deviceTag
}
