import {type ReactNode, useEffectEvent, useLayoutEffect, useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import {isMotionReduced} from '#/app/ui/kit/primitives/reducedMotion'

interface SlideInProps {
  /** The page was opened over another one, and didn't replace it. */
  isPushed: boolean
  children: ReactNode
}

const WAY = [{opacity: 0, transform: 'translateX(48px)'}, {}]
const TIMING = {duration: 220, easing: 'cubic-bezier(0.2, 0.8, 0.2, 1)'}

/** In a browser a new page slides in, as on a phone. */
export function SlideIn({isPushed, children}: SlideInProps) {
  const page = useRef<View>(null)
  const slide = useEffectEvent(() => {
    const node = page.current as unknown as HTMLElement
    if (isPushed && !isMotionReduced()) node.animate(WAY, TIMING)
  })
  // Runs only once. A CSS animation would run again each time the page above is closed.
  useLayoutEffect(slide, [])
  return (
    <View ref={page} style={styles.page}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({page: {flex: 1}})
