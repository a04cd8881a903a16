interface Page<Item> {
  items: readonly Item[]
  nextOffset: number | null
}

/** Whether any page of a list has it. */
export async function isListed<Item>(
  read: (offset: number) => Promise<Page<Item>>,
  isIt: (item: Item) => boolean,
  offset = 0,
): Promise<boolean> {
  const { items, nextOffset } = await read(offset)
  return items.some(isIt) || (nextOffset !== null && nextOffset > offset && isListed(read, isIt, nextOffset))
}
