import { useState } from 'react'
import { LONG_REQUESTS_TIMEOUT_MS, useRequestsSettled } from '@/client/load/useRequestsSettled'
import { useCoinPacks, useRentalSettings, useWallet } from '@/client/reads'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { useAttendance } from '@/features/engagement/useAttendance'
import { usePushSetup } from '@/features/engagement/usePushSetup'
import { useReloadOnLoginReward } from '@/features/engagement/useReloadOnLoginReward'
import { packBadges } from '@/rules/rentals/coinPacks'
import type { CoinTarget } from '@/rules/rentals/coinTarget'
import { coinsNeeded } from '@/rules/wallet/coinsNeeded'
import { coinsView } from '@/rules/wallet/coinsView'
import { useBalanceStatus } from '../useBalanceStatus'
import { useCoinPackPurchase } from '../useCoinPackPurchase'
import { useLoadFailed } from '../useLoadFailed'

/** Loads what the coins page shows: the viewer's coins, what they are needed for, and the packs on sale. */
export function useCoinsPage(target: CoinTarget | null, toppingUp: boolean) {
  const { config, refresh } = useVorda()
  const wallet = useWallet()
  useReloadOnLoginReward(wallet.reload)
  const packs = useCoinPacks()
  const topUps = useRead<'topUps'>('/api/beta/top-ups')
  const purchases = useRead<'purchases'>('/api/beta/purchases')
  const attendance = useAttendance()
  const setup = usePushSetup()
  const reads = [wallet, packs, purchases, useRentalSettings(), attendance, ...(setup ? [setup] : [])]
  const answered = useRequestsSettled(reads, 'coins', LONG_REQUESTS_TIMEOUT_MS)

  const balanceStatus = useBalanceStatus(wallet)
  const packsFailed = useLoadFailed(packs)
  // Coins that were just added, until the balance includes them.
  const [addedCoins, setAddedCoins] = useState<number | null>(null)
  if (!balanceStatus.reloading && addedCoins !== null) setAddedCoins(null)

  const view = coinsView({
    walletLoaded: balanceStatus.loaded,
    packsLoaded: packs.data !== null,
    failed: balanceStatus.failed || packsFailed,
    frozen: wallet.data?.frozen,
    config,
  })
  // A Thanks costs paid coins only. Their number is unknown while the wallet is loading or has failed to
  // load.
  const paidCoinsUnknown = target?.thanksEpisodeId !== undefined && (wallet.loading || wallet.error !== null)
  const need = coinsNeeded(target, paidCoinsUnknown ? null : wallet.data)
  const sale = useCoinPackPurchase({
    enabled: view === 'ready',
    disabled: balanceStatus.reloading,
    packs: packs.data ?? [],
    origin: 'coins',
    startStarter: toppingUp && view === 'ready',
    onCredited: ({ coins }) => setAddedCoins(coins),
    onRefresh: packs.reload,
  })

  const reload = () =>
    Promise.all([
      wallet.reload(),
      topUps.reload(),
      purchases.reload(),
      packs.reload(),
      attendance.reload(),
      ...(config ? [] : [refresh()]),
    ])
  const { recommendedId, minimumId } = packBadges(packs.data ?? [], need.missing)
  const badges = { recommendedPackId: recommendedId, minimumPackId: minimumId }
  return {
    wallet,
    packs,
    topUps,
    purchases,
    answered,
    balanceStatus,
    addedCoins,
    /** Call with coins that came without a purchase, such as a check-in's. */
    setAddedCoins,
    view,
    need,
    badges,
    sale,
    reload,
  }
}

export type CoinsPage = ReturnType<typeof useCoinsPage>
