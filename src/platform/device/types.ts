export interface PreferredLocale {
  /** For example "zh-Hant-TW"; empty when the system names only its parts. */
  languageTag: string
  languageCode: string | null
  languageScriptCode: string | null
  regionCode: string | null
}

export interface Device {
  platform: 'android' | 'web'
  /** The person's languages in their order; read anew at each call. */
  locales(): PreferredLocale[]
  /** Tells the system in which language the app speaks, where it can't see that by itself. */
  setLanguage(language: string): void
  timeZone(): string | null
  appVersion: string | null
  buildVersion: string | null
  /** Stays the same until the phone is reset; empty where the system gives none. */
  androidId(): string
  osVersion: string | null
  /** The system's version by its own account. */
  osRelease: string | number | null
  model: string | null
}
