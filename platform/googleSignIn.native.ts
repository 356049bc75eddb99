/*
 * Answers for Google Sign-In where it is unavailable: nobody is signed in, and attempts to sign in
 * reject.
 */
import type {GoogleSignIn} from './googleSignIn'
import {unavailable} from './unavailable'

const SERVICE = 'Google Sign-In'

export const googleSignIn: GoogleSignIn = {
  configure() {},
  async hasPlayServices() {
    throw unavailable(SERVICE)
  },
  async signIn() {
    throw unavailable(SERVICE)
  },
  isSignedIn: async () => false,
  async signOut() {},
}
