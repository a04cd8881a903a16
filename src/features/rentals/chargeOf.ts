import { askAs } from '@/client/ask'
import { readPath } from '@/client/reads'

/** What a rental cost, and what is left. */
export interface RentalCharge {
  coins: number
  /** Null where the wallet can't be read. */
  balance: number | null
}

/** Coins that were just spent, with what the wallet says by then. */
export async function chargeOf(coins: number, viewerId: string): Promise<RentalCharge> {
  const wallet = await askAs(viewerId)<'wallet'>(readPath.wallet).catch(() => null)
  return { coins, balance: wallet?.balance ?? null }
}
