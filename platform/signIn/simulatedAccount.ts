import {deviceState} from '../simulation'
import {Cancelled} from './cancelled'

/** The member's account with an outside company, and what comes of it when the app asks to sign in there. */
export function simulatedAccount(company: string) {
  const token = deviceState(`${company}.token`, `${company}-token`)
  const outcome = deviceState<'signs in' | 'cancels' | 'fails'>(`${company}.outcome`, 'signs in')
  return {
    token: token.get,
    isCancelled: () => outcome.get() === 'cancels',
    async signIn() {
      if (outcome.get() === 'cancels') throw new Cancelled()
      if (outcome.get() === 'fails') throw new Error(`${company} does not answer`)
    },
    controls: {
      signsIn(withToken = token.get()) {
        token.set(withToken)
        outcome.set('signs in')
      },
      cancels: () => outcome.set('cancels'),
      fails: () => outcome.set('fails'),
    },
  }
}
