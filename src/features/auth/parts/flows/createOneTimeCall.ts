import { errorStatusOf } from '@/copy/errorKind'
import { authErrorCode } from '@/copy/authError'
import type { Answer } from './accepted'

interface OneTimeCall {
  send: () => Promise<Answer>
  /**
   * What the refusal of a call means after others that nobody has heard of, whose words it gets; null where it means
   * just what it says.
   */
  explain: (unheard: readonly string[]) => Promise<Answer | null> | Answer | null
}

/**
 * For what the service takes only once and then refuses with one of these codes: where nobody has heard what became
 * of an earlier call, its refusal may be the news that it was taken.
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
