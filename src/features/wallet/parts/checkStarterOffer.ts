import type { CoinPack } from '@/contract/commerce'
import { starterBonusOf, starterPurchaseMatches, starterSelection } from '@/rules/wallet/starterPacks'
import type { StarterOfferView } from './useStarterOffer'

/**
 * Whether a pack still comes with the bonus that the viewer sees, asked right before it is bought. Unknown means that
 * the offer could not be read, which the page says by itself.
 */
export async function checkStarterOffer(
  { offer, open, loading, refresh }: StarterOfferView,
  packs: readonly CoinPack[],
  pack: CoinPack,
): Promise<'unchanged' | 'changed' | 'unknown'> {
  const running = open || (loading && offer?.state === 'ACTIVE')
  const shownBonus = starterBonusOf(starterSelection(packs, offer, running).cards, pack)
  const fresh = await refresh()
  if (starterPurchaseMatches(offer, fresh, pack, shownBonus)) return 'unchanged'
  return fresh ? 'changed' : 'unknown'
}
