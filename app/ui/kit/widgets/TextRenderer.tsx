import type {ComponentProps} from 'react'
import type {StyleProp, TextStyle} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {pressedAsLink} from '../primitives/InlineLink'
import {PrimaryText} from '../primitives/textStyles'
import {boldRunsOf} from './markup'

type Look = Omit<ComponentProps<typeof PrimaryText>, 'children'>

interface TextRendererProps {
  /** May contain `<b>`, `</b>`, `<br>` and `<br/>`. */
  children?: string | null
  /** The style of the whole text. The parts don't inherit it: use `regularTextProps` and `boldTextProps`. */
  textProps?: Look
  regularTextProps?: Look
  boldTextProps?: Look
  onClickBold?: () => void
  style?: StyleProp<TextStyle>
}

const BOLD: Look = {fontFamily: STYLES.FONT_WORKSANS_SB}

/** A text with bold parts and line breaks. */
export function TextRenderer(props: TextRendererProps) {
  const {children, textProps, regularTextProps, boldTextProps = BOLD, onClickBold, style} = props
  if (!children) return null
  const looks = {regular: regularTextProps, bold: boldTextProps, break: textProps}
  return (
    <PrimaryText {...textProps} style={[textProps?.style, style]}>
      {boldRunsOf(children).map(({text, kind}, place) => (
        <PrimaryText
          key={String(place)}
          {...looks[kind]}
          {...(kind === 'bold' && onClickBold && pressedAsLink(text, onClickBold))}
        >
          {text}
        </PrimaryText>
      ))}
    </PrimaryText>
  )
}
