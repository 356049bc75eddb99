/** A file that came in a multipart body. */
export interface Upload {
  name: string
  type: string
  bytes: Buffer
}

type Value = string | Upload | Fields

/**
 * What a query or a body holds, whatever its form: url-encoded, multipart or JSON. Nested names, written
 * `me[languages][0]`, are fields within fields; a list is fields named 0, 1, 2.
 */
export class Fields {
  private readonly values = new Map<string, Value>()

  static fromPairs(pairs: Iterable<[string, string | Upload]>) {
    const fields = new Fields()
    for (const [name, value] of pairs) fields.put(pathOf(name), value)
    return fields
  }

  static fromUrlEncoded(text: string) {
    return Fields.fromPairs(new URLSearchParams(text))
  }

  static fromJson(value: unknown): Fields {
    const fields = new Fields()
    if (typeof value !== 'object' || value === null) return fields
    for (const [name, part] of Object.entries(value)) {
      if (part === undefined) continue
      fields.values.set(name, typeof part === 'object' && part !== null ? Fields.fromJson(part) : String(part ?? ''))
    }
    return fields
  }

  private put([name = '', ...rest]: string[], value: string | Upload) {
    const key = name || String(this.values.size)
    if (rest.length === 0) {
      this.values.set(key, value)
      return
    }
    const inner = this.values.get(key)
    const fields = inner instanceof Fields ? inner : new Fields()
    this.values.set(key, fields)
    fields.put(rest, value)
  }

  names() {
    return [...this.values.keys()]
  }

  has(name: string) {
    return this.values.has(name)
  }

  text(name: string) {
    const value = this.values.get(name)
    return typeof value === 'string' ? value : ''
  }

  /** The number, or undefined for a field that is missing, empty or no number. */
  number(name: string) {
    const text = this.text(name)
    return text === '' || Number.isNaN(Number(text)) ? undefined : Number(text)
  }

  flag(name: string) {
    return ['1', 'true'].includes(this.text(name))
  }

  /** A list's texts; a single value counts as a list of one. */
  texts(name: string): string[] {
    const value = this.values.get(name)
    if (value instanceof Fields) return value.names().map(key => value.text(key))
    return typeof value === 'string' && value !== '' ? [value] : []
  }

  numbers(name: string) {
    return this.texts(name).map(Number)
  }

  /** The fields within a field, none when it is missing. */
  within(name: string) {
    const value = this.values.get(name)
    return value instanceof Fields ? value : new Fields()
  }

  without(names: string[]) {
    const rest = new Fields()
    for (const [name, value] of this.values) if (!names.includes(name)) rest.values.set(name, value)
    return rest
  }

  file(name: string) {
    const value = this.values.get(name)
    return typeof value === 'object' && !(value instanceof Fields) ? value : undefined
  }
}

function pathOf(name: string) {
  const [first = '', ...rest] = name.split('[')
  return [first, ...rest.map(part => part.replace(/\]$/, ''))]
}
