/*
 * Follows the requests of three tabs and turns their starts and ends into one flag. A start sets
 * it only if the open tab waits for that request; an end, or 15 seconds without one, clears it.
 */
import {useState} from 'react'
import {hasEnded, hasStarted, useSliceChange} from '#/app/hooks/useSliceChange'
import {useTimer} from '#/app/hooks/useTimer'
import {NavigationService} from '#/app/navigation/NavigationService'
import type {ActiveTab} from '#/app/navigation/routeTypes'

const PATIENCE_MS = 15_000

interface Request {
  isFetching: boolean
}

const isOn = (tab: ActiveTab) =>
  NavigationService.getActiveTab() === tab && NavigationService.getCurrentScreen() === tab

/** Whether to dim the screen, because a tab has nothing to show until its first request has ended. */
export function useLoadingOverlay() {
  const [isShown, setShown] = useState(false)
  const timer = useTimer()

  function show() {
    timer.start(PATIENCE_MS, () => setShown(false))
    setShown(true)
  }
  function follow(now: Request, before: Request, isWaitedFor: boolean) {
    // An end counts whichever tab is open, as the member may have moved on since the start.
    if (hasEnded(now, before)) setShown(false)
    if (hasStarted(now, before) && isWaitedFor) show()
  }

  // A list that already has entries is refreshed without dimming.
  useSliceChange('contactRequests', (now, before) => follow(now, before, !now.data?.length && isOn('Demandes')))
  useSliceChange('messages', (now, before) =>
    follow(now, before, !before.data.length && !now.data.length && isOn('Messages')),
  )
  useSliceChange('monprofil', (now, before) => follow(now, before, isOn('MyAccount')))
  return isShown
}
