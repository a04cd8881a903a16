import { series, shorts } from '../content/catalog'
import { trailersFor } from '../content/trailers'
import { perWorld } from '../world/perWorld'

/** What viewers find in the app: the sample catalog and what creators have published since. */
export const publicCatalog = perWorld(() => ({
  series: [...series],
  shorts: [...shorts],
  trailers: trailersFor(series),
}))
