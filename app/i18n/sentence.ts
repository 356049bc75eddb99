import {translator} from './translator'

type Mark = '.' | '!' | '?' | ':'

function written(mark: Mark) {
  const language = translator.writtenLanguage
  if (language === 'fr' && mark !== '.') return `\u00a0${mark}`
  // A Greek question ends with a semicolon.
  return language === 'el' && mark === '?' ? ';' : mark
}

const SPANISH_OPENINGS: Partial<Record<Mark, string>> = {'!': '¡', '?': '¿'}

/** Spanish also has a mark at the beginning. Some of its texts contain it already. */
function opening(words: string, mark: Mark) {
  const isOpen = translator.writtenLanguage !== 'es' || /^[¡¿]/.test(words)
  return isOpen ? '' : (SPANISH_OPENINGS[mark] ?? '')
}

/** Ends a text with a mark in the style of its language, unless it already ends with one. */
export function sentence(text: string, mark: Mark = '.') {
  const words = text.trim()
  return /[.!?:;…]$/.test(words) ? words : opening(words, mark) + words + written(mark)
}
