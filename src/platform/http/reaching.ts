/** Every platform words a lost connection differently; the app knows one by these words. */
export async function reaching(answer: Promise<Response>, { signal }: RequestInit): Promise<Response> {
  try {
    return await answer
  } catch (cause) {
    throw signal?.aborted ? cause : new TypeError('Network request failed', { cause })
  }
}
