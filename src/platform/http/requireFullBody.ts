import { lostConnection } from './withConnectionErrors'

/**
 * The phone's `fetch` gives what had arrived when a connection broke off as if it were all. Where the service has
 * told the length, such an answer fails here like any lost connection. Cut JSON cannot be read anyway, and the
 * length of a compressed answer is not that of its text.
 */
export function requireFullBody(answer: Response): Response {
  const length = answer.headers.get('content-length')
  const type = answer.headers.get('content-type') ?? ''
  if (!length || answer.headers.has('content-encoding') || type.includes('json')) return answer

  const read = answer.arrayBuffer.bind(answer)
  async function arrayBuffer() {
    const bytes = await read()
    if (bytes.byteLength < Number(length)) throw lostConnection()
    return bytes
  }
  const text = async () => new TextDecoder().decode(await arrayBuffer())
  return Object.assign(answer, { arrayBuffer, text })
}
