import { useEffect, useState } from 'react'
import { appActivity } from '@/platform/appActivity'
import { network } from '@/platform/network'

/**
 * Returns whether the picture failed to load, and a function to report that. The failure is cleared when the
 * connection is back or the viewer returns to the app, so that the picture loads again.
 */
export function useImageFailure(address: string | null): [failed: boolean, fail: () => void] {
  const [failedAddress, setFailedAddress] = useState<string | null>(null)
  const failed = failedAddress !== null && failedAddress === address
  useEffect(() => {
    if (!failed) return
    const clearFailure = () => setFailedAddress(null)
    const stops = [network.onReconnect(clearFailure), appActivity.onForeground(clearFailure)]
    return () => stops.forEach(stop => stop())
  }, [failed])
  return [failed, () => setFailedAddress(address)]
}
