/*
 * Plays Facebook's login without its kit. `account` decides whether a login succeeds, is cancelled
 * or fails, and `withheld` which permissions the member refuses. A successful `logIn` stores the
 * token that `currentToken` returns until `logOut` clears it; a cancelled or failed one leaves the
 * earlier token in place. The controls at the end set these outcomes.
 */
import {deviceState, simulate} from '../simulation'
import {simulatedAccount} from './simulatedAccount'

interface FacebookToken {
  accessToken: string
  /** What the member let the app see. */
  permissions: string[]
}

export interface FacebookLogin {
  init(): void
  logIn(permissions: string[], isSignUp?: boolean): Promise<{isCancelled: boolean}>
  currentToken(): Promise<FacebookToken | null>
  logOut(): void
}

const account = simulatedAccount('facebook')
const withheld = deviceState<string[]>('facebook.withheld', [])
let token: FacebookToken | null = null

export const facebookLogin: FacebookLogin = {
  init() {},
  async logIn(permissions, isSignUp) {
    // Has to come before `signIn`, which would throw `Cancelled`: Facebook's login reports a
    // cancellation as a result, not as an error.
    if (account.isCancelled()) return {isCancelled: true}
    await account.signIn(isSignUp)
    // Asked for `email` and `user_birthday` with `email` withheld, the token lists only
    // `user_birthday`. The list is made at login, so withholding more later affects only the next
    // one.
    token = {
      accessToken: account.token(),
      permissions: permissions.filter(permission => !withheld.get().includes(permission)),
    }
    return {isCancelled: false}
  },
  currentToken: async () => token,
  logOut() {
    token = null
  },
}

export const controls = simulate('facebookLogin', {
  ...account.controls,
  /** The member signs in, but doesn't let the app see these. */
  withholds: withheld.set,
})
