export interface Target {
  name: string
  x: number
  y: number
  takesText: boolean
}

/** What a member sees. Anything under another screen or a dialog is left out. */
export interface Glance {
  route: string
  texts: string[]
  hasPicture: boolean
  targets: Target[]
  spinners: string[]
}

/** Runs in the page, after the next frame. */
export async function glance(): Promise<Glance> {
  await new Promise(resolve => requestAnimationFrame(() => setTimeout(resolve)))
  const all = (selector: string) => [...document.querySelectorAll<HTMLElement>(selector)]
  const nameOf = (element: Element) => (element.ariaLabel || element.textContent || element.tagName).slice(0, 40)
  const isShown = (element: Element) => element.checkVisibility({visibilityProperty: true, opacityProperty: true})

  function middleOf(element: Element) {
    const {left, right, top, bottom} = element.getBoundingClientRect()
    const x = (Math.max(left, 0) + Math.min(right, innerWidth)) / 2
    const y = (Math.max(top, 0) + Math.min(bottom, innerHeight)) / 2
    return {x, y}
  }

  function hitAt(element: Element) {
    const {x, y} = middleOf(element)
    return isShown(element) ? document.elementFromPoint(x, y) : null
  }

  const isInReach = (element: Element) => element.contains(hitAt(element))
  // Touches on an element that doesn't accept them reach the element behind it.
  const isOnTop = (element: Element) => isInReach(element) || Boolean(hitAt(element)?.contains(element))

  const targets = all('[tabindex="0"], button, a, input, textarea, [role="button"], [role="link"]')
    .filter(element => !element.matches(':disabled, [aria-disabled="true"]') && isInReach(element))
    .map(element => ({
      name: nameOf(element),
      ...middleOf(element),
      takesText: element.matches('textarea:read-write, input:read-write'),
    }))

  return {
    route: globalThis.device?.navigation?.current()?.name ?? '',
    texts: all('[dir]:not(input, textarea)')
      .filter(isShown)
      .map(text => text.textContent.trim())
      .filter(Boolean),
    hasPicture: all('img, svg, video, iframe').some(isShown),
    targets,
    spinners: all('[role="progressbar"]:not([aria-valuenow]), [aria-busy="true"]')
      .filter(isOnTop)
      .map(spinner => nameOf(spinner.closest('[aria-label]') ?? spinner)),
  }
}

/** Whether a text is really a dictionary key, an unfilled placeholder or an invalid value. */
export const isRaw = (text: string) =>
  /^[a-z\d]+(_[a-z\d]+)+$|\{\{|\bdico\.|undefined|\bNaN\b|\bnull\b|\[object |Invalid Date/.test(text)
