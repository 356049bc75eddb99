/** What a visitor does at the welcome while the rest of the app is still on its way. */
export interface Visit {
  /** When the page was last touched. */
  touchedAt: number
  wantedRoute?: string
  /** There once there is a navigator. */
  open?: (route: string) => void
}

const PRESS_MS = 500

/** A page that is taken away under the finger loses the press. */
export function whenUntouched(visit: Visit, then: () => void) {
  const left = visit.touchedAt + PRESS_MS - Date.now()
  if (left > 0) setTimeout(() => whenUntouched(visit, then), left)
  else then()
}
