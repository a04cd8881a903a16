import type { EndpointDefinition } from '@/contract/endpoint'
import { findEndpoint } from '@/contract/findEndpoint'
import { fieldOf } from '@/copy/errorKind'
import type { ApiCall, ApiCallOptions, ApiClientOptions } from './apiTypes'
import { originOfBareUrl } from './originOfBareUrl'
import { requestHeaders } from './requestHeaders'
import { checkInput, checkPath } from './checkCall'
import { ClientError, UNAVAILABLE_MESSAGE } from './ClientError'
import { logFailure } from './logFailure'
import { parseResponse } from './parseResponse'
import { canReportUploadProgress, createUploadFetch } from './createUploadFetch'
import { CALL_TIMEOUT_MS, startTimeout, UPLOAD_TIMEOUT_MS } from './startTimeout'

export type { ApiCall, ApiCallOptions, ApiClientOptions } from './apiTypes'

function requirePositive(timeoutMs: number): number {
  if (!Number.isFinite(timeoutMs) || timeoutMs <= 0) throw new Error('timeoutMs must be positive')
  return timeoutMs
}

function httpOrigin(value: string): string {
  const url = URL.canParse(value) ? new URL(value) : null
  const origin = url && ['http:', 'https:'].includes(url.protocol) ? originOfBareUrl(url) : null
  if (!origin) throw new Error('origin must be an HTTP(S) origin')
  return origin
}

function encodeBody(body: unknown): RequestInit['body'] {
  if (body === undefined) return undefined
  return body instanceof FormData ? body : JSON.stringify(body)
}

function toClientError(error: unknown, hasTimedOut: boolean, callerSignal?: AbortSignal): ClientError {
  if (hasTimedOut) {
    const message = 'The request timed out. Check its status before trying again.'
    return new ClientError('REQUEST_TIMEOUT', message, 0)
  }
  if (callerSignal?.aborted) return new ClientError('REQUEST_ABORTED', 'The request was canceled.', 0)
  if (error instanceof ClientError) return error
  // `createConnectionError` puts the platform's own error, which says more, into `cause`.
  const cause = fieldOf(error, 'cause') ?? error
  return Object.assign(new ClientError('NETWORK_ERROR', UNAVAILABLE_MESSAGE, 0), { cause })
}

function logError(
  { method, path, operationId }: EndpointDefinition,
  { code, status, issues, cause }: ClientError,
) {
  const refusedFields = issues?.map(issue => issue.path.join('.')).join(', ')
  logFailure(`${method} ${path} (${operationId})`, code, `status ${status}`, refusedFields, cause)
}

/** Creates a client for the operations that `resolveEndpoint` knows. */
export function createRegistryClient(
  clientOptions: ApiClientOptions & Required<Pick<ApiClientOptions, 'resolveEndpoint'>>,
): ApiCall {
  if (clientOptions.timeoutMs !== undefined) requirePositive(clientOptions.timeoutMs)
  const origin = clientOptions.origin ? httpOrigin(clientOptions.origin) : ''

  function selectFetch({ body, onUploadProgress }: ApiCallOptions, restart: () => void) {
    if (clientOptions.fetch) return clientOptions.fetch
    if (!onUploadProgress || !(body instanceof FormData) || !canReportUploadProgress())
      return globalThis.fetch
    return createUploadFetch(progress => {
      restart()
      onUploadProgress(progress)
    })
  }

  return async function call<Data>(path: string, options: ApiCallOptions = {}): Promise<Data> {
    checkPath(path)
    const method = (options.method ?? 'GET').toUpperCase()
    const endpoint = clientOptions.resolveEndpoint(method, path)
    if (endpoint?.transport !== 'json') {
      throw new ClientError('INVALID_PATH', 'Unknown application operation.', 400)
    }
    const defaultMs = endpoint.multipart ? UPLOAD_TIMEOUT_MS : CALL_TIMEOUT_MS
    const timeoutMs = requirePositive(options.timeoutMs ?? clientOptions.timeoutMs ?? defaultMs)
    checkInput(endpoint, path, options.body)

    const timeout = startTimeout(timeoutMs, options.signal)
    try {
      if (timeout.signal.aborted) throw new Error('The caller has given up already.')
      const supplied = clientOptions.getHeaders ? await timeout.within(clientOptions.getHeaders()) : {}
      const send = selectFetch(options, timeout.restart)
      const response = await timeout.within(
        send(origin + path, {
          method,
          credentials: 'same-origin',
          cache: 'no-store',
          redirect: 'error',
          headers: requestHeaders(supplied, endpoint, clientOptions, options),
          signal: timeout.signal,
          keepalive: options.keepalive,
          body: encodeBody(options.body),
        }),
      )
      const text = await timeout.within(response.text())
      return parseResponse(text, response.status, endpoint.response) as Data
    } catch (error) {
      const failure = toClientError(error, timeout.timedOut(), options.signal)
      if (failure.code !== 'REQUEST_ABORTED') logError(endpoint, failure)
      throw failure
    } finally {
      timeout.clear()
    }
  }
}

/** Creates a client for every operation of the service. */
export const createApiClient = (options: ApiClientOptions = {}): ApiCall =>
  createRegistryClient({ ...options, resolveEndpoint: options.resolveEndpoint ?? findEndpoint })
