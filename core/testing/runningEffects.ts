import type {SagaMonitor} from 'redux-saga'

/** Watches the effects of a store, to tell when they have come to rest: none waits for an answer, the device or a delay. */
export function runningEffects() {
  const calls = new Set<number>()
  const ended = (effectId: number) => {
    calls.delete(effectId)
  }
  const monitor: SagaMonitor = {
    effectTriggered({effectId, parentEffectId, effect}) {
      // A call in which effects run is an effect itself, and waits only as long as they do.
      calls.delete(parentEffectId)
      if (effect?.type === 'CALL') calls.add(effectId)
    },
    effectResolved: ended,
    effectRejected: ended,
    effectCancelled: ended,
  }
  return {monitor, areAtRest: () => !calls.size}
}
