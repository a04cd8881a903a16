import type { AnswerOf, OperationId } from '@/contract/endpoints'
import { answerWithin } from '@/rules/answerWithin'
import { sessionRecoveryNeeded, type RequestScope } from '@/rules/session/RequestScope'
import type { ApiCall, ApiCallOptions } from './http/createApiClient'
import { ClientError } from './http/ClientError'

interface ApiServices {
  call: ApiCall
  scope: RequestScope
  contextId: () => string | null
  reportSessionChange: () => void
  reportServiceAnswer: () => void
}

/** So long a page stands still that may be another viewer's by now. */
const KNOWN_WITHIN_MS = 3000

/** Another viewer is signed in, or none. The service may have answered the former one all the same. */
export class SessionChanged extends ClientError {
  constructor(readonly answer?: unknown) {
    super('SESSION_CHANGED', 'Your session changed. Refresh and try again.', 409)
  }
}

/** Takes a failure: what a write was answered for a former viewer. Any other failure goes on. */
export function answerForFormerViewer<Id extends OperationId>(failure: unknown): AnswerOf<Id> {
  if (failure instanceof SessionChanged && failure.answer) return failure.answer as AnswerOf<Id>
  throw failure
}

function withPurchaseContext(path: string, options: ApiCallOptions, mmpContextId: string | null) {
  const { body } = options
  const purchase = path === '/api/beta/store-purchases' && typeof body === 'object' && !Array.isArray(body)
  return mmpContextId && purchase && body ? { ...options, body: { ...body, mmpContextId } } : options
}

/** Calls the service and keeps answers from reaching the wrong viewer. */
export function createApi(services: ApiServices): ApiCall {
  const { call, scope, contextId, reportSessionChange, reportServiceAnswer } = services
  return async function api<Data>(path: string, options: ApiCallOptions = {}): Promise<Data> {
    const generation = scope.capture()
    const method = (options.method ?? 'GET').toUpperCase()
    let data: Data
    try {
      data = await call<Data>(path, withPurchaseContext(path, options, contextId()))
    } catch (error) {
      if (!sessionRecoveryNeeded(error, scope, generation)) throw error
      const known = scope.known()
      reportSessionChange()
      /** What the page shows goes with its viewer, and not a moment earlier. */
      if (method === 'GET' && options.expectedViewer) await answerWithin(known, KNOWN_WITHIN_MS, error)
      throw error
    }
    reportServiceAnswer()
    if (options.expectedViewer && !scope.accepts(generation)) throw new SessionChanged(data)
    return data
  }
}
