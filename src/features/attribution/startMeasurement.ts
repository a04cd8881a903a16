import { publicConfig } from '@/client/config'
import { setMeasurement } from '@/client/measurement'
import { appActivity } from '@/platform/appActivity'
import { device } from '@/platform/device'
import { measurementPlatform } from '@/platform/measurement'
import { random } from '@/platform/random'
import { secureStore } from '@/platform/secureStore'
import { onAirbridgeHandoff } from '@/rules/attribution/safeAirbridgeDestination'
import { deviceMmp } from './deviceMmp'
import { setMmpHub } from './mmp'
import { createMmpHub, type MmpHub } from './parts/createMmpHub'
import { attributionHandoff, onHandoff } from './receiveMmpDeeplink'

const REFUSED_KEY = 'vorda_mmp_refused'

let hub: MmpHub | null = null

function createHub() {
  const created = createMmpHub({
    device: deviceMmp,
    environment: publicConfig.variant === 'production' ? 'production' : 'development',
    platform: measurementPlatform,
    osVersion: device.osVersion,
    activity: appActivity,
    handoff: attributionHandoff,
    refused: {
      get: () => secureStore.getItemAsync(REFUSED_KEY),
      set: viewerId => secureStore.setItemAsync(REFUSED_KEY, viewerId),
    },
    uuid: random.uuid,
  })
  onAirbridgeHandoff(created.receiveToken)
  onHandoff(created.redeem)
  setMmpHub(created)
  setMeasurement(created)
  return created
}

/**
 * Starts measuring. Calls `open` with the page to show when the viewer follows a campaign link. The returned
 * function ends these calls.
 */
export function startMeasurement(open: (path: string) => void): () => void {
  if (!deviceMmp.snapshot().live) return () => {}
  hub ??= createHub()
  void deviceMmp.start()
  const stops = [hub.onMmpDeeplink(open), deviceMmp.onDeeplink(open)]
  return () => stops.forEach(stop => stop())
}
