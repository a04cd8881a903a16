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

/**
 * If a read fails because the viewer has changed, its error is thrown once the new viewer is known, or after
 * this time.
 */
const NEW_VIEWER_WAIT_MS = 3000

/**
 * Thrown when the viewer has changed since the request was made. `answer` is the response that the former
 * viewer's request got, if any.
 */
export class SessionChangedError extends ClientError {
  constructor(readonly answer?: unknown) {
    super('SESSION_CHANGED', 'Your session changed. Refresh and try again.', 409)
  }
}

/**
 * Call in the `catch` of a write. If the write succeeded but the viewer has changed since, returns the
 * response to the write. Rethrows any other failure.
 */
export function responseFromSessionChange<Id extends OperationId>(failure: unknown): AnswerOf<Id> {
  if (failure instanceof SessionChangedError && failure.answer) return failure.answer as AnswerOf<Id>
  throw failure
}

function withPurchaseContext(path: string, options: ApiCallOptions, mmpContextId: string | null) {
  const { body } = options
  const isPurchase = path === '/api/beta/store-purchases' && typeof body === 'object' && !Array.isArray(body)
  return mmpContextId && isPurchase && body ? { ...options, body: { ...body, mmpContextId } } : options
}

/** Wraps `call` so that a response for one viewer never reaches another. */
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
      const whenViewerKnown = scope.known()
      reportSessionChange()
      // The page removes the old viewer's data when it gets the error. Waiting for the new viewer avoids an
      // empty page in between.
      if (method === 'GET' && options.expectedViewer)
        await answerWithin(whenViewerKnown, NEW_VIEWER_WAIT_MS, error)
      throw error
    }
    reportServiceAnswer()
    // The error contains the response, so that the sender of a write can find out that it succeeded.
    if (options.expectedViewer && !scope.accepts(generation)) throw new SessionChangedError(data)
    return data
  }
}
