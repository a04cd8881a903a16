import { isWorkSpecial } from '@/rules/episodes/watchOrder'
import type { ListItem, WorkSections } from './workSections'

/** Which part of a work's episodes is shown. */
export type EpisodeChoice = 'all' | 'main' | 'special' | 'post'
export type ListSort = 'asc' | 'desc'

export type ChoiceCounts = Readonly<Record<EpisodeChoice, number>>

const CHOICES: readonly EpisodeChoice[] = ['all', 'main', 'special', 'post']

export const offeredChoices = (counts: ChoiceCounts): EpisodeChoice[] =>
  CHOICES.filter(choice => counts[choice] > 0 || (choice === 'all' && counts.post === 0))

/** A work that has nothing but posts shows them at once. */
export const choiceInEffect = (chosen: EpisodeChoice, { all, post }: ChoiceCounts): EpisodeChoice =>
  all === 0 && post > 0 ? 'post' : chosen

/** The lists begin with the oldest. */
export function sorted<Item>(items: readonly Item[], sort: ListSort): readonly Item[] {
  const copy = [...items]
  if (sort === 'desc') copy.reverse()
  return copy
}

/** The order of watching is never turned round; the other lists are. */
export function chosenItems(
  { watchList, main }: Readonly<Pick<WorkSections, 'watchList' | 'main'>>,
  choice: EpisodeChoice,
  sort: ListSort,
): readonly ListItem[] {
  switch (choice) {
    case 'all':
      return watchList
    case 'main':
      return sorted(main, sort)
    case 'special':
      return sorted(watchList.filter(isWorkSpecial), sort)
    case 'post':
      return []
  }
}
