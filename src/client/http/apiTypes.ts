import type { EndpointDefinition } from '@/contract/endpoint'

/** The part of `fetch` that the client needs. */
export type FetchFunction = (url: string, init: RequestInit) => Promise<Pick<Response, 'status' | 'text'>>

export interface UploadProgress {
  loaded: number
  total: number
}

export interface ApiClientOptions {
  /** The platform's `fetch` by default. */
  fetch?: FetchFunction
  /** Time limit of each call that doesn't set `timeoutMs` itself. */
  timeoutMs?: number
  /** Without an origin, URLs are relative. */
  origin?: string | null
  /** Version of the coin data that the app understands. */
  commerceProfile?: string
  /** Optional response features that the app understands. */
  features?: readonly string[]
  /** Returns headers that are sent with every call, such as cookies. */
  getHeaders?: () => Promise<Record<string, string>>
  resolveEndpoint?: (method: string, path: string) => EndpointDefinition | null
}

export interface ApiCallOptions {
  /** GET by default. */
  method?: string
  /** A JSON value or a multipart form. */
  body?: unknown
  signal?: AbortSignal
  timeoutMs?: number
  keepalive?: boolean
  /**
   * Id of the viewer for whom the caller acts. The service refuses the call if another viewer is signed in.
   */
  expectedViewer?: string | null
  /** Called only for multipart forms, and only where the platform reports upload progress. */
  onUploadProgress?: (progress: UploadProgress) => void
}

/** Returns the operation's checked `data` or throws a `ClientError`. */
export type ApiCall = <Data = unknown>(path: string, options?: ApiCallOptions) => Promise<Data>
