const kept = new WeakSet<object>()

/**
 * Marks a slice that belongs to the phone or the app and not to the member: it outlives a logout.
 * Every other slice returns to its initial record when the member leaves, so that the next one finds nothing.
 */
export function keptAtLogout<State, A>(reducer: (state: State | undefined, action: A) => State) {
  kept.add(reducer)
  return reducer
}

export const isKeptAtLogout = (reducer: object) => kept.has(reducer)
