/** Returns one page of a list, and the offset of the next page or null if there is none. */
export function paginate<Item>(
  items: Item[],
  { offset = 0, limit = 24 }: { offset?: number; limit?: number },
) {
  const end = offset + limit
  return { items: items.slice(offset, end), total: items.length, nextOffset: end < items.length ? end : null }
}
