import {useLayoutEffect, useRef} from 'react'
import {useAnimatedStyle, useSharedValue} from 'react-native-reanimated'
import {useAppSelector} from '#/app/hooks/appHooks'
import {moveTo} from '#/app/ui/kit/uiKit'

interface Fade {
  /** The opacity at the start. */
  from?: number
  duration?: number
  /** Whether it also fades in at the first render. */
  atOnce?: boolean
}

/** A style that fades in whenever a man changes between his two plans. */
export function usePlanFade({from = 0.7, duration = 700, atOnce}: Fade = {}) {
  const isRidez = useAppSelector(({offers}) => offers.isRidezForMan && offers.ridezOffers.length > 0)
  const shown = useRef(atOnce ? undefined : isRidez)
  const opacity = useSharedValue(1)
  useLayoutEffect(() => {
    if (shown.current === isRidez) return
    shown.current = isRidez
    opacity.set(from)
    moveTo(opacity, 1, {duration})
  }, [isRidez, opacity, from, duration])
  return useAnimatedStyle(() => ({opacity: opacity.get()}))
}
