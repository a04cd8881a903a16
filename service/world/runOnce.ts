import { HttpError } from '../http/httpError'
import type { Account } from './createWorld'
import { perAccount } from './perAccount'

const results = perAccount(() => new Map<string, { inputText: string; result: unknown }>())

/**
 * Runs `act` only for the first request with an idempotency key. Repeated requests get the object that `act`
 * returned then, including later changes to it, such as a new status.
 */
export function runOnce<Result extends object>(
  account: Account,
  { idempotencyKey, ...input }: { idempotencyKey: string } & Readonly<Record<string, unknown>>,
  act: () => Result,
): Result {
  const inputText = JSON.stringify(input)
  const previousResult = results(account).get(idempotencyKey)
  if (previousResult && previousResult.inputText !== inputText) {
    throw new HttpError(409, 'IDEMPOTENCY_CONFLICT', 'This key belongs to another request.')
  }
  if (previousResult) return previousResult.result as Result
  const result = act()
  results(account).set(idempotencyKey, { inputText, result })
  return result
}
