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
  serviceProgress: Map<string, ServiceProgress>
  replay: Promise<void> | null
}

const MAX_REPLAYED = 100

const newAccount = (id: string): Account => ({
  id,
  openSessions: new Map(),
  unsent: new Map(),
  serviceProgress: new Map(),
  replay: null,
})

/**
 * Returns the grant, but with the position in `serviceProgress` if that is newer. The grant is outdated if it
 * was requested while a position was being sent. A grant without a revision is never changed.
 */
const newestGrant = (grant: ProgressGrant, serviceProgress: ServiceProgress | undefined): ProgressGrant =>
  serviceProgress && serviceProgress.progressRevision > (grant.progressRevision ?? Infinity)
    ? { ...grant, ...serviceProgress }
    : grant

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
  let hasForgottenOthers = false
  // Ids of the episodes that the viewer has started, even if the service doesn't know of it yet.
  const begunEpisodes = createStore<ReadonlySet<string>>(new Set())

  /** Adds an episode to `begunEpisodes` once its first second has been played. */
  function begin(episodeId: string, seconds: number) {
    if (seconds >= 1 && !begunEpisodes.get().has(episodeId))
      begunEpisodes.set(new Set(begunEpisodes.get()).add(episodeId))
  }

  /**
   * Opens a session for an episode. `internal` is true for a session that only sends a stored position. All
   * other sessions start with a new playback grant.
   */
  function open(
    userId: string,
    receivedGrant: ProgressGrant,
    report?: (state: SaveState) => void,
    internal = false,
  ): ProgressSession {
    const { episodeId } = receivedGrant
    const isSignedInViewer = account?.id === userId
    const { openSessions, unsent, serviceProgress } =
      account && isSignedInViewer ? account : newAccount(userId)
    const scope = progressScope(environment, userId, receivedGrant)
    const grant = newestGrant(receivedGrant, serviceProgress.get(scope))
    const sessionEntry: OpenSession = { scope, retry: () => session.retry() }
    // Only sessions of the signed-in viewer become current.
    if (isSignedInViewer) openSessions.set(episodeId, sessionEntry)
    const isCurrent = () => openSessions.get(episodeId) === sessionEntry
    const context: ProgressSessionContext = {
      userId,
      scope,
      isCurrent,
      leave: () => {
        if (isCurrent()) openSessions.delete(episodeId)
      },
      unsent,
      serviceProgress,
    }
    const sharedOptions = { context, saveState: createSaveState(context, report), now }
    // A new grant with a revision shows that the service accepts positions again.
    if (hasRevision(grant) && !internal) sync.isOff = false
    const session = hasRevision(grant)
      ? openSyncedSession(grant, {
          ...sharedOptions,
          sync,
          journal,
          uuid,
          send: body => send(episodeId, body),
        })
      : openSessionWithoutRevisions(grant, {
          ...sharedOptions,
          save: second => legacy(episodeId, second, userId),
        })
    const markBegun = (seconds: number) => isCurrent() && begin(episodeId, seconds)
    void session.ready.then(markBegun)
    return {
      ...session,
      capture(seconds, throttled, played = true) {
        if (played) markBegun(seconds)
        return session.capture(seconds, throttled, played)
      },
    }
  }

  /** Sends a stored position of an episode that has no open session. */
  async function sendJournaled(viewer: Account, journaledRecord: ProgressRecord, episodeId: string) {
    // The record in memory may be newer than the one in the journal.
    const { mediaVersionId, seconds, baseRevision } =
      viewer.unsent.get(journaledRecord.scope) ?? journaledRecord
    const grant = {
      episodeId,
      mediaVersionId,
      // The record doesn't contain the duration, so this is the longest possible one.
      durationSeconds: MAX_PROGRESS_SECONDS,
      progressSeconds: seconds,
      progressRevision: baseRevision,
    }
    const report = undefined // no page shows the save state of this session
    const isInternal = true
    const session = open(viewer.id, grant, report, isInternal)
    await session.ready // the session has then taken over the stored position, if it is still valid
    await session.retry() // ends when the position was sent or sending has failed
    session.close()
  }

  /** Sends the viewer's unsent positions: first those in the journal, then those of other open sessions. */
  async function replay(viewer: Account) {
    const isOver = () => account !== viewer || sync.isOff
    if (isOver()) return
    const openBefore = [...viewer.openSessions]
    const replayedScopes = new Set<string>()
    for (const record of (await journal.listAccount(viewer.id)).slice(0, MAX_REPLAYED)) {
      if (isOver()) return
      const [server, , episodeId, mediaVersionId] = progressScopeParts(record.scope)
      const isOurs = server === environment && mediaVersionId === record.mediaVersionId
      if (!isOurs || typeof episodeId !== 'string') continue
      replayedScopes.add(record.scope)
      // Looked up for each record, as a player may have opened the episode since the first stored record was
      // sent.
      const sessionEntry = viewer.openSessions.get(episodeId)
      if (!sessionEntry) await sendJournaled(viewer, record, episodeId)
      else if (sessionEntry.scope === record.scope) await retry(sessionEntry)
      else await journal.remove(record) // the player has opened another version of the video
    }
    for (const [episodeId, openSession] of openBefore) {
      if (!replayedScopes.has(openSession.scope) && viewer.openSessions.get(episodeId) === openSession)
        await retry(openSession)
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
    const previous = account
    if (userId === (previous?.id ?? null)) return
    account = userId === null ? null : newAccount(userId)
    begunEpisodes.set(new Set())
    if (previous) {
      previous.openSessions.clear()
      previous.unsent.clear()
      journal.clearAccount(previous.id)
    }
    void wake()
  }

  /**
   * Deletes the positions of all other viewers, once per app start. Such positions can remain when the app
   * ends during a sign-out.
   */
  function forgetOthers(userId: string | null) {
    if (hasForgottenOthers) return
    hasForgottenOthers = true
    journal.clearOthers(environment, userId)
  }

  return { setAccount, forgetOthers, open, wake, begin, begunEpisodes }
}

/**
 * Retries a session. Ignores a failure, so that the other positions are still sent. The session itself
 * reports the failure.
 */
const retry = (openSession: OpenSession) => openSession.retry().catch(() => undefined)
