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
  const running = open || (loading && offer?.state === 'ACTIVE')
  const shownBonus = starterBonusOf(starterSelection(packs, offer, running).cards, pack)
  const fresh = await refresh()
  if (starterPurchaseMatches(offer, fresh, pack, shownBonus)) return 'unchanged'
  return fresh ? 'changed' : 'unknown'
}
