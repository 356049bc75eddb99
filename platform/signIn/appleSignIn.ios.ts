/*
 * Signs in with the system's own dialog and translates the answers of Expo's module into the words
 * of `AppleSignIn`. `request` goes through `ask`, which turns a cancellation into `Cancelled`, and
 * returns the user's identifier, which `credentialState` takes later to look up the state of the
 * account. The methods for Apple's web page have no role here: configuring it does nothing and
 * signing in through it rejects.
 */
import * as Apple from 'expo-apple-authentication'
import type {AppleSignIn} from './appleSignIn'
import {Cancelled} from './cancelled'

const {EMAIL, FULL_NAME} = Apple.AppleAuthenticationScope

/**
 * Keyed by the values of Expo's enumeration, so a state can be looked up directly. A state that
 * Expo adds needs an entry here, or `credentialState` has no word for it.
 */
const STATES = {
  [Apple.AppleAuthenticationCredentialState.AUTHORIZED]: 'authorized',
  [Apple.AppleAuthenticationCredentialState.REVOKED]: 'revoked',
  [Apple.AppleAuthenticationCredentialState.NOT_FOUND]: 'not_found',
  [Apple.AppleAuthenticationCredentialState.TRANSFERRED]: 'transferred',
} as const

const ask = () =>
  Apple.signInAsync({requestedScopes: [EMAIL, FULL_NAME]}).catch(failure => {
    // Only this code means that the member closed the dialog; other failures are thrown on as they
    // came.
    throw failure.code === 'ERR_REQUEST_CANCELED' ? new Cancelled() : failure
  })

export const appleSignIn: AppleSignIn = {
  isSupported: () => true,
  async request() {
    const {identityToken, user} = await ask()
    // Apple's token can be null. The caller then gets an empty string, so it has to check for one
    // before using the token.
    return {identityToken: identityToken ?? '', user}
  },
  credentialState: async user => STATES[await Apple.getCredentialStateAsync(user)],
  configureWeb() {},
  async signInWeb() {
    throw new Error("An iPhone signs in without Apple's page")
  },
}
