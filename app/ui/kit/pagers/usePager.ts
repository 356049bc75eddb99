import {NavigationContext} from '@react-navigation/native'
import {useContext, useEffect, useEffectEvent, useMemo, useState} from 'react'
import {useSharedValue} from 'react-native-reanimated'
import {appState} from '#/platform/appState'
import {arriving, moveTo} from '../primitives/motion'
import {distanceTo, pageAt} from './paging'

interface PagerOptions {
  count: number
  first?: number
  loop?: boolean
  /** In milliseconds. `delay` comes once, before the first `interval`. */
  autoplay?: {interval: number; delay?: number; duration?: number}
  /** Called when another page begins to slide in. */
  onTurn?: (index: number) => void
}

const TURN_DURATION = 400

/** The state of a row of pages, for `Slides` and for the dots, arrows and tabs that turn it. */
export function usePager({count, first = 0, loop = false, autoplay, onTurn}: PagerOptions) {
  const pages = useMemo(() => ({count, loop: loop && count > 1}), [count, loop])
  const [goal, setGoal] = useState(() => pageAt(first, pages))
  const position = useSharedValue(goal)
  const index = pageAt(goal, pages)
  /** A finger or the keyboard's focus is on the pager. */
  const [isHeld, setHeld] = useState(false)
  /** Autoplay restarts when this changes. */
  const [runs, setRuns] = useState(0)

  function settleAt(place: number, duration = TURN_DURATION) {
    const page = pageAt(place, pages)
    const next = pages.loop ? place : page
    setGoal(next)
    moveTo(position, next, {duration, easing: arriving})
    if (page !== index) onTurn?.(page)
  }
  const goTo = (page: number, duration?: number) => settleAt(goal + distanceTo(page, goal, pages), duration)

  // The page that was shown may have been removed.
  const isAstray = !pages.loop && goal !== index
  const comeBack = useEffectEvent(() => settleAt(index))
  useEffect(() => {
    if (isAstray) comeBack()
  }, [isAstray])

  const navigation = useContext(NavigationContext)
  const playOn = useEffectEvent(() => {
    if (navigation?.isFocused() === false || appState.current() !== 'active') return
    if (pages.loop) settleAt(goal + 1, autoplay?.duration)
    else goTo((index + 1) % count, autoplay?.duration)
  })
  const interval = count > 1 && !isHeld ? autoplay?.interval : undefined
  const delay = autoplay?.delay ?? 0
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new run waits its whole time again.
  useEffect(() => {
    if (!interval) return
    let timer = setTimeout(function turn() {
      timer = setTimeout(turn, interval)
      playOn()
    }, delay + interval)
    return () => clearTimeout(timer)
  }, [interval, delay, runs])

  /** Restarts autoplay, so that a page that the member chose is shown for its whole time. */
  const byHand = (turn: (to: number) => void) => (to: number) => {
    turn(to)
    setRuns(runs + 1)
  }
  return {
    pages,
    index,
    position,
    setHeld,
    settleAt: byHand(settleAt),
    goTo: byHand(goTo),
    step: byHand(by => settleAt(goal + by)),
  }
}

export type Pager = ReturnType<typeof usePager>
