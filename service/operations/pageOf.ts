/** Returns one page of a list and the offset of the next page, which is null after the last. */
export function pageOf<Item>(items: Item[], { offset = 0, limit = 24 }: { offset?: number; limit?: number }) {
  const end = offset + limit
  return { items: items.slice(offset, end), total: items.length, nextOffset: end < items.length ? end : null }
}
