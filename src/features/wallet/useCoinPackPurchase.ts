import { useEffect, useEffectEvent, useState } from 'react'
import { formatMoney, useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { CoinPack, CoinTopUp } from '@/contract/commerce'
import { errorMessage } from '@/copy/errorMessage'
import { message } from '@/copy/message'
import { useAction } from '@/design/pieces/useAction'
import { useVisibleRef } from '@/design/sheet/useVisibleRef'
import { useToast } from '@/design/toast/useToast'
import { RENTAL_SHEET_TEXTS } from '@/rules/rentals/rentalSheetTexts'
import { coinsAddedLabel } from '@/rules/wallet/coinLabels'
import { storeName } from '@/rules/wallet/storePurchase'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'
import { checkStarterOffer } from './parts/checkStarterOffer'
import { isUnconfirmedTopUpError, makeTestTopUp } from './parts/makeTestTopUp'
import { useStarterOffer } from './parts/useStarterOffer'
import type { StorePurchaseContext } from './StoreProvider'
import { useStoreReadiness } from './parts/useStoreReadiness'

interface PackPurchaseInput {
  /** True when the page sells coins. */
  enabled: boolean
  /**
   * True when the viewer needs coins now. A store that takes too long to respond is then shown as a problem.
   */
  needsCoins?: boolean
  /** True to disable all packs, for example while the balance reloads. */
  disabled?: boolean
  packs: readonly CoinPack[]
  packsLoaded?: boolean
  origin: 'coins' | 'rental'
  /**
   * If `startStarter` is true or `episodeId` is set, the limited time of the starter offer begins as soon as
   * packs can be bought.
   */
  startStarter?: boolean
  episodeId?: string | null
  /** Called when the coins of a pack have been added. */
  onCredited: (topUp: CoinTopUp) => unknown
  onRefresh?: () => unknown
  /** Replaces the start of a payment, so it has to call `pay`. `store` is null for a test payment. */
  onPay?: (
    pack: CoinPack,
    pay: () => Promise<unknown>,
    store: StorePurchaseContext | null,
  ) => Promise<unknown>
  /** Called instead of a payment when no coins can be bought in this app. */
  onNotSoldHere?: () => void
}

/** Sells coin packs through the phone's store, or by test payments. Ignores presses while a payment runs. */
export function useCoinPackPurchase(input: PackPurchaseInput) {
  const { enabled, needsCoins = enabled, disabled = false, packs, packsLoaded, origin, onRefresh } = input
  const { viewer, config, locale } = useVorda()
  const saySheet = useWords(RENTAL_SHEET_TEXTS)
  const say = useWords(WALLET_TEXTS)
  const payments = config?.payments
  const viaStore = payments === 'STORE'
  const testMode = payments === 'TEST' || payments === 'SIMULATED' ? payments : null
  const sells = enabled && (viaStore || testMode !== null)
  const storeReadiness = useStoreReadiness({
    enabled: enabled && viaStore,
    needsCoins: needsCoins && viaStore,
    packs,
    packsLoaded,
    origin,
    onRefresh,
  })
  const { store, accountToken, readiness, guidance } = storeReadiness
  const paymentBlock = store?.paymentBlock ?? null
  const hasNoProblem = !guidance && !paymentBlock
  const ready = !viaStore || (readiness === 'ready' && hasNoProblem)
  // The offer is loaded but not started, unless `episodeId` or `startFromTopUp` is set.
  const starter = useStarterOffer({
    enabled: sells,
    episodeId: ready ? input.episodeId : null,
    startFromTopUp: input.startStarter === true && ready && packs.length > 0,
  })
  // True when the starter offer will start as soon as the store is ready. The packs stay hidden until then.
  const starterStartsSoon =
    viaStore && readiness === 'preparing' && hasNoProblem && starter.offer?.state === 'UNSTARTED'

  // The pack that was pressed last.
  const [pressedPack, setPressedPack] = useState<CoinPack | null>(null)
  // Why no payment was started, although no request failed.
  const [notice, setNotice] = useState<string | null>(null)
  // The last test payment. Payments through the store are in `store.order`.
  const [testOrder, setTestOrder] = useState<CoinTopUp | null>(null)
  const action = useAction()
  const toast = useToast()
  const visibleRef = useVisibleRef()

  const handleCredit = useEffectEvent((topUp: CoinTopUp) => {
    setNotice(null)
    void starter.refresh()
    return input.onCredited(topUp)
  })
  const subscribe = enabled ? store?.onCredited : undefined
  useEffect(() => subscribe?.(topUp => handleCredit(topUp)), [subscribe])

  /**
   * `viewer` is never null here, because packs can be bought only after the starter offer has loaded, and it
   * loads only for a signed-in viewer.
   */
  async function payForTest(packId: string, mode: 'TEST' | 'SIMULATED') {
    const topUp = await makeTestTopUp(viewer?.id ?? '', packId, mode).catch((failure: unknown) => {
      if (!visibleRef.current) toast(errorMessage(failure, locale))
      throw failure
    })
    if (topUp.status !== 'PAID') return setNotice(say('nothingCharged'))
    if (visibleRef.current) setTestOrder(topUp)
    else toast(coinsAddedLabel(topUp.coins, locale))
    // The next lines repeat `handleCredit`, which only effects may call.
    setNotice(null)
    void starter.refresh()
    input.onCredited(topUp)
  }

  async function pay({ id, storeProductId }: CoinPack) {
    if (testMode) return payForTest(id, testMode)
    if (!store?.connected || !accountToken || !storeProductId) {
      return setNotice(saySheet('connecting', { store: storeName(store?.platform) }))
    }
    store.clearOrder()
    await store.buy(id, storeProductId, accountToken, origin)
  }

  async function start(pack: CoinPack) {
    setPressedPack(pack)
    setNotice(null)
    setTestOrder(null)
    if (!sells) return input.onNotSoldHere?.()
    const offer = await checkStarterOffer(starter, packs, pack)
    if (offer === 'changed') setNotice(message(locale, 'starter.changedReview'))
    // When the offer could not be loaded, its error and a retry button have replaced the packs.
    if (offer !== 'unchanged') return
    if (input.onPay) await input.onPay(pack, () => pay(pack), store)
    else await pay(pack)
  }

  const order = viaStore ? (store?.order ?? null) : testOrder
  // On the coins page, no pack can be bought until the page has shown the result of the last payment.
  const isShowingResult = origin === 'coins' && order !== null
  const isPaying = Boolean(store?.busy) || store?.verifying === true
  const isPreparing = sells && !(starter.settled && ready)
  const isDisabled = disabled || isShowingResult || isPaying || store?.processing === true || isPreparing
  return {
    ...storeReadiness,
    packs,
    pricedPacks: storeReadiness.packs,
    /** True when payments move no money. */
    forTest: testMode !== null,
    viaStore,
    paymentBlock,
    starter: starterStartsSoon ? { ...starter, offer: null, loading: true } : starter,
    priceOf: (pack: CoinPack) => (viaStore ? storeReadiness.priceOf(pack) : formatMoney(pack, locale)),
    pressedPack,
    /** True while a payment is running. */
    busy: action.busy || isPaying,
    /** Id of the pack that is being bought. */
    busyId: action.busy ? (pressedPack?.id ?? null) : (store?.busy ?? null),
    /** True when no pack can be bought now. */
    disabled: isDisabled || action.busy,
    pick(pack: CoinPack) {
      if (!isDisabled) void action.run(() => start(pack))
    },
    error: notice ?? action.error,
    /** True when `error` says that coins may have been added. */
    unconfirmed: notice === null && isUnconfirmedTopUpError(action.failure),
    setError: setNotice,
    /** The top-up of the last payment. Null again once the page has shown its result. */
    order,
    clearOrder() {
      store?.clearOrder()
      setTestOrder(null)
    },
  }
}

export type CoinPackPurchase = ReturnType<typeof useCoinPackPurchase>
