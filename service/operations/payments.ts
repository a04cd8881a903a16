import type { PublicConfig } from '@/contract/viewer'
import type { World } from '../world/createWorld'

interface Caller {
  world: World
  inBrowser?: boolean
}

/**
 * In browsers, the app buys coins in a simulated store. Phones have only the real store, which can't sell
 * coins of this local service, so the service simulates the payment instead.
 */
export const paymentMethodOf = ({ world, inBrowser }: Caller): PublicConfig['payments'] =>
  world.scenarioSettings.payments ?? (inBrowser ? 'STORE' : 'SIMULATED')

/** True when coins cost no real money. Receipts show this. */
export const isTest = (caller: Caller): boolean => ['TEST', 'SIMULATED'].includes(paymentMethodOf(caller))
