/** Stores a value and calls listeners when it is set. `get` and `subscribe` fit `useSyncExternalStore`. */
export function createStore<Value>(initial: Value) {
  const listeners = new Set<() => void>()
  let value = initial
  return {
    get: () => value,
    set(next: Value): void {
      value = next
      // Loops over a copy, because a listener may subscribe again while it runs.
      for (const listener of Array.from(listeners)) listener()
    },
    subscribe(listener: () => void): () => void {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
  }
}

export type Store<Value> = ReturnType<typeof createStore<Value>>

/** A `subscribe` for `useSyncExternalStore` when there is nothing to subscribe to. */
export const subscribeToNothing = () => () => {}
