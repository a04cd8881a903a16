import { countsAsOnline } from './countsAsOnline'
import type { Network, Reachability } from './types'

export function createNetwork(state: Reachability = { connected: true, reachable: true }) {
  const listeners = new Set<() => void>()
  return {
    isOnline: async () => countsAsOnline(state),
    onReconnect: (listener: () => void) => {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    change(next: Reachability) {
      state = next
      if (countsAsOnline(next)) listeners.forEach(listener => listener())
    },
  } satisfies Network & { change(next: Reachability): void }
}

export const network = createNetwork()
