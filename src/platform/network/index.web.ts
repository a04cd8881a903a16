import type { Network, Reachability } from './types'

export type { Network, Reachability } from './types'

const reachability = (): Reachability => ({ connected: navigator.onLine, reachable: null })

export const network: Network = {
  read: async () => reachability(),
  onChange: listener => {
    const tell = () => listener(reachability())
    addEventListener('online', tell)
    addEventListener('offline', tell)
    return () => {
      removeEventListener('online', tell)
      removeEventListener('offline', tell)
    }
  },
}
