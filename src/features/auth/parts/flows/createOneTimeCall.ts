import { errorStatusOf } from '@/copy/errorKind'
import { authErrorCode } from '@/copy/authError'
import type { AuthResponse } from './sendOrThrow'

interface OneTimeCall {
  send: () => Promise<AuthResponse>
  /**
   * Called when the service refuses a call and earlier calls got no response. `unansweredInputs` contains the
   * `input` of each earlier call. Returns the response to use instead, or null to keep the refusal.
   */
  interpretRefusal: (
    unansweredInputs: readonly string[],
  ) => Promise<AuthResponse | null> | AuthResponse | null
}

/**
 * Creates a function for requests that can succeed only once, such as a sign-up. The service refuses a
 * repeated request with a code from `refusals`. If the response to an earlier request was lost, this refusal
 * may mean that the earlier request has succeeded.
 */
export function createOneTimeCall(refusals: readonly string[]) {
  let unansweredInputs: readonly string[] = []

  return async function call(input: string, { send, interpretRefusal }: OneTimeCall): Promise<AuthResponse> {
    const earlierInputs = unansweredInputs
    // `input` is removed again below. It stays if `send` throws or the response is a server error, because
    // the request may have succeeded all the same.
    unansweredInputs = [...earlierInputs, input]
    const response = await send()
    const { error } = response
    if (error && (errorStatusOf(error) ?? 0) >= 500) return response
    const isRefused = refusals.includes(authErrorCode(error) ?? '')
    const interpretedResponse =
      isRefused && earlierInputs.length > 0 ? await interpretRefusal(earlierInputs) : null
    unansweredInputs = earlierInputs
    return interpretedResponse ?? response
  }
}
