const CHARACTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789'

/** An identifier that only tells two things apart. It can be guessed, so it must never protect anything. */
export function randomIdentifier(length = 6) {
  const character = () => CHARACTERS[Math.floor(Math.random() * CHARACTERS.length)]
  return Array.from({length: Math.max(0, length)}, character).join('')
}
