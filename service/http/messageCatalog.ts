import { createHash } from 'node:crypto'
import { existsSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import type { IncomingMessage, ServerResponse } from 'node:http'
import path from 'node:path'
import { isUiLocale } from '@/copy/locales'

const FOLDER = path.join(__dirname, '../content/messages')

/** Sends the interface texts of one language, or status 304 if the app already has this version. */
export async function sendMessageCatalog(request: IncomingMessage, response: ServerResponse, locale: string) {
  const file = path.join(FOLDER, `${locale}.json`)
  if (!isUiLocale(locale) || !existsSync(file)) return void response.writeHead(404).end()
  const text = await readFile(file, 'utf8')
  const version = createHash('sha256').update(text).digest('hex').slice(0, 16)
  const etag = `"${version}"`
  response.setHeader('etag', etag)
  response.setHeader('cache-control', 'no-cache')
  if (request.headers['if-none-match'] === etag) return void response.writeHead(304).end()
  response.writeHead(200, { 'content-type': 'application/json; charset=utf-8' })
  response.end(JSON.stringify({ locale, version, messages: JSON.parse(text) }))
}
