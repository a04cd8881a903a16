import { HttpError } from '../http/httpError'
import type { Account } from './createWorld'
import { perAccount } from './perAccount'

const answers = perAccount(() => new Map<string, { asked: string; answer: unknown }>())

/**
 * Runs `act` only for the first request with an idempotency key. Repeated requests get the object that `act`
 * returned then, including later changes to it, such as a new status.
 */
export function runOnce<Answer extends object>(
  account: Account,
  { idempotencyKey, ...input }: { idempotencyKey: string } & Readonly<Record<string, unknown>>,
  act: () => Answer,
): Answer {
  const asked = JSON.stringify(input)
  const known = answers(account).get(idempotencyKey)
  if (known && known.asked !== asked) {
    throw new HttpError(409, 'IDEMPOTENCY_CONFLICT', 'This key belongs to another request.')
  }
  if (known) return known.answer as Answer
  const answer = act()
  answers(account).set(idempotencyKey, { asked, answer })
  return answer
}
