import { matchEndpoint, type EndpointDefinition } from './endpoint'
import { endpoints } from './endpoints'
import { initialEndpoints, popupEndpoints } from './operations/initial'

/** What a first screen calls. Nothing that stands before these in the whole list takes their calls. */
const firstEndpoints: readonly EndpointDefinition[] = [
  ...Object.values(initialEndpoints),
  ...Object.values(popupEndpoints),
]

/** Looks among all operations of the service. The first call that goes beyond a first screen loads the whole list. */
export const findEndpoint = (method: string, path: string) =>
  matchEndpoint(firstEndpoints, method, path) ?? matchEndpoint(endpoints, method, path)
