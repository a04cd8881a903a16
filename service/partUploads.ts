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
export function createPartUploadUrl(origin: string, now: number, part: Omit<UploadPart, 'until'>): string {
  const key = randomBytes(24).toString('base64url')
  uploadParts.set(key, { ...part, until: now + URL_LIFETIME_MS })
  return origin + PART_UPLOAD_PATH + key
}

/** Stores the part that the app sends to a URL of `createPartUploadUrl`, which ends with `key`. */
export async function receiveUploadPart(
  request: IncomingMessage,
  response: ServerResponse,
  key: string,
  now: number,
) {
  const part = uploadParts.get(key)
  /** Closes the connection, as the body may not have been read. */
  const refuse = (status: number) => void response.writeHead(status, { connection: 'close' }).end()
  if (request.method !== 'PUT') return refuse(405)
  if (!part || part.until < now) return refuse(403)
  const bytes = await readBody(request, part.length)
  if (bytes.length !== part.length) return refuse(400)
  // The flag "r+" keeps the parts that the file already contains.
  const handle = await open(part.file, 'r+')
  try {
    await handle.write(bytes, 0, bytes.length, part.start)
  } finally {
    await handle.close()
  }
  const etag = `"${createHash('md5').update(bytes).digest('hex')}"`
  part.onStored(etag)
  response.writeHead(200, { etag }).end()
}
