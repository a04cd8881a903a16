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
  const { context, saveState, journal, now } = options
  const { scope, unsent, serviceProgress, isCurrent } = context
  const { progressSeconds, progressRevision, progressWriteId, mediaVersionId } = grant
  const knownRevision = serviceProgress.get(scope)?.progressRevision ?? progressRevision
  // True when the viewer has continued on another device.
  const isOutdated = progressRevision > knownRevision && !unsent.has(scope)
  serviceProgress.set(scope, { progressSeconds, progressRevision, progressWriteId })
  const outbox = createOutbox({ ...options, revision: progressRevision, mediaVersionId })
  const captureCooldown = createCooldown(LOCAL_PROGRESS_INTERVAL_MS, now)
  let lastSecond = progressSeconds

  /**
   * Prepares a stored record for sending. Gives it the grant's revision, because the service refuses older
   * ones. Returns null when another device has saved a position since the record was made.
   */
  function rebaseOnGrant(record: ProgressRecord): ProgressRecord | null {
    if (record.baseRevision === progressRevision) return record
    const hasArrived = record.previous !== undefined && record.previous.writeId === progressWriteId
    return hasArrived ? { ...record, baseRevision: progressRevision, previous: undefined } : null
  }

  /**
   * Returns the position at which the episode resumes: the last unsent one if it is valid, else the grant's.
   */
  async function resume(): Promise<number> {
    const journaledRecord = await journal.read(scope)
    if (!isCurrent()) return progressSeconds
    // The viewer may have played or sought while the journal was read.
    const newRecord = outbox.latest()
    if (newRecord) return newRecord.seconds

    const unsentRecord = unsent.get(scope) ?? journaledRecord
    const isValid =
      validProgressRecord(unsentRecord, scope, now()) && unsentRecord.mediaVersionId === mediaVersionId
    if (!isValid) return progressSeconds
    const record = rebaseOnGrant(unsentRecord)
    if (!record) {
      // Another device has saved a position since.
      unsent.delete(scope)
      await journal.remove(unsentRecord)
      return progressSeconds
    }
    lastSecond = record.seconds
    await outbox.takeOver(record, record === journaledRecord)
    void outbox.send()
    return record.seconds
  }
  const ready = resume()

  /**
   * Saves a position. `throttled` is true for the regular calls during playback, and `played` is false until
   * the viewer plays or seeks.
   */
  async function capture(seconds: number, throttled = false, played = true) {
    const second = positionToSave(seconds, grant)
    if (!played || second === null || !isCurrent() || outbox.isStopped()) return
    if (throttled && captureCooldown.isOn()) return
    captureCooldown.start()
    if (second !== lastSecond) {
      lastSecond = second
      void outbox.add(second)
    }
    // When a page closes, `capture` may be called twice with the same position. Only the first call adds a
    // record, but both wait until it is written.
    await outbox.whenWritten()
    await ready
    if (!isCurrent()) return

    const isOnlyInMemory = outbox.latest() !== null && !outbox.isJournaled()
    const wasSentRecently = outbox.isResting()
    // If nothing has to be sent now, the journal keeps the position until a later call.
    const mustSend = !throttled || !wasSentRecently || isOnlyInMemory
    if (mustSend) {
      const whenSent = outbox.send()
      // Waits for the response only if nothing but the service can keep the position.
      if (!isOnlyInMemory) return
      await whenSent
      if (outbox.hasFailed()) throw new Error('PROGRESS_SAVE_FAILED')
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
      const unsentWriteId = outbox.latest()?.writeId
      await ready
      if (isCurrent() && !outbox.isStopped()) await outbox.sendAgain(unsentWriteId)
    },
    async checkpoint() {
      await outbox.whenWritten()
      if (outbox.latest() && !outbox.isJournaled()) await outbox.send()
      if (saveState.get() === 'failed') throw new Error('PROGRESS_SAVE_FAILED')
    },
    state: saveState.get,
    canRetry: outbox.canSendAgain,
    close: context.leave,
  }
}
