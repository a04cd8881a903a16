/** Removes repeats from records loaded page by page. Each keeps its first position and its latest data. */
export const uniqueRecords = <Item extends Readonly<{ id: string }>>(items: readonly Item[]): Item[] => [
  ...new Map(items.map(item => [item.id, item])).values(),
]
