import * as Apple from 'expo-apple-authentication'
import type {AppleSignIn} from './appleSignIn'

const {EMAIL, FULL_NAME} = Apple.AppleAuthenticationScope

const STATES = {
  [Apple.AppleAuthenticationCredentialState.AUTHORIZED]: 'authorized',
  [Apple.AppleAuthenticationCredentialState.REVOKED]: 'revoked',
  [Apple.AppleAuthenticationCredentialState.NOT_FOUND]: 'not_found',
  [Apple.AppleAuthenticationCredentialState.TRANSFERRED]: 'transferred',
} as const

export const appleSignIn: AppleSignIn = {
  isSupported: () => true,
  async request() {
    const {identityToken, user} = await Apple.signInAsync({requestedScopes: [EMAIL, FULL_NAME]})
    return {identityToken: identityToken ?? '', user}
  },
  credentialState: async user => STATES[await Apple.getCredentialStateAsync(user)],
  configureWeb() {},
  async signInWeb() {
    throw new Error("An iPhone signs in without Apple's page")
  },
}
