import {LinearGradient, type LinearGradientPoint} from 'expo-linear-gradient'
import type {ReactNode} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'
import {randomGadientColor} from '#/app/config/helpers/look/colours'

interface ContainerColorProps {
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  /** From the first to the last. */
  customColor?: string[]
  start?: LinearGradientPoint
  end?: LinearGradientPoint
}

type Colours = readonly [string, string, ...string[]]

// All boxes share the colours that this run of the app drew.
const {colors} = randomGadientColor()

/** A box that fills its parent with a gradient. */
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
