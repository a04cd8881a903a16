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
  timeZone: () => Intl.DateTimeFormat().resolvedOptions().timeZone,
  appVersion: Constants.expoConfig?.version ?? null,
  buildVersion: null,
  androidId: () => '',
  osVersion: null,
  model: null,
}
