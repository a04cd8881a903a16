import { useEffect, useEffectEvent, useState } from 'react'
import { formatMoney, useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { AvailableCoinOffer, CoinPack, CoinTopUp } from '@/contract/commerce'
import { errorMessage } from '@/copy/errorMessage'
import { message } from '@/copy/message'
import { useAction } from '@/design/pieces/useAction'
import { useInSight } from '@/design/sheet/useInSight'
import { checkStarterOffer } from '@/features/wallet/checkStarterOffer'
import { useTellsOfCoins } from '@/features/wallet/CoinNews'
import { testTopUp } from '@/features/wallet/testTopUp'
import { useStarterOffer } from '@/features/wallet/useStarterOffer'
import { useStoreReadiness } from '@/features/wallet/useStoreReadiness'
import { coinsHref } from '@/rules/rentals/coinTarget'
import { RENTAL_SHEET_TEXTS } from '@/rules/rentals/rentalSheetTexts'
import { pause } from '@/rules/runLater'
import { storeName } from '@/rules/wallet/storePurchase'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'
import type { RentalSheetTarget } from '../RentalSheetTarget'
import type { Credit, RentalSheetDesk, RentalSheetState } from './createRentalSheet'

interface SheetTopUpInput {
  target: RentalSheetTarget
  desk: RentalSheetDesk
  busy: RentalSheetState['busy']
  /** What the episode costs, where the viewer has too few coins for it. */
  short: AvailableCoinOffer | null
  /** Null until they have been read. */
  packs: readonly CoinPack[] | null
  reload: () => unknown
  reloadWallet: () => Promise<void>
  onLeave: (path: string) => void
}

/**
 * Sells coin packs for one episode. The store and the offer for new buyers are asked from the sheet's opening on, so
 * that nobody waits for them who turns out to be short of coins.
 */
export function useSheetTopUp(input: SheetTopUpInput) {
  const { target, desk, short, reload, reloadWallet, onLeave } = input
  const { viewer, config, locale } = useVorda()
  const text = useWords(RENTAL_SHEET_TEXTS)
  const walletText = useWords(WALLET_TEXTS)
  const payments = config?.payments
  const viaStore = payments === 'STORE'
  const test = payments === 'TEST' || payments === 'SIMULATED' ? payments : null
  const sells = viaStore || test !== null
  const packs = input.packs ?? []
  const stock = useStoreReadiness({
    enabled: viaStore,
    wanted: viaStore && short !== null,
    packs,
    packsLoaded: input.packs !== null,
    origin: 'rental',
    onRefresh: reload,
  })
  const { store, accountToken, readiness, guidance } = stock
  const paymentBlock = store?.paymentBlock ?? null
  const ready = !viaStore || (readiness === 'ready' && !guidance && !paymentBlock)
  const starter = useStarterOffer({ enabled: sells, episodeId: short && ready ? target.episodeId : null })
  const unsettled = sells && !(starter.settled && ready)
  const busy = input.busy !== null || Boolean(store?.busy) || store?.verifying === true

  const [tapped, setTapped] = useState<CoinPack | null>(null)
  const [error, setError] = useState<string | null>(null)
  const fail = (failure: unknown) => setError(errorMessage(failure, locale))
  const picking = useAction()
  const seen = useInSight()
  useTellsOfCoins()

  function credited(credit: Credit & Partial<Pick<CoinTopUp, 'packId'>>) {
    setError(null)
    desk.credited(credit)
    void starter.refresh()
  }

  const hearCredit = useEffectEvent(async (topUp: CoinTopUp) => {
    credited(topUp)
    /** Whoever looks at a page above the sheet reads of the coins there. */
    if (seen.current) store?.clearOrder()
    else desk.forgetCredit()
    await reloadWallet()
    /** The sheet hears of the new balance a moment later, and is checking until then. */
    await pause(0)
  })
  const subscribe = store?.onCredited
  useEffect(() => subscribe?.(topUp => hearCredit(topUp)), [subscribe])

  const { error: storeError = null, noticeKind = null } = store ?? {}
  useEffect(() => {
    const failed = noticeKind === 'failed' || noticeKind === 'unavailable' || noticeKind === 'cancelled'
    if (storeError || failed) desk.buy(null)
  }, [storeError, noticeKind, desk])

  async function buyTest(pack: CoinPack, mode: 'TEST' | 'SIMULATED') {
    const topUp = await testTopUp(viewer?.id ?? '', pack.id, mode)
    if (topUp.status === 'PAID') credited(topUp)
    else setError(walletText('nothingCharged'))
    await reloadWallet()
  }

  async function charge(pack: CoinPack) {
    if (test) return desk.topUp(pack.id, () => buyTest(pack, test).catch(fail))
    if (!viaStore) return onLeave(coinsHref(short && { coins: short.coins, title: target.episodeTitle }))
    if (!store?.connected || !accountToken || !pack.storeProductId) {
      return setError(text('connecting', { store: storeName(store?.platform) }))
    }
    store.clearOrder()
    desk.buy(store.busy || store.isProcessing() ? null : pack.id)
    await store.buy(pack.id, pack.storeProductId, accountToken, 'rental')
  }

  async function start(pack: CoinPack) {
    setTapped(pack)
    setError(null)
    desk.forgetCredit()
    const bonus = sells ? await checkStarterOffer(starter, packs, pack) : 'stands'
    if (bonus === 'stands') await charge(pack)
    if (bonus === 'changed') setError(message(locale, 'starter.changedReview'))
  }

  return {
    store,
    /** Coins come without money. */
    forTest: test !== null,
    packs,
    priceOf: (pack: CoinPack) => (viaStore ? stock.priceOf(pack) : formatMoney(pack, locale)),
    starter,
    /** The pack that was asked for last. */
    tapped,
    busy,
    /** The pack that is on its way to the payment, or being paid. */
    busyId: picking.busy ? (tapped?.id ?? null) : (store?.busy ?? null),
    /** No pack can be bought now. */
    held: busy || store?.processing === true || unsettled,
    pick(pack: CoinPack) {
      if (!busy && !unsettled) void picking.run(() => start(pack))
    },
    /** Coins that came without a purchase. */
    credited,
    error,
    setError,
    guidance,
    paymentBlock,
    blocked: viaStore && (readiness === 'unreachable' || paymentBlock !== null),
    reloadStore: stock.reload,
  }
}

export type SheetTopUp = ReturnType<typeof useSheetTopUp>
