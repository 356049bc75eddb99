const {configure} = require('@testing-library/react')
const {PATIENCE} = require('../../core/testing/until')

/** The texts and [labels] on the screen. In an error message they are easier to read than the whole tree. */
function wordsIn(node) {
  if (!(node instanceof Element)) return node.textContent ? [node.textContent] : []
  const label = node.getAttribute('aria-label')
  return [...(label ? [`[${label}]`] : []), ...[...node.childNodes].flatMap(wordsIn)]
}

configure({
  asyncUtilTimeout: PATIENCE,
  getElementError: (message, within) =>
    new Error(`${message?.split('\nOn the screen')[0]}\nOn the screen: ${wordsIn(within).join(' · ')}`),
})
