type Item = object & { id?: string }

/** The generated keys of unsaved items, which have no id yet. */
const keys = new WeakMap<Item, string>()
let count = 0

/** Returns a React key for a list item: its id, or a generated key until it is saved. */
export function itemKey(item: Item): string {
  if (item.id) return item.id
  const existingKey = keys.get(item)
  if (existingKey) return existingKey
  const key = `new-${++count}`
  keys.set(item, key)
  return key
}

/**
 * Returns whether `item` is still at `index`. Call this before removing the item at `index`, because a double
 * tap would otherwise remove the next item too.
 */
export const isItemAt = (items: readonly Item[], index: number, item: Item): boolean => {
  const itemThere = items[index]
  return itemThere !== undefined && itemKey(itemThere) === itemKey(item)
}

/** Returns an edited copy that keeps the item's `itemKey`. */
export function editedItem<Entry extends Item>(item: Entry, change: Partial<Entry>): Entry {
  const copy = { ...item, ...change }
  if (!copy.id) keys.set(copy, itemKey(item))
  return copy
}
