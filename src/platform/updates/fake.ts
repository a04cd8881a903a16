import { useSyncExternalStore } from 'react'
import { createStore } from '@/rules/createStore'
import type { UpdateActivity, Updates } from './types'

const IDLE: UpdateActivity = { busy: false, pendingUpdate: null, checkedAt: 0 }
const activity = createStore(IDLE)

export const updates: Updates = {
  enabled: true,
  updateId: null,
  embedded: true,
  runtimeVersion: '1.0.0',
  useActivity: () => useSyncExternalStore(activity.subscribe, activity.get, activity.get),
  check: async () => false,
  download: async () => null,
  restart: async () => {},
}

/**
 * Sets what `useActivity` returns. Values that are missing in `changes` are those of a phone without an
 * update.
 */
export const setUpdateActivity = (changes: Partial<UpdateActivity> = {}) =>
  activity.set({ ...IDLE, ...changes })
