import { isWorkSpecial } from '@/rules/episodes/watchOrder'
import type { ListItem, WorkSections } from './workSections'

/** Which part of a work's episodes is shown. */
export type EpisodeChoice = 'all' | 'main' | 'special' | 'post'
export type ListSort = 'asc' | 'desc'

export type ChoiceCounts = Readonly<Record<EpisodeChoice, number>>

const CHOICES: readonly EpisodeChoice[] = ['all', 'main', 'special', 'post']

export const offeredChoices = (counts: ChoiceCounts): EpisodeChoice[] =>
  CHOICES.filter(choice => counts[choice] > 0 || (choice === 'all' && counts.post === 0))

/** Returns `post` for a work that only has posts, otherwise `chosen`. */
export const effectiveChoice = (chosen: EpisodeChoice, { all, post }: ChoiceCounts): EpisodeChoice =>
  all === 0 && post > 0 ? 'post' : chosen

/** `items` must start with the oldest. */
export function inSortOrder<Item>(items: readonly Item[], sort: ListSort): readonly Item[] {
  const copy = [...items]
  if (sort === 'desc') copy.reverse()
  return copy
}

/**
 * Returns the items for `choice`. `sort` doesn't apply to `all`, which is always in the order of watching.
 */
export function chosenItems(
  { watchList, main }: Readonly<Pick<WorkSections, 'watchList' | 'main'>>,
  choice: EpisodeChoice,
  sort: ListSort,
): readonly ListItem[] {
  switch (choice) {
    case 'all':
      return watchList
    case 'main':
      return inSortOrder(main, sort)
    case 'special':
      return inSortOrder(watchList.filter(isWorkSpecial), sort)
    case 'post':
      return []
  }
}
