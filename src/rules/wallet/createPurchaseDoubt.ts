import { createTurns } from './createTurns'
import type { StorePurchase } from './storePurchase'

/**
 * Whether a checkout of the viewer may have taken money without a known result. It outlives the app, so
 * that nobody is invited to pay twice.
 */
export interface PurchaseDoubt {
  now(): boolean
  checkoutStarted(sku: string): void
  /** The result stays unknown; nothing lowers this doubt. */
  uncertain(): void
  cancelled(): void
  settled(sku: string, transactionDate?: StorePurchase['transactionDate']): void
}

interface DoubtStorage {
  read(): Promise<string | null | undefined>
  /** Null removes the value. */
  write(value: string | null): Promise<unknown>
}

/** The clocks of the store and the phone differ; an older purchase is not the one that was just begun. */
const CLOCK_TOLERANCE_MS = 120_000

/** Where the doubt of a viewer is stored. */
export const purchaseDoubtKey = (viewerId: string): string =>
  `vorda_purchase_doubt_v1.${Array.from(viewerId, sign => sign.codePointAt(0)?.toString(16)).join('_')}`

export function createPurchaseDoubt(storage: DoubtStorage, clock: () => number = Date.now): PurchaseDoubt {
  const turn = createTurns()
  let loaded = false
  let flagged = false
  let touched = false
  let checkout: Readonly<{ sku: string; at: number; before: boolean }> | null = null

  async function load() {
    const stored = await storage.read().then(Boolean, () => true)
    if (!touched) flagged = stored
    loaded = true
  }
  void load()

  const now = () => !loaded || flagged

  function set(value: boolean) {
    flagged = value
    touched = true
    // A failed write leaves the doubt in memory.
    turn(() => storage.write(value ? '1' : null)).catch(() => null)
  }

  function close() {
    if (!checkout) return
    set(checkout.before)
    checkout = null
  }

  return {
    now,
    checkoutStarted(sku) {
      checkout = { sku, at: clock(), before: now() }
      set(true)
    },
    uncertain() {
      checkout = null
      set(true)
    },
    cancelled: close,
    settled(sku, transactionDate) {
      if (checkout?.sku !== sku) return
      if (!transactionDate || transactionDate >= checkout.at - CLOCK_TOLERANCE_MS) close()
    },
  }
}
