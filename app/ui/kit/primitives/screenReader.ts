import type {AccessibilityProps, HostInstance, Role} from 'react-native'

const nodeOf = (view: HostInstance | null) => view as HTMLElement | null

/** The props that give a touchable its role. */
export const roleProps = (role?: Role): AccessibilityProps => ({role})

/** React Native's browser build drops `accessibilityHint`, so this sets it on the element. */
export function setHint(view: HostInstance | null, hint?: string) {
  if (hint) nodeOf(view)?.setAttribute('aria-description', hint)
  else nodeOf(view)?.removeAttribute('aria-description')
}

/** Names the dialog around a view after its heading, or else after its first text. */
export function nameDialog(view: HostInstance | null) {
  const content = nodeOf(view)
  const title = content?.querySelector('[role="heading"]') ?? content?.querySelector('[dir="auto"]:not(:empty)')
  if (title?.textContent) content?.closest('[aria-modal]')?.setAttribute('aria-label', title.textContent)
}

/**
 * In React Native's browser build a dialog beneath another one loses its role but keeps `aria-modal`, which only a
 * dialog may have. This makes it a plain group until the returned function is called.
 */
export function mendCoveredDialog(view: HostInstance | null) {
  const dialog = nodeOf(view)?.closest('[aria-modal]')
  if (!dialog) return () => {}
  const observer = new MutationObserver(() => {
    if (!dialog.hasAttribute('role')) dialog.setAttribute('role', 'group')
    if (dialog.getAttribute('role') === 'dialog') dialog.setAttribute('aria-modal', 'true')
    else dialog.removeAttribute('aria-modal')
  })
  observer.observe(dialog, {attributeFilter: ['role']})
  return () => observer.disconnect()
}
