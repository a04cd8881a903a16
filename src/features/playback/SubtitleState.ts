import type { SubtitlePreference } from '@/rules/playback/subtitlePreference'

/** The subtitles of a player, with functions to change the viewer's choice. */
export interface SubtitleState {
  /** True once the stored choice has loaded. */
  ready: boolean
  preference: SubtitlePreference
  /** Null when off, or when the video lacks the language. */
  activeLanguage: string | null
  missingPreferredLanguage: boolean
  tracks: readonly Readonly<{ language: string; autoTranslated?: boolean }>[]
  /** The current subtitle; empty between two of them. */
  text: string
  /** `loading` and `error` are about the subtitle file of the active language. */
  loading: boolean
  error: boolean
  /** True when the last change applies but could not be stored. */
  storageError: boolean
  change: (change: Partial<SubtitlePreference>) => void
  retry: () => void
}
