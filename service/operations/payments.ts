import type { PublicConfig } from '@/contract/viewer'
import type { World } from '../world/createWorld'

/** A phone has a real store, which knows nothing of this service; a browser has a pretend one. */
export const paymentsOf = ({
  world,
  inBrowser,
}: {
  world: World
  inBrowser?: boolean
}): PublicConfig['payments'] => world.start.payments ?? (inBrowser ? 'STORE' : 'SIMULATED')
