import type {ReactNode} from 'react'
import {StyleSheet, View, type ViewStyle} from 'react-native'

/** Spins its children for as long as it is shown. CSS animates it, so it also moves while the app is busy. */
export const Spin = ({children}: {children: ReactNode}) => <View style={styles.turning}>{children}</View>

const turn = {
  animationKeyframes: {from: {transform: 'rotate(0deg)'}, to: {transform: 'rotate(360deg)'}},
  animationDuration: '0.9s',
  animationTimingFunction: 'linear',
  animationIterationCount: 'infinite',
}

const styles = StyleSheet.create({turning: turn as ViewStyle})
