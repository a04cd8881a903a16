export interface DeviceUUIDSource {
  /** Calls one of the callbacks later. If it returns false or a promise of false, it calls neither. */
  fetchDeviceUUID?(onSuccess: (id: string) => void, onFailure: (error: unknown) => void): unknown
}

/**
 * Returns the measurement SDK's id of this device, or null. Without a `signal`, the promise may never settle.
 */
export function fetchDeviceUUID(sdk: DeviceUUIDSource, signal?: AbortSignal): Promise<string | null> {
  return new Promise(resolve => {
    if (!sdk.fetchDeviceUUID || signal?.aborted) return resolve(null)
    const settle = (id: unknown) => {
      signal?.removeEventListener('abort', giveUp)
      resolve(typeof id === 'string' && id ? id : null)
    }
    const giveUp = () => settle(null)
    signal?.addEventListener('abort', giveUp)
    try {
      // If the SDK returns false or a promise of false, it calls neither callback.
      const started = sdk.fetchDeviceUUID(settle, giveUp) ?? true
      Promise.resolve(started).then(willCallBack => willCallBack || giveUp(), giveUp)
    } catch {
      giveUp()
    }
  })
}
