/*
 * Logs in through Facebook's kit and returns one of two kinds of token in the same shape. `logIn`
 * decides the kind by the permission to track and remembers it in `isLimited`, together with the
 * permissions granted; `currentToken` reads both, so it depends on a `logIn` in the same run of
 * the app. Methods that can't do without the kit ask for it with `need`, while `logOut` does
 * nothing where `find` gives none.
 */
import {getTrackingPermissionsAsync} from 'expo-tracking-transparency'
import {Platform} from 'react-native'
import type * as Facebook from 'react-native-fbsdk-next'
import {vendorKit} from '../vendors/vendorKit'
import type {FacebookLogin} from './facebookLogin'

/**
 * The import above is of types only and vanishes from the bundle's code; the library itself loads
 * when this function is called.
 */
const facebook = vendorKit('Facebook Login', (): typeof Facebook => require('react-native-fbsdk-next'))

let granted: string[] = []
/** Without permission to track, an iPhone gets an identity token. An access token that comes with it is not valid. */
let isLimited = false

export const facebookLogin: FacebookLogin = {
  init() {
    facebook.attempt(({Settings}) => Settings.initializeSDK())
  },
  async logIn(permissions) {
    const {LoginManager} = facebook.need()
    // Has to be settled before the login, whose mode depends on it. Android skips the question and
    // uses the full login.
    isLimited = Platform.OS === 'ios' && !(await getTrackingPermissionsAsync()).granted
    const {isCancelled, grantedPermissions} = await LoginManager.logInWithPermissions(
      permissions,
      isLimited ? 'limited' : 'enabled',
    )
    // A cancelled login may name no permissions, and the empty list also clears those of an
    // earlier login.
    granted = grantedPermissions ?? []
    return {isCancelled}
  },
  async currentToken() {
    const {AccessToken, AuthenticationToken} = facebook.need()
    if (isLimited) {
      // This token is handed out as `accessToken`, though it is an identity token, and the
      // permissions come from the last login. Asking for the access token here would give one that
      // is not valid.
      const identity = await AuthenticationToken.getAuthenticationTokenIOS()
      return identity ? {accessToken: identity.authenticationToken, permissions: granted} : null
    }
    const access = await AccessToken.getCurrentAccessToken()
    return access ? {accessToken: access.accessToken, permissions: access.permissions} : null
  },
  logOut() {
    facebook.find()?.LoginManager.logOut()
  },
}
