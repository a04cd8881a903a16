import { createTaskQueue } from '../createTaskQueue'
import type { StorePurchase } from './storePurchase'

/**
 * Whether a checkout of the viewer may have taken money without a known result. It outlives the app, so
 * that nobody is invited to pay twice.
 */
export interface PurchaseDoubt {
  now(): boolean
  checkoutStarted(sku: string): void
  /** The result stays unknown until the store has told that nothing is open. */
  uncertain(): void
  /** The store has been asked, and every purchase that it knows of has come to a good end. */
  nothingOpen(): void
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
  const turn = createTaskQueue()
  /** What the device held at the start; null until it has answered. */
  let stored: boolean | null = null
  let flagged = false
  let touched = false
  /** `before` is null where the device had not answered yet. */
  let checkout: Readonly<{ sku: string; at: number; before: boolean | null }> | null = null
  let restoring = false

  async function load() {
    const value = await storage.read().then(Boolean, () => true)
    stored = value
    if (!touched) flagged = value
    if (checkout?.before === null) checkout = { ...checkout, before: value }
    if (restoring) set(value)
  }
  void load()

  const now = () => stored === null || flagged

  function set(value: boolean) {
    flagged = value
    touched = true
    restoring = false
    // A failed write leaves the doubt in memory.
    turn(() => storage.write(value ? '1' : null)).catch(() => null)
  }

  function close() {
    if (!checkout) return
    if (checkout.before === null) restoring = true
    else set(checkout.before)
    checkout = null
  }

  return {
    now,
    checkoutStarted(sku) {
      checkout = { sku, at: clock(), before: stored === null ? null : flagged }
      set(true)
    },
    uncertain() {
      checkout = null
      set(true)
    },
    nothingOpen() {
      /** A checkout that began meanwhile still has its own end to come. */
      if (checkout) checkout = { ...checkout, before: false }
      else set(false)
    },
    cancelled: close,
    settled(sku, transactionDate) {
      if (checkout?.sku !== sku) return
      if (!transactionDate || transactionDate >= checkout.at - CLOCK_TOLERANCE_MS) close()
    },
  }
}
