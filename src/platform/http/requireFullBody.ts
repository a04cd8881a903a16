import { createConnectionError } from './withConnectionErrors'

/**
 * Makes reading a response fail if the connection broke before the whole response had arrived. React Native's
 * `fetch` would return the incomplete part as if it were complete.
 */
export function requireFullBody(response: Response): Response {
  const length = response.headers.get('content-length')
  const type = response.headers.get('content-type') ?? ''
  // Some responses are not checked: incomplete JSON can't be parsed anyway, and the "content-length" of a
  // compressed response is its compressed length.
  if (!length || response.headers.has('content-encoding') || type.includes('json')) return response

  const readBytes = response.arrayBuffer.bind(response)
  async function arrayBuffer() {
    const bytes = await readBytes()
    if (bytes.byteLength < Number(length)) throw createConnectionError()
    return bytes
  }
  const text = async () => new TextDecoder().decode(await arrayBuffer())
  return Object.assign(response, { arrayBuffer, text })
}
