import { findEndpoint } from '@/contract/findEndpoint'
import type { ApiCall, ApiClientOptions } from './apiTypes'
import { createRegistryClient } from './createRegistryClient'

export type { ApiCall, ApiCallOptions, ApiClientOptions } from './apiTypes'

/** The client for every operation of the service. */
export const createApiClient = (options: ApiClientOptions = {}): ApiCall =>
  createRegistryClient({ ...options, resolveEndpoint: options.resolveEndpoint ?? findEndpoint })
