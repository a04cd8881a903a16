import { matchEndpoint, type EndpointDefinition } from './endpoint'
import { endpoints } from './endpoints'
import { initialEndpoints, popupEndpoints } from './operations/initial'

/**
 * Operations that a first screen calls. They can be searched first, as no operation before them in
 * `endpoints` matches their calls.
 */
const firstEndpoints: readonly EndpointDefinition[] = [
  ...Object.values(initialEndpoints),
  ...Object.values(popupEndpoints),
]

/**
 * Finds the operation that a call belongs to. The full list is only loaded when a first screen's operations
 * don't match.
 */
export const findEndpoint = (method: string, path: string) =>
  matchEndpoint(firstEndpoints, method, path) ?? matchEndpoint(endpoints, method, path)
