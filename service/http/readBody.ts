import type { IncomingMessage } from 'node:http'
import { HttpError } from './httpError'

/** Returns the whole body. Throws when it gets larger than `limit` bytes. */
export async function readBody(request: IncomingMessage, limit: number): Promise<Buffer> {
  const chunks: Buffer[] = []
  let size = 0
  for await (const chunk of request) {
    size += chunk.length
    if (size > limit) throw new HttpError(413, 'REQUEST_TOO_LARGE', 'The request is too large.')
    chunks.push(chunk)
  }
  return Buffer.concat(chunks)
}

export async function readJson(request: IncomingMessage, limit: number): Promise<unknown> {
  const body = await readBody(request, limit)
  if (body.length === 0) return undefined
  try {
    return JSON.parse(body.toString('utf8'))
  } catch {
    throw new HttpError(400, 'INPUT_INVALID', 'The request holds no readable JSON.')
  }
}

/** Returns the request's body as `FormData`. */
export async function readForm(request: IncomingMessage, limit: number): Promise<unknown> {
  const body = await readBody(request, limit)
  const headers = { 'content-type': request.headers['content-type'] ?? '' }
  try {
    return await new Response(new Uint8Array(body), { headers }).formData()
  } catch {
    throw new HttpError(400, 'INPUT_INVALID', 'The request holds no readable form.')
  }
}
