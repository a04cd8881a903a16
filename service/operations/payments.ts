import type { PublicConfig } from '@/contract/viewer'
import type { World } from '../world/createWorld'

interface Caller {
  world: World
  inBrowser?: boolean
}

/** A phone has a real store, which knows nothing of this service; a browser has a pretend one. */
export const paymentsOf = ({ world, inBrowser }: Caller): PublicConfig['payments'] =>
  world.start.payments ?? (inBrowser ? 'STORE' : 'SIMULATED')

/** Coins that cost no money buy nothing real, and receipts say so. */
export const isTest = (caller: Caller): boolean => ['TEST', 'SIMULATED'].includes(paymentsOf(caller))
