export interface DeviceUUIDSource {
  /** Answers by one of its callbacks; a result that is false, or becomes false, means that none will follow. */
  fetchDeviceUUID?(onSuccess: (id: string) => void, onFailure: (error: unknown) => void): unknown
}

/** The id that the measurement SDK gave this device, or null. Without a signal it may never settle. */
export function fetchedDeviceUUID(sdk: DeviceUUIDSource, signal?: AbortSignal): Promise<string | null> {
  return new Promise(resolve => {
    if (!sdk.fetchDeviceUUID || signal?.aborted) return resolve(null)
    const settle = (id: unknown) => {
      signal?.removeEventListener('abort', giveUp)
      resolve(typeof id === 'string' && id ? id : null)
    }
    const giveUp = () => settle(null)
    signal?.addEventListener('abort', giveUp)
    try {
      const taken = sdk.fetchDeviceUUID(settle, giveUp) ?? true
      Promise.resolve(taken).then(accepted => accepted || giveUp(), giveUp)
    } catch {
      giveUp() // the SDK could not even be asked
    }
  })
}
