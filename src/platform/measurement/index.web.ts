import { PRETEND_MEASUREMENT_STORAGE_KEYS } from '@/rules/attribution/pretendMeasurement'
import type { MeasurementPlatform, MeasurementSdk } from './types'

export type { MeasurementPlatform } from './types'

const { channel, eventsKey } = PRETEND_MEASUREMENT_STORAGE_KEYS
const DEVICE_ID_KEY = 'vorda-pretend-device'
const MAX_EVENTS = 50

let enabled = false
let tracking = false
let user: string | null = null

function recordEvent(event: string) {
  const sdkCalls: string[] = JSON.parse(localStorage.getItem(eventsKey) ?? '[]')
  localStorage.setItem(eventsKey, JSON.stringify([...sdkCalls, event].slice(-MAX_EVENTS)))
}

function deviceId() {
  const id = localStorage.getItem(DEVICE_ID_KEY) ?? crypto.randomUUID()
  localStorage.setItem(DEVICE_ID_KEY, id)
  return id
}

/** Simulates the measurement SDK. Events stay in this browser, where the local service's page shows them. */
const sdk: MeasurementSdk = {
  enableSDK: () => void (enabled = true),
  disableSDK: () => void (enabled = false),
  startTracking() {
    tracking = true
    recordEvent('Measurement on')
  },
  stopTracking() {
    if (tracking) recordEvent('Measurement off')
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
    if (enabled && tracking) recordEvent(user ? `${category} by ${user}` : category)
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
