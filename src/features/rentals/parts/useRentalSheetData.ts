import { useState } from 'react'
import { useCoinOffers, useCoinPacks, useRentalSettings, useWallet, useWorkDetail } from '@/client/reads'
import type { AvailableCoinOffer } from '@/contract/commerce'
import { useReloadOnLoginReward } from '@/features/engagement/useReloadOnLoginReward'
import { useBalanceStatus } from '@/features/wallet/useBalanceStatus'
import { useLoadFailed } from '@/features/wallet/useLoadFailed'
import { ALREADY_OWNED } from '@/rules/rentals/purchaseOutcome'
import { listedEpisodeOffer } from '@/rules/rentals/rentalOffers'
import { rentalSheetState } from '@/rules/rentals/sheetView'
import type { RentalSheetTarget } from '../RentalSheetTarget'

/**
 * Loads an episode's offer and the viewer's coins for the rental sheet. `view` and `offer` don't change while
 * coins are being spent or the balance reloads.
 */
export function useRentalSheetData({ workId, workSlug, episodeId }: RentalSheetTarget, spending: boolean) {
  const offers = useCoinOffers(workId)
  const wallet = useWallet()
  useReloadOnLoginReward(wallet.reload)
  const settings = useRentalSettings()
  const packs = useCoinPacks()
  const offer = listedEpisodeOffer(offers.data, episodeId)
  // True when the episode has no available offer. The work's details, loaded below, then say why.
  const hasNoOffer = offers.data !== null && !offer?.available
  const work = useWorkDetail(hasNoOffer ? workSlug : null)
  const episodes = work.data && !work.error ? [...work.data.episodes, ...(work.data.specials ?? [])] : []
  const access = episodes.find(({ id }) => id === episodeId)?.access ?? null
  const balance = wallet.data?.balance ?? null
  const balanceStatus = useBalanceStatus(wallet)
  const offersFailed = useLoadFailed(offers)
  const settingsFailed = useLoadFailed(settings)
  const loadedView = rentalSheetState({
    loaded: Boolean(offers.data && wallet.data && settings.data),
    failed: balanceStatus.failed || offersFailed || settingsFailed,
    counting: balanceStatus.reloading,
    frozen: wallet.data?.frozen,
    available: offer?.available === true,
    coins: offer?.coins,
    balance,
    work: hasNoOffer ? { loading: work.loading || !work.data, failed: work.error !== null, access } : null,
  })
  // An offer may also be unavailable because the viewer already owns the episode.
  const currentView =
    loadedView === 'unavailable' && offer?.unavailableReason === ALREADY_OWNED ? 'owned' : loadedView
  // The last offer that was for sale. The sheet shows it while coins are spent or the balance reloads.
  const [lastSale, setLastSale] = useState<{ view: 'rent' | 'short'; offer: AvailableCoinOffer } | null>(null)
  const isForSale = currentView === 'rent' || currentView === 'short'
  if (!spending && isForSale && offer && (currentView !== lastSale?.view || offer !== lastSale.offer)) {
    setLastSale({ view: currentView, offer })
  }
  const reloading = currentView === 'counting' || (lastSale !== null && currentView === 'loading')
  const keptSale = spending || reloading ? lastSale : null
  const reads = [offers, wallet, settings, packs, ...(hasNoOffer ? [work] : [])]
  return {
    view: keptSale?.view ?? currentView,
    offer: keptSale?.offer ?? offer,
    balance,
    access,
    /** True while the balance or the offer reloads. */
    reloading,
    packs: packs.data,
    wallet,
    balanceFailed: reloading && balanceStatus.failed,
    loading: reads.some(read => read.loading),
    failed: reads.some(read => read.error !== null),
    reload: () => Promise.all(reads.map(read => read.reload())),
  } as const
}
