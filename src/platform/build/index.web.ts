import Constants from 'expo-constants'
import type { Build } from './types'

export type { Build } from './types'

const { scheme, extra } = Constants.expoConfig ?? {}

/** The page comes from the service itself, so a built app works at any address. */
export const build: Build = {
  scheme: scheme ?? null,
  appVariant: extra?.appVariant,
  testLoopback: extra?.testLoopback,
  apiOrigin: location.origin,
  webOrigin: location.origin,
}
