import { matchEndpoint } from './endpoint'
import { vordaEndpoints } from './endpoints'
import { studioEndpoints } from './studio/endpoints'

/**
 * Looks among all operations of the service. The app looks among `vordaEndpoints` alone: none of its screens calls the
 * production studio, whose schemas would only make it larger.
 */
export const findEndpoint = (method: string, path: string) =>
  matchEndpoint(path.startsWith('/api/studio/') ? studioEndpoints : vordaEndpoints, method, path)
