import type { IncomingMessage } from 'node:http'
import { toApiIssues } from '@/contract/envelope'
import type { EndpointDefinition } from '@/contract/endpoint'
import { vordaEndpoints } from '@/contract/endpoints'
import { findEndpoint } from '@/contract/findEndpoint'
import { isUiLocale } from '@/copy/locales'
import { readForm, readJson } from '../http/readBody'
import { HttpError, notFound } from '../http/httpError'
import type { Account, World } from '../world/createWorld'
import type { Handlers } from './handler'

const BODY_LIMIT = 1_048_576
/** A form may contain a video. */
const FORM_LIMIT = 110 * 1_048_576

function pathParams(template: string, path: string) {
  const pathSegments = path.split('/')
  return Object.fromEntries(
    template
      .split('/')
      .flatMap((segment, index) =>
        segment.startsWith(':') ? [[segment.slice(1), decodeURIComponent(pathSegments[index] ?? '')]] : [],
      ),
  )
}

function parseInput(schema: EndpointDefinition['request'], value: unknown): unknown {
  if (!schema) return value
  const result = schema.safeParse(value)
  if (result.success) return result.data
  const issues = toApiIssues(result.error)
  throw new HttpError(400, 'INPUT_INVALID', 'Some entries need attention.', { issues })
}

function cookieLocale(cookie: string | undefined) {
  const locale = /(?:^|;\s*)vorda_locale=([^;]*)/.exec(cookie ?? '')?.[1]
  return isUiLocale(locale) ? locale : null
}

interface CallContext {
  world: World
  account: Account | null
  endSessions: () => Promise<void>
  handlers: Handlers
}

async function readRequestBody(
  request: IncomingMessage,
  { multipart }: EndpointDefinition,
): Promise<unknown> {
  if (request.method === 'GET') return undefined
  return multipart ? readForm(request, FORM_LIMIT) : readJson(request, BODY_LIMIT)
}

/**
 * Returns the data for the response. Throws an `HttpError` if the operation refuses, and an `Error` if the
 * data breaks the contract.
 */
export async function runOperation(
  request: IncomingMessage,
  url: URL,
  { world, account, endSessions, handlers }: CallContext,
) {
  const endpoint = findEndpoint(request.method ?? 'GET', url.pathname)
  if (!endpoint) {
    const acceptsOtherMethod = vordaEndpoints.some(({ method }) => findEndpoint(method, url.pathname))
    throw acceptsOtherMethod
      ? new HttpError(405, 'NOT_FOUND', 'This address does not take that method.')
      : notFound()
  }
  const body = await readRequestBody(request, endpoint)
  const handlersById: Readonly<Record<string, unknown>> = handlers
  const handler = handlersById[endpoint.operationId]
  if (typeof handler !== 'function') {
    throw new HttpError(501, 'API_UNAVAILABLE', `The local service does not answer ${endpoint.operationId}.`)
  }
  const expectedViewerId = request.headers['x-vorda-viewer']
  if (expectedViewerId && expectedViewerId !== account?.id) {
    throw new HttpError(409, 'SESSION_CHANGED', 'Your session changed. Refresh and try again.')
  }
  const locale = cookieLocale(request.headers.cookie)
  // A new account gets the language of its first request.
  if (account) account.uiLocale ??= locale
  const query = Object.fromEntries(url.searchParams)
  const data: unknown = await handler({
    world,
    account,
    locale: locale ?? 'en',
    // Phones, emulators and browsers use different names for this machine, so URLs in the response need the
    // name in the request.
    origin: `http://${request.headers.host ?? url.host}`,
    inBrowser: 'sec-fetch-site' in request.headers,
    endSessions,
    params: pathParams(endpoint.path, url.pathname),
    query: parseInput(endpoint.query, query),
    body: parseInput(endpoint.request, body),
  })
  const validation = endpoint.response.safeParse(data)
  if (!validation.success)
    throw new Error(`${endpoint.operationId} answers outside the contract: ${validation.error.message}`)
  return data
}
