import {buffers, channel} from 'redux-saga'
import {call, race, take} from 'typed-redux-saga'
import {longerPause} from '#/core/config/pauses'
import {appState} from '#/platform/appState'
import {network} from '#/platform/network'

/** Rings each time that the app comes to the front, or the network back. */
function returns() {
  // The network may come back while a worker still asks in vain.
  const bell = channel<true>(buffers.sliding(1))
  const ring = () => bell.put(true)
  const stops = [
    appState.onChange(state => state === 'active' && ring()),
    network.onChange(({isConnected}) => isConnected && ring()),
  ]
  const stop = () => {
    for (const stop of stops) stop()
  }
  return {bell, ring, stop}
}

/** Runs the worker at each return: what had to wait may go now. */
export function* atEachReturn(worker: () => Generator) {
  const {bell, stop} = returns()
  try {
    while (true) {
      yield* take(bell)
      yield* call(worker)
    }
  } finally {
    stop()
  }
}

/**
 * Runs the worker now and at each return. While it says that somebody hasn't answered, it runs again by itself too, in
 * growing pauses. They also begin after an action of `type`, which may mean the same.
 */
export function* untilAnswered(worker: () => Generator<unknown, boolean>, type: string) {
  const {bell, ring, stop} = returns()
  const ringIfConnected = () => network.fetch().then(({isConnected}) => isConnected && ring(), ring)
  let timer: ReturnType<typeof setTimeout> | undefined
  let pause = 0
  ring()
  try {
    while (true) {
      const {isTime} = yield* race({isTime: take(bell), sign: take(type)})
      clearTimeout(timer)
      const isLeft = !isTime || (yield* call(worker))
      pause = isLeft ? longerPause(pause) : 0
      if (isLeft) timer = setTimeout(ringIfConnected, pause)
    }
  } finally {
    clearTimeout(timer)
    stop()
  }
}
