import type {ComponentProps} from 'react'
import type {TextStyle} from 'react-native'
import {splitStringWithLinks} from '#/app/config/helpers/text/texts'
import {BaseText, StyledText} from '../primitives/textStyles'

interface LinkedTextProps extends Omit<ComponentProps<typeof StyledText>, 'children'> {
  /** With its links between `<a>` and `</a>`. */
  text: string
  /** What the links do, in their order. */
  onPressLinks: (() => void)[]
}

/** Browsers let a link of their own be reached and pressed by the keyboard; one without an address is left to us. */
const keyboardLink = (press?: () => void) => ({
  tabIndex: 0 as const,
  onKeyDown: (event: {key: string}) => event.key === 'Enter' && press?.(),
})

/** A text for dark grounds with links in the middle of its sentences. */
export const LinkedText = ({text, onPressLinks, style, ...look}: LinkedTextProps) => (
  <StyledText {...look} style={[unbroken, style]}>
    {splitStringWithLinks(text).map((piece, place) => {
      const press = onPressLinks[(place - 1) / 2]
      return place % 2 ? (
        <BaseText
          key={piece}
          role="link"
          onPress={press}
          {...keyboardLink(press)}
          style={{textDecorationLine: 'underline'}}
        >
          {piece}
        </BaseText>
      ) : (
        piece
      )
    })}
  </StyledText>
)

/** Otherwise browsers underline the blank at which a link goes on in the next line. */
const unbroken = {whiteSpace: 'normal'} as TextStyle
