import { answerForFormerViewer } from '@/client/createApi'
import type { AskAs } from '@/client/createAsk'
import { ClientError, isUnanswered } from '@/client/http/ClientError'
import type { SecureStore } from '@/platform/secureStore'
import {
  DELETION_CONFIRMATION,
  DELETION_GRACE_MS,
  deletionResult,
  type DeletionOutcome,
} from '@/rules/account/accountDeletion'
import { createStore } from '@/rules/createStore'
import { createTaskQueue } from '@/rules/createTaskQueue'
import { parsedJson } from '@/rules/parsedJson'
import type { Schedule } from '@/rules/runLater'
import { sessionReadSignedOut } from '@/rules/session/readSessionWithRetry'

/** Where the device keeps a request until its viewer has heard what became of it. */
const DELETION_KEY = 'vorda.deletion'

/** By then the service has done what it was asked, or never will. */
const DONE_WITHIN_MS = 60_000

/** It outlasts its page, the session that it ends, and the app. */
interface DeletionRequest {
  viewerId: string
  askedAt: number
  /** Nobody knows what became of one that is `unheard`. */
  stage: 'asked' | 'unheard' | 'settled'
  /** What is to be told of it, once it is settled. */
  outcome?: DeletionOutcome
}

interface DeletionServices {
  askAs: AskAs
  store: Pick<SecureStore, 'getItemAsync' | 'setItemAsync' | 'deleteItemAsync'>
  /** For a session that may have ended. */
  reportSessionChange: () => void
  now: () => number
  schedule: Schedule
}

/** Asks for accounts to be deleted, and finds out what became of it where nobody answered. */
export function createDeletions({ askAs, store, reportSessionChange, now, schedule }: DeletionServices) {
  const request = createStore<DeletionRequest | null>(null)
  const inTurn = createTaskQueue()
  let cancelLook = () => {}

  function keep(made: DeletionRequest): Promise<void> {
    cancelLook()
    request.set(made)
    return inTurn(() => store.setItemAsync(DELETION_KEY, JSON.stringify(made))).catch(() => {
      // Only a start that comes before its viewer was told would miss it.
    })
  }

  function forget() {
    cancelLook()
    request.set(null)
    inTurn(() => store.deleteItemAsync(DELETION_KEY)).catch(() => {
      // The next start looks once more.
    })
  }

  /** What the service can tell of it; null while it knows of no deletion. */
  async function find(viewerId: string): Promise<DeletionOutcome | null> {
    const viewer = await askAs(null)<'viewer'>('/api/me').catch((failure: unknown) => {
      if (sessionReadSignedOut(failure)) return null
      throw failure
    })
    if (!viewer) return { kind: 'unsure' }
    const at = viewer.id === viewerId && viewer.deletionScheduledFor
    return at ? { kind: 'scheduled', at } : null
  }

  /** Clears up what became of a request that nobody answered, now or as soon as somebody can tell. */
  async function look() {
    const made = request.get()
    if (made?.stage !== 'unheard') return
    cancelLook()
    const age = now() - made.askedAt
    const isLate = age >= DONE_WITHIN_MS
    const found = await find(made.viewerId).catch(() => undefined)
    if (request.get() !== made) return
    if (found?.kind === 'scheduled') {
      /** Whoever is signed in is asked about it, as on every device. */
      forget()
      reportSessionChange()
    } else if (found || (found === null && isLate)) {
      void keep({ ...made, stage: 'settled', outcome: found ?? { kind: 'notDone' } })
    } else cancelLook = schedule(() => void look(), isLate ? DONE_WITHIN_MS : DONE_WITHIN_MS - age)
  }

  async function send(viewerId: string): Promise<DeletionOutcome> {
    const answer = await askAs(viewerId)<'deleteAccount', DeletionOutcome>('/api/me', {
      method: 'DELETE',
      body: { mode: 'GRACE', confirm: DELETION_CONFIRMATION },
      ifLost: () => find(viewerId),
    }).catch(answerForFormerViewer<'deleteAccount'>)
    const outcome = 'kind' in answer ? answer : deletionResult(answer)
    if (!outcome) throw new ClientError('ACCOUNT_DELETION_STATE_CHANGED', 'The account is still active.', 409)
    return outcome
  }

  return {
    get: request.get,
    subscribe: request.subscribe,
    forget,
    look,

    /** Fails where the account stays as it is, and where that is not known yet. */
    async request(viewerId: string): Promise<void> {
      const before = request.get()
      const asked: DeletionRequest = { viewerId, askedAt: now(), stage: 'asked' }
      await keep(asked)
      try {
        const outcome = await send(viewerId)
        void keep({ ...asked, stage: 'settled', outcome })
      } catch (failure) {
        if (request.get() === asked) {
          /** What is refused now may have been done before. */
          const open = isUnanswered(failure) ? asked : before
          if (open?.viewerId === viewerId && !open.outcome) void keep({ ...open, stage: 'unheard' })
          else forget()
        }
        reportSessionChange()
        throw failure
      }
    },

    /** Takes up the request that the app ended with. */
    async restore(): Promise<void> {
      const text = await inTurn(() => store.getItemAsync(DELETION_KEY)).catch(() => null)
      const made = parsedJson(text ?? '') as DeletionRequest | null
      if (!made || request.get()) return
      if (now() - made.askedAt >= DELETION_GRACE_MS) forget()
      else request.set(made.stage === 'asked' ? { ...made, stage: 'unheard' } : made)
    },
  }
}
