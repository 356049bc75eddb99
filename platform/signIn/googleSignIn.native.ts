/*
 * Signs in through Google's library, which loads only when the kit calls for it. Signing in and
 * checking for Play services need the library; configuring, signing out and asking about an
 * earlier sign-in also get by without it, so they can run on any start of the app. `configure` has
 * to come before `signIn`, because the web client's id is what makes Google issue an identity
 * token.
 */
import type * as Google from '@react-native-google-signin/google-signin'
import {vendorKit} from '../vendors/vendorKit'
import {Cancelled} from './cancelled'
import type {GoogleSignIn} from './googleSignIn'

const google = vendorKit(
  'Google Sign-In',
  (): typeof Google.GoogleSignin => require('@react-native-google-signin/google-signin').GoogleSignin,
)

export const googleSignIn: GoogleSignIn = {
  configure(options) {
    google.find()?.configure(options)
  },
  async hasPlayServices() {
    // The option lets Google offer the member an update of its services when they are missing or
    // too old; the promise still rejects then.
    await google.need().hasPlayServices({showPlayServicesUpdateDialog: true})
  },
  async signIn() {
    const answer = await google.need().signIn()
    // The library reports a cancellation as an ordinary answer, so it is turned into the error
    // that callers expect. This check also has to come first, since a cancelled answer has no
    // token to read.
    if (answer.type === 'cancelled') throw new Cancelled()
    if (!answer.data.idToken) throw new Error('Google gave no token')
    return {idToken: answer.data.idToken}
  },
  // Without the library nobody can have signed in, so the answer is false rather than an error.
  isSignedIn: async () => google.find()?.hasPreviousSignIn() ?? false,
  async signOut() {
    await google.find()?.signOut()
  },
}
