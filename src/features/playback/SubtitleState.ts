import type { SubtitlePreference } from '@/rules/playback/subtitlePreference'

/** What a player tells of its subtitles, and how the viewer's choice is changed. */
export interface SubtitleState {
  /** The stored choice has been read. */
  ready: boolean
  preference: SubtitlePreference
  /** Null when off, or when the video lacks the language. */
  activeLanguage: string | null
  missingPreferredLanguage: boolean
  tracks: readonly Readonly<{ language: string; autoTranslated?: boolean }>[]
  /** What is being said; empty while nothing is. */
  text: string
  /** Both are about the texts of the active language. */
  loading: boolean
  error: boolean
  /** The last change applies, but could not be kept on the device. */
  storageError: boolean
  change: (change: Partial<SubtitlePreference>) => void
  retry: () => void
}
