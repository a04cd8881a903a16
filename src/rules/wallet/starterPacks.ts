import type { CoinPack, CoinTopUp } from '@/contract/commerce'
import type { StarterOffer } from '@/contract/starterOffer'
import { formatNumber } from '@/copy/format'
import type { TextFunction } from '@/copy/inline'
import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import { starterRemainingMs } from './starterClock'

/** A pack with its bonus from the running offer. */
type StarterCard = Readonly<{ pack: CoinPack; bonusCoins: number }>

type Offer = Readonly<StarterOffer> | null | undefined

/**
 * Splits the packs into those with a bonus from the offer, in the service's order, and the others, smallest
 * first.
 */
export function splitStarterPacks(
  packs: readonly CoinPack[],
  offer: Offer,
  open: boolean,
): { starter: StarterCard[]; others: CoinPack[] } {
  const starter = (open && offer ? offer.packs : []).flatMap(({ code, bonusCoins }) => {
    const pack = packs.find(candidate => candidate.code === code)
    return pack && bonusCoins > 0 ? { pack, bonusCoins } : []
  })
  const others = packs.filter(pack => !starter.some(card => card.pack === pack))
  return { starter, others: others.sort((a, b) => a.coins - b.coins) }
}

export const starterBonusOf = (cards: readonly StarterCard[], pack: CoinPack | null | undefined): number =>
  cards.find(card => card.pack.id === pack?.id)?.bonusCoins ?? pack?.bonusCoins ?? 0

/** Returns the pack to preselect: the recommended one, or else the one with the largest bonus. */
export function starterDefaultPackId(cards: readonly StarterCard[], offer: Offer): string | null {
  const recommended = cards.find(({ pack }) => pack.code === offer?.recommendedCode)
  const [largest] = [...cards].sort((a, b) => b.bonusCoins - a.bonusCoins || b.pack.coins - a.pack.coins)
  return (recommended ?? largest)?.pack.id ?? null
}

export function starterSelection(packs: readonly CoinPack[], offer: Offer, open: boolean) {
  const cards = splitStarterPacks(packs, offer, open).starter
  return { cards, defaultId: starterDefaultPackId(cards, offer) }
}

/** True when the offer, loaded again right before the purchase, still gives the bonus that was shown. */
export function starterPurchaseMatches(
  shownOffer: Offer,
  freshOffer: Offer,
  pack: CoinPack,
  bonusShown: number,
  at: Date | number = Date.now(),
): boolean {
  if (
    !freshOffer ||
    shownOffer?.state !== freshOffer.state ||
    shownOffer.bonusPercent !== freshOffer.bonusPercent
  )
    return false
  const open = starterRemainingMs(freshOffer, at) > 0
  if (freshOffer.state === 'ACTIVE' && !open) return false
  return starterBonusOf(splitStarterPacks([pack], freshOffer, open).starter, pack) === bonusShown
}

/** Ignores `_t`, because the text is in the message catalog. */
export function starterPayNote(
  _t: TextFunction,
  locale: UiLocale,
  coins: number,
  bonus: number,
  store: string,
): string {
  const total = formatNumber(coins + bonus, locale)
  return bonus > 0
    ? message(locale, 'starter.payNoteBonus', { total, bonus: formatNumber(bonus, locale), store })
    : message(locale, 'starter.payNotePlain', { total, store })
}

/** Ignores `_t`, because the text is in the message catalog. */
export const starterBonusLine = (
  _t: TextFunction,
  locale: UiLocale,
  bonus: number,
  offer: CoinTopUp['offer'],
): string =>
  message(locale, offer === 'STARTER' ? 'starter.bonusIncluded' : 'coinPack.bonusIncluded', {
    bonus: formatNumber(bonus, locale),
  })
