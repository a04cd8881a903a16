import { createHash, randomBytes } from 'node:crypto'
import { open } from 'node:fs/promises'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { readBody } from './http/readBody'

/**
 * Path to which the app uploads the parts of large files. The real service has a separate storage service for
 * them.
 */
export const PART_UPLOAD_PATH = '/storage/'

const URL_LIFETIME_MS = 900_000

interface UploadPart {
  file: string
  start: number
  length: number
  until: number
  onStored: (etag: string) => void
}

const uploadParts = new Map<string, UploadPart>()

/** Returns a URL that accepts one part of a file for 15 minutes, without signing in. */
export function createPartUploadUrl(origin: string, now: number, place: Omit<UploadPart, 'until'>): string {
  const key = randomBytes(24).toString('base64url')
  uploadParts.set(key, { ...place, until: now + URL_LIFETIME_MS })
  return origin + PART_UPLOAD_PATH + key
}

export async function receiveUploadPart(
  request: IncomingMessage,
  response: ServerResponse,
  key: string,
  now: number,
) {
  const place = uploadParts.get(key)
  const refuse = (status: number) => void response.writeHead(status, { connection: 'close' }).end()
  if (request.method !== 'PUT') return refuse(405)
  if (!place || place.until < now) return refuse(403)
  const bytes = await readBody(request, place.length)
  if (bytes.length !== place.length) return refuse(400)
  const handle = await open(place.file, 'r+')
  try {
    await handle.write(bytes, 0, bytes.length, place.start)
  } finally {
    await handle.close()
  }
  const etag = `"${createHash('md5').update(bytes).digest('hex')}"`
  place.onStored(etag)
  response.writeHead(200, { etag }).end()
}
