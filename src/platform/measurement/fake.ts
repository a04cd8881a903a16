import type { MeasurementPlatform, MeasurementSdk } from './types'

/** The calls that the SDK has received, in order. */
export const sdkCalls: string[] = []

const recordCall = (name: string) => (value?: unknown) =>
  void sdkCalls.push(typeof value === 'string' ? `${name} ${value}` : name)

const sdk: MeasurementSdk = {
  enableSDK: recordCall('enable'),
  disableSDK: recordCall('disable'),
  startTracking: recordCall('start'),
  stopTracking: recordCall('stop'),
  stopInAppPurchaseTracking: recordCall('no purchases'),
  setUserID: recordCall('user'),
  clearUser: recordCall('clear user'),
  setOnDeeplinkReceived: () => {},
  trackEvent: recordCall('track'),
  fetchDeviceUUID: async onSuccess => {
    onSuccess('6f1d1f6e-0d3b-4c6a-9a51-3c1f0a7be001')
    return true
  },
}

export const measurementPlatform: MeasurementPlatform = {
  loadSdk: async () => sdk,
  androidAdvertisingId: async () => null,
}
