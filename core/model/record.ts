/** A record as the service's JSON holds it: any key may be missing, and a number may come as a text. */
export type Wire = Readonly<Record<string, unknown>>

/** How the service says yes: as a number, as a text or as true. */
export const isOne = (value: unknown) => Number(value) === 1

/**
 * The base of the models that may be partial. A field declared in a class exists on every instance, as undefined, and
 * would overwrite a good value when records are merged; an instance of these classes owns only what it was given.
 */
export const recordOf = <Fields extends object>() =>
  class {
    constructor(fields?: Partial<Fields>) {
      Object.assign(this, fields)
    }
  } as new (
    fields?: Partial<Fields>,
  ) => Fields

/** Which wire key each field of a model is copied from. */
export type WireKeys<Fields> = {readonly [field in keyof Fields]?: string}

const isSent = (value: unknown) => value !== undefined

/** Copies values as they were sent. What the service left out stays absent; with Boolean as the test, empty values too. */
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
