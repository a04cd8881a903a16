import { randomBytes } from 'node:crypto'
import http, { type IncomingMessage, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import path from 'node:path'
import { toNodeHandler } from 'better-auth/node'
import { addSampleAccounts, createAuth, type Auth } from './auth'
import { APP_SESSION_PATH, isCreatorPage, openAppSession, sendCreatorPage } from './creatorSite'
import { forwardTo } from './http/forwardTo'
import { sendMessageCatalog } from './http/messageCatalog'
import { HttpError } from './http/httpError'
import { requestUrl } from './http/requestUrl'
import { sendFile } from './http/sendFile'
import { NORMAL_CONDITIONS, applyNetworkConditions, type NetworkConditions } from './http/networkConditions'
import type { WebApp } from './http/webApp'
import { IDENTITY_SCRIPT_PATH, identityScript } from './identity'
import { isWebsitePage, sendWebsitePage } from './websitePages'
import { createMailbox } from './mailbox'
import { runOperation } from './operations/runOperation'
import type { Handlers } from './operations/handler'
import { shortLinkTarget } from './operations/attribution'
import { handlers as allHandlers } from './operations/handlers'
import { PROVIDER_PAGES_PATH, sendProviderPage } from './signInProviders'
import { seedAccount } from './records/seedAccount'
import { isUrlExpired } from './records/playback'
import { publicCatalog } from './records/publicCatalog'
import { subtitleFile } from './records/subtitles'
import { uploadPath } from './records/uploads'
import { blurredPosterUrl } from './records/works'
import { createServicePage } from './createServicePage'
import { PART_UPLOAD_PATH, receiveUploadPart } from './partUploads'
import { createWorld } from './world/createWorld'

const MEDIA = path.join(__dirname, 'content/media')
const UPLOADS_PATH = '/media/uploads/'
const MEDIA_CACHE_CONTROL = 'public, max-age=3600'
const MESSAGES_PATH = '/i18n/messages/'
/** Paths that another service handles if the app shows its data. */
const FORWARDED_PATHS = /^\/(api|media)\//
/** Hosts at which browsers, and the phones of Android's emulator, reach this machine. */
const OWN_HOSTS = ['localhost', '127.0.0.1', '10.0.2.2']

interface ServiceOptions {
  /** The first port to try. If it is taken, the service uses the next free one. */
  port: number
  app: WebApp
  /** Called with unexpected errors of the service. The app gets only status 500 for them. */
  onFault: (fault: unknown) => void
  handlers?: Handlers
  /**
   * Origin of the service whose data the app shows. Calls, and requests for pictures and videos, are forwarded
   * to it unless it is this service.
   */
  apiOrigin?: string
}

/**
 * Closes the connection after the response if the request's body has not arrived completely. Otherwise the
 * rest of the body could block the next request.
 */
function closeIfIncomplete(response: ServerResponse) {
  if (!response.req.complete) response.setHeader('connection', 'close')
}

function sendJson(response: ServerResponse, status: number, content: object) {
  // A response that has already begun can only be cut off.
  if (response.headersSent) return void response.destroy()
  closeIfIncomplete(response)
  response.writeHead(status, {
    'content-type': 'application/json; charset=utf-8',
    'cache-control': 'no-store',
  })
  response.end(JSON.stringify(content))
}

/** Starts the server at `port` or, if that is taken, at the next free one. Returns the port. */
function listen(server: http.Server, port: number): Promise<number> {
  return new Promise((resolve, reject) => {
    server.once('error', (error: NodeJS.ErrnoException) => {
      if (error.code === 'EADDRINUSE' && port > 0 && port < 65_535) resolve(listen(server, port + 1))
      else reject(error)
    })
    server.listen(port, '127.0.0.1', () => {
      // The listener above would swallow later errors, as the promise can't be rejected any more.
      server.removeAllListeners('error')
      resolve((server.address() as AddressInfo).port)
    })
  })
}

/** Starts the whole service on one local port: API, sign-in, pictures, videos and the web app. */
export async function createService({
  port: firstPort,
  app,
  onFault,
  handlers = allHandlers,
  apiOrigin,
}: ServiceOptions) {
  const world = createWorld()
  const mailbox = createMailbox()
  /** Resolves `ready`, for which all requests wait. Called once the sample accounts exist. */
  let markReady = () => {}
  const ready = new Promise<void>(resolve => (markReady = resolve))
  const server = http.createServer((request, response) => {
    const handling = ready.then(() => handleRequest(request, response))
    handling.catch((fault: unknown) => {
      const isFileMissing = fault instanceof Error && 'code' in fault && fault.code === 'ENOENT'
      const status = isFileMissing ? 404 : fault instanceof HttpError ? fault.status : 500
      if (status === 500) onFault(fault)
      if (response.headersSent) return void response.destroy()
      closeIfIncomplete(response)
      response.writeHead(status).end()
    })
  })
  const port = await listen(server, firstPort)
  const ownOrigins = OWN_HOSTS.map(host => `http://${host}:${port}`)
  const forward = apiOrigin && !ownOrigins.includes(new URL(apiOrigin).origin) ? forwardTo(apiOrigin) : null

  const startAuth = async () => {
    const secret = randomBytes(32).toString('base64')
    const auth = createAuth({ port, mailbox, secret, onUser: world.getOrCreateAccount })
    await addSampleAccounts(auth)
    // Removes the e-mails to the sample accounts and, after a restart, all earlier ones.
    mailbox.empty()
    return auth
  }
  let auth: Auth = await startAuth()

  async function handleApiRequest(request: IncomingMessage, response: ServerResponse, url: URL) {
    try {
      const session = await auth.api.getSession({
        headers: new Headers({ cookie: request.headers.cookie ?? '' }),
      })
      const account = session ? world.getOrCreateAccount(session.user) : null
      // Has an effect only at the account's first request.
      if (account) seedAccount(world, account)
      const endSessions = async () => {
        const { internalAdapter } = await auth.$context
        if (account) await internalAdapter.deleteUserSessions(account.id)
      }
      const data = await runOperation(request, url, { world, account, endSessions, handlers })
      sendJson(response, 200, { data })
    } catch (fault) {
      if (fault instanceof HttpError) {
        const { status, code, message, details } = fault
        return sendJson(response, status, { error: { code, message, ...details } })
      }
      // The caller disconnected before the request was complete, so no response is needed.
      if (fault === request.errored) return
      onFault(fault)
      sendJson(response, 500, {
        error: { code: 'REQUEST_FAILED', message: 'The service failed. Try again.' },
      })
    }
  }

  let networkConditions = NORMAL_CONDITIONS
  const setNetworkConditions = (next: Partial<NetworkConditions>) => {
    networkConditions = { ...NORMAL_CONDITIONS, ...next }
  }
  const handleServicePage = createServicePage({
    world,
    mailbox,
    networkConditions: () => networkConditions,
    setNetworkConditions,
    restart: async scenario => {
      world.reset(scenario)
      auth = await startAuth()
    },
  })

  async function handleRequest(request: IncomingMessage, response: ServerResponse) {
    const url = requestUrl(request, port)
    if (!url) {
      const error = { code: 'INPUT_INVALID', message: 'This address cannot be read.' }
      return sendJson(response, 400, { error })
    }
    const isServicePage = url.pathname === '/service' || url.pathname.startsWith('/service/')
    if (!isServicePage && !(await applyNetworkConditions(networkConditions, request, response))) return
    if (forward && FORWARDED_PATHS.test(url.pathname)) return forward(request, response)
    if (url.pathname.startsWith('/api/auth/')) return toNodeHandler(auth)(request, response)
    // Blurred posters, app sessions and subtitles also have paths below `/api/`, so they come first.
    const blurredPoster = publicCatalog(world).series.find(
      one => blurredPosterUrl(one) === url.pathname,
    )?.blurredPoster
    if (blurredPoster)
      return sendFile(request, response, path.join(MEDIA, blurredPoster), MEDIA_CACHE_CONTROL)
    if (url.pathname === APP_SESSION_PATH) return openAppSession(request, response, url, auth)
    const subtitlePath = subtitleFile(world, url.pathname)
    if (subtitlePath) return sendFile(request, response, path.join(MEDIA, subtitlePath), 'no-store')
    if (url.pathname.startsWith('/api/')) return handleApiRequest(request, response, url)
    const linkTarget = shortLinkTarget(world, url.pathname)
    if (linkTarget) return void response.writeHead(302, { location: linkTarget }).end()
    // Shared links to posts have the website's path, `/posts/`. The app's own path is `/post/`.
    if (url.pathname.startsWith('/posts/')) {
      return void response.writeHead(302, { location: url.pathname.replace('/posts/', '/post/') }).end()
    }
    if (url.pathname.startsWith(PROVIDER_PAGES_PATH)) return sendProviderPage(response, url)
    if (isServicePage) return handleServicePage(request, response, url)
    if (isWebsitePage(url.pathname)) return sendWebsitePage(response, url.pathname)
    // When the app's version is too old, a dialog covers all its pages. The dialog's "Support" link leads
    // here, so the service sends the website's page instead of the app's.
    if (url.pathname === '/support' && world.scenarioSettings.versions?.minimum) {
      return sendWebsitePage(response, '/en/support')
    }
    if (url.pathname === IDENTITY_SCRIPT_PATH) {
      return void response.writeHead(200, { 'content-type': 'text/javascript' }).end(identityScript)
    }
    if (url.pathname.startsWith(MESSAGES_PATH)) {
      return sendMessageCatalog(request, response, url.pathname.slice(MESSAGES_PATH.length))
    }
    if (url.pathname.startsWith(PART_UPLOAD_PATH)) {
      return receiveUploadPart(request, response, url.pathname.slice(PART_UPLOAD_PATH.length), world.clock())
    }
    if (url.pathname.startsWith(UPLOADS_PATH)) {
      return sendFile(
        request,
        response,
        uploadPath(url.pathname.slice(UPLOADS_PATH.length)),
        MEDIA_CACHE_CONTROL,
      )
    }
    if (url.pathname.startsWith('/media/')) {
      if (isUrlExpired(url, world.clock())) return void response.writeHead(403).end()
      const file = path.join(MEDIA, path.normalize(url.pathname.slice('/media'.length)))
      return sendFile(request, response, file, MEDIA_CACHE_CONTROL)
    }
    if (isCreatorPage(request, url)) return sendCreatorPage(response, url)
    return app.serve(request, response)
  }

  markReady()
  server.on('upgrade', (request, socket, head) =>
    app.upgrade ? app.upgrade(request, socket, head) : socket.destroy(),
  )

  return {
    port,
    url: `http://localhost:${port}`,
    showsOtherService: forward !== null,
    world,
    setNetworkConditions,
    close: () =>
      new Promise<void>(resolve => {
        server.close(() => resolve())
        server.closeAllConnections()
      }),
  }
}
