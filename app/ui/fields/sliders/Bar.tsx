import {memo} from 'react'
import {type StyleProp, View, type ViewStyle} from 'react-native'

interface BarProps {
  /** From the slider's start: its left end, or its bottom. */
  from: number
  to: number
  thickness: number
  color: string
  isVertical?: boolean
  style?: StyleProp<ViewStyle>
}

/** A stretch of a slider's bar, in a track that centres it. */
export const Bar = memo(function Bar({from, to, thickness, color, isVertical, style}: BarProps) {
  const place = isVertical
    ? {bottom: from, height: to - from, width: thickness}
    : {left: from, width: to - from, height: thickness}
  return <View style={[{position: 'absolute', borderRadius: 6, backgroundColor: color}, place, style]} />
})

/** Moves what stands at the slider's start along it. */
export const along = (offset: number, isVertical?: boolean) => ({
  transform: [isVertical ? {translateY: -offset} : {translateX: offset}],
})
