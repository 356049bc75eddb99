import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {type FeedModal, type MainModal, setActiveModal, setActiveModalSearchScreen} from '#/core/store/actions/notices'
import {useAppSelector, useAppStore} from './store'
import {useUnmountEffect} from './useUnmountEffect'

interface Kinds {
  modal: MainModal
  searchScreenModal: FeedModal
}

const ACTIVATE = {modal: setActiveModal, searchScreenModal: setActiveModalSearchScreen}

interface Turns<Kind> {
  /** In milliseconds, from the close of one prompt to the turn of the next. */
  pause: number
  /** Asked at every draw. A prompt whose turn has come waits until it may; once shown, it stays. */
  mayShow: (kind: Kind) => boolean
  /** Once for each turn. */
  onShow?: (kind: Kind) => void
}

/**
 * Gives the prompts of a queue in the store their turns, one at a time. `shown` is the one to draw, and `end` closes it.
 * A turn also ends when anybody else empties the queue or its active place.
 */
export function useModalQueue<Name extends keyof Kinds>(name: Name, {pause, mayShow, onShow}: Turns<Kinds[Name]>) {
  type Kind = Kinds[Name]
  const store = useAppStore()
  const active = useAppSelector(state => state[name].active) as Kind | ''
  const next = useAppSelector(state => state[name].queue[0]) as Kind | undefined
  const [turn, setTurn] = useState<{kind: Kind; isOver: boolean}>()
  const pausing = useRef<{timer: ReturnType<typeof setTimeout>; finish: () => void}>(undefined)
  const activate = (kind: Kind | '') => store.dispatch(ACTIVATE[name](kind as never))

  const isDue = active !== '' && !turn && mayShow(active)
  const advance = useEffectEvent(() => {
    if (turn && turn.kind !== active) setTurn(undefined)
    else if (next !== undefined && !store.getState()[name].active) activate(next)
    else if (isDue) {
      setTurn({kind: active, isOver: false})
      onShow?.(active)
    }
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of these can let the queue move on.
  useEffect(() => advance(), [active, next, turn, isDue])

  function end() {
    const kind = store.getState()[name].active as Kind | ''
    if (!kind || pausing.current) return
    function finish() {
      clearTimeout(pausing.current?.timer)
      pausing.current = undefined
      if (store.getState()[name].active === kind) activate('')
    }
    pausing.current = {timer: setTimeout(finish, pause), finish}
    setTurn({kind, isOver: true})
  }
  // The screen that comes next would show the closed prompt again.
  useUnmountEffect(() => pausing.current?.finish())

  const shown: Kind | '' = turn?.kind === active && !turn.isOver ? active : ''
  return {active, shown, end}
}
