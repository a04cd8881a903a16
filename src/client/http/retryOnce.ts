import { CALL_TIMEOUT_MS } from './startTimeout'

/**
 * Sends once more what may be done twice and was lost, unless that has taken all the time of a call: whoever waits has
 * waited long enough.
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
