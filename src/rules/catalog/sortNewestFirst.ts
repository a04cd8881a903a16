import { toTimestamp, type InstantValue } from '@/contract/releaseDate'

/** Sorts items by time. Items without a valid time come last; `tie` orders items with equal times. */
export const sortNewestFirst = <Item>(
  items: readonly Item[],
  timeOf: (item: Item) => InstantValue,
  tie: (a: Item, b: Item) => number = () => 0,
): Item[] =>
  items
    .map(item => ({ item, at: toTimestamp(timeOf(item)) ?? -Infinity }))
    .sort((a, b) => b.at - a.at || tie(a.item, b.item))
    .map(({ item }) => item)
