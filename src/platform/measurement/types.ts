type Attributes = Record<string, unknown>

/** The SDK that measures visits and purchases. Any of its functions may fail. */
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
   * Requests the link that the viewer followed to install the app. The SDK passes it to the function set by
   * `setOnDeeplinkReceived`. Undefined in older builds of the app.
   */
  requestDeferredDeeplink?: () => unknown
  /** The phone's advertising id. Null when the phone provides none or `signal` is aborted. */
  androidAdvertisingId(signal: AbortSignal): Promise<string | null>
}
