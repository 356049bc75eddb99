import {Asset} from 'expo-asset'
import {type Family, standIns} from './fontFiles'

/**
 * The welcome and most texts are written in these; `scripts/preloadFonts.ts` names them in the page. A browser fetches
 * the others when a text first needs them.
 */
const FIRST = ['WorkSans-Regular', 'WorkSans-Medium', 'WorkSans-SemiBold', 'RecifeDisplay-SemiBold']

/** For what our fonts can't draw. A browser left alone would take its serif. */
const OWN = 'local("Roboto"), local("Helvetica Neue"), local("Arial"), local("Noto Sans"), local("DejaVu Sans")'

/** Our fonts have no Greek or Cyrillic letters. */
const OTHER_LETTERS = `src: ${OWN}; unicode-range: U+370-52F, U+1F00-1FFF`

/** As on a phone, a text that asks for more weight than its face has gets a heavier file, not a smeared one. */
function rulesOf(face: string, family: Family, weight: number) {
  const files = Object.entries(family).filter(([heavier]) => Number(heavier) >= weight)
  return files.flatMap(([own, file]) =>
    [`src: url("${Asset.fromModule(file).uri}"), ${OWN}`, OTHER_LETTERS].map(
      source => `@font-face {font-family: "${face}"; font-weight: ${own}; ${source}}`,
    ),
  )
}

/** Resolves when the app can be drawn. Without its own fonts it is drawn in the browser's. */
export async function loadFonts() {
  const style = document.createElement('style')
  style.textContent = Object.entries(standIns)
    .flatMap(([face, {family, weight}]) => rulesOf(face, family, weight))
    .join('\n')
  document.head.append(style)
  await Promise.all(FIRST.map(face => document.fonts?.load(`16px "${face}"`))).catch(() => {})
}
