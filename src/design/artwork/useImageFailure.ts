import { useEffect, useState } from 'react'
import { appActivity } from '@/platform/appActivity'
import { network } from '@/platform/network'

/**
 * Returns whether the picture failed to load, and a function to report that. The failure is cleared when the
 * connection is back or the viewer returns to the app, so that the picture loads again.
 */
export function useImageFailure(address: string | null): [failed: boolean, fail: () => void] {
  const [lost, setLost] = useState<string | null>(null)
  const failed = lost !== null && lost === address
  useEffect(() => {
    if (!failed) return
    const again = () => setLost(null)
    const stops = [network.onReconnect(again), appActivity.onForeground(again)]
    return () => stops.forEach(stop => stop())
  }, [failed])
  return [failed, () => setLost(address)]
}
