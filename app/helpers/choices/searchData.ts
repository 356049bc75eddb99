/**
 * The part of a label that matches a typed text, ignoring case, or null. The text is used as a regular expression: "^s"
 * finds labels that begin with "s". A text such as "(0)" finds any of its characters.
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
