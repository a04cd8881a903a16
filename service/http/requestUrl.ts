import type { IncomingMessage } from 'node:http'

/** Returns the URL of a request, or null if it cannot be decoded, such as one with a single "%". */
export function requestUrl(request: IncomingMessage, port: number): URL | null {
  try {
    const url = new URL(`http://localhost:${port}${request.url ?? '/'}`)
    decodeURIComponent(url.pathname)
    return url
  } catch {
    return null
  }
}
