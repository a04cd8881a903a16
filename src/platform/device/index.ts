import * as Application from 'expo-application'
import * as Hardware from 'expo-device'
import { getCalendars, getLocales } from 'expo-localization'
import { Platform } from 'react-native'
import type { Device } from './types'

export type { PreferredLocale } from './types'

export const device: Device = {
  platform: 'android',
  locales: getLocales,
  setLanguage: () => {},
  timeZone: () => getCalendars()[0]?.timeZone ?? null,
  appVersion: Application.nativeApplicationVersion,
  buildVersion: Application.nativeBuildVersion,
  androidId: Application.getAndroidId,
  osVersion: Hardware.osVersion,
  osRelease: Platform.OS === 'android' ? Platform.constants.Release : null,
  model: Hardware.modelName,
}
