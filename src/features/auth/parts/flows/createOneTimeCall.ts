import { errorStatusOf } from '@/copy/errorKind'
import { authErrorCode } from '@/copy/authError'
import type { Answer } from './accepted'

interface OneTimeCall {
  send: () => Promise<Answer>
  /**
   * Called when a call is refused after earlier calls without a response; `unheard` contains their `words`.
   * Returns the response to use instead, or null to keep the refusal.
   */
  explain: (unheard: readonly string[]) => Promise<Answer | null> | Answer | null
}

/**
 * For requests that the service accepts only once and then refuses with one of these codes. After a call
 * without a response, such a refusal may mean that the earlier call has worked.
 */
export function createOneTimeCall(refusals: readonly string[]) {
  let unheard: readonly string[] = []

  return async function call(words: string, { send, explain }: OneTimeCall): Promise<Answer> {
    const before = unheard
    unheard = [...before, words]
    const answer = await send()
    const { error } = answer
    if (error && (errorStatusOf(error) ?? 0) >= 500) return answer
    const isRefused = refusals.includes(authErrorCode(error) ?? '')
    const meaning = isRefused && before.length > 0 ? await explain(before) : null
    unheard = before
    return meaning ?? answer
  }
}
