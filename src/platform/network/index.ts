import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network'
import { countsAsOnline } from './countsAsOnline'
import type { Network } from './types'

export type { Network } from './types'

const isOnline = (state: NetworkState) =>
  countsAsOnline({ connected: state.isConnected ?? true, reachable: state.isInternetReachable ?? null })

export const network: Network = {
  isOnline: async () => isOnline(await getNetworkStateAsync()),
  onReconnect: listener => {
    const subscription = addNetworkStateListener(state => {
      if (isOnline(state)) listener()
    })
    return () => subscription.remove()
  },
}
