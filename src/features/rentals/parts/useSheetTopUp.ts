import { useEffect } from 'react'
import type { AvailableCoinOffer, CoinPack } from '@/contract/commerce'
import { useVisibleRef } from '@/design/sheet/useVisibleRef'
import { useSuppressCoinToasts } from '@/features/wallet/CoinToasts'
import { useCoinPackPurchase } from '@/features/wallet/useCoinPackPurchase'
import { coinsHref } from '@/rules/rentals/coinTarget'
import type { RentalSheetTarget } from '../RentalSheetTarget'
import type { AddedCoins, EpisodeRental } from './createRentalController'

interface SheetTopUpInput {
  target: RentalSheetTarget
  rental: EpisodeRental
  /** True while coins are being spent or the balance reloads. */
  disabled: boolean
  /** The episode's offer when the viewer has too few coins for it, else null. */
  short: AvailableCoinOffer | null
  /** Null until loaded. */
  packs: readonly CoinPack[] | null
  reload: () => unknown
  onLeave: (path: string) => void
}

const ENDS_A_PURCHASE: readonly unknown[] = ['failed', 'unavailable', 'cancelled', 'taken']

/**
 * Sells coin packs in the rental sheet. The store and the starter offer load as soon as the sheet opens, so
 * that packs show without delay when coins are missing.
 */
export function useSheetTopUp({ target, rental, disabled, short, packs, reload, onLeave }: SheetTopUpInput) {
  const visibleRef = useVisibleRef()
  useSuppressCoinToasts()
  const sale = useCoinPackPurchase({
    enabled: true,
    needsCoins: short !== null,
    disabled,
    packs: packs ?? [],
    packsLoaded: packs !== null,
    origin: 'rental',
    // Starts the limited time of the starter offer, so it is only passed when coins are missing.
    episodeId: short && target.episodeId,
    onRefresh: reload,
    onCredited(topUp) {
      rental.credited(topUp)
      // If the sheet is visible, it shows the added coins itself. Otherwise, the page that covers it shows
      // them.
      if (visibleRef.current) sale.clearOrder()
      else rental.forgetCredit()
    },
    onPay(pack, pay, store) {
      rental.forgetCredit()
      // The store ignores the press while it is busy or processes an earlier purchase.
      const willStart = !store?.busy && !store?.isProcessing()
      rental.setBoughtPack(willStart ? pack.id : null, short?.coins)
      return pay()
    },
    onNotSoldHere: () => onLeave(coinsHref(short && { coins: short.coins, title: target.episodeTitle })),
  })

  const { error = null, noticeKind = null } = sale.store ?? {}
  useEffect(() => {
    if (error || ENDS_A_PURCHASE.includes(noticeKind)) rental.setBoughtPack(null)
  }, [error, noticeKind, rental])

  /** Call with coins that came without a purchase, such as a check-in's. */
  function credited(credit: AddedCoins) {
    sale.setError(null)
    rental.credited(credit)
    void sale.starter.refresh()
  }

  return {
    ...sale,
    busy: sale.busy || disabled,
    blocked: sale.viaStore && (sale.readiness === 'unreachable' || sale.paymentBlock !== null),
    credited,
  }
}

export type SheetTopUp = ReturnType<typeof useSheetTopUp>
