import http, { type IncomingMessage, type ServerResponse } from 'node:http'
import https from 'node:https'
import { pipeline } from 'node:stream'

/** A cookie without a domain belongs to the page's host. Browsers refuse cookies for other domains. */
const withoutDomain = (cookie: string) => cookie.replace(/;\s*domain=[^;]*/i, '')

/**
 * Returns a function that forwards requests to the service at `address`. The app in a browser can't call that
 * service itself, because the browser would not send the session cookie to another host than the page's.
 */
export function forwardTo(address: string) {
  const service = new URL(address)
  const { request: send } = service.protocol === 'https:' ? https : http
  return (request: IncomingMessage, response: ServerResponse) => {
    const headers = { ...request.headers, host: service.host }
    // The service knows only its own origin. Those of other websites stay as they are, so that it refuses them.
    if (headers.origin === `http://${request.headers.host}`) headers.origin = service.origin
    const forwarded = send(service, { path: request.url, method: request.method, headers })
    forwarded.on('response', answer => {
      const cookies = answer.headers['set-cookie']?.map(withoutDomain) ?? []
      response.writeHead(answer.statusCode ?? 502, { ...answer.headers, 'set-cookie': cookies })
      // Unlike `pipe`, this also ends both connections when one of them breaks.
      pipeline(answer, response, () => {})
    })
    forwarded.on('error', ({ message }) => {
      if (response.headersSent) response.destroy()
      else response.writeHead(502).end(`${service.origin} does not answer: ${message}`)
    })
    request.pipe(forwarded)
  }
}
