/**
 * A text that was cut may end with half an emoji, which can't be encoded. It is replaced by the replacement character.
 */
const encode = (value: unknown) => encodeURIComponent(String(value).replace(/[\uD800-\uDFFF]/gu, '\uFFFD'))

/**
 * Leaves only letters, digits and "-._~" unescaped, so that a value can't end or extend the text that it is inserted
 * into.
 */
export const encodeText = (value: unknown) =>
  encode(value).replace(/[!'()*]/g, sign => `%${sign.charCodeAt(0).toString(16).toUpperCase()}`)

const isNested = (value: unknown): value is object => typeof value === 'object' && value !== null

const isWhole = (value: unknown) => value instanceof Date || value instanceof Blob

/** All single values of a record in order, each with its path. */
function* leaves(record: object, path: string[] = []): Generator<[string[], unknown]> {
  for (const [key, value] of Object.entries(record)) {
    if (isNested(value) && !isWhole(value)) yield* leaves(value, [...path, key])
    else yield [[...path, key], value]
  }
}

const bracketed = ([first = '', ...rest]: string[]) => first + rest.map(key => `[${key}]`).join('')

/**
 * Writes a record as `name=value` pairs: nested fields as `name[field]`, list entries as `name[0]`. Undefined values
 * are left out, null is sent empty. The brackets in the names are escaped, or kept with `bare`.
 */
export function writeFields(record: object, brackets: 'escaped' | 'bare') {
  return [...leaves(record)]
    .filter(([, value]) => value !== undefined)
    .map(([path, value]) => {
      const name = brackets === 'bare' ? bracketed(path.map(encodeText)) : encodeText(bracketed(path))
      return `${name}=${encodeText(value ?? '')}`
    })
    .join('&')
}

/**
 * Writes a flat record as `name=value` pairs, and a list as a `name[]=value` pair for each entry. Missing values are
 * left out.
 */
export function writeLists(record: object) {
  return Object.entries(record)
    .flatMap(([name, value]) =>
      Array.isArray(value) ? value.map(entry => [`${encodeText(name)}[]`, entry]) : [[encodeText(name), value]],
    )
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([name, value]) => `${name}=${encodeText(value)}`)
    .join('&')
}

/** The parts of a multipart body: nested fields as `name[field]`, missing values as empty texts. */
export function objectToFormData(record: object) {
  const form = new FormData()
  for (const [path, value] of leaves(record)) {
    form.append(bracketed(path), value instanceof Blob ? value : String(value ?? ''))
  }
  return form
}

export const objectToUrlEncoded = (record: Record<string, string>) =>
  Object.entries(record)
    .map(pair => pair.map(encode).join('='))
    .join('&')

export const camelCaseToUnderscoreCase = (name: string) => name.replace(/[A-Z]/g, letter => `_${letter.toLowerCase()}`)
