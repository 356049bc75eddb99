import {LinearGradient, type LinearGradientPoint} from 'expo-linear-gradient'
import type {ReactNode} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'
import {randomGadientColor} from '#/app/helpers/look/colours'

interface ContainerColorProps {
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  /** The colours of the gradient, from start to end. */
  customColor?: string[]
  start?: LinearGradientPoint
  end?: LinearGradientPoint
}

type Colours = readonly [string, string, ...string[]]

// Chosen at random when the app starts, and shared by all boxes.
const {colors} = randomGadientColor()

/** A box with a gradient that fills its parent. */
export function ContainerColor({children, style, customColor, start, end}: ContainerColorProps) {
  return (
    <LinearGradient
      colors={(customColor ?? colors) as unknown as Colours}
      start={start}
      end={end}
      style={[{flex: 1}, style]}
    >
      {children}
    </LinearGradient>
  )
}
