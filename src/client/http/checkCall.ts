import type { EndpointDefinition } from '@/contract/endpoint'
import { toApiIssues } from '@/contract/envelope'
import { ClientError } from './ClientError'

// oxlint-disable-next-line no-control-regex -- control characters are what it looks for
const FORBIDDEN = /[\u0000-\u0020\u007f\\#]/
/**
 * An encoded slash, backslash or dot. The service could decode it and use another path than the one checked
 * here.
 */
const ENCODED_SEPARATOR = /%(?:2f|5c|2e)/i

const inputError = (message: string) => new ClientError('INPUT_INVALID', message, 400)

/** Throws if the path is not below `/api/`, or contains anything that could lead to another address. */
export function checkPath(path: string) {
  const [route = ''] = path.split('?')
  const hasDotSegment = route.split('/').some(segment => segment === '.' || segment === '..')
  if (!path.startsWith('/api/') || FORBIDDEN.test(path) || ENCODED_SEPARATOR.test(route) || hasDotSegment) {
    throw new ClientError('INVALID_PATH', 'This application address is not allowed.', 400)
  }
}

function checkQuery(schema: NonNullable<EndpointDefinition['query']>, path: string) {
  const start = path.indexOf('?')
  // `URLSearchParams` ignores a "?" at the start of a text. The path's own "?" is therefore included, so that
  // a second "?" stays part of the query.
  const entries = [...new URLSearchParams(start < 0 ? '' : path.slice(start))]
  const query = Object.fromEntries(entries)
  const hasRepeatedName = Object.keys(query).length < entries.length
  if (hasRepeatedName || !schema.safeParse(query).success) throw inputError('Invalid application query.')
}

/** Checks query and body against the contract before anything is sent. */
export function checkInput({ query, multipart, request }: EndpointDefinition, path: string, body: unknown) {
  if (query) checkQuery(query, path)
  if (multipart && !(body instanceof FormData)) throw inputError('A multipart upload is required.')
  const result = request?.safeParse(body)
  if (result?.error) {
    const message = 'Some entries need attention. Check the highlighted fields.'
    throw new ClientError('INPUT_INVALID', message, 400, undefined, toApiIssues(result.error))
  }
}
