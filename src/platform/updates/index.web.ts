import Constants from 'expo-constants'
import { useSyncExternalStore } from 'react'
import { createStore } from '@/rules/createStore'
import { delay } from '@/rules/runLater'
import { PRETEND_UPDATE } from '@/rules/support/pretendUpdate'
import type { DownloadedUpdate, UpdateActivity, Updates } from './types'

export type { DownloadedUpdate } from './types'

const RUNNING = 'vorda-pretend-running-update'
const STEP_MS = 700

const running = localStorage.getItem(RUNNING)
const activity = createStore<UpdateActivity>({ busy: false, pendingUpdate: null, checkedAt: 0 })
const change = (changes: Partial<UpdateActivity>) => activity.set({ ...activity.get(), ...changes })

/** Returns the update that the local service's page offers, unless it is already running. */
function offered(): DownloadedUpdate | null {
  const offer = localStorage.getItem(PRETEND_UPDATE.offerKey)
  if (!offer || offer === running) return null
  if (offer !== PRETEND_UPDATE.rollback) return { kind: 'new', id: offer }
  return running ? { kind: 'rollback' } : null
}

/** Simulates a request: takes as long as with a fast connection, and fails when the browser is offline. */
async function step() {
  change({ busy: true })
  await delay(STEP_MS)
  change({ busy: false })
  if (!navigator.onLine) throw new Error('There is no connection.')
}

export const updates: Updates = {
  enabled: true,
  updateId: running,
  embedded: !running,
  runtimeVersion: Constants.expoConfig?.version ?? null,
  useActivity: () => useSyncExternalStore(activity.subscribe, activity.get, activity.get),
  async check() {
    await step()
    change({ checkedAt: Date.now() })
    return offered() !== null
  },
  async download() {
    await step()
    const pendingUpdate = offered()
    if (pendingUpdate) change({ pendingUpdate })
    return pendingUpdate
  },
  async restart() {
    const { pendingUpdate } = activity.get()
    if (pendingUpdate?.kind === 'new') localStorage.setItem(RUNNING, pendingUpdate.id)
    else localStorage.removeItem(RUNNING)
    location.reload()
  },
}
