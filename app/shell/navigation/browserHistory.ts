import {controls} from '#/platform/backButton'

interface Mark {
  waysBack?: number
}

const here = () => (history.state as Mark | null)?.waysBack ?? 0

/**
 * Makes the browser's back button work like that of a phone. The browser's history gets one entry for each step that
 * the app can go back. Call `update` whenever that number may have changed.
 */
export function followHistory(waysBack: () => number) {
  // A reload during a step can leave an entry with a number but no entries before it. Going back from there would leave
  // the app.
  if (here()) history.replaceState(null, '')
  let known = 0
  let isMoving = false

  function update() {
    if (isMoving) return
    const wanted = waysBack()
    for (let step = here() + 1; step <= wanted; step++) history.pushState({waysBack: step} satisfies Mark, '')
    known = wanted
    // The browser goes back asynchronously, and then sends `popstate`.
    isMoving = here() > wanted
    if (isMoving) history.go(wanted - here())
  }

  function move() {
    const isOwnMove = isMoving
    isMoving = false
    if (!isOwnMove) for (let step = here(); step < known; step++) controls.press()
    update()
  }

  window.addEventListener('popstate', move)
  return {update, stop: () => window.removeEventListener('popstate', move)}
}
