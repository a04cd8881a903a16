import type { IncomingMessage } from 'node:http'

/** The address that a request asks for, or null when it cannot be read, as with a "%" that stands alone. */
export function requestUrl(request: IncomingMessage, port: number): URL | null {
  try {
    const url = new URL(`http://localhost:${port}${request.url ?? '/'}`)
    decodeURIComponent(url.pathname)
    return url
  } catch {
    return null // an address that is no address names nothing
  }
}
