type Attributes = Record<string, unknown>

/** The measurement SDK. Its operations may fail. */
export interface MeasurementSdk {
  enableSDK(): void
  disableSDK(): void
  startTracking(): void
  stopTracking(): void
  stopInAppPurchaseTracking(): void
  setUserID(id: string): void
  clearUser(): void
  setOnDeeplinkReceived(receive: (url: string) => void): void
  trackEvent(category: string, semanticAttributes?: Attributes, customAttributes?: Attributes): void
  /** Answers by one of its callbacks, or with "no" when it won't. */
  fetchDeviceUUID(onSuccess: (id: string) => void, onFailure?: (error: Error) => void): Promise<boolean>
}

export interface MeasurementPlatform {
  /** Loads the SDK's script, which nothing needs in a build that measures nothing. */
  loadSdk(): Promise<MeasurementSdk>
  /** Asks once for the link that led to the installation; it comes as any other link. Absent in older builds. */
  requestDeferredDeeplink?: () => unknown
  /** The phone's advertising id, or null where it has none to give, and for whoever has given up asking. */
  androidAdvertisingId(signal: AbortSignal): Promise<string | null>
}
