import { createConnectionError } from './withConnectionErrors'

/**
 * Makes reading a response fail if the connection broke before the whole response had arrived. React Native's
 * `fetch` would return the incomplete part as if it were complete.
 */
export function requireFullBody(answer: Response): Response {
  const length = answer.headers.get('content-length')
  const type = answer.headers.get('content-type') ?? ''
  /**
   * Some responses are not checked: incomplete JSON can't be parsed anyway, and the "content-length" of a
   * compressed response is its compressed length.
   */
  if (!length || answer.headers.has('content-encoding') || type.includes('json')) return answer

  const read = answer.arrayBuffer.bind(answer)
  async function arrayBuffer() {
    const bytes = await read()
    if (bytes.byteLength < Number(length)) throw createConnectionError()
    return bytes
  }
  const text = async () => new TextDecoder().decode(await arrayBuffer())
  return Object.assign(answer, { arrayBuffer, text })
}
