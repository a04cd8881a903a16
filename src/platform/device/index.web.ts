import Constants from 'expo-constants'
import type { Device } from './types'

export type { PreferredLocale } from './types'

/** Browsers leave it to the page where lines end: between phrases or signs in these languages, else between words. */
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
  /** What is pretended to be measured comes from a phone. */
  osVersion: '15',
  osRelease: null,
  model: null,
}
