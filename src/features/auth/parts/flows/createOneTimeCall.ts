import { errorStatusOf } from '@/copy/errorKind'
import { authErrorCode } from '@/rules/auth/authError'
import type { Answer } from './accepted'

interface OneTimeCall {
  send: () => Promise<Answer>
  /** Whether an earlier call with the same words has done it, once the service says that it can't be done again. */
  isDone: () => Promise<boolean> | boolean
}

/**
 * For what the service takes only once and then refuses with one of these codes: where nobody has heard what became
 * of an earlier call, its refusal may be the news that it was taken.
 */
export function createOneTimeCall(refusals: readonly string[]) {
  /** What was sent last, while nobody has heard of it. */
  let unheard: string | null = null

  return async function call(words: string, { send, isDone }: OneTimeCall): Promise<Answer> {
    const isRepeated = unheard === words
    unheard = words
    const answer = await send()
    const { error } = answer
    if (error && (errorStatusOf(error) ?? 0) >= 500) return answer
    const isRefused = refusals.includes(authErrorCode(error) ?? '')
    if (isRepeated && isRefused && (await isDone())) return { error: null }
    unheard = null
    return answer
  }
}
