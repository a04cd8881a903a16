import type { PublicConfig } from '@/contract/viewer'
import type { World } from '../world/createWorld'

interface Caller {
  world: World
  inBrowser?: boolean
}

/**
 * Browsers have a simulated store. A phone's real store doesn't know this service, so purchases are simulated
 * there.
 */
export const paymentsOf = ({ world, inBrowser }: Caller): PublicConfig['payments'] =>
  world.scenarioSettings.payments ?? (inBrowser ? 'STORE' : 'SIMULATED')

/** True when coins cost no real money. Receipts show this. */
export const isTest = (caller: Caller): boolean => ['TEST', 'SIMULATED'].includes(paymentsOf(caller))
