import {ownRestart} from './ownRestart'
import {deviceState} from './simulation'

/**
 * The link or push that opens the simulated app. As on a phone, it is still there after the app has restarted itself.
 * When the app is started anew, it is gone.
 */
export function openingOf<What>(service: string) {
  const held = deviceState<{what: What | null; isOld: boolean}>(`${service}.opening`, {what: null, isOld: false})
  let isOfThisStart = false
  return {
    /** The next start of the app behaves as if this had opened it. */
    startsApp: (what: What | null) => held.set({what, isOld: false}),
    async get() {
      const {what, isOld} = held.get()
      isOfThisStart ||= !isOld || (await ownRestart.happened())
      held.set({what, isOld: true})
      return isOfThisStart ? what : null
    },
  }
}
