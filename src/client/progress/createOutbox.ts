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
  place: ProgressSessionContext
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
  const { place, mediaVersionId, saveState, sync, journal, now } = options
  const { scope, unsent, isCurrent } = place
  const sending = createCooldown(SERVER_PROGRESS_INTERVAL_MS, now)
  let revision = options.revision
  let latest: ProgressRecord | null = null
  let unacknowledged: ProgressRecord | null = null
  let onItsWay: ProgressRecord | null = null
  /** The write id of the newest position known to be in the journal. */
  let journaledId: string | null = null
  /** Write id of the position to send with the kind "live". All other positions are sent as "replay". */
  let liveId: string | null = null
  let isWanted = false
  let hasFailed = false
  let isStopped = false
  const turn = createTaskQueue()

  const isJournaled = (record: ProgressRecord | null) => record !== null && record.writeId === journaledId

  function hold(record: ProgressRecord) {
    latest = record
    unsent.set(scope, record)
  }

  /** Drops the newest position after the service has stored or refused it. */
  function release() {
    latest = null
    journaledId = null
    unsent.delete(scope)
  }

  function persist(record: ProgressRecord): Promise<void> {
    const isNewest = () => unsent.get(scope) === record
    return turn(async () => {
      if (!isNewest()) return
      const isKept = await journal.put(record, isNewest)
      if (latest !== record) return
      journaledId = isKept ? record.writeId : null
      if (isKept) saveState.set(hasFailed ? 'pending' : 'queued')
      else if (hasFailed) saveState.set('failed')
    })
  }

  async function acknowledge(sent: ProgressRecord, answer: ProgressSyncResult) {
    place.held.set(scope, {
      progressSeconds: answer.seconds,
      progressRevision: answer.revision,
      progressWriteId: answer.status === 'saved' ? answer.writeId : null,
    })
    const newer = latest === sent ? null : latest
    revision = answer.revision
    hasFailed = false
    unacknowledged = null
    if (answer.status === 'saved' && newer) {
      const rebased = { ...newer, baseRevision: revision, previous: undefined }
      hold(rebased)
      await journal.remove(sent)
      await persist(rebased)
    } else {
      isStopped = answer.status === 'ignored' || answer.status === 'media_changed'
      release()
      await journal.remove(sent)
      if (newer) await journal.remove(newer)
    }
    saveState.set(latest ? 'queued' : 'saved')
  }

  async function keepForLater(sent: ProgressRecord, error: unknown) {
    const trouble = sendFailureOf(error)
    const refused = trouble === 'refused' ? latest : null
    hasFailed = true
    unacknowledged = sent
    if (trouble === 'unavailable') sync.isOff = true
    if (trouble === 'invalid') {
      // An invalid write changed nothing, so newer positions need not wait for it.
      unacknowledged = null
      if (latest !== sent) isWanted = true
    }
    if (refused) {
      isStopped = true
      unacknowledged = null
      release()
    }
    saveState.set(isJournaled(sent) || isJournaled(latest) ? 'pending' : 'failed')
    if (refused) await journal.remove(refused)
  }

  async function post({ seconds, baseRevision, writeId }: ProgressRecord) {
    const kind = writeId === liveId ? 'live' : 'replay'
    if (kind === 'live') liveId = null
    const expectedUserId = place.userId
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
    const isLatest = record === latest
    // After a failure, `sendAll` tries again only if `send` was called during this request.
    isWanted = false
    onItsWay = record
    sending.start()
    const answer = await post(record).catch((error: unknown) => ({ error }))
    if (!isCurrent()) return
    onItsWay = null
    if ('error' in answer) return keepForLater(record, answer.error)
    await acknowledge(record, answer)
    if (!isLatest) isWanted = true
  }

  const canSend = () => isCurrent() && !isStopped && !sync.isOff && isWanted && latest !== null

  const sendAll = oneAtATime(async () => {
    while (canSend()) {
      const next = unacknowledged ?? latest
      if (next) await sendOne(next)
    }
  }, canSend)

  /**
   * Sends all positions that can be sent now. Resolves even if sending fails. `hasFailed` then returns true.
   */
  function send(): Promise<void> {
    isWanted = true
    return sendAll()
  }

  return {
    send,
    latest: () => latest,
    isJournaled: () => isJournaled(latest),
    isStopped: () => isStopped,
    canSendAgain: () => !isStopped && !sync.isOff,
    hasFailed: () => hasFailed,
    /**
     * True for `SERVER_PROGRESS_INTERVAL_MS` after a position was sent. During this time, the regular saves
     * during playback are stored on the phone but not sent.
     */
    isResting: () => sending.isOn(),
    /** Resolves when all writes to the journal so far have ended, even if they failed. */
    written: () => turn(async () => {}),

    /** Adds a position and stores it in the journal. */
    add(seconds: number): Promise<void> {
      const writeId = options.uuid()
      const earlier = unacknowledged ?? onItsWay
      liveId = writeId
      const record: ProgressRecord = {
        v: 1,
        scope,
        seconds,
        baseRevision: revision,
        writeId,
        mediaVersionId,
        at: now(),
        previous: earlier ? writeOf(earlier) : undefined,
      }
      hold(record)
      return persist(record)
    },

    /** Takes over a position that an earlier session, or an earlier start of the app, left unsent. */
    async takeOver(record: ProgressRecord, isInJournal: boolean) {
      hold(record)
      if (record.previous) unacknowledged = { ...record, ...record.previous, previous: undefined }
      if (isInJournal) journaledId = record.writeId
      else await persist(record)
      saveState.set('queued')
    },

    async sendAgain(writeId: string | undefined) {
      if (writeId === liveId) liveId = null
      if (latest && !isJournaled(latest)) await persist(latest)
      if (latest) await send()
    },
  }
}

const writeOf = ({ seconds, baseRevision, writeId, mediaVersionId }: ProgressRecord) => ({
  seconds,
  baseRevision,
  writeId,
  mediaVersionId,
})
