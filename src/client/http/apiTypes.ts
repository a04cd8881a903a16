import type { EndpointDefinition } from '@/contract/endpoint'

/** What the client needs of a transport; every `fetch` fits. */
export type Send = (url: string, init: RequestInit) => Promise<Pick<Response, 'status' | 'text'>>

export interface UploadProgress {
  loaded: number
  total: number
}

export interface ApiClientOptions {
  /** The platform's own by default. */
  fetch?: Send
  /** The limit of one call unless it names its own. */
  timeoutMs?: number
  /** Without an origin the path alone is the address. */
  origin?: string | null
  /** The generation of coin answers that the app reads. */
  commerceProfile?: string
  /** What the app understands beyond the oldest answers. */
  features?: readonly string[]
  /** The headers that every call begins with. */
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
  /** The viewer for whom the caller acts; the service refuses the call for anybody else. */
  expectedViewer?: string | null
  /** Only for multipart forms, and only where the platform tells. */
  onUploadProgress?: (progress: UploadProgress) => void
}

/** Gives the operation's checked `data` or fails with a `ClientError`. */
export type ApiCall = <Data = unknown>(path: string, options?: ApiCallOptions) => Promise<Data>
