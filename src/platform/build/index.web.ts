import Constants from 'expo-constants'
import { MMP_FIRST_LIVE_RUNTIME } from '@/rules/attribution/isLiveNativeRuntime'
import type { Build } from './types'

const { scheme, extra } = Constants.expoConfig ?? {}

/** The service also serves the web app, so `location.origin` is the origin of its API. */
export const build: Build = {
  scheme: scheme ?? null,
  appVariant: extra?.appVariant,
  testLoopback: extra?.testLoopback,
  /**
   * In browsers, measurement is always on, because it is only simulated and its data stays in the browser.
   */
  mmp: { mode: 'live', sdkEnabled: true, liveEnabled: true },
  runtimeVersion: MMP_FIRST_LIVE_RUNTIME.join('.'),
  apiOrigin: location.origin,
  webOrigin: location.origin,
}
