import {translator} from './translator'

type Mark = '.' | '!' | '?' | ':'

function written(mark: Mark) {
  const language = translator.writtenLanguage
  if (language === 'fr' && mark !== '.') return `\u00a0${mark}`
  // A Greek question ends with a semicolon.
  return language === 'el' && mark === '?' ? ';' : mark
}

const SPANISH_OPENINGS: Partial<Record<Mark, string>> = {'!': '¡', '?': '¿'}

/** Spanish also begins with the mark. Some of its texts bring that themselves. */
function opening(words: string, mark: Mark) {
  const isOpen = translator.writtenLanguage !== 'es' || /^[¡¿]/.test(words)
  return isOpen ? '' : (SPANISH_OPENINGS[mark] ?? '')
}

/** Ends a text with a mark, as its language writes it, unless the text brings one of its own. */
export function sentence(text: string, mark: Mark = '.') {
  const words = text.trim()
  return /[.!?:;…]$/.test(words) ? words : opening(words, mark) + words + written(mark)
}
