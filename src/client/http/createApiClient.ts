import { findEndpoint } from '@/contract/findEndpoint'
import type { ApiCall, ApiCallOptions, ApiClientOptions } from './apiTypes'
import { originOfBareUrl } from './originOfBareUrl'
import { requestHeaders } from './requestHeaders'
import { checkInput, checkPath } from './checkCall'
import { ClientError, UNAVAILABLE_MESSAGE } from './ClientError'
import { parseResponse } from './parseResponse'
import { canReportUploadProgress, createUploadFetch } from './createUploadFetch'
import { CALL_TIMEOUT_MS, startTimeout, UPLOAD_TIMEOUT_MS } from './startTimeout'

export type { ApiCall, ApiCallOptions, ApiClientOptions } from './apiTypes'

function positive(timeoutMs: number): number {
  if (!Number.isFinite(timeoutMs) || timeoutMs <= 0) throw new Error('timeoutMs must be positive')
  return timeoutMs
}

function httpOrigin(value: string): string {
  const url = URL.canParse(value) ? new URL(value) : null
  const origin = url && ['http:', 'https:'].includes(url.protocol) ? originOfBareUrl(url) : null
  if (!origin) throw new Error('origin must be an HTTP(S) origin')
  return origin
}

function encoded(body: unknown): RequestInit['body'] {
  if (body === undefined) return undefined
  return body instanceof FormData ? body : JSON.stringify(body)
}

/** Creates a client for the operations that `resolveEndpoint` knows. */
export function createRegistryClient(
  client: ApiClientOptions & Required<Pick<ApiClientOptions, 'resolveEndpoint'>>,
): ApiCall {
  if (client.timeoutMs !== undefined) positive(client.timeoutMs)
  const origin = client.origin ? httpOrigin(client.origin) : ''

  function transport({ body, onUploadProgress }: ApiCallOptions, restart: () => void) {
    if (client.fetch) return client.fetch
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
    const endpoint = client.resolveEndpoint(method, path)
    if (endpoint?.transport !== 'json') {
      throw new ClientError('INVALID_PATH', 'Unknown application operation.', 400)
    }
    const usual = endpoint.multipart ? UPLOAD_TIMEOUT_MS : CALL_TIMEOUT_MS
    const limitMs = positive(options.timeoutMs ?? client.timeoutMs ?? usual)
    checkInput(endpoint, path, options.body)

    const limit = startTimeout(limitMs, options.signal)
    try {
      if (limit.signal.aborted) throw new Error('The caller has given up already.')
      const supplied = client.getHeaders ? await limit.within(client.getHeaders()) : {}
      const send = transport(options, limit.restart)
      const answer = await limit.within(
        send(origin + path, {
          method,
          credentials: 'same-origin',
          cache: 'no-store',
          redirect: 'error',
          headers: requestHeaders(supplied, endpoint, client, options),
          signal: limit.signal,
          keepalive: options.keepalive,
          body: encoded(options.body),
        }),
      )
      const text = await limit.within(answer.text())
      return parseResponse(text, answer.status, endpoint.response) as Data
    } catch (error) {
      if (limit.timedOut()) {
        const message = 'The request timed out. Check its status before trying again.'
        throw new ClientError('REQUEST_TIMEOUT', message, 0)
      }
      if (options.signal?.aborted) throw new ClientError('REQUEST_ABORTED', 'The request was canceled.', 0)
      if (error instanceof ClientError) throw error
      throw new ClientError('NETWORK_ERROR', UNAVAILABLE_MESSAGE, 0)
    } finally {
      limit.clear()
    }
  }
}

/** Creates a client for every operation of the service. */
export const createApiClient = (options: ApiClientOptions = {}): ApiCall =>
  createRegistryClient({ ...options, resolveEndpoint: options.resolveEndpoint ?? findEndpoint })
