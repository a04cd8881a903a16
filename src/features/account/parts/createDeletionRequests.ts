import { responseFromSessionChange } from '@/client/createApi'
import type { AskAs } from '@/client/createAsk'
import { ClientError, isUnanswered } from '@/client/http/ClientError'
import type { SecureStore } from '@/platform/secureStore'
import {
  DELETION_CONFIRMATION_WORD,
  DELETION_GRACE_MS,
  deletionResult,
  type DeletionOutcome,
} from '@/rules/account/accountDeletion'
import { createStore } from '@/rules/createStore'
import { createTaskQueue } from '@/rules/createTaskQueue'
import { parsedJson } from '@/rules/parsedJson'
import type { Schedule } from '@/rules/runLater'
import { sessionReadSignedOut } from '@/rules/session/readSessionWithRetry'

/** Storage key of a deletion request whose result the viewer hasn't seen yet. */
const DELETION_KEY = 'vorda.deletion'

/**
 * How long the service may take to process a deletion request. If the account is then neither deleted nor
 * scheduled for deletion, the request has failed.
 */
const MAX_PROCESSING_MS = 60_000

/**
 * The latest deletion request. Stored until the viewer has seen its result, because the page or the app may
 * be closed before.
 */
interface DeletionRequest {
  viewerId: string
  askedAt: number
  /** 'unheard' when the response was lost, so that the result is unknown. */
  stage: 'asked' | 'unheard' | 'settled'
  /** The result to show. Set when `stage` is 'settled'. */
  outcome?: DeletionOutcome
}

interface DeletionServices {
  askAs: AskAs
  store: Pick<SecureStore, 'getItemAsync' | 'setItemAsync' | 'deleteItemAsync'>
  /** Called when the session may have ended. */
  reportSessionChange: () => void
  now: () => number
  schedule: Schedule
}

/** Requests account deletions, and finds out what happened when a response is lost. */
export function createDeletionRequests({
  askAs,
  store,
  reportSessionChange,
  now,
  schedule,
}: DeletionServices) {
  const latestRequest = createStore<DeletionRequest | null>(null)
  const enqueue = createTaskQueue()
  let cancelNextCheck = () => {}

  function saveRequest(request: DeletionRequest): Promise<void> {
    cancelNextCheck()
    latestRequest.set(request)
    return enqueue(() => store.setItemAsync(DELETION_KEY, JSON.stringify(request))).catch(() => {
      // The request is still in memory. Only a restart before the viewer sees the result would lose it.
    })
  }

  function forget() {
    cancelNextCheck()
    latestRequest.set(null)
    enqueue(() => store.deleteItemAsync(DELETION_KEY)).catch(() => {
      // If the stored request can't be removed, the next start of the app checks it again.
    })
  }

  /**
   * Loads the session to find out what a deletion request has done. Returns the kind "unsure" if the viewer
   * is signed out, and null if the service reports no scheduled deletion of this account.
   */
  async function loadOutcome(viewerId: string): Promise<DeletionOutcome | null> {
    // Null accepts a response for any viewer, because the deletion may have ended the session.
    const viewer = await askAs(null)<'viewer'>('/api/me').catch((failure: unknown) => {
      if (sessionReadSignedOut(failure)) return null
      throw failure
    })
    if (!viewer) return { kind: 'unsure' }
    const at = viewer.id === viewerId && viewer.deletionScheduledFor
    return at ? { kind: 'scheduled', at } : null
  }

  /**
   * Checks what happened to a request without a response, and schedules another check if that is still
   * unclear.
   */
  async function checkResult() {
    const request = latestRequest.get()
    if (request?.stage !== 'unheard') return
    cancelNextCheck()
    const age = now() - request.askedAt
    const isLate = age >= MAX_PROCESSING_MS
    // Undefined if the session could not be loaded.
    const outcome = await loadOutcome(request.viewerId).catch(() => undefined)
    if (latestRequest.get() !== request) return
    const isNotDone = outcome === null && isLate
    if (outcome?.kind === 'scheduled') {
      // The viewer is still signed in. Once the session has reloaded, `DeletionPendingNotice` shows the date
      // of the deletion, so no other message is needed.
      forget()
      reportSessionChange()
    } else if (outcome || isNotDone) {
      void saveRequest({ ...request, stage: 'settled', outcome: outcome ?? { kind: 'notDone' } })
    } else {
      const nextCheckMs = isLate ? MAX_PROCESSING_MS : MAX_PROCESSING_MS - age
      cancelNextCheck = schedule(() => void checkResult(), nextCheckMs)
    }
  }

  /** Requests the deletion. If the response is lost, loads the outcome instead. */
  async function deleteAccount(viewerId: string): Promise<DeletionOutcome> {
    // If the session changes during the request, `ask` rejects with a failure that contains the response.
    const result = await askAs(viewerId)<'deleteAccount', DeletionOutcome>('/api/me', {
      method: 'DELETE',
      body: { mode: 'GRACE', confirm: DELETION_CONFIRMATION_WORD },
      ifLost: () => loadOutcome(viewerId),
    }).catch(responseFromSessionChange<'deleteAccount'>)
    const isFromLoadOutcome = 'kind' in result
    const outcome = isFromLoadOutcome ? result : deletionResult(result)
    if (!outcome) throw new ClientError('ACCOUNT_DELETION_STATE_CHANGED', 'The account is still active.', 409)
    return outcome
  }

  return {
    get: latestRequest.get,
    subscribe: latestRequest.subscribe,
    forget,
    checkResult,

    /** Requests the deletion of the account. Rejects if that fails, or if the result isn't known yet. */
    async request(viewerId: string): Promise<void> {
      const previousRequest = latestRequest.get()
      const request: DeletionRequest = { viewerId, askedAt: now(), stage: 'asked' }
      await saveRequest(request)
      try {
        const outcome = await deleteAccount(viewerId)
        void saveRequest({ ...request, stage: 'settled', outcome })
      } catch (failure) {
        if (latestRequest.get() === request) {
          // Even if this request was refused, an earlier one that got no response may have worked.
          const requestToCheck = isUnanswered(failure) ? request : previousRequest
          if (requestToCheck?.viewerId === viewerId && !requestToCheck.outcome)
            void saveRequest({ ...requestToCheck, stage: 'unheard' })
          else forget()
        }
        // The deletion may have ended the session despite the failure.
        reportSessionChange()
        throw failure
      }
    },

    /** Restores the stored request after a restart of the app. */
    async restore(): Promise<void> {
      const json = await enqueue(() => store.getItemAsync(DELETION_KEY)).catch(() => null)
      const request = parsedJson(json ?? '') as DeletionRequest | null
      if (!request || latestRequest.get()) return
      // After the grace period, the result would be out of date, so it is not shown.
      if (now() - request.askedAt >= DELETION_GRACE_MS) return forget()
      // If the app was closed before the response arrived, the result is unknown.
      latestRequest.set(request.stage === 'asked' ? { ...request, stage: 'unheard' } : request)
    },
  }
}
