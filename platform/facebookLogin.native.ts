/*
 * Signs members in with Facebook and hands out the token that its kit holds. An ordinary access
 * token brings its own permissions. An identity token from iOS carries none, so currentToken adds
 * those that the last logIn remembered.
 */
import {Platform} from 'react-native'
import type * as Facebook from 'react-native-fbsdk-next'
import type {FacebookLogin} from './facebookLogin'
import {vendorKit} from './vendorKit'

const facebook = vendorKit('Facebook Login', (): typeof Facebook => require('react-native-fbsdk-next'))

/**
 * Kept in memory only: after a restart of the app it is empty until the next logIn.
 */
let granted: string[] = []

export const facebookLogin: FacebookLogin = {
  init() {
    facebook.attempt(({Settings}) => Settings.initializeSDK())
  },
  async logIn(permissions) {
    const {isCancelled, grantedPermissions} = await facebook.need().LoginManager.logInWithPermissions(permissions)
    // A cancelled login replaces the list too, with an empty one if the kit names no permissions.
    granted = grantedPermissions ?? []
    return {isCancelled}
  },
  async currentToken() {
    const {AccessToken, AuthenticationToken} = facebook.need()
    const access = await AccessToken.getCurrentAccessToken()
    if (access) return {accessToken: access.accessToken, permissions: access.permissions}
    // An iPhone whose owner refused tracking gets an identity token in its place.
    const identity = Platform.OS === 'ios' && (await AuthenticationToken.getAuthenticationTokenIOS())
    return identity ? {accessToken: identity.authenticationToken, permissions: granted} : null
  },
  logOut() {
    facebook.find()?.LoginManager.logOut()
  },
}
