import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { AvailableCoinOffer } from '@/contract/commerce'
import { formatDate, formatNumber } from '@/copy/format'
import { openSupport } from '@/features/wallet/openSupport'
import { billingSupportSummary } from '@/rules/wallet/billingGuidance'
import { coinsLabel } from '@/rules/wallet/coinsLabel'
import { storeName } from '@/rules/wallet/storePurchase'
import type { SupportPrefill } from '@/rules/wallet/supportPrefill'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'
import type { RentalSheetTarget } from '../RentalSheetTarget'
import type { SheetTopUp } from './useSheetTopUp'

interface SheetSupportInput {
  target: RentalSheetTarget
  offer: AvailableCoinOffer | null
  topUp: SheetTopUp
  /** True when the viewer has too few coins. */
  short: boolean
  onClose: () => void
}

/**
 * Returns a function that opens the support page with a prefilled request, which names the episode, its price
 * and the error.
 */
export function useOpenRentalSupport({
  target,
  offer,
  topUp,
  short: lacksCoins,
  onClose,
}: SheetSupportInput) {
  const { locale } = useVorda()
  const say = useWords(WALLET_TEXTS)
  const { store, pressedPack, priceOf, forTest } = topUp

  return (subject: string, code: string | null, category: SupportPrefill['category'] = 'PURCHASE') => {
    const now = formatDate(new Date(), locale, { dateStyle: 'medium', timeStyle: 'short' })
    const price = pressedPack && priceOf(pressedPack)
    const pack = pressedPack && say('coinPack', { coins: formatNumber(pressedPack.coins, locale) })
    const cost = offer ? [coinsLabel(offer.coins, locale)] : []
    const summary = [
      ...billingSupportSummary(store?.diagnostic ?? null),
      [target.workTitle, target.episodeTitle, ...cost].join(' · '),
      ...(pack && lacksCoins ? [price ? `${pack} · ${price}` : pack] : []),
      `${now} · ${forTest ? 'TEST' : storeName(store?.platform)}`,
      ...(code ? [say('error', { code })] : []),
    ]
    openSupport({ category, orderId: store?.failedOrderId ?? null, from: 'watch', subject, summary }, onClose)
  }
}
