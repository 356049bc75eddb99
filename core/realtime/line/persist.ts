import {call, delay} from 'typed-redux-saga'
import {longerPause} from '#/core/config/pauses'

/** Repeats what fails, less and less often, until it succeeds or `isOver`. */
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
