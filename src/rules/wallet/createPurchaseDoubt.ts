import { createTaskQueue } from '../createTaskQueue'
import type { StorePurchase } from './storePurchase'

/**
 * Remembers on the device that the viewer may have paid in a checkout whose result is unknown (a "doubt"), so
 * that the app does not invite them to pay twice.
 */
export interface PurchaseDoubt {
  /**
   * Returns true while the viewer may have paid although no result is known. Also true until the stored state
   * has been read.
   */
  now(): boolean
  checkoutStarted(sku: string): void
  /** Call when a checkout's result stays unknown. `now` then returns true until `nothingOpen` is called. */
  uncertain(): void
  /** Call when the store has no purchase left whose result is unknown. */
  nothingOpen(): void
  cancelled(): void
  settled(sku: string, transactionDate?: StorePurchase['transactionDate']): void
}

interface DoubtStorage {
  read(): Promise<string | null | undefined>
  /** Null removes the value. */
  write(value: string | null): Promise<unknown>
}

/**
 * How much the clocks of the store and the phone may differ. A purchase that is older than the checkout by
 * more than this belongs to another checkout.
 */
const CLOCK_TOLERANCE_MS = 120_000

/**
 * Returns the key under which the doubt is stored. Keys in the phone's secure store may contain only letters,
 * digits, ".", "-" and "_", so each character of the viewer's id is written as a hexadecimal number.
 */
export const purchaseDoubtStorageKey = (viewerId: string): string =>
  `vorda_purchase_doubt_v1.${Array.from(viewerId, character => character.codePointAt(0)?.toString(16)).join('_')}`

export function createPurchaseDoubt(storage: DoubtStorage, clock: () => number = Date.now): PurchaseDoubt {
  const enqueue = createTaskQueue()
  // The value of `flagged` that was stored on the device; null until it has been read.
  let stored: boolean | null = null
  // True when the viewer may have paid in a checkout whose result is unknown.
  let flagged = false
  // True once `setFlagged` was called. `load` then replaces `flagged` only if `restoresOnLoad` is true.
  let touched = false
  // The running checkout. `flagged` is true during the checkout, and returns to the value of `before` when it
  // ends. `before` is null until the stored value has been read.
  let checkout: Readonly<{ sku: string; at: number; before: boolean | null }> | null = null
  // True when a checkout ended before `load` did. `load` then sets `flagged` to the stored value.
  let restoresOnLoad = false

  async function load() {
    // If the value can't be read, the viewer may have paid, so it counts as true.
    const value = await storage.read().then(Boolean, () => true)
    stored = value
    if (!touched) flagged = value
    if (checkout?.before === null) checkout = { ...checkout, before: value }
    if (restoresOnLoad) setFlagged(value)
  }
  void load()

  const now = () => stored === null || flagged

  function setFlagged(value: boolean) {
    flagged = value
    touched = true
    restoresOnLoad = false
    // If the write fails, `flagged` still keeps the value until the app is closed.
    enqueue(() => storage.write(value ? '1' : null)).catch(() => null)
  }

  function endCheckout() {
    if (!checkout) return
    if (checkout.before === null) restoresOnLoad = true
    else setFlagged(checkout.before)
    checkout = null
  }

  return {
    now,
    checkoutStarted(sku) {
      checkout = { sku, at: clock(), before: stored === null ? null : flagged }
      setFlagged(true)
    },
    uncertain() {
      checkout = null
      setFlagged(true)
    },
    nothingOpen() {
      // The viewer can still pay in a running checkout, so `flagged` stays true until that checkout ends.
      if (checkout) checkout = { ...checkout, before: false }
      else setFlagged(false)
    },
    cancelled: endCheckout,
    settled(sku, transactionDate) {
      if (checkout?.sku !== sku) return
      // An older transaction belongs to an earlier checkout, so the running one has not ended.
      if (!transactionDate || transactionDate >= checkout.at - CLOCK_TOLERANCE_MS) endCheckout()
    },
  }
}
