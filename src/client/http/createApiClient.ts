import { findVordaEndpoint } from '@/contract/endpoints'
import { findInitialEndpoint } from '@/contract/operations/initial'
import type { ApiCall, ApiClientOptions } from './apiTypes'
import { createRegistryClient } from './createRegistryClient'

export type { ApiCall, ApiCallOptions, ApiClientOptions } from './apiTypes'

/** The whole list is loaded by the first call that goes beyond a first screen. */
export const findOperation = (method: string, path: string) =>
  findInitialEndpoint(method, path) ?? findVordaEndpoint(method, path)

/** The client for every operation that the app calls. */
export const createApiClient = (options: ApiClientOptions = {}): ApiCall =>
  createRegistryClient({ ...options, resolveEndpoint: options.resolveEndpoint ?? findOperation })
