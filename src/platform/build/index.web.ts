import Constants from 'expo-constants'
import { MMP_FIRST_LIVE_RUNTIME } from '@/rules/attribution/isLiveNativeRuntime'
import type { Build } from './types'

const { scheme, extra } = Constants.expoConfig ?? {}

/** The page comes from the service itself, so a built app works at any address. */
export const build: Build = {
  scheme: scheme ?? null,
  appVariant: extra?.appVariant,
  testLoopback: extra?.testLoopback,
  /** A pretend measurement service, which keeps everything in this browser. */
  mmp: { mode: 'live', sdkEnabled: true, liveEnabled: true },
  runtimeVersion: MMP_FIRST_LIVE_RUNTIME.join('.'),
  apiOrigin: location.origin,
  webOrigin: location.origin,
}
