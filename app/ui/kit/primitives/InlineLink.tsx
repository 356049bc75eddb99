import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, type TextStyle} from 'react-native'
import {ifMeant} from './doubleTap'
import {textsIn} from './spokenWords'
import {BaseText} from './textStyles'

interface InlineLinkProps {
  onPress?: () => void
  style?: StyleProp<TextStyle>
  children: ReactNode
}

/** Browsers make a link with an address reachable and pressable by keyboard. A link without one needs these props. */
export const pressedAsLink = (words: ReactNode, press?: () => void) => ({
  role: 'link' as const,
  tabIndex: 0 as const,
  onPress: ifMeant(
    () => press?.(),
    () => textsIn(words).join(),
  ),
  onKeyDown: (event: {key: string}) => event.key === 'Enter' && press?.(),
})

/** A link inside a sentence. It has the text style of the text around it. */
export const InlineLink = ({onPress, style, children}: InlineLinkProps) => (
  <BaseText {...pressedAsLink(children, onPress)} style={[styles.link, style]}>
    {children}
  </BaseText>
)

// Without `whiteSpace` browsers underline the space at which a link wraps to the next line.
const styles = StyleSheet.create({link: {textDecorationLine: 'underline', whiteSpace: 'normal'} as TextStyle})
