import { build } from '@/platform/build'
import { device } from '@/platform/device'
import { measurementPlatform } from '@/platform/measurement'
import { secureStore } from '@/platform/secureStore'
import { createDeviceMmp } from '@/rules/attribution/createDeviceMmp'
import { isMeasurementEnabled } from '@/rules/attribution/isMeasurementEnabled'

/**
 * Controls the SDK that measures visits and purchases on this device, and stores whether the viewer allows
 * it.
 */
export const deviceMmp = createDeviceMmp({
  live: isMeasurementEnabled(build.mmp, build.runtimeVersion),
  region: () => ({ region: device.locales()[0]?.regionCode ?? null, timeZone: device.timeZone() }),
  store: { get: secureStore.getItemAsync, set: secureStore.setItemAsync },
  loadSdk: measurementPlatform.loadSdk,
  requestDeferredDeeplink: measurementPlatform.requestDeferredDeeplink,
})
