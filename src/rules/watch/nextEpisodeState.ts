import type { UiLocale } from '@/copy/locales'
import type { Playback, WorkDetail } from '@/contract/works'
import { watchItemTitle } from '@/rules/episodes/watchOrder'
import { itemsOf } from './stageEpisode'

/** What the player shows about the next episode. */
export interface NextEpisodeState {
  /** True when the next episode is locked and the viewer can rent it. */
  nextLocked: boolean
  nextPlayable: boolean
  /** Null without a next episode, or while the work is not loaded. */
  nextEpisode: { title: string; priceCoins: number | null } | null
}

/** Returns what the player shows about the next episode. `mayRent` is false for a guest. */
export function nextEpisodeState(
  { nextEpisodeId }: Pick<Playback, 'nextEpisodeId'>,
  work: WorkDetail | null,
  { mayRent, locale }: { mayRent: boolean; locale: UiLocale },
): NextEpisodeState {
  const item = nextEpisodeId && itemsOf(work).find(({ id }) => id === nextEpisodeId)
  if (!item) return { nextLocked: false, nextPlayable: false, nextEpisode: null }
  const { state, purchaseAllowed, priceCoins = null } = item.access
  return {
    /** The player shows the lock only to a viewer who can rent the episode. */
    nextLocked: mayRent && state === 'LOCKED' && purchaseAllowed,
    nextPlayable: state === 'FREE' || state === 'ENTITLED',
    nextEpisode: { title: watchItemTitle(item, locale), priceCoins },
  }
}
