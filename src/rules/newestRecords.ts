/** Of records read page by page: one that comes again keeps its place and shows what the later page says of it. */
export const newestRecords = <Item extends Readonly<{ id: string }>>(items: readonly Item[]): Item[] => [
  ...new Map(items.map(item => [item.id, item])).values(),
]
