import Constants from 'expo-constants'
import type { Device } from './types'

export type { PreferredLocale } from './types'

/** CSS `word-break` by language. All other languages break lines only between words. */
const WORD_BREAKS: Readonly<Record<string, string>> = {
  ja: 'auto-phrase',
  'zh-Hant': 'normal',
  'zh-Hans': 'normal',
}

export const device: Device = {
  platform: 'web',
  locales: () =>
    navigator.languages.map(languageTag => ({
      languageTag,
      languageCode: null,
      languageScriptCode: null,
      regionCode: null,
    })),
  setLanguage(language) {
    document.documentElement.lang = language
    document.documentElement.style.wordBreak = WORD_BREAKS[language] ?? 'keep-all'
  },
  timeZone: () => Intl.DateTimeFormat().resolvedOptions().timeZone,
  appVersion: Constants.expoConfig?.version ?? null,
  buildVersion: null,
  androidId: () => '',
  /** The simulated measuring SDK expects a phone, which always has a system version. */
  osVersion: '15',
  osRelease: null,
  model: null,
}
