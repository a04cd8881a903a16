const ANY_WRITE = /^(POST|PUT|PATCH|DELETE) /
const REFUSAL = { error: { code: 'CONFLICT', message: 'Not now.' } }

interface FailureOptions {
  /** What goes wrong: the request is lost, its response is lost, or the service refuses the request. */
  failure: 'request' | 'answer' | 'refusal'
  /**
   * Matches the method and URL of the requests that fail, such as "POST https://…". By default, all writes
   * fail.
   */
  calls?: RegExp | undefined
  /**
   * Number of responses that are lost when `failure` is 'answer'. The first is the response to a request that
   * matches `calls`. The others are the responses right after it, to any request.
   */
  count?: number | undefined
}

/** Makes requests to the service fail until the returned function is called. */
export function breakConnection({
  failure,
  calls = ANY_WRITE,
  count = Infinity,
}: FailureOptions): () => void {
  const { fetch } = globalThis
  let lost = 0
  const line = jest.spyOn(globalThis, 'fetch').mockImplementation(async (input, init) => {
    const isMeant = calls.test(`${init?.method} ${String(input)}`)
    if (failure === 'refusal' && isMeant) return Response.json(REFUSAL, { status: 409 })
    if (failure === 'request' && isMeant) throw new TypeError('fetch failed')
    const answer = await fetch(input, init)
    if (failure !== 'answer' || lost === count || (lost === 0 && !isMeant)) return answer
    lost += 1
    throw new TypeError('fetch failed')
  })
  return () => line.mockRestore()
}
