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
const advertisingIdModule = requireOptionalNativeModule<AdvertisingIdModule>('ZantoVordaAdId')
const deferredLinkModule = requireOptionalNativeModule<DeferredLinkModule>('VordaAirbridgeDeferred')

export const measurementPlatform: MeasurementPlatform = {
  loadSdk: async () => (await import('airbridge-react-native-sdk')).Airbridge,
  ...(deferredLinkModule && { requestDeferredDeeplink: () => deferredLinkModule.handleDeferred() }),
  androidAdvertisingId: async ({ aborted }) =>
    aborted ? null : ((await advertisingIdModule?.read()) ?? null),
}
