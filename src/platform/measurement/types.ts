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
  /** Calls one of the callbacks, or resolves to false when it won't call any. */
  fetchDeviceUUID(onSuccess: (id: string) => void, onFailure?: (error: Error) => void): Promise<boolean>
}

export interface MeasurementPlatform {
  /** Loads the SDK's script. Builds without measurement never call this. */
  loadSdk(): Promise<MeasurementSdk>
  /**
   * Requests the link that led to the installation, which then arrives like any other link. Undefined in
   * older builds.
   */
  requestDeferredDeeplink?: () => unknown
  /** The phone's advertising id. Null when the phone provides none or `signal` is aborted. */
  androidAdvertisingId(signal: AbortSignal): Promise<string | null>
}
