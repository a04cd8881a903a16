import type { EndpointDefinition } from '@/contract/endpoint'
import { ApiErrorSchema } from '@/contract/envelope'
import { parsedJson } from '@/rules/parsedJson'
import { ClientError, UNAVAILABLE_MESSAGE } from './ClientError'

function serviceError(error: unknown, status: number): ClientError | null {
  const { data } = ApiErrorSchema.safeParse(error)
  if (!data) return null
  // The message of a server error is not meant for viewers.
  if (status >= 500) return new ClientError(data.code, UNAVAILABLE_MESSAGE, status)
  return new ClientError(data.code, data.message, status, data.fields, data.issues)
}

/**
 * Returns the data of a response after checking it. Throws when the response is an error or isn't in the
 * service's format.
 */
export function parseResponse(
  text: string,
  status: number,
  response: EndpointDefinition['response'],
): unknown {
  const invalidResponse = () => new ClientError('INVALID_RESPONSE', UNAVAILABLE_MESSAGE, status)
  const envelope = parsedJson(text)
  if (typeof envelope !== 'object' || envelope === null) throw invalidResponse()

  // The only field of a valid response is either `data` or `error`.
  const [entry, ...more] = Object.entries(envelope)
  if (!entry || more.length > 0) throw invalidResponse()
  const [kind, content] = entry
  if (kind === 'error') throw serviceError(content, status) ?? invalidResponse()
  if (kind !== 'data') throw invalidResponse()

  if (status < 200 || status > 299) throw new ClientError('REQUEST_FAILED', UNAVAILABLE_MESSAGE, status)
  const result = response.safeParse(content)
  if (!result.success) throw invalidResponse()
  return result.data
}
