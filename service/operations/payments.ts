import type { PublicConfig } from '@/contract/viewer'
import type { World } from '../world/createWorld'

interface Caller {
  world: World
  inBrowser?: boolean
}

/**
 * In browsers, the app buys coins in a simulated store. The real store on phones doesn't know this service,
 * so there the service simulates the payment.
 */
export const paymentMethodOf = ({ world, inBrowser }: Caller): PublicConfig['payments'] =>
  world.scenarioSettings.payments ?? (inBrowser ? 'STORE' : 'SIMULATED')

/** True when coins cost no real money. Receipts show this. */
export const isTest = (caller: Caller): boolean => ['TEST', 'SIMULATED'].includes(paymentMethodOf(caller))
