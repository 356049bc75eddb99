import {simulate} from '../simulation'
import {simulatedAccount} from './simulatedAccount'

export interface GoogleSignIn {
  configure(options: {webClientId: string}): void
  /** Rejects on an Android phone without Google's services. */
  hasPlayServices(): Promise<void>
  /** Rejects with `Cancelled` when the member cancels. A sign-up gets a new account where accounts are simulated. */
  signIn(isSignUp?: boolean): Promise<{idToken: string}>
  isSignedIn(): Promise<boolean>
  signOut(): Promise<void>
}

const account = simulatedAccount('google')
let signedIn = false

export const googleSignIn: GoogleSignIn = {
  configure() {},
  async hasPlayServices() {},
  async signIn(isSignUp) {
    await account.signIn(isSignUp)
    signedIn = true
    return {idToken: account.token()}
  },
  isSignedIn: async () => signedIn,
  async signOut() {
    signedIn = false
  },
}

export const controls = simulate('googleSignIn', account.controls)
