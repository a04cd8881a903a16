import { createReadStream } from 'node:fs'
import { readFile, stat } from 'node:fs/promises'
import type { IncomingMessage, ServerResponse } from 'node:http'
import path from 'node:path'
import { pipeline } from 'node:stream/promises'
import { promisify } from 'node:util'
import { gzip } from 'node:zlib'

const TYPES: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.m3u8': 'application/vnd.apple.mpegurl',
  '.mov': 'video/quicktime',
  '.mp4': 'video/mp4',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ts': 'video/mp2t',
  '.ttf': 'font/ttf',
  '.vtt': 'text/vtt; charset=utf-8',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
}
const COMPRESSIBLE = /\.(css|html|js|json|svg)$/

const gzippedFiles = new Map<string, Buffer>()

async function gzipFile(file: string, version: string) {
  const key = `${version} ${file}`
  const cachedFile = gzippedFiles.get(key)
  if (cachedFile) return cachedFile
  const gzippedFile = await promisify(gzip)(await readFile(file))
  gzippedFiles.set(key, gzippedFile)
  return gzippedFile
}

/**
 * Returns the first and last byte of the requested range, null for the whole file, or 'unsatisfiable' if the
 * file has no such bytes.
 */
export function byteRange(
  header: string | undefined,
  size: number,
): [number, number] | 'unsatisfiable' | null {
  const match = /^bytes=(\d*)-(\d*)$/.exec(header ?? '')
  if (!match || (!match[1] && !match[2])) return null
  const start = match[1] ? Number(match[1]) : Math.max(0, size - Number(match[2]))
  const end = match[1] && match[2] ? Math.min(Number(match[2]), size - 1) : size - 1
  return start <= end && start < size ? [start, end] : 'unsatisfiable'
}

/** Players often cancel a video before its end. Other errors, such as those of the disk, are thrown again. */
function ignoreAbort(error: NodeJS.ErrnoException) {
  if (error.code !== 'ERR_STREAM_PREMATURE_CLOSE') throw error
}

/**
 * Sends a whole file, compressed if possible, or the requested range. Does not check whether the caller may
 * read `file`.
 */
export async function sendFile(
  request: IncomingMessage,
  response: ServerResponse,
  file: string,
  cacheControl: string,
) {
  const stats = await stat(file)
  if (response.destroyed) return
  if (!stats.isFile()) return void response.writeHead(404).end()
  const { size, mtimeMs } = stats
  response.setHeader('content-type', TYPES[path.extname(file)] ?? 'application/octet-stream')
  response.setHeader('cache-control', cacheControl)

  if (COMPRESSIBLE.test(file) && request.headers['accept-encoding']?.includes('gzip')) {
    const body = await gzipFile(file, String(mtimeMs))
    response.setHeader('content-encoding', 'gzip')
    response.setHeader('content-length', body.length)
    response.end(request.method === 'HEAD' ? undefined : body)
    return
  }

  const range = byteRange(request.headers.range, size)
  response.setHeader('accept-ranges', 'bytes')
  if (range === 'unsatisfiable') {
    response.writeHead(416, { 'content-range': `bytes */${size}` }).end()
    return
  }
  const [start, end] = range ?? [0, size - 1]
  if (range) response.setHeader('content-range', `bytes ${start}-${end}/${size}`)
  response.writeHead(range ? 206 : 200, { 'content-length': end - start + 1 })
  if (request.method === 'HEAD' || size === 0) response.end()
  else await pipeline(createReadStream(file, { start, end }), response).catch(ignoreAbort)
}
