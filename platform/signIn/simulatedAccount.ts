import {randomUuid} from '../randomUuid'
import {deviceState} from '../simulation'
import {Cancelled} from './cancelled'

/** The member's account with an outside company, and what comes of it when the app asks to sign in there. */
export function simulatedAccount(company: string) {
  const chosen = deviceState(`${company}.chosen`, '')
  const latest = deviceState(`${company}.latest`, '')
  const outcome = deviceState<'signs in' | 'cancels' | 'fails'>(`${company}.outcome`, 'signs in')
  return {
    token: () => chosen.get() || latest.get(),
    isCancelled: () => outcome.get() === 'cancels',
    /** A sign-up gets a new account. Later sign-ins get the same account again. */
    async signIn(isSignUp?: boolean) {
      if (outcome.get() === 'cancels') throw new Cancelled()
      if (outcome.get() === 'fails') throw new Error(`${company} does not answer`)
      if (isSignUp || !latest.get()) latest.set(`${company}-${randomUuid()}`)
    },
    controls: {
      /** Uses this token from now on, such as an e-mail address. "" restores the simulated account's own token. */
      signsIn(withToken = chosen.get()) {
        chosen.set(withToken)
        outcome.set('signs in')
      },
      cancels: () => outcome.set('cancels'),
      fails: () => outcome.set('fails'),
    },
  }
}
