import {Asset} from 'expo-asset'
import {standIns} from './fontFaces'
import {fontFiles, type Letters} from './fontFiles'

/** The welcome is written in these. A browser fetches the others when a text first needs them. */
const FIRST = ['WorkSans-Medium', 'WorkSans-SemiBold', 'RecifeDisplay-SemiBold']

/** For what our fonts can't draw, as Greek and Cyrillic. A browser left alone would take its serif. */
const OWN = 'local("Roboto"), local("Helvetica Neue"), local("Arial"), local("Noto Sans"), local("DejaVu Sans")'

const LATIN =
  'U+0-FF, U+131, U+152-153, U+2BB-2BC, U+2C6, U+2DA, U+2DC, U+304, U+308, U+329, U+2000-206F, U+20AC, U+2122, U+2191, ' +
  'U+2193, U+2212, U+2215, U+FEFF, U+FFFD'
const LATIN_EXT =
  'U+100-2BA, U+2BD-2C5, U+2C7-2CC, U+2CE-2D7, U+2DD-2FF, U+304, U+308, U+329, U+1D00-1DBF, U+1E00-1E9F, U+1EF2-1EFF, ' +
  'U+2020, U+20A0-20AB, U+20AD-20C0, U+2113, U+2C60-2C7F, U+A720-A7FF'

const sourceOf = (file: number, letters: string) =>
  `src: url("${Asset.fromModule(file).uri}"), ${OWN}; unicode-range: ${letters}`

/** Where letters are in several sources, the last counts. */
const sourcesOf = ({latin, latinExt}: Letters) => [`src: ${OWN}`, sourceOf(latinExt, LATIN_EXT), sourceOf(latin, LATIN)]

/** As on a phone, a text that asks for more weight than its face has gets a heavier file, not a smeared one. */
function rulesOf(family: string, own: string, letters: Letters) {
  const faces = Object.entries(standIns).filter(([, face]) => face.family === family && face.weight <= Number(own))
  const sources = sourcesOf(letters)
  return faces.flatMap(([face]) =>
    sources.map(source => `@font-face {font-family: "${face}"; font-weight: ${own}; ${source}}`),
  )
}

const allRules = () =>
  Object.entries(fontFiles).flatMap(([family, files]) =>
    Object.entries(files).flatMap(([own, letters]) => rulesOf(family, own, letters)),
  )

/** Resolves when the app can be drawn. Without its own fonts it is drawn in the browser's. */
export async function loadFonts() {
  const style = document.createElement('style')
  style.textContent = allRules().join('\n')
  document.head.append(style)
  await document.fonts?.load(`16px ${FIRST.join()}`).catch(() => {})
}
