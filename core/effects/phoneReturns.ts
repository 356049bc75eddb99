import {buffers, eventChannel} from 'redux-saga'
import {call, take} from 'typed-redux-saga'
import {appState} from '#/platform/appState'
import {network} from '#/platform/network'

/** Runs the worker each time that the app comes to the front, or the network back: what had to wait may go now. */
export function* atEachReturn(worker: () => Generator) {
  const returns = eventChannel<true>(
    tell => {
      const stops = [
        appState.onChange(state => state === 'active' && tell(true)),
        network.onChange(({isConnected}) => isConnected && tell(true)),
      ]
      return () => {
        for (const stop of stops) stop()
      }
    },
    // The network may come back while the worker still asks in vain.
    buffers.sliding(1),
  )
  try {
    while (true) {
      yield* take(returns)
      yield* call(worker)
    }
  } finally {
    returns.close()
  }
}
