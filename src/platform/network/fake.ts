import type { Network, Reachability } from './types'

export type { Network, Reachability } from './types'

export function createNetwork(state: Reachability = { connected: true, reachable: true }) {
  const listeners = new Set<(state: Reachability) => void>()
  return {
    read: async () => state,
    onChange: (listener: (state: Reachability) => void) => {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    /** Takes the phone off the network or brings it back. */
    change(next: Reachability) {
      state = next
      listeners.forEach(listener => listener(next))
    },
  } satisfies Network & { change(next: Reachability): void }
}

export const network = createNetwork()
