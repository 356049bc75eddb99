const kept = new WeakSet<object>()

/**
 * Marks a slice that belongs to the phone or the app, and not to the member. It is kept at a logout. All other slices
 * return to their initial record, so that the next member finds no data of the previous one.
 */
export function keptAtLogout<State, A>(reducer: (state: State | undefined, action: A) => State) {
  kept.add(reducer)
  return reducer
}

export const isKeptAtLogout = (reducer: object) => kept.has(reducer)
