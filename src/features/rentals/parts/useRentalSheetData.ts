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
  /** True when the episode has no available offer. The work's details, loaded below, then say why. */
  const missing = offers.data !== null && !offer?.available
  const work = useWorkDetail(missing ? workSlug : null)
  const items = work.data && !work.error ? [...work.data.episodes, ...(work.data.specials ?? [])] : []
  const access = items.find(({ id }) => id === episodeId)?.access ?? null
  const balance = wallet.data?.balance ?? null
  const count = useBalanceStatus(wallet)
  const offersFailed = useLoadFailed(offers)
  const settingsFailed = useLoadFailed(settings)
  const said = rentalSheetState({
    loaded: Boolean(offers.data && wallet.data && settings.data),
    failed: count.failed || offersFailed || settingsFailed,
    counting: count.reloading,
    frozen: wallet.data?.frozen,
    available: offer?.available === true,
    coins: offer?.coins,
    balance,
    work: missing ? { loading: work.loading || !work.data, failed: work.error !== null, access } : null,
  })
  /** An offer may also be unavailable because the viewer already owns the episode. */
  const found = said === 'unavailable' && offer?.unavailableReason === ALREADY_OWNED ? 'owned' : said
  const [sold, setSold] = useState<{ view: 'rent' | 'short'; offer: AvailableCoinOffer } | null>(null)
  const sells = found === 'rent' || found === 'short'
  if (!spending && sells && offer && (found !== sold?.view || offer !== sold.offer)) {
    setSold({ view: found, offer })
  }
  const counting = found === 'counting' || (sold !== null && found === 'loading')
  const stands = spending || counting ? sold : null
  const reads = [offers, wallet, settings, packs, ...(missing ? [work] : [])]
  return {
    view: stands?.view ?? found,
    offer: stands?.offer ?? offer,
    balance,
    access,
    /** True while the balance or the offer reloads. */
    counting,
    packs: packs.data,
    wallet,
    balanceFailed: counting && count.failed,
    loading: reads.some(read => read.loading),
    failed: reads.some(read => read.error !== null),
    reload: () => Promise.all(reads.map(read => read.reload())),
  } as const
}
