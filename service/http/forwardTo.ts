import http, { type IncomingMessage, type ServerResponse } from 'node:http'
import https from 'node:https'
import { pipeline } from 'node:stream'

/**
 * Changes a cookie of an https service so that the page at http://localhost can store it. Browsers refuse
 * cookies for another domain, and Safari also refuses secure ones, whose names may begin with "__Secure-".
 */
const toPageCookie = (cookie: string) =>
  cookie
    .replace(/^__/, 'local__')
    .replace(/;\s*(domain=[^;]*|secure|partitioned|samesite=none)\s*(?=;|$)/gi, '')

/** Gives the cookies that `toPageCookie` has renamed their own names again. */
const toServiceCookies = (cookies: string) => cookies.replace(/(^|;\s*)local__/g, '$1__')

/**
 * Returns a function that forwards requests to the service at `address`. The app in a browser can't call that
 * service itself, because the browser would not send the session cookie to another host than the page's.
 */
export function forwardTo(address: string) {
  const service = new URL(address)
  const { request: send } = service.protocol === 'https:' ? https : http
  return (request: IncomingMessage, response: ServerResponse) => {
    const headers = { ...request.headers, host: service.host }
    const { cookie, origin, referer } = headers
    if (cookie) headers.cookie = toServiceCookies(cookie)
    // The service knows only its own origin. Those of other websites stay as they are, so that it refuses them.
    const pageOrigin = `http://${request.headers.host}`
    if (origin === pageOrigin) headers.origin = service.origin
    if (referer?.startsWith(`${pageOrigin}/`)) headers.referer = referer.replace(pageOrigin, service.origin)

    const forwarded = send(service, { path: request.url, method: request.method, headers })
    forwarded.on('response', answer => {
      const cookies = answer.headers['set-cookie']?.map(toPageCookie) ?? []
      response.writeHead(answer.statusCode ?? 502, { ...answer.headers, 'set-cookie': cookies })
      // Unlike `pipe`, this also ends both connections when one of them breaks.
      pipeline(answer, response, () => {})
    })
    forwarded.on('error', ({ message, code }: NodeJS.ErrnoException) => {
      if (response.headersSent || response.destroyed) return void response.destroy()
      // The message is empty if the host has several addresses.
      const failure = `${service.origin} does not answer: ${message || code}`
      console.error(failure)
      response.writeHead(502).end(failure)
    })
    // Ends the forwarded request when the browser cancels an upload.
    response.on('close', () => forwarded.destroy())
    request.pipe(forwarded)
  }
}
