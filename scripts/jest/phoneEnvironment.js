/**
 * Starts a service before the tests on a simulated phone, puts its address into their environment,
 * and stops it after them.
 */
const ReactNativeEnvironment = require('@react-native/jest-preset/jest/react-native-env')
const outside = require('./outside')

module.exports = class extends ReactNativeEnvironment {
  async setup() {
    await super.setup()
    // The app reads the service's address while it loads.
    const service = await outside.service().aService()
    Object.assign(this.global.process.env, {
      EXPO_PUBLIC_LOCAL_SERVICE: service.url,
      EXPO_PUBLIC_VELUNORA_STRIPE_TEST: 'pk_test_a',
      RNTL_SKIP_AUTO_CLEANUP: 'true',
    })
    // These are Node's own, since this code runs outside the simulation. `phoneNetwork.js` carries
    // the phone's requests with them.
    this.global.outside = {
      ...outside,
      fetch,
      FormData,
      Blob,
      crypto,
      WebSocket: require('ws'),
      sqlite: await require('sql.js')(),
    }
  }

  async teardown() {
    await outside.service().stopServices()
    await super.teardown()
  }
}
