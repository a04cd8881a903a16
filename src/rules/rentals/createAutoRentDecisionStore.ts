interface Store {
  getItemAsync(key: string): Promise<string | null>
  setItemAsync(key: string, value: string): Promise<void>
}

const keyOf = (viewerId: string) => `vorda.keep-watching-decided.${viewerId.replace(/[^A-Za-z0-9._-]/g, '_')}`

/**
 * Remembers on the device which viewers have decided about "Keep watching", so that each is asked only once.
 */
export function createAutoRentDecisionStore(store: Store) {
  return {
    async keepWatchingDecided(viewerId: string | null | undefined): Promise<boolean> {
      if (!viewerId) return true
      try {
        return (await store.getItemAsync(keyOf(viewerId))) === '1'
      } catch {
        return true // otherwise the viewer would be asked every time
      }
    },
    async rememberKeepWatchingDecided(viewerId: string | null | undefined): Promise<void> {
      if (!viewerId) return
      try {
        await store.setItemAsync(keyOf(viewerId), '1')
      } catch {
        return // the viewer is asked once more
      }
    },
  }
}
