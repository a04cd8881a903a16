import { createCooldown } from './createCooldown'
import { createOutbox, type OutboxOptions } from './createOutbox'
import { validProgressRecord, type ProgressRecord } from './progressRecord'
import {
  LOCAL_PROGRESS_INTERVAL_MS,
  positionToSave,
  type ProgressGrant,
  type ProgressSession,
} from './progressSession'

export type GrantWithRevision = ProgressGrant & { progressRevision: number; mediaVersionId: string }

/**
 * True when the grant contains the revision of the saved position. The next position is sent with this
 * revision, so that the service can detect a newer position from another device.
 */
export const hasRevision = (grant: ProgressGrant): grant is GrantWithRevision =>
  Number.isSafeInteger(grant.progressRevision) && Boolean(grant.mediaVersionId)

/** Opens a session that stores its positions on the device until the service has them. */
export function openSyncedSession(
  grant: GrantWithRevision,
  options: Omit<OutboxOptions, 'revision' | 'mediaVersionId'>,
): ProgressSession {
  const { place, saveState, journal, now } = options
  const { scope, unsent, held, isCurrent } = place
  const { progressSeconds, progressRevision, progressWriteId, mediaVersionId } = grant
  const known = held.get(scope)?.progressRevision ?? progressRevision
  const isOutdated = progressRevision > known && !unsent.has(scope)
  held.set(scope, { progressSeconds, progressRevision, progressWriteId })
  const outbox = createOutbox({ ...options, revision: progressRevision, mediaVersionId })
  const capturing = createCooldown(LOCAL_PROGRESS_INTERVAL_MS, now)
  let lastSecond = progressSeconds

  /**
   * Prepares a stored record for sending. Gives it the grant's revision, because the service refuses older
   * ones. Returns null when another device has saved a position since the record was made.
   */
  function onGrant(record: ProgressRecord): ProgressRecord | null {
    if (record.baseRevision === progressRevision) return record
    const hasArrived = record.previous !== undefined && record.previous.writeId === progressWriteId
    return hasArrived ? { ...record, baseRevision: progressRevision, previous: undefined } : null
  }

  async function resume(): Promise<number> {
    const stored = await journal.read(scope)
    if (!isCurrent()) return progressSeconds
    const captured = outbox.latest()
    if (captured) return captured.seconds

    const found = unsent.get(scope) ?? stored
    const isValid = validProgressRecord(found, scope, now()) && found.mediaVersionId === mediaVersionId
    if (!isValid) return progressSeconds
    const record = onGrant(found)
    if (!record) {
      unsent.delete(scope)
      await journal.remove(found)
      return progressSeconds
    }
    lastSecond = record.seconds
    await outbox.takeOver(record, record === stored)
    void outbox.send()
    return record.seconds
  }
  const ready = resume()

  async function capture(seconds: number, throttled = false, played = true) {
    const second = positionToSave(seconds, grant)
    if (!played || second === null || !isCurrent() || outbox.isStopped()) return
    if (throttled && capturing.isOn()) return
    capturing.start()
    if (second !== lastSecond) {
      lastSecond = second
      void outbox.add(second)
    }
    /**
     * When a page closes, `capture` may be called twice with the same position. Only the first call adds a
     * record, but both wait until it is written.
     */
    await outbox.written()
    await ready
    if (!isCurrent()) return

    const isSafe = !outbox.latest() || outbox.isJournaled()
    if (!throttled || !outbox.isResting() || !isSafe) {
      const sent = outbox.send()
      if (!isSafe) await sent
      if (!isSafe && outbox.hasFailed()) throw new Error('PROGRESS_SAVE_FAILED')
    }
  }

  return {
    ready,
    isOutdated,
    capture,
    adoptResume(seconds) {
      if (isCurrent()) lastSecond = positionToSave(seconds, grant) ?? lastSecond
    },
    subscribe: saveState.subscribe,
    async retry() {
      const waiting = outbox.latest()?.writeId
      await ready
      if (isCurrent() && !outbox.isStopped()) await outbox.sendAgain(waiting)
    },
    async checkpoint() {
      await outbox.written()
      if (outbox.latest() && !outbox.isJournaled()) await outbox.send()
      if (saveState.get() === 'failed') throw new Error('PROGRESS_SAVE_FAILED')
    },
    state: saveState.get,
    canRetry: outbox.canSendAgain,
    close: place.leave,
  }
}
