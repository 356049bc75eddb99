import {type ReactNode, useId} from 'react'
import {StyleSheet, useWindowDimensions} from 'react-native'
import {RadialGradient, Stop, Svg} from 'react-native-svg'

/** The width of the picture in its own units. The height follows from the window's aspect ratio. */
export const WIDTH = 390

/** Converts points of the window to units of the picture. */
export function useScale() {
  const window = useWindowDimensions()
  // The window's width is 0 before the first layout.
  const unit = WIDTH / (window.width || WIDTH)
  return {unit, height: window.height * unit}
}

/** A layer of the picture, as large as the window. */
export function Surface({children}: {children: ReactNode}) {
  const {height} = useScale()
  return (
    <Svg width="100%" height="100%" viewBox={`0 0 ${WIDTH} ${height}`} style={StyleSheet.absoluteFill}>
      {children}
    </Svg>
  )
}

/** Unique ids for gradients and patterns, because browsers look them up in the whole page. */
export function useNames() {
  const own = useId().replace(/\W/g, '')
  return {id: (name: string) => name + own, fill: (name: string) => `url(#${name}${own})`}
}

/** A light that fades from its centre. */
export const Glow = ({id, color, strength}: {id: string; color: string; strength: number}) => (
  <RadialGradient id={id}>
    <Stop offset="0" stopColor={color} stopOpacity={strength} />
    <Stop offset="0.45" stopColor={color} stopOpacity={strength / 3} />
    <Stop offset="1" stopColor={color} stopOpacity={0} />
  </RadialGradient>
)
