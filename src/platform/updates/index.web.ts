import Constants from 'expo-constants'
import { useSyncExternalStore } from 'react'
import { createStore } from '@/rules/createStore'
import { delay } from '@/rules/runLater'
import { PRETEND_UPDATE } from '@/rules/support/pretendUpdate'
import type { DownloadedUpdate, UpdateActivity, Updates } from './types'

export type { DownloadedUpdate } from './types'

const RUNNING_UPDATE_KEY = 'vorda-pretend-running-update'
const STEP_MS = 700

const runningUpdate = localStorage.getItem(RUNNING_UPDATE_KEY)
const activity = createStore<UpdateActivity>({ busy: false, pendingUpdate: null, checkedAt: 0 })
const updateActivity = (changes: Partial<UpdateActivity>) => activity.set({ ...activity.get(), ...changes })

/** Returns the update that the local service's page offers, unless it is already running. */
function offeredUpdate(): DownloadedUpdate | null {
  const offer = localStorage.getItem(PRETEND_UPDATE.offerKey)
  if (!offer || offer === runningUpdate) return null
  if (offer !== PRETEND_UPDATE.rollback) return { kind: 'new', id: offer }
  return runningUpdate ? { kind: 'rollback' } : null
}

/** Simulates a request: takes as long as with a fast connection, and fails when the browser is offline. */
async function simulateRequest() {
  updateActivity({ busy: true })
  await delay(STEP_MS)
  updateActivity({ busy: false })
  if (!navigator.onLine) throw new Error('There is no connection.')
}

export const updates: Updates = {
  enabled: true,
  updateId: runningUpdate,
  embedded: !runningUpdate,
  runtimeVersion: Constants.expoConfig?.version ?? null,
  useActivity: () => useSyncExternalStore(activity.subscribe, activity.get, activity.get),
  async check() {
    await simulateRequest()
    updateActivity({ checkedAt: Date.now() })
    return offeredUpdate() !== null
  },
  async download() {
    await simulateRequest()
    const pendingUpdate = offeredUpdate()
    if (pendingUpdate) updateActivity({ pendingUpdate })
    return pendingUpdate
  },
  async restart() {
    const { pendingUpdate } = activity.get()
    if (pendingUpdate?.kind === 'new') localStorage.setItem(RUNNING_UPDATE_KEY, pendingUpdate.id)
    else localStorage.removeItem(RUNNING_UPDATE_KEY)
    location.reload()
  },
}
