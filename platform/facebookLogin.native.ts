import type {FacebookLogin} from './facebookLogin'
import {unavailable} from './unavailable'

export const facebookLogin: FacebookLogin = {
  init() {},
  async logIn() {
    throw unavailable('Facebook Login')
  },
  currentToken: async () => null,
  logOut() {},
}
