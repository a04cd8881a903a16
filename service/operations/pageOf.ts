/** One page of a list, with what the reader needs to ask for the next. */
export function pageOf<Item>(items: Item[], { offset = 0, limit = 24 }: { offset?: number; limit?: number }) {
  const end = offset + limit
  return { items: items.slice(offset, end), total: items.length, nextOffset: end < items.length ? end : null }
}
