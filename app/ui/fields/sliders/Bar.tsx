import {memo} from 'react'
import {type StyleProp, View, type ViewStyle} from 'react-native'

interface BarProps {
  /** Measured from the slider's start: its left end, or its bottom. */
  from: number
  to: number
  thickness: number
  color: string
  isVertical?: boolean
  style?: StyleProp<ViewStyle>
}

/** A part of a slider's bar, centred in its track. */
export const Bar = memo(function Bar({from, to, thickness, color, isVertical, style}: BarProps) {
  const place = isVertical
    ? {bottom: from, height: to - from, width: thickness}
    : {left: from, width: to - from, height: thickness}
  return <View style={[{position: 'absolute', borderRadius: 6, backgroundColor: color}, place, style]} />
})

/** The style that moves an element from the slider's start to `offset`. */
export const along = (offset: number, isVertical?: boolean) => ({
  transform: [isVertical ? {translateY: -offset} : {translateX: offset}],
})
