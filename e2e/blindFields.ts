export interface FieldsSeen {
  names: string[]
  faults: string[]
}

declare global {
  /** Keeps a picture of the page as it is now. */
  var takePicture: () => Promise<void>
}

/** Runs in the page. Remembers the present fields, so that only later ones count as new. */
export function knowFields() {
  for (const field of document.querySelectorAll<HTMLElement>(':is(input, textarea):read-write'))
    field.dataset.known = ''
}

/**
 * Runs in the page. Opens a keyboard of that height for each new field that can be reached. Reports the fields that the
 * keyboard covers, and those after which the member can't reach what follows: the button that sends it, or the results.
 */
export async function blindFields({covered, patience}: {covered: number; patience: number}): Promise<FieldsSeen> {
  const STILL_FRAMES = 4
  /** Of a tall field only the first line must be visible. */
  const LINE = 44

  const keyboard = document.createElement('div')
  keyboard.style.cssText = `position:fixed;z-index:2147483647;left:0;right:0;bottom:0;height:${covered}px;background:#7a7f8cdd`

  const frame = () => new Promise(requestAnimationFrame)
  const topOf = (element: Element) => element.getBoundingClientRect().top

  async function untilStill(element: Element) {
    for (let still = 0, top = NaN; still < STILL_FRAMES; still = topOf(element) === top ? still + 1 : 0) {
      top = topOf(element)
      await frame()
    }
  }

  function around(element: Element) {
    const list: Element[] = []
    for (let each = element.parentElement; each; each = each.parentElement) list.push(each)
    return list
  }

  /** An element with hidden overflow can't be scrolled by a finger. */
  const scrollersOf = (element: Element) =>
    around(element).filter(each => /auto|scroll/.test(getComputedStyle(each).overflowY))

  function scrollTo(element: Element) {
    for (const scroller of scrollersOf(element)) {
      const {top, height} = scroller.getBoundingClientRect()
      const own = element.getBoundingClientRect()
      scroller.scrollTop += own.top + own.height / 2 - top - height / 2
    }
  }

  function isInReach(element: Element) {
    const {left, top, width, height} = element.getBoundingClientRect()
    const [x, y] = [left + width / 2, top + Math.min(height, LINE) / 2]
    const hit = document.elementFromPoint(x, y)
    if (!hit || keyboard.contains(hit)) return false
    // Touches on a disabled button reach the element behind it. That element is also hit where the button is cut off.
    const isCut = around(element).some(each => {
      const view = each.getBoundingClientRect()
      return getComputedStyle(each).overflowY !== 'visible' && (y < view.top || y > view.bottom)
    })
    return element.contains(hit) || (hit.contains(element) && !isCut)
  }

  function canBeReached(element: Element) {
    scrollTo(element)
    return isInReach(element)
  }

  /** What comes after the field on its page or in its dialog. */
  function after(field: Element) {
    const body = scrollersOf(field).at(-1) ?? field
    const page = field.closest('[aria-modal]') ?? around(body).find(each => each.clientHeight > innerHeight * 0.6)
    return [...(page ?? document).querySelectorAll('button, a, [role="button"], [role="radio"], [role="checkbox"]')]
      .filter(each => field.compareDocumentPosition(each) & Node.DOCUMENT_POSITION_FOLLOWING)
      .filter(each => each.checkVisibility({visibilityProperty: true, opacityProperty: true}))
  }

  const nameOf = (element?: Element) =>
    (element?.ariaLabel || element?.getAttribute('placeholder') || element?.textContent || '?').slice(0, 30)

  /** A code is sent as soon as its last digit is typed. */
  const sendsItself = (field: Element) => field.matches('[autocomplete="one-time-code"]')

  function faultOf(field: Element) {
    if (!isInReach(field)) return 'is out of sight'
    const next = after(field)
    const places = around(field).map(each => [each, each.scrollTop] as const)
    const hidden = [next[0], next.at(-1)].find(each => !each || !canBeReached(each))
    const fault = next.length ? hidden && `hides "${nameOf(hidden)}"` : !sendsItself(field) && 'leads nowhere'
    for (const [each, top] of places) each.scrollTop = top
    return fault
  }

  async function typeIn(field: HTMLElement) {
    scrollTo(field)
    field.focus({preventScroll: true})
    document.body.append(keyboard)
    device.keyboard.shows(covered)
    const end = Date.now() + patience
    let fault: string | false | undefined
    do {
      await untilStill(field)
      fault = faultOf(field)
    } while (fault && Date.now() < end)
    return fault
  }

  const seen: FieldsSeen = {names: [], faults: []}
  const fields = [...document.querySelectorAll<HTMLElement>(':is(input, textarea):read-write:not([data-known])')]
  // The screen may have just been opened, or changed its size.
  if (fields[0]) await untilStill(fields[0])
  for (const field of fields.filter(canBeReached)) {
    const fault = await typeIn(field)
    seen.names.push(nameOf(field))
    if (fault) {
      seen.faults.push(`"${nameOf(field)}" ${fault}`)
      await takePicture()
    }
    field.blur()
    keyboard.remove()
    device.keyboard.hides()
    await untilStill(field)
  }
  return seen
}
