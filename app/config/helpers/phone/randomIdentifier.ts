const CHARACTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789'

/** Tells two things apart. Anyone could guess it, so it must never protect anything. */
export function randomIdentifier(length = 6) {
  const character = () => CHARACTERS[Math.floor(Math.random() * CHARACTERS.length)]
  return Array.from({length: Math.max(0, length)}, character).join('')
}
