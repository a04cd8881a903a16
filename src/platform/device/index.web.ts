import Constants from 'expo-constants'
import type { Device } from './types'

export type { Device, PreferredLocale } from './types'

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
    /** Korean breaks between words, which browsers leave to the page; Japanese and Chinese have no spaces for it. */
    document.documentElement.style.wordBreak = /^(ja|zh)/.test(language) ? '' : 'keep-all'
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
