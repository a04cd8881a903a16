type Item = object & { id?: string }

/** The keys of items that the service does not know yet. */
const keys = new WeakMap<Item, string>()
let count = 0

/** Tells items of a list apart, also before the first save. What a field holds then stays with its item. */
export function itemKey(item: Item): string {
  if (item.id) return item.id
  const known = keys.get(item)
  if (known) return known
  const key = `new-${++count}`
  keys.set(item, key)
  return key
}

/** Whether the place still holds that item: after a second tap it may hold the next one. */
export const holdsItem = (items: readonly Item[], index: number, item: Item): boolean => {
  const there = items[index]
  return there !== undefined && itemKey(there) === itemKey(item)
}

/** An edited copy, which stays the same item. */
export function editedItem<Entry extends Item>(item: Entry, change: Partial<Entry>): Entry {
  const copy = { ...item, ...change }
  if (!copy.id) keys.set(copy, itemKey(item))
  return copy
}
