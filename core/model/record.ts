/** A record from the service's JSON: any key may be missing, and a number may be a text. */
export type Wire = Readonly<Record<string, unknown>>

/** The service sends "yes" as a number, a text or true. */
export const isOne = (value: unknown) => Number(value) === 1

/**
 * The base class of models that may be partial. A field that is declared in a class would exist on every instance as
 * undefined, and overwrite a good value when records are merged. Instances of these classes only have the fields that
 * they were given.
 */
export const recordOf = <Fields extends object>() =>
  class {
    constructor(fields?: Partial<Fields>) {
      Object.assign(this, fields)
    }
  } as new (
    fields?: Partial<Fields>,
  ) => Fields

/** The key in the service's record for each field of a model. */
export type WireKeys<Fields> = {readonly [field in keyof Fields]?: string}

const isSent = (value: unknown) => value !== undefined

/**
 * Copies values unchanged. Fields that the service left out stay absent; with Boolean as the test, empty values do too.
 */
export function copyFields<Fields extends object>(
  target: Fields,
  wire: Wire,
  keys: WireKeys<Fields>,
  isWanted: (value: unknown) => boolean = isSent,
) {
  for (const field in keys) {
    const value = wire[keys[field] as string]
    if (isWanted(value)) target[field] = value as Fields[typeof field]
  }
  return target
}
