import { build } from '@/platform/build'
import { device } from '@/platform/device'
import { measurementPlatform } from '@/platform/measurement'
import { secureStore } from '@/platform/secureStore'
import { createDeviceMmp } from '@/rules/attribution/createDeviceMmp'
import { isLiveMmp } from '@/rules/attribution/isLiveMmp'

/** Whether this device is measured, and what the viewer says to it. */
export const deviceMmp = createDeviceMmp({
  live: isLiveMmp(build.mmp, build.runtimeVersion),
  region: () => ({ region: device.locales()[0]?.regionCode ?? null, timeZone: device.timeZone() }),
  store: { get: secureStore.getItemAsync, set: secureStore.setItemAsync },
  loadSdk: measurementPlatform.loadSdk,
  requestDeferredDeeplink: measurementPlatform.requestDeferredDeeplink,
})
