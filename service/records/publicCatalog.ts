import { series, shorts } from '../content/catalog'
import { trailersFor } from '../content/trailers'
import { perWorld } from '../world/perWorld'

/** What viewers find in the app: the sample catalog, and works that creators have published. */
export const publicCatalog = perWorld(() => ({
  series: [...series],
  shorts: [...shorts],
  trailers: trailersFor(series),
}))
