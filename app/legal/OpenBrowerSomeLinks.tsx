import {Children, cloneElement, isValidElement, type ReactNode, useState} from 'react'
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {openLinkInappbrowser} from '#/app/navigation/openLinkInappbrowser'
import {WebviewModal} from '#/app/ui/kit/modals/WebviewModal'
import {InlineLink} from '#/app/ui/kit/primitives/InlineLink'
import {BodyText} from '#/app/ui/kit/primitives/textStyles'
import {links} from '#/platform/web/links'
import {splitAtAddresses, urlOf, wordsFor} from './addresses'

interface OpenBrowerSomeLinksProps {
  /** A dictionary key, a plain text, or styled texts. */
  valueText?: ReactNode
  /** Opens web pages in a modal of the app, not in the in-app browser. */
  openFromModal?: boolean
  styleWrap?: StyleProp<ViewStyle>
  customWrapWidth?: StyleProp<ViewStyle>
  customLinkStyle?: StyleProp<TextStyle>
  customStyleText?: StyleProp<TextStyle>
}

/** A legal text in which web and e-mail addresses are links, also inside nested texts. */
export function OpenBrowerSomeLinks(props: OpenBrowerSomeLinksProps) {
  const {valueText, openFromModal, styleWrap, customWrapWidth, customLinkStyle, customStyleText} = props
  const {getDico} = useDictionary()
  const [uri, setUri] = useState('')

  function open(url: string) {
    // Without a mail app nothing opens, but the member can read the address.
    if (url.startsWith('mailto:')) links.open(url).catch(() => {})
    else if (openFromModal) setUri(url)
    else openLinkInappbrowser(url)
  }

  const link = (address: string, place: number) => (
    <InlineLink key={place} onPress={() => open(urlOf(address))} style={[styles.link, customLinkStyle]}>
      {wordsFor(address)}
    </InlineLink>
  )

  const withLinks = (nodes: ReactNode): ReactNode =>
    Children.map(nodes, node => {
      if (typeof node === 'string')
        return splitAtAddresses(node).map((piece, place) => (place % 2 ? link(piece, place) : piece))
      return isValidElement<{children?: ReactNode}>(node)
        ? cloneElement(node, {}, withLinks(node.props.children))
        : node
    })

  const value =
    typeof valueText === 'string' ? <BodyText style={customStyleText}>{getDico(valueText)}</BodyText> : valueText
  return (
    <View style={styleWrap}>
      <View style={[styles.whole, customWrapWidth]}>{withLinks(value)}</View>
      {openFromModal && <WebviewModal visible={Boolean(uri)} uri={uri} onDismiss={() => setUri('')} />}
    </View>
  )
}

const styles = StyleSheet.create({whole: {width: '100%'}, link: {color: STYLES.BLUE}})
