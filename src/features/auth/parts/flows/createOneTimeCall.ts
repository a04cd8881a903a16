import { errorStatusOf } from '@/copy/errorKind'
import { authErrorCode } from '@/copy/authError'
import type { AuthResponse } from './accepted'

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
 * Creates a function for requests that the service accepts only once and then refuses with a code from
 * `refusals`. After a lost response, such a refusal may mean that the earlier call has worked.
 */
export function createOneTimeCall(refusals: readonly string[]) {
  let unansweredInputs: readonly string[] = []

  return async function call(input: string, { send, interpretRefusal }: OneTimeCall): Promise<AuthResponse> {
    const before = unansweredInputs
    unansweredInputs = [...before, input]
    const answer = await send()
    const { error } = answer
    if (error && (errorStatusOf(error) ?? 0) >= 500) return answer
    const isRefused = refusals.includes(authErrorCode(error) ?? '')
    const meaning = isRefused && before.length > 0 ? await interpretRefusal(before) : null
    unansweredInputs = before
    return meaning ?? answer
  }
}
