import {type NetworkState, network} from '#/platform/network'

let stop: (() => void) | undefined

/** One screen at a time follows the network: it listens when it opens and unmounts the listener when it closes. */
export function listenStatusNetwork(callback: (state: NetworkState) => void) {
  stop = network.onChange(callback)
  return stop
}

export function unMountListenStatusNetwork() {
  stop?.()
  stop = undefined
}
