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
import { attributionHandoff, onCampaignLink } from './receiveMmpDeeplink'

const REFUSED_KEY = 'vorda_mmp_refused'

let hub: MmpHub | null = null

/** Creates the hub and connects it to the sources of campaign tokens and to the code that measures. */
function installHub() {
  const newHub = createMmpHub({
    device: deviceMmp,
    environment: publicConfig.variant === 'production' ? 'production' : 'development',
    platform: measurementPlatform,
    osVersion: device.osVersion,
    activity: appActivity,
    handoff: attributionHandoff,
    // The viewer whose refusal the service has already accepted.
    refused: {
      get: () => secureStore.getItemAsync(REFUSED_KEY),
      set: viewerId => secureStore.setItemAsync(REFUSED_KEY, viewerId),
    },
    uuid: random.uuid,
  })
  // For links that the measurement SDK reports.
  onAirbridgeHandoff(newHub.receiveToken)
  // For links that open the app. `receiveMmpDeeplink` has already stored their tokens.
  onCampaignLink(newHub.redeem)
  // For the app's events and checkouts.
  setMmpHub(newHub)
  // For the client, which reports session changes and adds the `contextId` to purchases.
  setMeasurement(newHub)
  return newHub
}

/**
 * Starts measuring. Calls `open` with the page to show when the viewer follows a campaign link. The returned
 * function ends these calls.
 */
export function startMeasurement(open: (path: string) => void): () => void {
  if (!deviceMmp.snapshot().live) return () => {}
  hub ??= installHub()
  void deviceMmp.start()
  const stops = [hub.onMmpDeeplink(open), deviceMmp.onDeeplink(open)]
  return () => stops.forEach(stop => stop())
}
