import type { z } from 'zod'

export type EndpointMethod = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE'

/**
 * One operation of the service's HTTP API. Where a schema is null, that part of the call is not validated.
 */
export interface EndpointDefinition<
  Response extends z.ZodType = z.ZodType,
  Request extends z.ZodType | null = z.ZodType | null,
  Query extends z.ZodType | null = z.ZodType | null,
> {
  readonly operationId: string
  readonly method: EndpointMethod
  /** In the path, a segment such as `:id` stands for any non-empty text. */
  readonly path: string
  readonly featureIds: readonly string[]
  readonly response: Response
  readonly request: Request
  readonly headers: z.ZodObject | null
  readonly query: Query
  readonly audience: 'public' | 'admin' | 'infrastructure'
  /** "json" responses are wrapped in an `ApiEnvelope`, "bytes" are files, "auth" are redirects. */
  readonly transport: 'json' | 'bytes' | 'auth'
  /** Present when the body has an idempotency key, so that repeating the call has no further effect. */
  readonly idempotency?: 'body'
  readonly successStatuses?: readonly number[]
  readonly multipart?: true
  readonly multipartFields?: z.ZodType
}

export type EndpointOptions = Partial<EndpointDefinition>

/**
 * `path` is written without "/api/", and `features` is a comma-separated list. `options` override all
 * defaults.
 */
export function defineEndpoint(
  operationId: string,
  method: EndpointMethod,
  path: string,
  features: string,
  response: z.ZodType,
  request: z.ZodType | null = null,
  options: EndpointOptions = {},
): EndpointDefinition {
  return {
    operationId,
    method,
    path: `/api/${path}`,
    featureIds: features.split(','),
    response,
    request,
    headers: null,
    query: null,
    audience: features === 'AD01' ? 'admin' : 'public',
    transport: 'json',
    ...options,
  }
}

type PathTemplate = { segments: string[]; endpoint: EndpointDefinition }

/** Caches the path templates of each list of endpoints, grouped by method and number of segments. */
const indexes = new WeakMap<readonly EndpointDefinition[], Map<string, PathTemplate[]>>()

function templateIndexOf(endpoints: readonly EndpointDefinition[]): Map<string, PathTemplate[]> {
  const cachedIndex = indexes.get(endpoints)
  if (cachedIndex) return cachedIndex
  const index = new Map<string, PathTemplate[]>()
  for (const endpoint of endpoints) {
    const segments = endpoint.path.split('/')
    const key = `${endpoint.method} ${segments.length}`
    const templates = index.get(key)
    if (templates) templates.push({ segments, endpoint })
    else index.set(key, [{ segments, endpoint }])
  }
  indexes.set(endpoints, index)
  return index
}

/**
 * Returns the first endpoint whose method and path match. `path` may have a query string, which is ignored.
 * Percent-encoded characters are not decoded.
 */
export function matchEndpoint(
  endpoints: readonly EndpointDefinition[],
  method: string,
  path: string,
): EndpointDefinition | null {
  const [route = ''] = path.split('?')
  const segments = route.split('/')
  const templates = templateIndexOf(endpoints).get(`${method} ${segments.length}`) ?? []
  const matchingTemplate = templates.find(template =>
    template.segments.every((expected, position) =>
      expected.startsWith(':') ? segments[position] !== '' : segments[position] === expected,
    ),
  )
  return matchingTemplate?.endpoint ?? null
}
