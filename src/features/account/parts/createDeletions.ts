import type { Ask } from '@/client/createAsk'
import { answerForFormerViewer } from '@/client/createApi'
import { ClientError, isUnanswered } from '@/client/http/ClientError'
import type { SecureStore } from '@/platform/secureStore'
import {
  DELETION_CONFIRMATION,
  DELETION_GRACE_MS,
  deletionResult,
  type DeletionResult,
} from '@/rules/account/accountDeletion'
import { createStore } from '@/rules/createStore'
import { createTurns } from '@/rules/createTurns'
import type { Schedule } from '@/rules/runLater'
import { sessionReadSignedOut } from '@/rules/session/readSessionWithRetry'

/** Where the device keeps a request until its viewer has heard what became of it. */
export const DELETION_KEY = 'vorda.deletion'

/** By then the service has done what it was asked, or never will. */
const DONE_WITHIN_MS = 60_000

/** It outlasts its page, the session that it ends, and the app. */
export interface DeletionRequest {
  viewerId: string
  askedAt: number
  /** Nobody knows what became of one that is `unheard`; one that is `failed` was not done, which is still to be told. */
  stage: 'asked' | 'unheard' | 'taken' | 'failed'
  /** What it has come to, or will have if the service took it. */
  result: DeletionResult
  /** The app has started anew since. */
  restored?: boolean
}

interface DeletionServices {
  ask: Ask
  store: Pick<SecureStore, 'getItemAsync' | 'setItemAsync' | 'deleteItemAsync'>
  /** For a session that may have ended. */
  reportSessionChange: () => void
  now: () => number
  schedule: Schedule
}

const requestOf = (viewerId: string, askedAt: number): DeletionRequest => ({
  viewerId,
  askedAt,
  stage: 'asked',
  result: { kind: 'scheduled', at: new Date(askedAt + DELETION_GRACE_MS).toISOString() },
})

/** Asks for accounts to be deleted, and finds out what became of it where nobody answered. */
export function createDeletions({ ask, store, reportSessionChange, now, schedule }: DeletionServices) {
  const request = createStore<DeletionRequest | null>(null)
  const inTurn = createTurns()
  let cancelLook = () => {}

  function forget() {
    cancelLook()
    request.set(null)
    inTurn(() => store.deleteItemAsync(DELETION_KEY)).catch(() => {
      // The next start looks once more.
    })
  }

  /**
   * What the service holds of it: the session that it was made in has ended by it. Null while the service knows of
   * none, and for whoever has signed out meanwhile.
   */
  async function find(made: DeletionRequest): Promise<DeletionResult | null> {
    const viewer = await ask<'viewer'>('/api/me').catch((failure: unknown) => {
      if (sessionReadSignedOut(failure)) return null
      throw failure
    })
    if (request.get() !== made) return null
    if (!viewer) return made.result
    const at = viewer.id === made.viewerId && viewer.deletionScheduledFor
    return at ? { kind: 'scheduled', at } : null
  }

  /** Clears up what became of a request that nobody answered, now or as soon as somebody can tell. */
  async function look() {
    const made = request.get()
    if (made?.stage !== 'unheard') return
    cancelLook()
    const age = now() - made.askedAt
    const found = await find(made).catch(() => undefined)
    if (request.get() !== made) return
    if (found) request.set({ ...made, stage: 'taken', result: found })
    else if (found === undefined || age < DONE_WITHIN_MS) lookLater(age)
    else if (made.restored) request.set({ ...made, stage: 'failed' })
    else forget() // its viewer has heard that it failed
  }

  function lookLater(age: number) {
    cancelLook()
    cancelLook = schedule(() => void look(), age < DONE_WITHIN_MS ? DONE_WITHIN_MS - age : DONE_WITHIN_MS)
  }

  async function send(asked: DeletionRequest) {
    const answer = await ask<'deleteAccount'>('/api/me', {
      method: 'DELETE',
      body: { mode: 'GRACE', confirm: DELETION_CONFIRMATION },
      expectedViewer: asked.viewerId,
      async ifLost(failure) {
        /** A refusal is one, whatever has become of the session meanwhile. */
        const found = isUnanswered(failure) ? await find(asked) : null
        return found && { status: 'PENDING', scheduledFor: found.kind === 'scheduled' ? found.at : null }
      },
    }).catch(answerForFormerViewer<'deleteAccount'>)
    const result = deletionResult(answer)
    if (!result) throw new ClientError('ACCOUNT_DELETION_STATE_CHANGED', 'The account is still active.', 409)
    return result
  }

  return {
    get: request.get,
    subscribe: request.subscribe,
    forget,
    look,

    /** Fails unless the service has taken it for sure. */
    async request(viewerId: string): Promise<void> {
      const before = request.get()
      const asked = requestOf(viewerId, now())
      cancelLook()
      request.set(asked)
      await inTurn(() => store.setItemAsync(DELETION_KEY, `${asked.askedAt} ${viewerId}`)).catch(() => {
        // Only a start that comes before the answer would miss it.
      })
      try {
        request.set({ ...asked, stage: 'taken', result: await send(asked) })
      } catch (failure) {
        if (request.get() === asked) {
          /** What is refused now may have been done before. */
          const open = isUnanswered(failure) ? asked : before
          if (open?.viewerId === viewerId) {
            request.set({ ...open, stage: 'unheard' })
            lookLater(now() - open.askedAt)
          } else forget()
        }
        reportSessionChange()
        throw failure
      }
    },

    /** Takes up the request that the app ended with. */
    async restore(): Promise<void> {
      const kept = await inTurn(() => store.getItemAsync(DELETION_KEY)).catch(() => null)
      const [, askedAt, viewerId] = /^(\d+) (.+)$/.exec(kept ?? '') ?? []
      if (!viewerId || request.get()) return
      const made = requestOf(viewerId, Number(askedAt))
      if (now() - made.askedAt >= DELETION_GRACE_MS) return forget()
      request.set({ ...made, stage: 'unheard', restored: true })
      await look()
    },
  }
}
