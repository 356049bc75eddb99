import {VelunoraClient} from '#/core/api/VelunoraClient'

/** What belongs to the running app, as its facade does. */
export function onePerFacade<Thing>(make: () => Thing) {
  const made = new WeakMap<object, Thing>()
  return () => {
    const facade = VelunoraClient.getInstance()
    const thing = made.get(facade) ?? make()
    made.set(facade, thing)
    return thing
  }
}
