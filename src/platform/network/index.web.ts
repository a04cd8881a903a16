import type { Network } from './types'

export type { Network } from './types'

export const network: Network = {
  isOnline: async () => navigator.onLine,
  onReconnect: listener => {
    const tell = () => listener()
    addEventListener('online', tell)
    return () => removeEventListener('online', tell)
  },
}
