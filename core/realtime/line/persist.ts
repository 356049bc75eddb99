import {call, delay} from 'typed-redux-saga'
import {longerPause} from '#/core/config/pauses'

/** Repeats a load that fails, with growing pauses, until it succeeds or `isOver` returns true. */
export function* persist(load: () => Generator, isOver = () => false) {
  for (let pause = longerPause(0); !isOver(); pause = longerPause(pause)) {
    try {
      yield* call(load)
      return
    } catch {
      yield* delay(pause)
    }
  }
}
