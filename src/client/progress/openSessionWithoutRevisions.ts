import { createCooldown } from './createCooldown'
import type { createSaveState } from './createSaveState'
import { oneAtATime } from './oneAtATime'
import {
  LOCAL_PROGRESS_INTERVAL_MS,
  positionToSave,
  SERVER_PROGRESS_INTERVAL_MS,
  type ProgressGrant,
  type ProgressSession,
  type ProgressSessionContext,
} from './progressSession'

interface PlainOptions {
  place: ProgressSessionContext
  saveState: ReturnType<typeof createSaveState>
  save(seconds: number): Promise<unknown>
  now: () => number
}

/**
 * Opens a session for a service whose stored positions have no revision number. If a position can't be sent,
 * the session keeps it in memory for the next attempt.
 */
export function openSessionWithoutRevisions(
  grant: ProgressGrant,
  { place, saveState, save, now }: PlainOptions,
): ProgressSession {
  const { isCurrent } = place
  const capturing = createCooldown(LOCAL_PROGRESS_INTERVAL_MS, now)
  const sending = createCooldown(SERVER_PROGRESS_INTERVAL_MS, now)
  const ready = Promise.resolve(grant.progressSeconds)
  let waiting: number | null = null
  /** Null after a failed save, because the service may or may not have stored that position. */
  let lastSaved: number | null = grant.progressSeconds

  const isWaiting = () => isCurrent() && waiting !== null

  async function saveOne(second: number) {
    waiting = null
    if (second === lastSaved) return
    sending.start()
    try {
      await save(second)
    } catch (error) {
      waiting ??= second
      lastSaved = null
      saveState.set('failed')
      throw error
    }
    lastSaved = second
    saveState.set('saved')
  }

  const saveAll = oneAtATime(async () => {
    while (isCurrent() && waiting !== null) await saveOne(waiting)
  }, isWaiting)

  return {
    ready,
    isOutdated: false,
    async capture(seconds, throttled = false, played = true) {
      const second = positionToSave(seconds, grant)
      if (!played || second === null || !isCurrent()) return
      if (throttled && capturing.isOn()) return
      capturing.start()
      await ready
      if (!isCurrent() || (throttled && sending.isOn())) return
      waiting = second
      await saveAll()
    },
    adoptResume(seconds) {
      if (isCurrent()) lastSaved = positionToSave(seconds, grant) ?? lastSaved
    },
    subscribe: saveState.subscribe,
    async retry() {
      if (isWaiting()) await saveAll()
    },
    async checkpoint() {
      if (isWaiting()) await saveAll()
      if (saveState.get() === 'failed') throw new Error('PROGRESS_SAVE_FAILED')
    },
    state: saveState.get,
    canRetry: () => true,
    close: place.leave,
  }
}
