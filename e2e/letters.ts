import type {Page} from 'playwright-core'

/**
 * Runs in the page. Writes the letters of each text once more in the same font, without emoji and symbols, which the
 * system's font may draw. Resolves when the font files have loaded.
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

/** Chromium also reports a local font from a `@font-face` rule as the page's own. So ours are recognised by name. */
const OURS = /^(Work Sans|Barlow|Figtree|Lora|Montserrat|Commissioner|Literata)/

/** The visible texts with a Latin, Greek or Cyrillic letter that is not drawn in one of the app's fonts. */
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
