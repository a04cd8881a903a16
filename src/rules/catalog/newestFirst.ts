import { instantMs, type InstantValue } from '@/contract/releaseDate'

/** What has no readable time comes last. Equal times keep their order, unless `tie` tells them apart. */
export const newestFirst = <Item>(
  items: readonly Item[],
  timeOf: (item: Item) => InstantValue,
  tie: (a: Item, b: Item) => number = () => 0,
): Item[] =>
  items
    .map(item => ({ item, at: instantMs(timeOf(item)) ?? -Infinity }))
    .sort((a, b) => b.at - a.at || tie(a.item, b.item))
    .map(({ item }) => item)
