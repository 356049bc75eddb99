import type {SagaMonitor} from 'redux-saga'

/**
 * Watches the effects of a store, and knows whether they are at rest: no effect waits for an answer, the device or a
 * delay.
 */
export function runningEffects() {
  const calls = new Set<number>()
  const ended = (effectId: number) => {
    calls.delete(effectId)
  }
  const monitor: SagaMonitor = {
    effectTriggered({effectId, parentEffectId, effect}) {
      // A call that runs other effects is an effect itself. It isn't counted, since it only waits for them.
      calls.delete(parentEffectId)
      if (effect?.type === 'CALL') calls.add(effectId)
    },
    effectResolved: ended,
    effectRejected: ended,
    effectCancelled: ended,
  }
  return {monitor, areAtRest: () => !calls.size}
}
