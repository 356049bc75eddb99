import {VelunoraClient} from '#/core/api/VelunoraClient'

/** Makes one value for each `VelunoraClient` instance, on first use: a new instance starts with a fresh one. */
export function onePerFacade<Thing>(make: () => Thing) {
  const made = new WeakMap<object, Thing>()
  return () => {
    const facade = VelunoraClient.getInstance()
    const thing = made.get(facade) ?? make()
    made.set(facade, thing)
    return thing
  }
}
