const selectors = require('jsdom/lib/jsdom/living/helpers/selectors')

/**
 * To compute an element's style, jsdom compares the element with every rule of the page. react-native-web makes more than
 * a thousand rules, nearly all for one class, and jsdom would parse each one anew for each element. That took half of the
 * time of all screen tests. jsdom takes this function while it loads, so it is replaced before.
 */
const {matchesDontThrow} = selectors
const ONE_CLASS = /^\.[\w-]+$/
selectors.matchesDontThrow = (element, selector) =>
  ONE_CLASS.test(selector) ? element.classList.contains(selector.slice(1)) : matchesDontThrow(element, selector)

/** jsdom leaves the time limit of a request running that has failed. The process of the tests couldn't end before it. */
const requests = require('jsdom/lib/jsdom/living/xhr/xhr-utils')
const {dispatchError} = requests
requests.dispatchError = request => {
  clearTimeout(request.properties.timeoutId)
  dispatchError(request)
}

const {TestEnvironment} = require('jest-environment-jsdom')
const outside = require('./outside')

module.exports = class extends TestEnvironment {
  async setup() {
    await super.setup()
    this.global.outside = outside
  }
}
