import type { EndpointDefinition } from '@/contract/endpoint'
import type { ApiCallOptions, ApiClientOptions } from './apiTypes'
import { ClientError } from './ClientError'

function checkProfile(schema: NonNullable<EndpointDefinition['headers']>, headers: Headers) {
  const entries = Object.keys(schema.shape).flatMap(name => {
    const value = headers.get(name)
    return value === null ? [] : [[name, value]]
  })
  if (!schema.safeParse(Object.fromEntries(entries)).success) {
    throw new ClientError('INPUT_INVALID', 'Invalid application profile.', 400)
  }
}

/** Returns the `supplied` headers together with those that describe the app, the viewer and the body. */
export function requestHeaders(
  supplied: Record<string, string>,
  { headers: schema }: EndpointDefinition,
  { commerceProfile, features }: ApiClientOptions,
  { body, expectedViewer }: ApiCallOptions,
): Headers {
  const headers = new Headers(supplied)
  // The profile is the version of the coin data that the app understands. Profile 3 is sent with every call,
  // an older one only to operations whose contract contains this header.
  if (commerceProfile && (schema || commerceProfile === '3')) {
    headers.set('X-Vorda-Commerce-Profile', commerceProfile)
  }
  if (features?.length) headers.set('X-Vorda-Features', features.join(','))
  if (schema) checkProfile(schema, headers)
  // `fetch` sets the content type of a form itself, because only `fetch` knows the boundary between its
  // parts.
  if (body instanceof FormData) headers.delete('Content-Type')
  else if (body !== undefined) headers.set('Content-Type', 'application/json')
  headers.set('Accept', 'application/json')
  if (expectedViewer) headers.set('X-Vorda-Viewer', expectedViewer)
  return headers
}
