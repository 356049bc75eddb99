import {buffers, channel} from 'redux-saga'
import {call, race, take} from 'typed-redux-saga'
import {longerPause} from '#/core/config/pauses'
import {appState} from '#/platform/appState'
import {network} from '#/platform/network'

/** Rings each time the app comes to the front or the network comes back. */
function returns() {
  // Keeps one ring: the network may come back while a worker is still waiting for a request that will fail.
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

/** Runs the worker each time the app comes to the front or the network comes back. */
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
 * Runs the worker now, and each time the app comes to the front or the network comes back. While the worker returns
 * true, because a request is still unanswered, it also runs again after growing pauses. An action of `type` starts
 * these pauses too, since it may mean an unanswered request. It doesn't prolong them: there may be many.
 */
export function* untilAnswered(worker: () => Generator<unknown, boolean>, type: string) {
  const {bell, ring, stop} = returns()
  let timer: ReturnType<typeof setTimeout> | undefined
  const ringIfConnected = () => {
    timer = undefined
    network.fetch().then(({isConnected}) => isConnected && ring(), ring)
  }
  let pause = 0
  ring()
  try {
    while (true) {
      const {isTime} = yield* race({isTime: take(bell), sign: take(type)})
      if (!isTime && timer) continue
      clearTimeout(timer)
      timer = undefined
      const isLeft = !isTime || (yield* call(worker))
      pause = isLeft ? longerPause(pause) : 0
      if (isLeft) timer = setTimeout(ringIfConnected, pause)
    }
  } finally {
    clearTimeout(timer)
    stop()
  }
}
