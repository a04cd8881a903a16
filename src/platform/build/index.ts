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
  /**
   * The version of the app, by the `runtimeVersion` policy in app.config.ts. expo-updates knows it only in
   * builds with updates.
   */
  runtimeVersion: nativeApplicationVersion,
  apiOrigin: settings.apiOrigin,
  webOrigin: settings.webOrigin,
}
