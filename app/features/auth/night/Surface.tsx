import {type ReactNode, useId} from 'react'
import {StyleSheet, useWindowDimensions} from 'react-native'
import {RadialGradient, Stop, Svg} from 'react-native-svg'

/** The picture is drawn this wide, and as high as the window's form asks for. */
export const WIDTH = 390

/** How the window's points become those of the picture. */
export function useScale() {
  const window = useWindowDimensions()
  // Nothing has a size before the first layout.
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

/** Names for gradients and the like. Browsers look them up in the whole page, so no two may be the same. */
export function useNames() {
  const own = useId().replace(/\W/g, '')
  return {id: (name: string) => name + own, fill: (name: string) => `url(#${name}${own})`}
}

/** Light that fades away from its middle. */
export const Glow = ({id, color, strength}: {id: string; color: string; strength: number}) => (
  <RadialGradient id={id}>
    <Stop offset="0" stopColor={color} stopOpacity={strength} />
    <Stop offset="0.45" stopColor={color} stopOpacity={strength / 3} />
    <Stop offset="1" stopColor={color} stopOpacity={0} />
  </RadialGradient>
)
