/*
 * Lays out a screen for one offer and draws the parts that go into it. The page takes its content
 * as children and its buttons as a separate foot, which stays put while the content scrolls. The
 * parts hold no state of their own: what is busy, what may be pressed and what a press does come
 * from the calling screen, so the same layout serves a store purchase and a code field alike.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {LEGAL_LINKS, sentence, splitTitleBold} from '#/app/helpers/appUtils'
import {useDictionary, useIsShort} from '#/app/hooks/appHooks'
import {
  BodyText,
  BtnDefault,
  ButtonLoading,
  CaptionText,
  CloseButton,
  Icon,
  InlineLink,
  KeyboardRoom,
  Row,
  ScrollOverFoot,
  SPACING,
  STYLES,
  TitleText,
} from '#/app/ui/kit/uiKit'

interface OfferPageProps {
  onClose: () => void
  /**
   * A falsy value, such as `false` on a tiny screen, leaves out the wrapper as well, so no gap
   * remains for it.
   */
  picture: ReactNode
  /** On iPhones the page looks like a sheet. */
  isSheet?: boolean
  /** The buttons, and what must be read beside them. Stays visible while the content scrolls. */
  foot?: ReactNode
  children: ReactNode
}

/** The layout of a screen for one offer: a close button, a picture, the content and the buttons. */
export function OfferPage({onClose, picture, isSheet, foot, children}: OfferPageProps) {
  const {top, bottom} = useSafeAreaInsets()
  const isShort = useIsShort()
  const gap = isShort ? SPACING.SPACE_12 : SPACING.SPACE_24
  // Room for the inset at the bottom goes to whichever part is lowest: the foot if there is one,
  // otherwise the scrolled column. Giving it to both would leave a hole above the buttons.
  const atBottom = {paddingBottom: bottom + SPACING.SPACE_16}
  // `ground` has to follow the background of the page: gray for a sheet, white otherwise.
  return (
    <View style={[styles.page, {paddingTop: top}]}>
      <View style={[styles.fill, isSheet && styles.sheet]}>
        <CloseButton onPress={onClose} size={22} color={STYLES.PASTEL_GREEN_2} style={styles.close} />
        <KeyboardRoom>
          <ScrollOverFoot
            ground={isSheet ? STYLES.GRAY_COLOR_1 : STYLES.WHITE}
            contentContainerStyle={[styles.column, {gap}, foot ? styles.aboveFoot : atBottom]}
            foot={foot && <View style={[styles.foot, atBottom]}>{foot}</View>}
          >
            {picture && <View style={[styles.picture, isShort && styles.smallPicture]}>{picture}</View>}
            {children}
          </ScrollOverFoot>
        </KeyboardRoom>
      </View>
    </View>
  )
}

/** A large figure, with its unit beside it on two lines. */
export const BigFigure = ({figure, words}: {figure: string; words: string}) => (
  <Row alignItems="center" style={styles.figure}>
    <TitleText size={56} lineHeight={68} color={STYLES.YELLOW_1}>
      {figure}
    </TitleText>
    <BodyText size={24} lineHeight={26} fontFamily={STYLES.FONT_RECIFEDISPLAY_B}>
      {words.replace(' ', '\n')}
    </BodyText>
  </Row>
)

/**
 * Each text is also its key, so the texts must differ from each other.
 */
export const Advantages = ({texts}: {texts: string[]}) => (
  <View role="list" style={styles.list}>
    {texts.map(text => (
      <View key={text} role="listitem" style={styles.advantage}>
        <View style={styles.check}>
          <Icon name="IconCheckCircle" />
        </View>
        <BodyText style={styles.shrink}>{text}</BodyText>
      </View>
    ))}
  </View>
)

export const LegalLink = ({onPress, children}: {onPress: () => void; children: string}) => (
  <InlineLink onPress={onPress} style={styles.link}>
    {children}
  </InlineLink>
)

/** The sentence that links the brand's terms and privacy policy. */
export function LegalSentence({open}: {open: (address: string) => void}) {
  const {getDico} = useDictionary()
  const names = {des_1: getDico('legal_text_2_for_the_production'), des_2: getDico('privacy_policy')}
  // Runs and addresses are matched by place: 0 is text, 1 the terms, 2 text, 3 the privacy policy.
  // A fifth run finds no address and stays plain text. A translation therefore has to name the
  // terms before the policy.
  const addresses = [undefined, LEGAL_LINKS.terms, undefined, LEGAL_LINKS.privacy]
  return (
    <CaptionText textAlign="center">
      {splitTitleBold(getDico('description_legacy_1_payment', names)).map((run, place) => {
        const address = addresses[place]
        return address ? (
          <LegalLink key={address} onPress={() => open(address)}>
            {run}
          </LegalLink>
        ) : (
          run
        )
      })}
    </CaptionText>
  )
}

interface TakeOrLeaveProps {
  /** The first button ends with an exclamation mark. */
  isExclaimed?: boolean
  /**
   * Shows the spinner on the first button; whether the second can be pressed depends on `canLeave`
   * alone.
   */
  isBusy: boolean
  canLeave?: boolean
  /** What follows from the first button. */
  notice?: ReactNode
  onTake: () => void
  onLeave: () => void
}

/**
 * The notice stands above the button that it's about. The label 'take-offer' is the same in every
 * language, unlike the visible text.
 */
export function TakeOrLeave({isExclaimed, isBusy, canLeave = true, notice, onTake, onLeave}: TakeOrLeaveProps) {
  const {getDico} = useDictionary()
  return (
    <View style={styles.buttons}>
      {notice}
      <ButtonLoading
        textButton={isExclaimed ? sentence(getDico('enjoy_it'), '!') : getDico('enjoy_it')}
        textTransform="none"
        accessibilityLabel="take-offer"
        loading={isBusy}
        onPress={onTake}
      />
      <BtnDefault disabled={!canLeave} onPress={onLeave} style={!canLeave && styles.inert}>
        <BodyText fontFamily={STYLES.FONT_WORKSANS_M}>{getDico('not_now')}</BodyText>
      </BtnDefault>
    </View>
  )
}

/**
 * A scale doesn't change the room that a view takes. A picture of 124 shrinks to about 74, which
 * frees 50, and the margins of -26 above and below take back 52.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: STYLES.WHITE},
  fill: {flex: 1},
  sheet: {borderTopLeftRadius: 24, borderTopRightRadius: 24, backgroundColor: STYLES.GRAY_COLOR_1},
  close: {alignSelf: 'flex-end', margin: SPACING.SPACE_16},
  column: {paddingHorizontal: SPACING.SPACE_24},
  aboveFoot: {paddingBottom: SPACING.SPACE_24},
  foot: {gap: SPACING.SPACE_12, paddingTop: SPACING.SPACE_8, paddingHorizontal: SPACING.SPACE_24},
  picture: {alignSelf: 'center'},
  smallPicture: {marginVertical: -26, transform: [{scale: 0.6}]},
  figure: {alignSelf: 'center', gap: SPACING.SPACE_12},
  list: {alignSelf: 'center', gap: SPACING.SPACE_12},
  advantage: {flexDirection: 'row', gap: SPACING.SPACE_12},
  check: {marginTop: SPACING.SPACE_4},
  shrink: {flexShrink: 1},
  link: {fontFamily: STYLES.FONT_WORKSANS_SB},
  buttons: {gap: SPACING.SPACE_12},
  inert: {opacity: 0.5},
})
