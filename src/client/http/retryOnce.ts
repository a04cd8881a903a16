import { CALL_TIMEOUT_MS } from './startTimeout'

/**
 * Calls `send`, and calls it once more if `isLost` accepts the error. There is no second call if the first
 * one took longer than the time limit. Use it only for requests that may be carried out twice.
 */
export async function retryOnce<Answer>(
  send: () => Promise<Answer>,
  isLost: (failure: unknown) => boolean = () => true,
): Promise<Answer> {
  const end = Date.now() + CALL_TIMEOUT_MS
  try {
    return await send()
  } catch (failure) {
    if (!isLost(failure) || Date.now() >= end) throw failure
    return send()
  }
}
