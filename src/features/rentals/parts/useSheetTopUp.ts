import { useEffect } from 'react'
import type { AvailableCoinOffer, CoinPack } from '@/contract/commerce'
import { useInSight } from '@/design/sheet/useInSight'
import { useTellsOfCoins } from '@/features/wallet/CoinNews'
import { usePackSale } from '@/features/wallet/usePackSale'
import { coinsHref } from '@/rules/rentals/coinTarget'
import type { RentalSheetTarget } from '../RentalSheetTarget'
import type { Credit, Renting } from './createRental'

interface SheetTopUpInput {
  target: RentalSheetTarget
  rental: Renting
  /** Coins are being spent, bought or counted. */
  held: boolean
  /** What the episode costs, where the viewer has too few coins for it. */
  short: AvailableCoinOffer | null
  /** Null until they have been read. */
  packs: readonly CoinPack[] | null
  reload: () => unknown
  onLeave: (path: string) => void
}

const ENDS_A_PURCHASE: readonly unknown[] = ['failed', 'unavailable', 'cancelled', 'taken']

/**
 * Sells coin packs for one episode. The store and the offer for new buyers are asked from the sheet's opening on, so
 * that nobody waits for them who turns out to be short of coins.
 */
export function useSheetTopUp({ target, rental, held, short, packs, reload, onLeave }: SheetTopUpInput) {
  const seen = useInSight()
  useTellsOfCoins()
  const sale = usePackSale({
    enabled: true,
    wanted: short !== null,
    held,
    packs: packs ?? [],
    packsLoaded: packs !== null,
    origin: 'rental',
    episodeId: short && target.episodeId,
    onRefresh: reload,
    onCredited(topUp) {
      rental.credited(topUp)
      /** Whoever looks at a page above the sheet reads of the coins there. */
      if (seen.current) sale.clearOrder()
      else rental.forgetCredit()
    },
    onPay(pack, pay, store) {
      rental.forgetCredit()
      const begins = !store?.busy && !store?.isProcessing()
      rental.buy(begins ? pack.id : null, short?.coins)
      return pay()
    },
    onNotSoldHere: () => onLeave(coinsHref(short && { coins: short.coins, title: target.episodeTitle })),
  })

  const { error = null, noticeKind = null } = sale.store ?? {}
  useEffect(() => {
    if (error || ENDS_A_PURCHASE.includes(noticeKind)) rental.buy(null)
  }, [error, noticeKind, rental])

  /** Coins have come without a purchase. */
  function credited(credit: Credit) {
    sale.setError(null)
    rental.credited(credit)
    void sale.starter.refresh()
  }

  return {
    ...sale,
    busy: sale.busy || held,
    blocked: sale.viaStore && (sale.readiness === 'unreachable' || sale.paymentBlock !== null),
    credited,
  }
}

export type SheetTopUp = ReturnType<typeof useSheetTopUp>
