import {Asset} from 'expo-asset'
import type {FontFace} from '#/app/config/theme'
import {checkAppQuorisant} from '#/core/config/brand'
import {firstFaces, otherFaces, standIns} from './fontFaces'
import {fontFiles, scriptFiles} from './fontFiles'

const LATIN =
  'U+0-FF, U+131, U+152-153, U+2BB-2BC, U+2C6, U+2DA, U+2DC, U+304, U+308, U+329, U+2000-206F, U+20AC, U+2122, U+2191, ' +
  'U+2193, U+2212, U+2215, U+FEFF, U+FFFD'
const LATIN_EXT =
  'U+100-2BA, U+2BD-2C5, U+2C7-2CC, U+2CE-2D7, U+2DD-2FF, U+304, U+308, U+329, U+1D00-1DBF, U+1E00-1E9F, U+1EF2-1EFF, ' +
  'U+2020, U+20A0-20AB, U+20AD-20C0, U+2113, U+2C60-2C7F, U+A720-A7FF'
const GREEK = 'U+370-3FF'
const CYRILLIC = 'U+400-45F, U+490-491, U+4B0-4B1, U+2116'

const OTHER_LETTERS = 'U+370-1CFF, U+1F00-1FFF, U+2070-209F, U+2100-2121, U+2123-10FFFF'

/** For characters that our fonts lack, such as Arabic. By default a browser would use its serif font. */
const OWN = 'local("Roboto"), local("Helvetica Neue"), local("Arial"), local("Noto Sans"), local("DejaVu Sans")'
const OWN_BOLD =
  'local("Roboto Bold"), local("Helvetica Neue Bold"), local("Arial Bold"), local("Noto Sans Bold"), local("DejaVu Sans Bold")'

const rule = (face: FontFace, weight: string, source: string, letters: string) =>
  `@font-face {font-family: "${face}"; font-weight: ${weight}; src: ${source}; unicode-range: ${letters}}`

/**
 * The files of a font and its heavier weights. So a bolder text gets a heavier file, as on a phone, and not a synthetic
 * bold.
 */
function filesOf(face: FontFace) {
  const {family, weight} = standIns[face]
  return Object.entries(fontFiles[family]).filter(([heavier]) => Number(heavier) >= weight)
}

/** A browser loads a file only when a text uses one of its characters. Only Quorisant has Greek and Bulgarian. */
function ownRules(face: FontFace) {
  const {greek, cyrillic} = scriptFiles[standIns[face].family]
  const hasScripts = checkAppQuorisant()
  return filesOf(face).flatMap(([weight, {latin, latinExt}]) => {
    const from = (file: number, letters: string) =>
      rule(face, weight, `url("${Asset.fromModule(file).uri}"), ${OWN}`, letters)
    const scripts = hasScripts ? [from(greek[Number(weight)]!, GREEK), from(cyrillic[Number(weight)]!, CYRILLIC)] : []
    return [...scripts, from(latinExt, LATIN_EXT), from(latin, LATIN)]
  })
}

const otherRules = (face: FontFace) =>
  filesOf(face).map(([weight]) => rule(face, weight, Number(weight) < 600 ? OWN : `${OWN_BOLD}, ${OWN}`, OTHER_LETTERS))

const sheetOf = (rules: string[]) => Object.assign(document.createElement('style'), {textContent: rules.join('\n')})

/** Resolves when texts can be drawn. If a font fails to load, its texts are drawn in the browser's font. */
export async function loadFirstFonts() {
  document.head.append(sheetOf(firstFaces.flatMap(ownRules)))
  await document.fonts?.load(`16px ${firstFaces.join()}`).catch(() => {})
}

/** Looking up the browser's fonts takes time, so this runs after the first picture. */
export async function loadOtherFonts() {
  document.head.append(sheetOf(otherFaces.flatMap(ownRules)))
  // If two rules cover a character the later one applies, and that must be the rule of our font.
  document.head.prepend(sheetOf([...firstFaces, ...otherFaces].flatMap(otherRules)))
}
