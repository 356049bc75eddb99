import {loadAsync} from 'expo-font'
import {firstFaces, otherFaces, standIns} from './fontFaces'
import {fontFiles} from './fontFiles'
import type {FontFace} from './theme'

/** Resolves when texts can be drawn. If a font fails to load, its texts are drawn in the system's font. */
async function load(faces: FontFace[]) {
  const files = faces.map(face => [face, fontFiles[standIns[face].family][standIns[face].weight]!])
  await loadAsync(Object.fromEntries(files)).catch(() => {})
}

export const loadFirstFonts = () => load(firstFaces)
export const loadOtherFonts = () => load(otherFaces)
