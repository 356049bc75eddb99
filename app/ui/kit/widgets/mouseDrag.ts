/** How far the mouse may move before a press becomes a drag. */
export const SLACK = 6
/** In milliseconds: the time in which a fling loses half of its speed. */
const HALF_LIFE = 225

const AXES = {
  vertical: {along: 'clientY', across: 'clientX', offset: 'scrollTop', room: 'clientHeight', length: 'scrollHeight'},
  horizontal: {along: 'clientX', across: 'clientY', offset: 'scrollLeft', room: 'clientWidth', length: 'scrollWidth'},
} as const

interface Grip {
  hold(): void
  release(): void
  /** Follows a drag beyond the view's start. */
  pull?: {to(distance: number): void; release(): void}
}

// Scroll views can be nested, but only one of them is dragged.
let dragged: HTMLElement | undefined

/** A scroll event cancels a press. This sends one, since a view at its end sends none itself. */
export const letGoOfPressed = (node: HTMLElement) => node.dispatchEvent(new Event('scroll'))

/** Sliders and fields handle the mouse themselves. */
const keepsMouse = (target: EventTarget | null, node: HTMLElement) => {
  for (let element = target as HTMLElement | null; element && element !== node; element = element.parentElement) {
    if (element.matches('input, textarea, select')) return true
    if (getComputedStyle(element).touchAction === 'none') return true
  }
  return false
}

/** Lets the mouse drag a scroll view as a finger does. An inverted list is drawn mirrored, and counts from its end. */
export function dragByMouse(node: HTMLElement, isHorizontal: boolean, isInverted: boolean, grip: Grip) {
  const axis = AXES[isHorizontal ? 'horizontal' : 'vertical']
  const along = (event: MouseEvent) => (isInverted ? -event[axis.along] : event[axis.along])
  let start: {at: number; across: number; offset: number} | undefined
  let last = {at: 0, time: 0, speed: 0}
  let flight = 0

  function press(event: MouseEvent) {
    cancelAnimationFrame(flight)
    if (event.button || keepsMouse(event.target, node)) return
    start = {at: along(event), across: event[axis.across], offset: node[axis.offset]}
    last = {at: start.at, time: event.timeStamp, speed: 0}
    window.addEventListener('mousemove', move)
    window.addEventListener('mouseup', letGo)
  }

  function isMine(event: MouseEvent) {
    if (dragged || !start) return dragged === node
    const [drawn, across] = [along(event) - start.at, event[axis.across] - start.across].map(Math.abs)
    const canMove = node[axis.length] > node[axis.room] || grip.pull
    if (!canMove || drawn! < SLACK || drawn! < across!) return false
    dragged = node
    node.style.scrollSnapType = 'none'
    grip.hold()
    letGoOfPressed(node)
    return true
  }

  function move(event: MouseEvent) {
    if (!isMine(event) || !start) return
    event.preventDefault()
    const at = along(event)
    const offset = start.offset + start.at - at
    node[axis.offset] = offset
    grip.pull?.to(-offset)
    const passed = Math.max(1, event.timeStamp - last.time)
    last = {at, time: event.timeStamp, speed: (last.at - at) / passed}
  }

  function letGo(event: MouseEvent) {
    window.removeEventListener('mousemove', move)
    window.removeEventListener('mouseup', letGo)
    start = undefined
    if (dragged !== node) return
    dragged = undefined
    swallowClick()
    grip.pull?.release()
    grip.release()
    fling(event.timeStamp - last.time < 100 ? last.speed : 0)
  }

  function fling(speed: number) {
    const snaps = getComputedStyle(node.firstElementChild?.firstElementChild ?? node).scrollSnapAlign !== 'none'
    if (snaps) return turnPage(speed)
    node.style.scrollSnapType = ''
    let before = performance.now()
    const glide = (now: number) => {
      const passed = now - before
      before = now
      const offset = node[axis.offset]
      node[axis.offset] = offset + speed * passed
      speed *= 0.5 ** (passed / HALF_LIFE)
      if (Math.abs(speed) > 0.05 && (node[axis.offset] !== offset || passed < 1)) flight = requestAnimationFrame(glide)
    }
    if (Math.abs(speed) > 0.1) flight = requestAnimationFrame(glide)
  }

  function turnPage(speed: number) {
    const page = node[axis.offset] / node[axis.room]
    const next = Math.abs(speed) > 0.3 ? (speed > 0 ? Math.ceil(page) : Math.floor(page)) : Math.round(page)
    node.scrollTo({[isHorizontal ? 'left' : 'top']: next * node[axis.room], behavior: 'smooth'})
    node.addEventListener('scrollend', () => node.style.removeProperty('scroll-snap-type'), {once: true})
  }

  node.addEventListener('mousedown', press)
  return () => {
    cancelAnimationFrame(flight)
    node.removeEventListener('mousedown', press)
    window.removeEventListener('mousemove', move)
    window.removeEventListener('mouseup', letGo)
    if (dragged === node) dragged = undefined
  }
}

/** The browser sends a click at the end of a drag. This stops it from pressing anything. */
export function swallowClick() {
  window.addEventListener('click', swallow, {capture: true, once: true})
  setTimeout(() => window.removeEventListener('click', swallow, {capture: true}))
}

function swallow(event: Event) {
  event.stopPropagation()
  event.preventDefault()
}
