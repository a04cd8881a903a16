import type { WorkDetail } from '@/contract/works'
import type { UiLocale } from '@/copy/locales'
import { nameInSentence } from '../episodes/episodeNames'
import { watchItemLabel } from '../episodes/watchOrder'

/** The label is the item's name inside a sentence. */
export type VerificationWatchSummary = Readonly<{ label: string; workTitle: string; adult: boolean }>

/** The episode that a watch page is open for, as its path writes it. */
export const episodeOfPath = (path: string): string | null =>
  /^\/watch\/([^/?#]+)(?:[?#]|$)/.exec(path)?.[1] ?? null

/** Names an episode or special of a work. A work read for another page names nothing. */
export function verificationWatchSummary(
  work: WorkDetail | null | undefined,
  workSlug: string | null | undefined,
  episodeId: string | null | undefined,
  locale: UiLocale,
): VerificationWatchSummary | null {
  if (!work || !workSlug || !episodeId || work.work.slug !== workSlug) return null
  const item = [...work.episodes, ...(work.specials ?? [])].find(({ id }) => id === episodeId)
  if (!item) return null
  return {
    label: nameInSentence(watchItemLabel(item, locale), locale),
    workTitle: work.work.title,
    adult: item.adult === true || item.ageLocked === true,
  }
}

const isWhole = (coins: number | null | undefined): coins is number => Number.isSafeInteger(coins)

/** What a rental leaves in the wallet; null where that is unknown or would be less than nothing. */
export const verificationProjectedBalance = (
  balance: number | null | undefined,
  priceCoins: number | null | undefined,
): number | null =>
  isWhole(balance) && isWhole(priceCoins) && priceCoins >= 0 && balance >= priceCoins
    ? balance - priceCoins
    : null
