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
  context: ProgressSessionContext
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
  { context, saveState, save, now }: PlainOptions,
): ProgressSession {
  const { isCurrent } = context
  const captureCooldown = createCooldown(LOCAL_PROGRESS_INTERVAL_MS, now)
  const sendCooldown = createCooldown(SERVER_PROGRESS_INTERVAL_MS, now)
  const ready = Promise.resolve(grant.progressSeconds)
  let unsentSecond: number | null = null
  // Null after a failed save, because the service may or may not have stored that position.
  let lastSaved: number | null = grant.progressSeconds

  const hasUnsent = () => isCurrent() && unsentSecond !== null

  async function saveOne(second: number) {
    unsentSecond = null
    if (second === lastSaved) return
    sendCooldown.start()
    try {
      await save(second)
    } catch (error) {
      unsentSecond ??= second // unless there is a newer position
      lastSaved = null
      saveState.set('failed')
      throw error
    }
    lastSaved = second
    saveState.set('saved')
  }

  const saveAll = oneAtATime(async () => {
    while (isCurrent() && unsentSecond !== null) await saveOne(unsentSecond)
  }, hasUnsent)

  return {
    ready,
    isOutdated: false,
    /**
     * `throttled` is true for the regular calls during playback. They are ignored for
     * `LOCAL_PROGRESS_INTERVAL_MS` after the last accepted call, and send a position at most once per
     * `SERVER_PROGRESS_INTERVAL_MS`.
     */
    async capture(seconds, throttled = false, played = true) {
      const second = positionToSave(seconds, grant)
      if (!played || second === null || !isCurrent()) return
      if (throttled && captureCooldown.isOn()) return
      captureCooldown.start()
      // `ready` has already resolved, so this only lets the caller's synchronous code finish first. If that
      // opens the episode again, this session saves nothing more.
      await ready
      if (!isCurrent() || (throttled && sendCooldown.isOn())) return
      unsentSecond = second
      await saveAll()
    },
    adoptResume(seconds) {
      if (isCurrent()) lastSaved = positionToSave(seconds, grant) ?? lastSaved
    },
    subscribe: saveState.subscribe,
    async retry() {
      if (hasUnsent()) await saveAll()
    },
    async checkpoint() {
      if (hasUnsent()) await saveAll()
      if (saveState.get() === 'failed') throw new Error('PROGRESS_SAVE_FAILED')
    },
    state: saveState.get,
    canRetry: () => true,
    close: context.leave,
  }
}
