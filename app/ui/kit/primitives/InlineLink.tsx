import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, type TextStyle} from 'react-native'
import {BaseText} from './textStyles'

interface InlineLinkProps {
  onPress?: () => void
  style?: StyleProp<TextStyle>
  children: ReactNode
}

/** Browsers let a link of their own be reached and pressed by the keyboard; one without an address is left to us. */
export const pressedAsLink = (press?: () => void) => ({
  role: 'link' as const,
  tabIndex: 0 as const,
  onPress: () => press?.(),
  onKeyDown: (event: {key: string}) => event.key === 'Enter' && press?.(),
})

/** A link in the middle of a sentence. It takes its look from the text around it. */
export const InlineLink = ({onPress, style, children}: InlineLinkProps) => (
  <BaseText {...pressedAsLink(onPress)} style={[styles.link, style]}>
    {children}
  </BaseText>
)

// Without `whiteSpace` browsers underline the blank at which a link goes on in the next line.
const styles = StyleSheet.create({link: {textDecorationLine: 'underline', whiteSpace: 'normal'} as TextStyle})
