/**
 * Our styles contain rules for every browser engine. An engine throws on rules that are meant for another one, and
 * Chromium then reads the whole program again to locate the error, which takes a large part of the start. So such rules
 * are replaced by an empty one.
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
