/*
 * Reports whether the page is online, judged by the browser's flag and a simulated cut. The
 * browser's events and the controls both end in look, which tells the listeners the current state
 * even if it hasn't changed.
 */
import {listeners, type Unsubscribe} from './listeners'
import {deviceState, simulate} from './simulation'

export interface NetworkState {
  isConnected: boolean
  isInternetReachable: boolean
}

export interface Network {
  fetch(): Promise<NetworkState>
  onChange(hear: (state: NetworkState) => void): Unsubscribe
}

const changes = listeners<[NetworkState]>()
const cut = deviceState('network.cut', false)

function current(): NetworkState {
  // Only an explicit false counts as offline, so without a navigator the network is up unless cut.
  const online = !cut.get() && globalThis.navigator?.onLine !== false
  return {isConnected: online, isInternetReachable: online}
}

const look = () => changes.tell(current())
globalThis.window?.addEventListener('online', look)
globalThis.window?.addEventListener('offline', look)

export const network: Network = {fetch: async () => current(), onChange: changes.add}

/**
 * The cut is stored first because look reads it.
 */
function cutNetwork(isCut: boolean) {
  cut.set(isCut)
  look()
}

export const controls = simulate('network', {
  /** Only reports the loss to the app. To stop the requests as well, use the browser's own offline mode. */
  goesOff: () => cutNetwork(true),
  comesBack: () => cutNetwork(false),
})
