import { PRETEND_MEASUREMENT } from '@/rules/attribution/pretendMeasurement'
import type { MeasurementPlatform, MeasurementSdk } from './types'

export type { MeasurementPlatform } from './types'

const { channel, eventsKey } = PRETEND_MEASUREMENT
const DEVICE = 'vorda-pretend-device'
const MOST_EVENTS = 50

let enabled = false
let tracking = false
let user: string | null = null

function tell(event: string) {
  const told: string[] = JSON.parse(localStorage.getItem(eventsKey) ?? '[]')
  localStorage.setItem(eventsKey, JSON.stringify([...told, event].slice(-MOST_EVENTS)))
}

function deviceId() {
  const id = localStorage.getItem(DEVICE) ?? crypto.randomUUID()
  localStorage.setItem(DEVICE, id)
  return id
}

/** Simulates the measurement SDK. Events stay in this browser, where the local service's page shows them. */
const sdk: MeasurementSdk = {
  enableSDK: () => void (enabled = true),
  disableSDK: () => void (enabled = false),
  startTracking() {
    tracking = true
    tell('Measurement on')
  },
  stopTracking() {
    if (tracking) tell('Measurement off')
    tracking = false
  },
  stopInAppPurchaseTracking() {},
  setUserID: id => void (user = id),
  clearUser: () => void (user = null),
  setOnDeeplinkReceived(receive) {
    new BroadcastChannel(channel).addEventListener('message', ({ data }: MessageEvent<string>) => {
      if (enabled && tracking) receive(data)
    })
  },
  trackEvent(category) {
    if (enabled && tracking) tell(user ? `${category} by ${user}` : category)
  },
  async fetchDeviceUUID(onSuccess) {
    if (enabled) onSuccess(deviceId())
    return enabled
  },
}

export const measurementPlatform: MeasurementPlatform = {
  loadSdk: async () => sdk,
  androidAdvertisingId: async () => null,
}
