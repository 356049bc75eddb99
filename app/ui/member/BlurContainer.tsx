import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {STYLES} from '#/app/config/theme'

interface BlurContainerProps {
  /** The text that the member may not read. Only the lengths of its words are drawn. */
  text: string
  blurRadius?: number
  /** The colour of the layer over the text. */
  backgroundColor?: string
  containerStyle?: StyleProp<ViewStyle>
  /** Shown sharp in the middle, to explain why the text is hidden. */
  children?: ReactNode
}

const LETTER_WIDTH = 7
const LONGEST_WORD = 14

/**
 * Replaces a text that the member may not read, and looks like that text out of focus. The text itself is never drawn,
 * so it can't leak through a selection, a screen reader or a phone without blur. `Avatar` blurs photos.
 */
export function BlurContainer(props: BlurContainerProps) {
  const {text, blurRadius = 4, backgroundColor = 'rgba(255, 255, 255, 0.2)', children} = props
  const words = text.split(/\s+/).filter(Boolean)
  return (
    <View style={[styles.cover, props.containerStyle]}>
      <View aria-hidden testID="covered-text" style={[styles.words, {filter: `blur(${blurRadius}px)`}]}>
        {words.map((word, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the words must not be used, not even as keys.
          <View key={place} style={[styles.word, {width: Math.min(word.length, LONGEST_WORD) * LETTER_WIDTH}]} />
        ))}
      </View>
      <View style={[styles.veil, {backgroundColor}]}>{children}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  cover: {justifyContent: 'center'},
  words: {flexDirection: 'row', flexWrap: 'wrap', columnGap: 5},
  word: {height: 8, marginVertical: 6, borderRadius: 4, opacity: 0.25, backgroundColor: STYLES.PASTEL_GREEN_2},
  veil: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
})
