import {type StyleProp, StyleSheet, type TextStyle} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {useAppServices} from '#/app/navigation/appServices'
import {InlineLink} from '../primitives/InlineLink'
import {BaseText} from '../primitives/textStyles'
import {linkRunsOf} from './markup'

interface LinksInTextProps {
  /** Its links are written as `<a href='…'>words</a>` or `<a>words</a>`. */
  text?: string | null
  /**
   * The actions of the links, in their order. Without it each link opens its address: a web page, or a screen of the
   * app.
   */
  onPressLinks?: (() => void)[]
  textStyle?: StyleProp<TextStyle>
  linkStyle?: StyleProp<TextStyle>
}

/** A text with links in its sentences. */
export function LinksInText({text, onPressLinks, textStyle, linkStyle}: LinksInTextProps) {
  const {followLink} = useAppServices()
  const runs = linkRunsOf(text ?? '')
  const links = runs.filter(run => run.address !== undefined)
  return (
    <BaseText style={[styles.semiBold, textStyle]}>
      {runs.map((run, place) => {
        const {text: words, address} = run
        if (address === undefined) return words
        const press = onPressLinks ? onPressLinks[links.indexOf(run)] : () => followLink(address)
        return (
          <InlineLink key={String(place)} onPress={press} style={[!onPressLinks && styles.semiBold, linkStyle]}>
            {words}
          </InlineLink>
        )
      })}
    </BaseText>
  )
}

const styles = StyleSheet.create({semiBold: {fontFamily: STYLES.FONT_WORKSANS_SB}})
