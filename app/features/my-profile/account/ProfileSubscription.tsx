/*
 * Advertises the subscription on the profile tab: a sentence with the saving in colour, a carousel
 * of benefits, a button that leads to the offer and a link for entering a code. The parent decides
 * whether the block appears at all. The prop only selects which list of benefits the carousel runs
 * through.
 */
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import {useAppStore, useDictionary} from '#/app/hooks/appHooks'
import {NavigationService, offerMembership} from '#/app/navigation/appNavigation'
import {
  AutoPlayCarousel,
  BodyText,
  BoxBorderRadius,
  BtnGreen,
  BtnTextWhite,
  HeadingText,
  Icon,
  type IconName,
  SmallText,
  SPACING,
  STYLES,
  Touchable,
} from '#/app/ui/kit/uiKit'

interface Benefit {
  icon: IconName
  text: string
  /**
   * Passed on to the icon. Left out, it is undefined and the icon gets no such choice.
   */
  isMale?: boolean
}

const SEARCH: Benefit = {icon: 'IconSearchLove', text: 'target_precisely_profiles_with_advanced_search'}
const INCOGNITO: Benefit = {icon: 'IconIncognitoPayment', text: 'explore_discreetly_with_incognito_mode'}
const PRIORITY: Benefit = {icon: 'IconLoveMobile', text: 'enjoy_priority_access_new_profiles_exclusive_filters'}
const PHOTOS: Benefit = {icon: 'IconLoveChat', text: 'share_photos_instantly_make_new_connections'}
const UNLIMITED: Benefit = {icon: 'IconPeopleInLove', text: 'send_invitations_chat_unlimited'}
const SECOND_CHANCE: Benefit = {icon: 'IconLovePlus', text: 'use_second_chance_see_profile_again'}

const FOR_WOMEN = [SEARCH, INCOGNITO, PRIORITY, PHOTOS, UNLIMITED]
/**
 * The spread makes a copy, so that isMale is set for this list alone and the UNLIMITED entry in
 * FOR_WOMEN stays without it.
 */
const FOR_OTHERS = [SEARCH, {...UNLIMITED, isMale: true}, SECOND_CHANCE, PHOTOS, PRIORITY]
/**
 * Serves as the value put into the sentence and as the mark where the sentence is cut, so both
 * uses must stay the same string.
 */
const SAVING = '50%'
/** The height of an icon above three lines of text. */
const SLIDE_HEIGHT = 114

/** Shows a member without a subscription what one includes. */
export function ProfileSubscription({isFreeAccountForWomen}: {isFreeAccountForWomen: boolean}) {
  const {getDico} = useDictionary()
  // Follows the window, also after a rotation: at a width of 390 the carousel gets 290.
  const {width} = useWindowDimensions()
  // The state is read at the moment of the press, so the offer starts from current data without
  // this component having to render on store changes.
  const store = useAppStore()
  // Cuts the translated sentence around the saving so that it can have its own colour. 'Save 50%
  // today' gives 'Save ' and ' today'. If a translation lacks the value, the whole sentence lands
  // in before, after is undefined and renders nothing, and the saving follows the sentence.
  const [before, after] = getDico('economize', {value: SAVING}).split(SAVING)

  // The text key doubles as the React key, so a text may occur only once in a list.
  const slide = ({item: {icon, text, isMale}}: {item: Benefit}) => (
    <View key={text} style={styles.slide}>
      <Icon name={icon} size={40} isMale={isMale} />
      <SmallText textAlign="center">{getDico(text)}</SmallText>
    </View>
  )

  return (
    <View style={styles.block}>
      <HeadingText role="heading">{getDico('description_edit_18_my_profile')}</HeadingText>
      <BoxBorderRadius style={styles.card}>
        <BodyText textAlign="center">
          {before}
          <BodyText color={STYLES.ORANGE_COLOR_1} fontFamily={STYLES.FONT_WORKSANS_SB}>
            {SAVING}
          </BodyText>
          {after}
        </BodyText>
        <AutoPlayCarousel
          data={isFreeAccountForWomen ? FOR_WOMEN : FOR_OTHERS}
          renderItem={slide}
          width={width - 100}
          height={SLIDE_HEIGHT}
          autoPlay
          loop
          dot
        />
        <BtnGreen onPress={() => offerMembership(store.getState())} style={styles.subscribe}>
          <BtnTextWhite size={16}>{getDico('description_edit_66_my_profile')}</BtnTextWhite>
        </BtnGreen>
        <Touchable hitSlop={10} onPress={() => NavigationService.navigate('EnterCode')} style={styles.code}>
          <SmallText fontFamily={STYLES.FONT_WORKSANS_M}>{getDico('i_have_promo_code')}</SmallText>
          <Icon name="IconRightEditMyProfile" />
        </Touchable>
      </BoxBorderRadius>
    </View>
  )
}

const styles = StyleSheet.create({
  block: {gap: SPACING.SPACE_12, paddingHorizontal: SPACING.SPACE_16},
  card: {alignItems: 'center', gap: SPACING.SPACE_16, padding: SPACING.SPACE_24},
  slide: {alignItems: 'center', gap: SPACING.SPACE_8},
  subscribe: {alignSelf: 'stretch'},
  code: {flexDirection: 'row', alignItems: 'center', gap: SPACING.SPACE_8},
})
