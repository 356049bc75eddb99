/**
 * Our styles hold rules for every browser's engine. Another engine refuses them by an error, and to tell where that
 * was, Chromium reads the whole program once more: a good part of the start. An empty rule takes their place.
 */
if (typeof CSSStyleSheet !== 'undefined') {
  const {insertRule} = CSSStyleSheet.prototype
  const isKnown = (rule: string) => {
    const selector = /::?-(moz|ms)-[\w-]+/.exec(rule)?.[0]
    return !selector || CSS.supports(`selector(${selector})`)
  }
  CSSStyleSheet.prototype.insertRule = function (rule, place) {
    return insertRule.call(this, isKnown(rule) ? rule : '@media not all {}', place)
  }
}
