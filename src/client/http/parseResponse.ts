import type { z } from 'zod'
import type { EndpointDefinition } from '@/contract/endpoint'
import { ApiErrorSchema, type ApiError } from '@/contract/envelope'
import { parsedJson } from '@/rules/parsedJson'
import { ClientError, UNAVAILABLE_MESSAGE } from './ClientError'

function serviceError(error: ApiError, status: number): ClientError {
  // The message of a server error is not meant for viewers.
  if (status >= 500) return new ClientError(error.code, UNAVAILABLE_MESSAGE, status)
  return new ClientError(error.code, error.message, status, error.fields, error.issues)
}

/**
 * Returns the issues that name the wrong fields. A union has only one issue, "Invalid input", so this returns
 * those of the schema that comes closest to matching.
 */
function fieldIssues(issue: z.core.$ZodIssue): z.core.$ZodIssue[] {
  const alternatives = issue.code === 'invalid_union' ? [...issue.errors] : []
  const [closest] = alternatives.sort((one, other) => one.length - other.length)
  if (!closest) return [issue]
  return closest.flatMap(inner => fieldIssues({ ...inner, path: [...issue.path, ...inner.path] }))
}

/**
 * Describes what is wrong with the `data` or `error` of a response, without its values. If many items of a
 * list have the same wrong field, only the first one is named.
 */
function describeIssues(kind: 'data' | 'error', { issues }: z.ZodError): string {
  const descriptions = new Map<string, string>()
  for (const { path, message } of issues.flatMap(fieldIssues)) {
    const field = path.filter(step => typeof step !== 'number').join('.')
    if (!descriptions.has(field)) descriptions.set(field, `${[kind, ...path].join('.')}: ${message}`)
  }
  return [...descriptions.values()].join('; ')
}

/**
 * Returns the data of a response after checking it. Throws when the response is an error or isn't in the
 * service's format. In the second case, the error's `cause` says what is wrong.
 */
export function parseResponse(
  text: string,
  status: number,
  response: EndpointDefinition['response'],
): unknown {
  const invalidResponse = (cause: string) =>
    Object.assign(new ClientError('INVALID_RESPONSE', UNAVAILABLE_MESSAGE, status), { cause })
  const envelope = parsedJson(text)
  if (typeof envelope !== 'object' || envelope === null) throw invalidResponse('not a JSON object')

  // The only field of a valid response is either `data` or `error`.
  const [[kind, content] = [], ...more] = Object.entries(envelope)
  if (more.length > 0 || (kind !== 'data' && kind !== 'error')) {
    throw invalidResponse('not an object with either "data" or "error"')
  }
  if (kind === 'error') {
    const error = ApiErrorSchema.safeParse(content)
    throw error.success
      ? serviceError(error.data, status)
      : invalidResponse(describeIssues(kind, error.error))
  }

  if (status < 200 || status > 299) throw new ClientError('REQUEST_FAILED', UNAVAILABLE_MESSAGE, status)
  const result = response.safeParse(content)
  if (!result.success) throw invalidResponse(describeIssues(kind, result.error))
  return result.data
}
