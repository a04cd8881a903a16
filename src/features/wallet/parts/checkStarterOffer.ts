import type { CoinPack } from '@/contract/commerce'
import { starterBonusOf, starterPurchaseMatches, starterSelection } from '@/rules/wallet/starterPacks'
import type { StarterOfferLoadResult } from './useStarterOffer'

/**
 * Checks right before a purchase whether the pack still has the bonus that the viewer sees. Returns
 * `'unknown'` when the offer could not be loaded.
 */
export async function checkStarterOffer(
  { offer, open, loading, refresh }: StarterOfferLoadResult,
  packs: readonly CoinPack[],
  pack: CoinPack,
): Promise<'unchanged' | 'changed' | 'unknown'> {
  // While an active offer reloads, the viewer still sees its bonus.
  const isRunning = open || (loading && offer?.state === 'ACTIVE')
  const shownBonus = starterBonusOf(starterSelection(packs, offer, isRunning).cards, pack)
  const newOffer = await refresh()
  if (starterPurchaseMatches(offer, newOffer, pack, shownBonus)) return 'unchanged'
  return newOffer ? 'changed' : 'unknown'
}
