import { existsSync, statSync } from 'node:fs'
import http, { type IncomingMessage, type ServerResponse } from 'node:http'
import path from 'node:path'
import type { Duplex } from 'node:stream'
import { sendFile } from './sendFile'

export interface WebApp {
  serve(request: IncomingMessage, response: ServerResponse): Promise<void>
  upgrade?(request: IncomingMessage, socket: Duplex, head: Buffer): void
}

const isFile = (file: string) => existsSync(file) && statSync(file).isFile()

/** Serves the files of a built app, and its `index.html` for all other paths. */
export function builtApp(folder: string): WebApp {
  return {
    async serve(request, response) {
      const requestPath = decodeURIComponent((request.url ?? '/').split('?')[0] ?? '/')
      // Normalizing a path that starts with "/" removes each ".." that would lead out of `folder`.
      const file = path.join(folder, path.normalize(`/${requestPath}`))
      if (isFile(file)) {
        const isHashed = requestPath.startsWith('/_expo/') || requestPath.startsWith('/assets/')
        return sendFile(
          request,
          response,
          file,
          isHashed ? 'public, max-age=31536000, immutable' : 'no-cache',
        )
      }
      // A path with a dot usually names a file, but it can also be a page. Browsers ask for HTML when they
      // open a page, so only other requests get a 404.
      const isPage = request.headers.accept?.includes('text/html')
      if (path.extname(requestPath) && !isPage) return void response.writeHead(404).end()
      return sendFile(request, response, path.join(folder, 'index.html'), 'no-cache')
    },
  }
}

/**
 * Forwards all requests, including those for live reload, to the bundler that rebuilds the app at each
 * change.
 */
export function bundlerProxy(origin: string): WebApp {
  /** Sends the bundler's own origin, because the bundler refuses requests from unknown ones. */
  const forward = (request: IncomingMessage) =>
    http.request(new URL(request.url ?? '/', origin), {
      method: request.method,
      headers: { ...request.headers, host: new URL(origin).host, origin },
    })
  return {
    async serve(request, response) {
      const bundlerRequest = forward(request)
      bundlerRequest.on('response', bundlerResponse => {
        response.writeHead(bundlerResponse.statusCode ?? 502, bundlerResponse.headers)
        bundlerResponse.pipe(response)
      })
      bundlerRequest.on('error', () =>
        response.writeHead(502).end('The bundler does not answer yet. Reload in a moment.'),
      )
      request.pipe(bundlerRequest)
    },
    upgrade(request, socket, head) {
      const bundlerRequest = forward(request)
      // Node ends the service if a connection breaks and nothing listens for its error.
      socket.on('error', () => bundlerRequest.destroy())
      bundlerRequest.on('upgrade', (bundlerResponse, bundlerSocket, bundlerHead) => {
        const headers = Object.entries(bundlerResponse.headers).map(
          ([name, value]) => `${name}: ${String(value)}`,
        )
        // Node has no response object for upgrades, so the bundler's response is written as text.
        socket.write(['HTTP/1.1 101 Switching Protocols', ...headers, '', ''].join('\r\n'))
        if (bundlerHead.length) socket.write(bundlerHead)
        bundlerSocket.write(head)
        bundlerSocket.pipe(socket).pipe(bundlerSocket)
        bundlerSocket.on('error', () => socket.destroy())
        socket.on('error', () => bundlerSocket.destroy())
      })
      bundlerRequest.on('error', () => socket.destroy())
      bundlerRequest.end()
    },
  }
}

/**
 * Used when the app is installed on a phone and there is no web app to serve. Redirects browsers to the page
 * `/service`.
 */
export const redirectToServicePage: WebApp = {
  serve: async (_, response) => void response.writeHead(302, { location: '/service' }).end(),
}

/** Serves two apps on one port: `ipApp` to requests for 127.0.0.1, `defaultApp` to all others. */
export const appsByHost = (defaultApp: WebApp, ipApp: WebApp): WebApp => ({
  serve: (request, response) =>
    (request.headers.host?.startsWith('127.0.0.1') ? ipApp : defaultApp).serve(request, response),
})
