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
   * The app version, which app.config.ts also uses as the runtime version. expo-updates only knows the
   * runtime version in builds that get updates.
   */
  runtimeVersion: nativeApplicationVersion,
  apiOrigin: settings.apiOrigin,
  webOrigin: settings.webOrigin,
}
