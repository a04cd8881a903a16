import { createConnectionError } from './withConnectionErrors'

/**
 * When a connection breaks, React Native's `fetch` returns the part that has arrived as if it were complete.
 * This makes reading such a response fail if it is shorter than its "content-length". It skips JSON, as cut
 * JSON can't be parsed anyway, and compressed responses, whose length is that of the compressed data.
 */
export function requireFullBody(answer: Response): Response {
  const length = answer.headers.get('content-length')
  const type = answer.headers.get('content-type') ?? ''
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
