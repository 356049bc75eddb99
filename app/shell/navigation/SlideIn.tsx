import {type ReactNode, useEffectEvent, useLayoutEffect, useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import {isMotionReduced} from '#/app/ui/kit/primitives/reducedMotion'

interface SlideInProps {
  /** It lies on another page, and doesn't only take its place. */
  isPushed: boolean
  children: ReactNode
}

const WAY = [{opacity: 0, transform: 'translateX(48px)'}, {}]
const TIMING = {duration: 220, easing: 'cubic-bezier(0.2, 0.8, 0.2, 1)'}

/** In a browser a page comes in with a short slide, as phones have it by themselves. */
export function SlideIn({isPushed, children}: SlideInProps) {
  const page = useRef<View>(null)
  const slide = useEffectEvent(() => {
    const node = page.current as unknown as HTMLElement
    if (isPushed && !isMotionReduced()) node.animate(WAY, TIMING)
  })
  // Once. An animation in the style would run again whenever the page above is left.
  useLayoutEffect(slide, [])
  return (
    <View ref={page} style={styles.page}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({page: {flex: 1}})
