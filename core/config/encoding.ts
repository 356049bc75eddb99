/** A text that was cut may end in half an emoji, which cannot be encoded: it goes out as the sign for unreadable. */
const encode = (value: unknown) => encodeURIComponent(String(value).replace(/[\uD800-\uDFFF]/gu, '\uFFFD'))

/** Leaves letters, digits and "-._~" as they are, so that a value can never end or extend what it is put into. */
export const encodeText = (value: unknown) =>
  encode(value).replace(/[!'()*]/g, sign => `%${sign.charCodeAt(0).toString(16).toUpperCase()}`)

const isNested = (value: unknown): value is object => typeof value === 'object' && value !== null

const isWhole = (value: unknown) => value instanceof Date || value instanceof Blob

/** Every single value of a record with its path, in order. */
function* leaves(record: object, path: string[] = []): Generator<[string[], unknown]> {
  for (const [key, value] of Object.entries(record)) {
    if (isNested(value) && !isWhole(value)) yield* leaves(value, [...path, key])
    else yield [[...path, key], value]
  }
}

const bracketed = ([first = '', ...rest]: string[]) => first + rest.map(key => `[${key}]`).join('')

/**
 * Writes a record as `name=value` pairs: nested fields as `name[field]`, list entries as `name[0]`. What is undefined
 * is left out, what is null is sent empty. The names' brackets are escaped too, or stay bare for a reader who wants that.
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

/** Writes a flat record as `name=value` pairs, a list as one `name[]=value` pair for each entry; leaves out what is absent. */
export function writeLists(record: object) {
  return Object.entries(record)
    .flatMap(([name, value]) =>
      Array.isArray(value) ? value.map(entry => [`${encodeText(name)}[]`, entry]) : [[encodeText(name), value]],
    )
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([name, value]) => `${name}=${encodeText(value)}`)
    .join('&')
}

/** The parts of a multipart body: nested fields as `name[field]`, an absent value as an empty text. */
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
