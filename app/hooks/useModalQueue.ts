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
  /** In milliseconds, between the end of one prompt and the start of the next. */
  pause: number
  /** Called at every render. A prompt that is next waits until this returns true. Once shown, it stays. */
  mayShow: (kind: Kind) => boolean
  /** Called once for each prompt, when it is shown. */
  onShow?: (kind: Kind) => void
}

/**
 * Shows the prompts of a queue in the store one at a time. `shown` is the prompt to draw, and `end` closes it. A prompt
 * also closes when other code empties the queue or clears its active prompt.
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
  // Otherwise the next screen would show the closed prompt again.
  useUnmountEffect(() => pausing.current?.finish())

  const shown: Kind | '' = turn?.kind === active && !turn.isOver ? active : ''
  return {active, shown, end}
}
