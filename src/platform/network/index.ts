import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network'
import { countsAsOnline } from './countsAsOnline'
import type { Network } from './types'

export type { Network } from './types'

const isOnline = (state: NetworkState) =>
  countsAsOnline({ connected: state.isConnected ?? true, reachable: state.isInternetReachable ?? null })

export const network: Network = {
  isOnline: async () => isOnline(await getNetworkStateAsync()),
  /**
   * Changes while online, such as from Wi-Fi to mobile data, also call `listener`. They need no filter, as
   * listeners only load what is missing and retry what has failed.
   */
  onReconnect: listener => {
    const subscription = addNetworkStateListener(state => {
      if (isOnline(state)) listener()
    })
    return () => subscription.remove()
  },
}
