import { CALL_TIMEOUT_MS } from './startTimeout'

/**
 * Calls `send` again when `isLost` accepts its failure, unless the first call has already used up the time
 * limit. Only for requests that may be carried out twice.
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
