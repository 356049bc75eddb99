import {simulate} from '../simulation'
import {simulatedAccount} from './simulatedAccount'

/** Uses the system's dialog on iOS, and Apple's web page on Android. Both reject with `Cancelled` on cancelling. */
export interface AppleSignIn {
  isSupported(): boolean
  request(isSignUp?: boolean): Promise<{identityToken: string; user: string}>
  /** Whether the member still lets the app use the account. */
  credentialState(user: string): Promise<'authorized' | 'revoked' | 'not_found' | 'transferred'>
  configureWeb(options: {clientId: string; redirectUri: string}): void
  signInWeb(isSignUp?: boolean): Promise<{id_token: string}>
}

const account = simulatedAccount('apple')

export const appleSignIn: AppleSignIn = {
  isSupported: () => true,
  async request(isSignUp) {
    await account.signIn(isSignUp)
    return {identityToken: account.token(), user: 'apple-user'}
  },
  credentialState: async () => 'authorized',
  configureWeb() {},
  async signInWeb(isSignUp) {
    await account.signIn(isSignUp)
    return {id_token: account.token()}
  },
}

export const controls = simulate('appleSignIn', account.controls)
