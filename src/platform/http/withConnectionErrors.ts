/**
 * The error for a lost connection. Each platform's `fetch` words this error differently, so the app replaces
 * it with this one.
 */
export const createConnectionError = (cause?: unknown) => new TypeError('Network request failed', { cause })

export async function withConnectionErrors(
  response: Promise<Response>,
  { signal }: RequestInit,
): Promise<Response> {
  try {
    return await response
  } catch (cause) {
    throw signal?.aborted ? cause : createConnectionError(cause)
  }
}
