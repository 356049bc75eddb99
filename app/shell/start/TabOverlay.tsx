/*
 * Follows the requests of three tabs and dims the open one while its first content loads. `follow`
 * compares each slice before and after a change: a start may set `dimmed`, and an end or the timer
 * clears it. The overlay also needs the current route to match, so it hides when another screen
 * opens.
 */
import {useState} from 'react'
import {hasEnded, hasStarted, useSliceChange} from '#/app/hooks/useSliceChange'
import {useTimer} from '#/app/hooks/useTimer'
import {NavigationService} from '#/app/navigation/NavigationService'
import type {ActiveTab} from '#/app/navigation/routeTypes'
import {useCurrentRoute} from '#/app/navigation/useCurrentRoute'
import {LoadingOverlay} from '#/app/ui/kit/layouts/LoadingOverlay'

const PATIENCE_MS = 15_000

interface Request {
  isFetching: boolean
}

const isOn = (tab: ActiveTab) =>
  NavigationService.getActiveTab() === tab && NavigationService.getCurrentScreen() === tab

/** Dims a tab that has nothing to show until its first request has ended, and no other screen. */
export function TabOverlay() {
  const route = useCurrentRoute()
  const [dimmed, setDimmed] = useState<ActiveTab>()
  const timer = useTimer()

  function follow(tab: ActiveTab, now: Request, before: Request, isEmpty = true) {
    // The end of another tab's request changes nothing: if 'Messages' is held, an end for
    // 'Demandes' leaves it.
    if (hasEnded(now, before)) setDimmed(held => (held === tab ? undefined : held))
    if (!hasStarted(now, before) || !isEmpty || !isOn(tab)) return
    // Frees the tab after 15 seconds if the request hasn't ended by then.
    timer.start(PATIENCE_MS, () => setDimmed(undefined))
    setDimmed(tab)
  }

  useSliceChange('contactRequests', (now, before) => follow('Demandes', now, before, !now.data?.length))
  useSliceChange('messages', (now, before) => follow('Messages', now, before, !before.data.length && !now.data.length))
  // Without a test for emptiness the default applies, so each reload of the profile dims its tab.
  useSliceChange('monprofil', (now, before) => follow('MyAccount', now, before))
  return <LoadingOverlay visible={dimmed !== undefined && dimmed === route} />
}
