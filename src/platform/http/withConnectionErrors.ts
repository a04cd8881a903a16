/** Every platform words a lost connection differently; the app knows one by these words. */
export const lostConnection = (cause?: unknown) => new TypeError('Network request failed', { cause })

export async function withConnectionErrors(
  answer: Promise<Response>,
  { signal }: RequestInit,
): Promise<Response> {
  try {
    return await answer
  } catch (cause) {
    throw signal?.aborted ? cause : lostConnection(cause)
  }
}
