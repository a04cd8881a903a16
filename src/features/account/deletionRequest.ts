import { useSyncExternalStore } from 'react'
import { requestScope } from '@/client/api'
import { ask } from '@/client/ask'
import { isForFormerViewer } from '@/client/createApi'
import { isUnanswered } from '@/client/http/ClientError'
import { measurement } from '@/client/measurement'
import { reportSessionChange } from '@/client/sessionChange'
import { ClientError, useVorda } from '@/client/useVorda'
import {
  DELETION_CONFIRMATION,
  DELETION_GRACE_MS,
  deletionResult,
  type DeletionResult,
} from '@/rules/account/accountDeletion'
import { createStore } from '@/rules/createStore'

/** It outlasts its page, and the session that it ends. */
interface DeletionRequest {
  viewerId: string
  /** Nobody knows what became of one that is `unheard`. */
  stage: 'asked' | 'unheard' | 'taken'
  /** What it has come to, or will have if the service took it. */
  result: DeletionResult
}

const request = createStore<DeletionRequest | null>(null)

export const forgetDeletion = () => request.set(null)

export const useDeletionRequest = () => useSyncExternalStore(request.subscribe, request.get, request.get)

/** What the request has come to, until it is told. A session that is gone was ended by it. */
export function useDeletionOutcome(): DeletionResult | null {
  const { viewer, ready } = useVorda()
  const made = useDeletionRequest()
  if (!made || !ready || (viewer && viewer.id !== made.viewerId)) return null
  return made.stage === 'taken' || (made.stage === 'unheard' && !viewer) ? made.result : null
}

/** Fails unless the service has taken it for sure. */
export async function requestDeletion(viewerId: string): Promise<void> {
  const at = new Date(Date.now() + DELETION_GRACE_MS).toISOString()
  const asked: DeletionRequest = { viewerId, stage: 'asked', result: { kind: 'scheduled', at } }
  request.set(asked)
  /** Nothing more may be measured for somebody who wants to leave, whatever becomes of the request. */
  measurement.invalidateMmpSession()
  const session = requestScope.capture()
  try {
    const answer = await ask<'deleteAccount'>('/api/me', {
      method: 'DELETE',
      body: { mode: 'GRACE', confirm: DELETION_CONFIRMATION },
      expectedViewer: viewerId,
      ifLost: 'nobodyWaits',
    })
    const result = deletionResult(answer)
    if (!result) throw new ClientError('ACCOUNT_DELETION_STATE_CHANGED', 'The account is still active.', 409)
    request.set({ ...asked, stage: 'taken', result })
  } catch (failure) {
    /** The app has found the end of the session before the answer that tells of it. */
    if (isForFormerViewer(failure)) return request.set({ ...asked, stage: 'taken' })
    const isOpen = isUnanswered(failure) || !requestScope.accepts(session)
    if (request.get() === asked) request.set(isOpen ? { ...asked, stage: 'unheard' } : null)
    reportSessionChange()
    throw failure
  }
}
