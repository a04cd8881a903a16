import type { WorkDetail } from '@/contract/works'
import type { UiLocale } from '@/copy/locales'
import { nameInSentence } from '../episodes/episodeNames'
import { watchItemLabel } from '../episodes/watchOrder'

/**
 * `label` is the episode's name for use within a sentence. In some languages, it then starts with a
 * lower-case letter.
 */
export type VerificationWatchSummary = Readonly<{ label: string; workTitle: string; adult: boolean }>

/** Returns the episode id in the path of a watch page, or null for any other path. */
export const episodeIdOfPath = (path: string): string | null =>
  /^\/watch\/([^/?#]+)(?:[?#]|$)/.exec(path)?.[1] ?? null

/**
 * Returns the names of an episode or special video and of its work. Null when `work` is not the one with
 * `workSlug`, or has no such video.
 */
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

/** Returns the balance after the rental. Null when it is unknown or would be negative. */
export const verificationProjectedBalance = (
  balance: number | null | undefined,
  priceCoins: number | null | undefined,
): number | null =>
  isWhole(balance) && isWhole(priceCoins) && priceCoins >= 0 && balance >= priceCoins
    ? balance - priceCoins
    : null
