import type {Page} from 'playwright-core'

/**
 * Runs in the page. Writes the letters of each text once more, in its font: without the emoji and signs between them,
 * which are the system's to draw. Resolves when their files have come.
 */
async function writeSamples() {
  const sheet = Object.assign(document.createElement('div'), {id: 'samples'})
  sheet.style.cssText = 'position: fixed; opacity: 0; pointer-events: none'
  const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT)
  const samples = new Map<string, {font: string; letters: string}>()
  while (texts.nextNode()) {
    const {parentElement, textContent} = texts.currentNode
    const letters = textContent?.match(/[\p{sc=Latin}\p{sc=Greek}\p{sc=Cyrillic}]+/gu)?.join(' ')
    if (!letters || !parentElement?.checkVisibility()) continue
    const {fontWeight, fontFamily} = getComputedStyle(parentElement)
    const font = `${fontWeight} 16px ${fontFamily}`
    samples.set(font + letters, {font, letters})
  }
  await Promise.all([...samples.values()].map(({font, letters}) => document.fonts.load(font, letters)))
  for (const {font, letters} of samples.values()) {
    const sample = Object.assign(document.createElement('p'), {textContent: letters})
    sample.style.font = font
    sheet.append(sample)
  }
  document.body.append(sheet)
  sheet.getBoundingClientRect()
  await document.fonts.ready
  return [...samples.values()].map(({font, letters}) => `${letters} (${font})`)
}

/** A font that a rule finds on the machine counts as the page's own for Chromium, so ours are told by their names. */
const OURS = /^(Work Sans|Barlow|Figtree|Lora|Montserrat|Commissioner|Literata)/

/** The texts on show of which a Latin, Greek or Cyrillic letter is drawn in a font that the app didn't bring. */
export async function inSystemFont(page: Page) {
  const samples = await page.evaluate(writeSamples)
  const browser = await page.context().newCDPSession(page)
  const {root} = await browser.send('DOM.getDocument', {depth: 0})
  await browser.send('CSS.enable')
  const {nodeIds} = await browser.send('DOM.querySelectorAll', {nodeId: root.nodeId, selector: '#samples p'})
  const drawn = await Promise.all(nodeIds.map(nodeId => browser.send('CSS.getPlatformFontsForNode', {nodeId})))
  await browser.detach()
  await page.evaluate(() => document.getElementById('samples')?.remove())
  return samples.filter((_, place) => {
    const {fonts} = drawn[place]!
    return !fonts.length || fonts.some(({familyName, isCustomFont}) => !isCustomFont || !OURS.test(familyName))
  })
}
