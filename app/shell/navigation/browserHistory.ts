import {controls} from '#/platform/backButton'

interface Mark {
  waysBack?: number
}

const here = () => (history.state as Mark | null)?.waysBack ?? 0

/**
 * Gives the browser's back button something to go back to: as many steps of its history as there are ways back in the
 * app. It means there what the back button of a phone does. `update` wants to be told when the ways back may have changed.
 */
export function followHistory(waysBack: () => number) {
  // A reload in the middle of a step can leave a mark with no steps behind it: going back by it would leave the app.
  if (here()) history.replaceState(null, '')
  let known = 0
  let isMoving = false

  function update() {
    if (isMoving) return
    const wanted = waysBack()
    for (let step = here() + 1; step <= wanted; step++) history.pushState({waysBack: step} satisfies Mark, '')
    known = wanted
    // The browser takes its time, and tells when it is there.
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
