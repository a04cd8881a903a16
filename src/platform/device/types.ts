export interface PreferredLocale {
  /** For example "zh-Hant-TW". Empty when the system only provides the parts below. */
  languageTag: string
  languageCode: string | null
  languageScriptCode: string | null
  regionCode: string | null
}

export interface Device {
  platform: 'android' | 'web'
  /** The languages from the phone's settings, the preferred one first. Reads the settings at each call. */
  locales(): PreferredLocale[]
  /** Sets the language of the page in browsers. Does nothing on a phone. */
  setLanguage(language: string): void
  timeZone(): string | null
  appVersion: string | null
  buildVersion: string | null
  /** Stays the same until the phone is reset. Empty when the system provides none. */
  androidId(): string
  osVersion: string | null
  /** Android's version name, such as "15". Null in browsers. */
  osRelease: string | number | null
  model: string | null
}
