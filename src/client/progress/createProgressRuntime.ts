import type { ProgressSyncInput, ProgressSyncResult } from '@/contract/viewing'
import { createStore } from '@/rules/createStore'
import type { ProgressJournal } from './createProgressJournal'
import type { SyncStatus } from './createOutbox'
import { createSaveState } from './createSaveState'
import { openSessionWithoutRevisions } from './openSessionWithoutRevisions'
import { hasRevision, openSyncedSession } from './openSyncedSession'
import { createTimeLimitedJournal } from './createTimeLimitedJournal'
import {
  MAX_PROGRESS_SECONDS,
  progressScope,
  progressScopeParts,
  type ProgressRecord,
} from './progressRecord'
import type {
  ServiceProgress,
  ProgressGrant,
  ProgressSession,
  SaveState,
  ProgressSessionContext,
} from './progressSession'

export interface ProgressRuntimeOptions {
  /** Identifies the server, so that positions are never sent to another server. */
  environment: string
  store: ProgressJournal
  uuid: () => string
  send(episodeId: string, body: ProgressSyncInput): Promise<ProgressSyncResult>
  /** Sends a position to a service whose stored positions have no revision number. */
  legacy(episodeId: string, seconds: number, expectedUserId: string): Promise<unknown>
  now?: () => number
  storeTimeoutMs?: number
}

interface OpenSession {
  scope: string
  retry(): Promise<void>
}

/** The signed-in viewer, with the state of their episodes. */
interface Account {
  id: string
  /** The current session of each episode. A session that was removed from this map saves nothing more. */
  openSessions: Map<string, OpenSession>
  unsent: Map<string, ProgressRecord>
  held: Map<string, ServiceProgress>
  replay: Promise<void> | null
}

const MAX_REPLAYED = 100

const newAccount = (id: string): Account => ({
  id,
  openSessions: new Map(),
  unsent: new Map(),
  held: new Map(),
  replay: null,
})

/**
 * Returns the grant, but with the position in `held` if that is newer. The grant is outdated if it was
 * requested while a position was being sent.
 */
const newestGrant = (grant: ProgressGrant, held: ServiceProgress | undefined): ProgressGrant =>
  held && held.progressRevision > (grant.progressRevision ?? Infinity) ? { ...grant, ...held } : grant

/** Saves the viewer's position in every episode. Keeps it on the device until the service has stored it. */
export function createProgressRuntime({
  environment,
  store,
  uuid,
  send,
  legacy,
  now = Date.now,
  storeTimeoutMs = 500,
}: ProgressRuntimeOptions) {
  const journal = createTimeLimitedJournal(store, storeTimeoutMs)
  const sync: SyncStatus = { isOff: false }
  let account: Account | null = null
  let isTidied = false
  /** Ids of the episodes that the viewer has started, even if the service doesn't know of it yet. */
  const begun = createStore<ReadonlySet<string>>(new Set())

  function begin(episodeId: string, seconds: number) {
    if (seconds >= 1 && !begun.get().has(episodeId)) begun.set(new Set(begun.get()).add(episodeId))
  }

  /**
   * Opens a session for an episode. `internal` is true for a session that only sends a stored position. All
   * other sessions start with a new playback grant.
   */
  function open(
    userId: string,
    received: ProgressGrant,
    report?: (state: SaveState) => void,
    internal = false,
  ): ProgressSession {
    const { episodeId } = received
    const isOwn = account?.id === userId
    const { openSessions, unsent, held } = account && isOwn ? account : newAccount(userId)
    const scope = progressScope(environment, userId, received)
    const grant = newestGrant(received, held.get(scope))
    const seat: OpenSession = { scope, retry: () => session.retry() }
    // Only sessions of the signed-in viewer become current.
    if (isOwn) openSessions.set(episodeId, seat)
    const isCurrent = () => openSessions.get(episodeId) === seat
    const place: ProgressSessionContext = {
      userId,
      scope,
      isCurrent,
      leave: () => void (isCurrent() && openSessions.delete(episodeId)),
      unsent,
      held,
    }
    const shared = { place, saveState: createSaveState(place, report), now }
    /** A new grant with a revision shows that the service accepts positions again. */
    if (hasRevision(grant) && !internal) sync.isOff = false
    const session = hasRevision(grant)
      ? openSyncedSession(grant, { ...shared, sync, journal, uuid, send: body => send(episodeId, body) })
      : openSessionWithoutRevisions(grant, { ...shared, save: second => legacy(episodeId, second, userId) })
    const note = (seconds: number) => isCurrent() && begin(episodeId, seconds)
    void session.ready.then(note)
    return {
      ...session,
      capture(seconds, throttled, played = true) {
        if (played) note(seconds)
        return session.capture(seconds, throttled, played)
      },
    }
  }

  /** Sends a stored position of an episode that has no open session. */
  async function sendJournaled(viewer: Account, journaled: ProgressRecord, episodeId: string) {
    // The record in memory may be newer than the one in the journal.
    const { mediaVersionId, seconds, baseRevision } = viewer.unsent.get(journaled.scope) ?? journaled
    const grant = {
      episodeId,
      mediaVersionId,
      durationSeconds: MAX_PROGRESS_SECONDS,
      progressSeconds: seconds,
      progressRevision: baseRevision,
    }
    const session = open(viewer.id, grant, undefined, true)
    await session.ready
    await session.retry()
    session.close()
  }

  async function replay(viewer: Account) {
    const isOver = () => account !== viewer || sync.isOff
    if (isOver()) return
    const openBefore = [...viewer.openSessions]
    const seen = new Set<string>()
    for (const record of (await journal.listAccount(viewer.id)).slice(0, MAX_REPLAYED)) {
      if (isOver()) return
      const [server, , episodeId, mediaVersionId] = progressScopeParts(record.scope)
      const isOurs = server === environment && mediaVersionId === record.mediaVersionId
      if (!isOurs || typeof episodeId !== 'string') continue
      seen.add(record.scope)
      // Looked up for each record, as a player may have opened the episode since the first stored record was
      // sent.
      const seat = viewer.openSessions.get(episodeId)
      if (!seat) await sendJournaled(viewer, record, episodeId)
      else if (seat.scope === record.scope) await retry(seat)
      else await journal.remove(record)
    }
    for (const [episodeId, seat] of openBefore) {
      if (!seen.has(seat.scope) && viewer.openSessions.get(episodeId) === seat) await retry(seat)
    }
  }

  /** Sends all unsent positions. If they are already being sent, waits until that is done. */
  async function wake(): Promise<void> {
    const viewer = account
    if (!viewer) return
    viewer.replay ??= replay(viewer).finally(() => {
      viewer.replay = null
    })
    await viewer.replay
  }

  /** Changes the viewer. Deletes the previous viewer's unsent positions from this phone. */
  function setAccount(userId: string | null) {
    const left = account
    if (userId === (left?.id ?? null)) return
    account = userId === null ? null : newAccount(userId)
    begun.set(new Set())
    if (left) {
      left.openSessions.clear()
      left.unsent.clear()
      journal.clearAccount(left.id)
    }
    void wake()
  }

  /**
   * Deletes the positions of all other viewers, once per app start. Such positions can remain when the app
   * ends during a sign-out.
   */
  function forgetOthers(userId: string | null) {
    if (isTidied) return
    isTidied = true
    journal.clearOthers(environment, userId)
  }

  return { setAccount, forgetOthers, open, wake, begin, begun }
}

/**
 * Retries a session. Ignores a failure, so that the other positions are still sent. The session itself
 * reports the failure.
 */
const retry = (seat: OpenSession) => seat.retry().catch(() => undefined)
