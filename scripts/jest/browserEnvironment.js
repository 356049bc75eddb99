const {TestEnvironment} = require('jest-environment-jsdom')
const outside = require('./outside')

module.exports = class extends TestEnvironment {
  async setup() {
    await super.setup()
    this.global.outside = outside
  }
}
