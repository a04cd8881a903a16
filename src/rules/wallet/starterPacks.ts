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
  const [best] = [...cards].sort((a, b) => b.bonusCoins - a.bonusCoins || b.pack.coins - a.pack.coins)
  return (recommended ?? best)?.pack.id ?? null
}

export function starterSelection(packs: readonly CoinPack[], offer: Offer, open: boolean) {
  const cards = splitStarterPacks(packs, offer, open).starter
  return { cards, defaultId: starterDefaultPackId(cards, offer) }
}

/** True when the offer, loaded again right before the purchase, still gives the bonus that was shown. */
export function starterPurchaseMatches(
  shown: Offer,
  fresh: Offer,
  pack: CoinPack,
  bonusShown: number,
  at: Date | number = Date.now(),
): boolean {
  if (!fresh || shown?.state !== fresh.state || shown.bonusPercent !== fresh.bonusPercent) return false
  const open = starterRemainingMs(fresh, at) > 0
  if (fresh.state === 'ACTIVE' && !open) return false
  return starterBonusOf(splitStarterPacks([pack], fresh, open).starter, pack) === bonusShown
}

/*
 * The next two functions ignore their first parameter, because their texts are in the message catalog.
 * Callers can pass `t` to them as to other functions that return texts.
 */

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

export const starterBonusLine = (
  _t: TextFunction,
  locale: UiLocale,
  bonus: number,
  offer: CoinTopUp['offer'],
): string =>
  message(locale, offer === 'STARTER' ? 'starter.bonusIncluded' : 'coinPack.bonusIncluded', {
    bonus: formatNumber(bonus, locale),
  })
