import { useSyncExternalStore } from 'react'
import { deviceMmp } from './deviceMmp'

/** What may be measured on this device, and the prompt that the viewer still has to answer. */
export const useDeviceMmp = () => useSyncExternalStore(deviceMmp.subscribe, deviceMmp.snapshot)
