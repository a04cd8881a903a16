import { useEffect, useEffectEvent } from 'react'
import { useCoinOffers, useCoinPacks, useRentalSettings, useWallet, useWorkDetail } from '@/client/reads'
import { useReloadOnReward } from '@/features/engagement/useReloadOnReward'
import { useCounting } from '@/features/wallet/useCounting'
import { listedOffer } from '@/rules/rentals/rentalOffers'
import { rentalView } from '@/rules/rentals/sheetView'
import type { RentalSheetTarget } from '../RentalSheetTarget'

/** What the service says of an episode, its price and the viewer's coins. */
export function useRentalReads({ workId, workSlug, episodeId }: RentalSheetTarget) {
  const offers = useCoinOffers(workId)
  const wallet = useWallet()
  useReloadOnReward(wallet.reload)
  const settings = useRentalSettings()
  const packs = useCoinPacks()
  const offer = listedOffer(offers.data, episodeId)
  /** Without an offer the work says why. */
  const missing = offers.data !== null && !offer?.available
  const work = useWorkDetail(missing ? workSlug : null)
  const items = work.data && !work.error ? [...work.data.episodes, ...(work.data.specials ?? [])] : []
  const access = items.find(({ id }) => id === episodeId)?.access ?? null
  const balance = wallet.data?.balance ?? null
  const count = useCounting(wallet)
  const found = rentalView({
    loaded: Boolean(offers.data && wallet.data && settings.data),
    failed: Boolean(offers.error || wallet.error || settings.error),
    counting: count.counting,
    frozen: wallet.data?.frozen,
    available: offer?.available === true,
    coins: offer?.coins,
    balance,
    work: missing ? { loading: work.loading || !work.data, failed: work.error !== null, access } : null,
  })
  const reads = [offers, wallet, settings, packs, ...(missing ? [work] : [])]
  /** The coins are read until they are known. Then the service answers again, and tells what else got lost. */
  const known = wallet.data !== null
  const readLost = useEffectEvent(() => {
    for (const read of reads) if (read.error !== null) void read.reload()
  })
  useEffect(() => {
    if (known) readLost()
  }, [known])
  return {
    /** The service calls the episode the viewer's own before the sheet knows that it is paid. */
    found: found === 'unavailable' && offer?.unavailableReason === 'ALREADY_OWNED' ? 'owned' : found,
    offer,
    balance,
    access,
    settings: settings.data,
    packs: packs.data,
    wallet,
    count,
    loading: reads.some(read => read.loading),
    failed: reads.some(read => read.error !== null),
    reload: () => Promise.all(reads.map(read => read.reload())),
  } as const
}
