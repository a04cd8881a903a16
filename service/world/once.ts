import { HttpError } from '../http/httpError'
import type { Account } from './createWorld'
import { perAccount } from './perAccount'

const answers = perAccount(() => new Map<string, { asked: string; answer: unknown }>())

/**
 * Does what a request asks for, and gives a repeat with the same key the first answer. The answer may be a record
 * that changes later: a repeat then reads what has become of it.
 */
export function once<Answer extends object>(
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
