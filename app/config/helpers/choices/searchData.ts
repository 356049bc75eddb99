/**
 * What a label has of a typed text, whatever the case of its letters; null when it has nothing. The text is a pattern,
 * as far as it is one: "^s" finds what begins with "s". A text such as "(0)" finds any of its signs.
 */
export function searchData(typed: string, label: string) {
  if (/(^|\W)[*)?(+]/.test(typed)) {
    const signs = typed.toLowerCase()
    return [...label].find(sign => signs.includes(sign.toLowerCase())) ?? null
  }
  try {
    return label.match(new RegExp(typed, 'i'))?.[0] ?? null
  } catch {
    return null
  }
}
