/*
 * Draws a legal sentence whose two addresses become pressable links. The dictionary first fills
 * the plain addresses into the sentence, each is then swapped for an anchor string, and
 * `splitTitleBold` and `linkRunsOf` cut the result into the pieces that are drawn. A press hands
 * the address either to the in-app browser or to the local `uri` state, which shows the modal.
 */
import {useState} from 'react'
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native'
import {LEGAL_LINKS, type NAME_PRODUCTONS} from '#/app/config/appConstants'
import {selectIsMan} from '#/app/config/selectors'
import {STYLES} from '#/app/config/theme'
import {splitTitleBold} from '#/app/helpers/text/texts'
import {useAppSelector} from '#/app/hooks/store'
import {useDictionary} from '#/app/i18n/useDictionary'
import {openLinkInappbrowser} from '#/app/navigation/openLinkInappbrowser'
import {device} from '#/platform/device'
import {WebviewModal} from '../modals/WebviewModal'
import {InlineLink} from '../primitives/InlineLink'
import {BaseText} from '../primitives/textStyles'
import {linkRunsOf} from './markup'

interface OpenBrowerPrivacyProps {
  /** The dictionary key of a sentence with `{{linkCgu}}` and `{{linkPrivacy}}`. */
  defaultKey?: string
  /** Shows the sentence of this product in place of `defaultKey`. */
  nameProduction?: keyof typeof NAME_PRODUCTONS
  /** Opens the pages in a modal of the app, since the in-app browser can't open over another modal. */
  openFromModal?: boolean
  /**
   * These styles are merged after the component's own, so a caller can override single properties.
   */
  styleWrap?: StyleProp<ViewStyle>
  customWrapWidth?: StyleProp<ViewStyle>
  customStyleText?: StyleProp<TextStyle>
  customLinkStyle?: StyleProp<TextStyle>
}

/**
 * `nameProduction` indexes this table, so a product added to `NAME_PRODUCTONS` needs a sentence
 * here too.
 */
const PRODUCT_SENTENCES = {
  INCOGNITO_MODE: 'legal_text_1_for_the_production',
  BACK_PROFILE: 'legal_text_3_for_the_production',
  SUPER_INVITATION: 'legal_text_4_for_the_production',
  BOOST_PROFILE: 'legal_text_5_for_the_production',
} as const

/**
 * The single quotes matter: `linkRunsOf` leaves an anchor with double quotes as plain text. The
 * words must not be empty or contain `<`.
 */
const anchor = (address: string, words: string) => `<a href='${address}'>${words}</a>`

/** A sentence with links to the terms of use and the privacy policy of the current brand. White by default. */
export function OpenBrowerPrivacy(props: OpenBrowerPrivacyProps) {
  const {defaultKey, nameProduction, openFromModal} = props
  const {getDico} = useDictionary()
  const isMan = useAppSelector(selectIsMan)
  // Empty while the modal is closed. Dismissing empties it again, so a second press on the same
  // link is a change of state and reopens the page.
  const [uri, setUri] = useState('')
  const open = openFromModal ? setUri : openLinkInappbrowser

  // A product wins over `defaultKey`, and an empty `defaultKey` falls back to the general sentence
  // as well.
  const key = nameProduction
    ? PRODUCT_SENTENCES[nameProduction]
    : defaultKey || 'by_continuing_you_agree_to_our_cgu_and_privacy'
  const {terms, privacy} = LEGAL_LINKS
  const product = getDico(isMan ? 'title_3_super_invitation' : 'title_4_super_invitation')
  // The dictionary removes markup from values, so the anchors are inserted afterwards.
  const sentence = getDico(key, {linkCgu: terms, linkPrivacy: privacy, product})
    .replace(terms, anchor(terms, getDico(nameProduction ? 'legal_text_2_for_the_production' : 'title_bold_cgu')))
    .replace(privacy, anchor(privacy, getDico('privacy_policy')))

  const withLinks = (piece: string) =>
    linkRunsOf(piece).map(({text, address}) =>
      address ? (
        <InlineLink key={address} onPress={() => open(address)} style={props.customLinkStyle}>
          {text}
        </InlineLink>
      ) : (
        text
      ),
    )

  // With a product, the second piece (place 1) gets the product style, so the sentence has to name
  // the product there.
  return (
    <View style={[styles.wrap, props.styleWrap]}>
      <View style={[styles.whole, props.customWrapWidth]}>
        <BaseText style={[styles.text, props.customStyleText]}>
          {splitTitleBold(sentence).map((piece, place) => (
            <BaseText key={String(place)} style={nameProduction && place === 1 ? styles.product : undefined}>
              {withLinks(piece)}
            </BaseText>
          ))}
        </BaseText>
      </View>
      {openFromModal && <WebviewModal visible={Boolean(uri)} uri={uri} onDismiss={() => setUri('')} />}
    </View>
  )
}

const styles = StyleSheet.create({
  wrap: {alignItems: 'center'},
  whole: {width: '100%'},
  text: {
    fontFamily: STYLES.FONT_MONTSERRAT_R,
    fontSize: 14,
    lineHeight: 24,
    fontWeight: '400',
    textAlign: 'center',
    color: STYLES.WHITE,
  },
  product: {fontFamily: STYLES.FONT_WORKSANS_SB, ...(device.os === 'ios' && {fontWeight: '600'})},
})
