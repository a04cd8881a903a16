import { useEffect, useState } from 'react'
import { useStoreAccount } from '@/client/reads'
import { useVorda } from '@/client/useVorda'
import type { CoinPack } from '@/contract/commerce'
import { topUpGuidance } from '@/rules/wallet/billingGuidance'
import { storeName } from '@/rules/wallet/storePurchase'
import { storeDisplayPrice, storeSkus } from '@/rules/wallet/storePrices'
import { STORE_CONNECT_TIMEOUT_MS, storeReadiness } from '@/rules/wallet/storeReadiness'
import { useConnectedStore } from '../StoreProvider'
import { useBillingPreparation } from './useBillingPreparation'

interface StoreReadinessInput {
  /** True when the page sells coins. */
  enabled: boolean
  /**
   * True when the viewer needs coins now. A store that takes too long to respond is then shown as a problem.
   */
  needsCoins?: boolean
  packs: readonly CoinPack[]
  packsLoaded?: boolean
  origin: 'coins' | 'rental'
  /** Reloads the page's packs. */
  onRefresh?: () => unknown
}

/** Loads what a page needs from the store to sell coins: prices, the viewer's account and any problem. */
export function useStoreReadiness({
  enabled,
  needsCoins = enabled,
  packs,
  packsLoaded,
  origin,
  onRefresh,
}: StoreReadinessInput) {
  const { locale } = useVorda()
  const store = useConnectedStore()
  const account = useStoreAccount(enabled)
  const connected = store?.connected === true
  // A text instead of an array, so that equal ids don't run the effect below again.
  const skus = enabled ? storeSkus(packs).join() : ''
  const blocked = Boolean(store?.paymentBlock)
  const loadProducts = store?.loadProducts

  useEffect(() => {
    if (connected && skus && !blocked) void loadProducts?.(skus.split(','))
  }, [connected, skus, blocked, loadProducts])

  const sellablePacks = packs.filter(({ storeProductId }) => storeProductId).sort((a, b) => a.coins - b.coins)
  const priceOf = (pack: CoinPack) => storeDisplayPrice(store?.products ?? [], pack)
  const priced = sellablePacks.some(priceOf)
  const accountLoaded = account.data !== null
  const waiting = needsCoins && !(connected && accountLoaded && priced)

  // Number of reloads. Each one restarts the timeout.
  const [reloads, setReloads] = useState(0)
  const waitId = waiting ? reloads : null
  const [timedOut, setTimedOut] = useState(false)
  useEffect(() => {
    if (waitId === null) return
    const timer = setTimeout(() => setTimedOut(true), STORE_CONNECT_TIMEOUT_MS)
    return () => {
      clearTimeout(timer)
      setTimedOut(false)
    }
  }, [waitId])

  const readiness = storeReadiness({
    connected,
    accountLoaded,
    priced,
    accountFailed: account.error !== null,
    timedOut,
    error: Boolean(store?.error),
  })
  useBillingPreparation(store, {
    enabled: needsCoins,
    connected,
    packsLoaded,
    accountLoaded,
    accountFailed: account.error !== null,
    accountStatus: account.status,
    priced,
    timedOut,
    origin,
  })

  async function reload() {
    if (skus) void loadProducts?.(skus.split(','))
    await account.reload()
    void onRefresh?.()
    setReloads(count => count + 1)
  }

  const ready = readiness === 'ready'
  return {
    store,
    accountToken: account.data?.appAccountToken ?? null,
    readiness,
    guidance: enabled && store ? topUpGuidance(store, ready, locale, storeName(store.platform)) : null,
    /** Once the store is ready, packs that have no price are not shown. */
    packs: ready ? sellablePacks.filter(priceOf) : sellablePacks,
    priceOf,
    reload,
  }
}
