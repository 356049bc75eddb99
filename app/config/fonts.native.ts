import {loadAsync} from 'expo-font'
import {standIns} from './fontFaces'
import {fontFiles} from './fontFiles'

/** Resolves when the app can be drawn. Without its own fonts it is drawn in the system's. */
export async function loadFonts() {
  const files = Object.entries(standIns).map(([face, {family, weight}]) => [face, fontFiles[family][weight]!])
  await loadAsync(Object.fromEntries(files)).catch(() => {})
}
