import type { SubtitlePreference } from '@/rules/playback/subtitlePreference'

/** The subtitles of a player, with functions to change the viewer's choice. */
export interface SubtitleState {
  /** True once the stored choice has loaded. */
  ready: boolean
  preference: SubtitlePreference
  /** Null when subtitles are off, or when the video has none in the preferred language. */
  activeLanguage: string | null
  missingPreferredLanguage: boolean
  tracks: readonly Readonly<{ language: string; autoTranslated?: boolean }>[]
  /** The subtitle to show now. Empty when there is none at this point of the video. */
  text: string
  /** `loading` and `error` are about the subtitle file of the active language. */
  loading: boolean
  error: boolean
  /** True when the viewer's last change is in use, but could not be stored for the next video. */
  storageError: boolean
  change: (change: Partial<SubtitlePreference>) => void
  retry: () => void
}
