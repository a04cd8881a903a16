const ANY_WRITE = /^(POST|PUT|PATCH|DELETE) /
const REFUSAL = { error: { code: 'CONFLICT', message: 'Not now.' } }

interface Spoiled {
  /** What is lost: a request on its way, or the answer to what was done. A refusal is an answer of the service. */
  fate: 'request' | 'answer' | 'refusal'
  /** The calls on which it falls, as in "POST https://…". */
  calls?: RegExp | undefined
  /** Of answers: so many in a row from the first such call on, whatever they tell. */
  count?: number | undefined
}

/** Makes the line to the service a bad one, until the answer is called. */
export function spoilLine({ fate, calls = ANY_WRITE, count = Infinity }: Spoiled): () => void {
  const { fetch } = globalThis
  let lost = 0
  const line = jest.spyOn(globalThis, 'fetch').mockImplementation(async (input, init) => {
    const isMeant = calls.test(`${init?.method} ${String(input)}`)
    if (fate === 'refusal' && isMeant) return Response.json(REFUSAL, { status: 409 })
    if (fate === 'request' && isMeant) throw new TypeError('fetch failed')
    const answer = await fetch(input, init)
    if (fate !== 'answer' || lost === count || (lost === 0 && !isMeant)) return answer
    lost += 1
    throw new TypeError('fetch failed')
  })
  return () => line.mockRestore()
}
