import { requireOptionalNativeModule } from 'expo'
import type { MeasurementPlatform } from './types'

export type { MeasurementPlatform } from './types'

interface AdvertisingIdModule {
  read(): Promise<string | null>
}
interface DeferredLinkModule {
  handleDeferred(): void
}

/**
 * Null in older builds of the app. They lack these native modules, but still receive new JavaScript by
 * over-the-air updates.
 */
const advertising = requireOptionalNativeModule<AdvertisingIdModule>('ZantoVordaAdId')
const deferred = requireOptionalNativeModule<DeferredLinkModule>('VordaAirbridgeDeferred')

export const measurementPlatform: MeasurementPlatform = {
  loadSdk: async () => (await import('airbridge-react-native-sdk')).Airbridge,
  ...(deferred && { requestDeferredDeeplink: () => deferred.handleDeferred() }),
  androidAdvertisingId: async ({ aborted }) => (aborted ? null : ((await advertising?.read()) ?? null)),
}
