/** A value and those who want to know when it changes. `get` and `subscribe` fit `useSyncExternalStore`. */
export function createStore<Value>(first: Value) {
  const listeners = new Set<() => void>()
  let value = first
  return {
    get: () => value,
    set(next: Value): void {
      value = next
      /** A copy, because a listener may subscribe anew while it is called. */
      for (const listener of Array.from(listeners)) listener()
    },
    subscribe(listener: () => void): () => void {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
  }
}

export type Store<Value> = ReturnType<typeof createStore<Value>>

/** The `subscribe` of what stays as it is. */
export const neverChanges = () => () => {}
