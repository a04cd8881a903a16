import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network'
import type { Network, Reachability } from './types'

export type { Network, Reachability } from './types'

const reachability = (state: NetworkState): Reachability => ({
  connected: state.isConnected ?? true,
  reachable: state.isInternetReachable ?? null,
})

export const network: Network = {
  read: async () => reachability(await getNetworkStateAsync()),
  onChange: listener => {
    const subscription = addNetworkStateListener(state => listener(reachability(state)))
    return () => subscription.remove()
  },
}
