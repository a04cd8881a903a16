import type { Device } from './types'

export const device: Device = {
  platform: 'android',
  locales: () => [{ languageTag: 'en-US', languageCode: 'en', languageScriptCode: null, regionCode: 'US' }],
  setLanguage: () => {},
  timeZone: () => 'Asia/Seoul',
  appVersion: '1.0.0',
  buildVersion: '1',
  androidId: () => '0123456789abcdef',
  osVersion: '15',
  osRelease: '15',
  model: 'Phone',
}
