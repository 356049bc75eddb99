import {loadAsync} from 'expo-font'
import type {FontFace} from '#/app/config/theme'
import {firstFaces, otherFaces, standIns} from './fontFaces'
import {fontFiles} from './fontFiles'

/** Resolves when texts can be drawn. If a font fails to load, its texts are drawn in the system's font. */
async function load(faces: FontFace[]) {
  const files = faces.map(face => [face, fontFiles[standIns[face].family][standIns[face].weight]!])
  await loadAsync(Object.fromEntries(files)).catch(() => {})
}

export const loadFirstFonts = () => load(firstFaces)
export const loadOtherFonts = () => load(otherFaces)
