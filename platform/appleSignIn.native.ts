/*
 * Runs Apple's own sign-in through Expo and reduces its answers to plain values: a token with a
 * user identifier, or a credential state as a word. The web flow has no counterpart here, so
 * configuring it does nothing and starting it rejects.
 */
import * as Apple from 'expo-apple-authentication'
import {Platform} from 'react-native'
import type {AppleSignIn} from './appleSignIn'
import {unavailable} from './unavailable'

const {EMAIL, FULL_NAME} = Apple.AppleAuthenticationScope

/**
 * Keyed by the values of Apple's enum, so that credentialState translates with a single lookup.
 */
const STATES = {
  [Apple.AppleAuthenticationCredentialState.AUTHORIZED]: 'authorized',
  [Apple.AppleAuthenticationCredentialState.REVOKED]: 'revoked',
  [Apple.AppleAuthenticationCredentialState.NOT_FOUND]: 'not_found',
  [Apple.AppleAuthenticationCredentialState.TRANSFERRED]: 'transferred',
} as const

export const appleSignIn: AppleSignIn = {
  isSupported: () => Platform.OS === 'ios',
  async request() {
    const {identityToken, user} = await Apple.signInAsync({requestedScopes: [EMAIL, FULL_NAME]})
    return {identityToken: identityToken ?? '', user}
  },
  credentialState: async user => STATES[await Apple.getCredentialStateAsync(user)],
  configureWeb() {},
  async signInWeb() {
    throw unavailable('Sign in with Apple for Android')
  },
}
