/** The events of a scroll view that a phone reports and a browser doesn't. */
export type ScrollPhase = 'onScrollBeginDrag' | 'onScrollEndDrag' | 'onMomentumScrollBegin' | 'onMomentumScrollEnd'

/** In milliseconds. Without a scroll event for this long, the view has come to rest. */
const QUIET = 100

export function followPhases(node: HTMLElement, tell: (phase: ScrollPhase) => void) {
  let state: 'rest' | 'drag' | 'released' | 'fling' = 'rest'
  let isHeld = false
  let isWheeled = false
  let quiet: ReturnType<typeof setTimeout> | undefined

  function rest() {
    if (state === 'fling') tell('onMomentumScrollEnd')
    state = 'rest'
    isWheeled = false
  }

  function waitForRest() {
    clearTimeout(quiet)
    quiet = setTimeout(rest, QUIET)
  }

  function hold() {
    isHeld = true
    if (state !== 'rest') rest()
    clearTimeout(quiet)
  }

  function release() {
    isHeld = false
    if (state !== 'drag') return
    state = 'released'
    tell('onScrollEndDrag')
    waitForRest()
  }

  function scrolled(event: Event) {
    if (event.target !== node) return
    // A turn of the mouse wheel counts as a short drag with a fling after it.
    if (state === 'rest' && (isHeld || isWheeled)) {
      state = 'drag'
      tell('onScrollBeginDrag')
      if (!isHeld) release()
    } else if (state === 'released') {
      state = 'fling'
      tell('onMomentumScrollBegin')
    }
    if (!isHeld) waitForRest()
  }

  const turned = () => {
    isWheeled = true
  }
  const passive = {passive: true}
  node.addEventListener('scroll', scrolled, passive)
  node.addEventListener('wheel', turned, passive)
  node.addEventListener('touchstart', hold, passive)
  node.addEventListener('touchend', release)
  node.addEventListener('touchcancel', release)

  return {
    hold,
    release,
    stop() {
      clearTimeout(quiet)
      node.removeEventListener('scroll', scrolled)
      node.removeEventListener('wheel', turned)
      node.removeEventListener('touchstart', hold)
      node.removeEventListener('touchend', release)
      node.removeEventListener('touchcancel', release)
    },
  }
}
