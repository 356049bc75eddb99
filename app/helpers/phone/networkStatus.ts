import {type NetworkState, network} from '#/platform/network'

let stop: (() => void) | undefined

/** For one screen at a time: it listens when it opens, and calls `unMountListenStatusNetwork` when it closes. */
export function listenStatusNetwork(callback: (state: NetworkState) => void) {
  stop = network.onChange(callback)
  return stop
}

export function unMountListenStatusNetwork() {
  stop?.()
  stop = undefined
}
