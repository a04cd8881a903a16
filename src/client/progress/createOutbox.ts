import type { ProgressSyncInput, ProgressSyncResult } from '@/contract/viewing'
import { createTaskQueue } from '@/rules/createTaskQueue'
import { createCooldown } from './createCooldown'
import type { createSaveState } from './createSaveState'
import { oneAtATime } from './oneAtATime'
import type { ProgressRecord } from './progressRecord'
import { SERVER_PROGRESS_INTERVAL_MS, type ProgressSessionContext } from './progressSession'
import { sendFailureOf } from './sendFailure'
import type { TimeLimitedJournal } from './createTimeLimitedJournal'

/** `isOff` is true while the service accepts no watch positions. All sessions share this object. */
export interface SyncStatus {
  isOff: boolean
}

export interface OutboxOptions {
  context: ProgressSessionContext
  /** The revision of the watch position that the service had stored when the session opened. */
  revision: number
  mediaVersionId: string
  saveState: ReturnType<typeof createSaveState>
  sync: SyncStatus
  journal: TimeLimitedJournal
  send(body: ProgressSyncInput): Promise<ProgressSyncResult>
  uuid: () => string
  now: () => number
}

/**
 * Sends the watch positions of one session to the service. The journal keeps each position until the service
 * has stored it or a newer one replaces it. If a response is lost, the same write is sent again before any
 * newer position. Its response contains the current revision, without which the service would refuse the
 * newer position.
 */
export function createOutbox(options: OutboxOptions) {
  const { context, mediaVersionId, saveState, sync, journal, now } = options
  const { scope, unsent, isCurrent } = context
  const sendCooldown = createCooldown(SERVER_PROGRESS_INTERVAL_MS, now)
  let revision = options.revision
  // The newest position of this session, until the service has stored or refused it. `unsent` also has it,
  // for the episode's next session.
  let latestRecord: ProgressRecord | null = null
  let unacknowledgedRecord: ProgressRecord | null = null
  let inFlight: ProgressRecord | null = null
  // The write id of the newest position known to be in the journal.
  let journaledId: string | null = null
  // Write id of the position to send with the kind "live". All other positions are sent as "replay".
  let liveId: string | null = null
  let isSendRequested = false
  let hasFailed = false
  let isStopped = false
  const enqueue = createTaskQueue()

  const isJournaled = (record: ProgressRecord | null) => record !== null && record.writeId === journaledId

  function setLatest(record: ProgressRecord) {
    latestRecord = record
    unsent.set(scope, record)
  }

  /** Drops the newest position after the service has stored or refused it. */
  function clearLatest() {
    latestRecord = null
    journaledId = null
    unsent.delete(scope)
  }

  /** Stores a record in the journal, unless a newer one has replaced it meanwhile. */
  function persist(record: ProgressRecord): Promise<void> {
    const isNewest = () => unsent.get(scope) === record
    return enqueue(async () => {
      if (!isNewest()) return
      const isStored = await journal.put(record, isNewest)
      if (latestRecord !== record) return
      journaledId = isStored ? record.writeId : null
      if (isStored) saveState.set(hasFailed ? 'pending' : 'queued')
      else if (hasFailed) saveState.set('failed') // neither the service nor the journal has the position
    })
  }

  /** Called when the service has acknowledged a write. Only the status "saved" means that it was stored. */
  async function acknowledge(sentRecord: ProgressRecord, answer: ProgressSyncResult) {
    context.serviceProgress.set(scope, {
      progressSeconds: answer.seconds,
      progressRevision: answer.revision,
      progressWriteId: answer.status === 'saved' ? answer.writeId : null,
    })
    const newerRecord = latestRecord === sentRecord ? null : latestRecord
    revision = answer.revision
    hasFailed = false
    unacknowledgedRecord = null
    if (answer.status === 'saved' && newerRecord) {
      // The service accepts the newer position only with the revision of this response.
      const rebasedRecord = { ...newerRecord, baseRevision: revision, previous: undefined }
      setLatest(rebasedRecord)
      await journal.remove(sentRecord)
      await persist(rebasedRecord)
    } else {
      // Everything is saved, or the service keeps its own position instead.
      isStopped = answer.status === 'ignored' || answer.status === 'media_changed'
      clearLatest()
      await journal.remove(sentRecord)
      if (newerRecord) await journal.remove(newerRecord)
    }
    saveState.set(latestRecord ? 'queued' : 'saved')
  }

  async function keepForLater(sentRecord: ProgressRecord, error: unknown) {
    const failureKind = sendFailureOf(error)
    const refusedRecord = failureKind === 'refused' ? latestRecord : null
    hasFailed = true
    unacknowledgedRecord = sentRecord
    if (failureKind === 'unavailable') sync.isOff = true
    if (failureKind === 'invalid') {
      // An invalid write changed nothing, so newer positions need not wait for it.
      unacknowledgedRecord = null
      if (latestRecord !== sentRecord) isSendRequested = true
    }
    if (refusedRecord) {
      // A refused write ends the session.
      isStopped = true
      unacknowledgedRecord = null
      clearLatest()
    }
    saveState.set(isJournaled(sentRecord) || isJournaled(latestRecord) ? 'pending' : 'failed')
    if (refusedRecord) await journal.remove(refusedRecord) // also removes older records of the scope
  }

  async function post({ seconds, baseRevision, writeId }: ProgressRecord) {
    const kind = writeId === liveId ? 'live' : 'replay'
    if (kind === 'live') liveId = null // further attempts are sent as "replay"
    const expectedUserId = context.userId
    const answer = await options.send({
      seconds,
      baseRevision,
      mediaVersionId,
      writeId,
      expectedUserId,
      kind,
    })
    if (answer.writeId !== writeId) throw new Error('PROGRESS_ACK_MISMATCH')
    return answer
  }

  async function sendOne(record: ProgressRecord) {
    const isLatest = record === latestRecord
    // After a failure, `sendAll` tries again only if `send` was called during this request.
    isSendRequested = false
    inFlight = record
    sendCooldown.start()
    const answer = await post(record).catch((error: unknown) => ({ error }))
    if (!isCurrent()) return
    inFlight = null
    if ('error' in answer) return keepForLater(record, answer.error)
    await acknowledge(record, answer)
    if (!isLatest) isSendRequested = true // the latest position is sent next
  }

  const canSend = () => isCurrent() && !isStopped && !sync.isOff && isSendRequested && latestRecord !== null

  const sendAll = oneAtATime(async () => {
    while (canSend()) {
      const nextRecord = unacknowledgedRecord ?? latestRecord
      if (nextRecord) await sendOne(nextRecord)
    }
  }, canSend)

  /**
   * Sends all positions that can be sent now. Resolves even if sending fails. `hasFailed` then returns true.
   */
  function send(): Promise<void> {
    isSendRequested = true
    return sendAll()
  }

  return {
    send,
    latest: () => latestRecord,
    isJournaled: () => isJournaled(latestRecord),
    isStopped: () => isStopped,
    canSendAgain: () => !isStopped && !sync.isOff,
    hasFailed: () => hasFailed,
    /**
     * True for `SERVER_PROGRESS_INTERVAL_MS` after a position was sent. During this time, the regular saves
     * during playback are stored on the phone but not sent.
     */
    isResting: () => sendCooldown.isOn(),
    /** Resolves when all writes to the journal so far have ended, even if they failed. */
    whenWritten: () => enqueue(async () => {}),

    /** Adds a position and stores it in the journal. */
    add(seconds: number): Promise<void> {
      const writeId = options.uuid()
      // A write without a response. After a restart, it is sent again before this record.
      const previousRecord = unacknowledgedRecord ?? inFlight
      liveId = writeId
      const record: ProgressRecord = {
        v: 1,
        scope,
        seconds,
        baseRevision: revision,
        writeId,
        mediaVersionId,
        at: now(),
        previous: previousRecord ? writeOf(previousRecord) : undefined,
      }
      setLatest(record)
      return persist(record)
    },

    /** Takes over a position that an earlier session, or an earlier start of the app, left unsent. */
    async takeOver(record: ProgressRecord, isInJournal: boolean) {
      setLatest(record)
      if (record.previous) unacknowledgedRecord = { ...record, ...record.previous, previous: undefined }
      if (isInJournal) journaledId = record.writeId
      else await persist(record)
      saveState.set('queued')
    },

    async sendAgain(writeId: string | undefined) {
      if (writeId === liveId) liveId = null // a position that is retried is sent as "replay"
      if (latestRecord && !isJournaled(latestRecord)) await persist(latestRecord)
      if (latestRecord) await send()
    },
  }
}

const writeOf = ({ seconds, baseRevision, writeId, mediaVersionId }: ProgressRecord) => ({
  seconds,
  baseRevision,
  writeId,
  mediaVersionId,
})
