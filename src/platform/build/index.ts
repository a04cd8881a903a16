import { nativeApplicationVersion } from 'expo-application'
import Constants from 'expo-constants'
import { settings } from '@/settings'
import type { Build } from './types'

const { scheme, extra } = Constants.expoConfig ?? {}

export const build: Build = {
  scheme: scheme ?? null,
  appVariant: extra?.appVariant,
  testLoopback: extra?.testLoopback,
  mmp: extra?.mmp,
  /** By its policy the version of the app. The client of updates tells it only where there are any. */
  runtimeVersion: nativeApplicationVersion,
  apiOrigin: settings.apiOrigin,
  webOrigin: settings.webOrigin,
}
