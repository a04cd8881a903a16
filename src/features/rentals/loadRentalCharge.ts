import { askAs } from '@/client/ask'
import { readPath } from '@/client/reads'

/** The price of a rental, and the balance after it. */
export interface RentalCharge {
  coins: number
  /** Null if the wallet could not be loaded. */
  balance: number | null
}

/** Loads the balance that is left after the viewer has spent `coins`. */
export async function loadRentalCharge(coins: number, viewerId: string): Promise<RentalCharge> {
  const wallet = await askAs(viewerId)<'wallet'>(readPath.wallet).catch(() => null)
  return { coins, balance: wallet?.balance ?? null }
}
