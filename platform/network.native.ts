import {addNetworkStateListener, getNetworkStateAsync, type NetworkState as Reported} from 'expo-network'
import type {Network, NetworkState} from './network'

/** Some phones can't report whether the internet can be reached. There any connection counts as online. */
function known({isConnected = false, isInternetReachable = isConnected}: Reported): NetworkState {
  return {isConnected, isInternetReachable}
}

export const network: Network = {
  fetch: async () => known(await getNetworkStateAsync()),
  onChange(hear) {
    const subscription = addNetworkStateListener(state => hear(known(state)))
    return () => subscription.remove()
  },
}
