const {TestEnvironment} = require('jest-environment-node')

/** Jest doesn't tell `afterEach` whether the test failed. A journey needs this to report what was on the screen. */
module.exports = class extends TestEnvironment {
  handleTestEvent({name}) {
    if (name === 'test_start') this.global.hasTestFailed = false
    if (name === 'test_fn_failure') this.global.hasTestFailed = true
  }
}
