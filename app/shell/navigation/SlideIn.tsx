import {type ReactNode, useState} from 'react'
import {StyleSheet, View, type ViewStyle} from 'react-native'
import {isMotionReduced} from '#/app/ui/kit/primitives/reducedMotion'

interface SlideInProps {
  /** It lies on another page, and doesn't only take its place. */
  isPushed: boolean
  children: ReactNode
}

/** In a browser a page comes in with a short slide, as phones have it by themselves. */
export function SlideIn({isPushed, children}: SlideInProps) {
  const [slides] = useState(isPushed && !isMotionReduced())
  return <View style={[styles.page, slides && (sliding as ViewStyle)]}>{children}</View>
}

const sliding = {
  animationKeyframes: {from: {opacity: 0, transform: 'translateX(48px)'}, to: {opacity: 1, transform: 'translateX(0)'}},
  animationDuration: '220ms',
  animationTimingFunction: 'cubic-bezier(0.2, 0.8, 0.2, 1)',
}

const styles = StyleSheet.create({page: {flex: 1}})
