import { useSyncExternalStore } from 'react'
import { deviceMmp } from './deviceMmp'

/** What this device may have measured, and what the viewer still has to be told or asked about it. */
export const useDeviceMmp = () => useSyncExternalStore(deviceMmp.subscribe, deviceMmp.snapshot)
