import { requestScope } from '@/client/api'
import { askAs } from '@/client/ask'
import { readPath } from '@/client/reads'

/** What a rental cost, and what is left. */
export interface RentalCharge {
  coins: number
  /** Null where the wallet can't be read. */
  balance: number | null
}

/** Coins that were just spent, with what the wallet says by then. Null when somebody else has signed in since. */
export async function chargeOf(coins: number, viewerId: string): Promise<RentalCharge | null> {
  const session = requestScope.capture()
  const wallet = await askAs(viewerId)<'wallet'>(readPath.wallet).catch(() => null)
  return requestScope.accepts(session) ? { coins, balance: wallet?.balance ?? null } : null
}
