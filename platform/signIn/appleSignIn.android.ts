// This package must stay out of the iPhone's bundle, which it would break.
import {appleAuthAndroid as apple} from '@invertase/react-native-apple-authentication'
import type {AppleSignIn} from './appleSignIn'
import {Cancelled} from './cancelled'

/**
 * Being async, it rejects instead of throwing at the call, and its `never` fits the result of both
 * methods that it stands in for.
 */
async function onlyOnIphones(): Promise<never> {
  throw new Error("Android signs in on Apple's page")
}

/**
 * Turns the library's cancellation, which it tells by the message, into `Cancelled`, so that
 * callers need to know only one error on both systems. Other failures pass unchanged.
 */
const ask = () =>
  apple.signIn().catch(failure => {
    throw failure.message === apple.Error.SIGNIN_CANCELLED ? new Cancelled() : failure
  })

export const appleSignIn: AppleSignIn = {
  isSupported: () => Boolean(apple.isSupported),
  request: onlyOnIphones,
  credentialState: onlyOnIphones,
  // Has to run before `signInWeb`, which opens the page with these options. `ResponseType.ALL`
  // makes Apple return the identity token along with the code; with the code alone, `signInWeb`
  // would reject.
  configureWeb: client => apple.configure({...client, responseType: apple.ResponseType.ALL, scope: apple.Scope.ALL}),
  async signInWeb() {
    const {id_token} = await ask()
    // The library may leave the token out of its answer, but the interface promises one, so its
    // absence becomes a failure.
    if (!id_token) throw new Error('Apple gave no token')
    return {id_token}
  },
}
