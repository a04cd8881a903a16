import { isWorkSpecial } from '@/rules/episodes/watchOrder'
import type { EpisodeListItem, WorkSections } from './workSections'

/** Which part of a work's episodes is shown. */
export type EpisodeListFilter = 'all' | 'main' | 'special' | 'post'
export type ListSort = 'asc' | 'desc'

export type EpisodeFilterCounts = Readonly<Record<EpisodeListFilter, number>>

const CHOICES: readonly EpisodeListFilter[] = ['all', 'main', 'special', 'post']

export const offeredEpisodeFilters = (counts: EpisodeFilterCounts): EpisodeListFilter[] =>
  CHOICES.filter(choice => counts[choice] > 0 || (choice === 'all' && counts.post === 0))

/** Returns `post` for a work that only has posts, otherwise `chosenFilter`. */
export const effectiveEpisodeFilter = (
  chosenFilter: EpisodeListFilter,
  { all, post }: EpisodeFilterCounts,
): EpisodeListFilter => (all === 0 && post > 0 ? 'post' : chosenFilter)

/** Returns the items in the given order. `items` must start with the oldest. */
export function inSortOrder<Item>(items: readonly Item[], sort: ListSort): readonly Item[] {
  const copy = [...items]
  if (sort === 'desc') copy.reverse()
  return copy
}

/**
 * Returns the items for `choice`. `sort` doesn't apply to `all`, which is always in the order of watching.
 */
export function filterEpisodeList(
  { watchList, main }: Readonly<Pick<WorkSections, 'watchList' | 'main'>>,
  choice: EpisodeListFilter,
  sort: ListSort,
): readonly EpisodeListItem[] {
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
