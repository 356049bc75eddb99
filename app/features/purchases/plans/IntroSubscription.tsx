/*
 * Shows a looping carousel of subscription benefits, with a list of slides for men and another for
 * everyone else. The carousel needs a fixed height, so it is worked out from the screen size and
 * from the same icon and gap constants that lay out a slide.
 */
import {memo} from 'react'
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import type {TextKey} from '#/app/helpers/appUtils'
import {selectIsMan} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary, useIsNarrow, useIsTiny} from '#/app/hooks/appHooks'
import {AutoPlayCarousel, Icon, type IconName, SmallText, STYLES} from '#/app/ui/kit/uiKit'

type Slide = [icon: IconName, text: TextKey]

const FOR_ALL: Slide[] = [
  ['IconPeopleInLove', 'send_invitations_chat_unlimited'],
  ['IconLoveChat', 'share_photos_instantly_make_new_connections'],
  ['IconLoveMobile', 'enjoy_priority_access_new_profiles_exclusive_filters'],
]
/**
 * Kept apart from the shared slides because its place differs: fourth of five for men, last of
 * five for women.
 */
const SEARCH: Slide = ['IconSearchLove', 'target_precisely_profiles_with_advanced_search']
const FOR_MEN: Slide[] = [...FOR_ALL, SEARCH, ['IconLovePlus', 'use_second_chance_see_profile_again']]
const FOR_WOMEN: Slide[] = [...FOR_ALL, ['IconIncognitoPayment', 'browse_infinite_profiles_without_limit'], SEARCH]

/**
 * Used for drawing and for the height below, so a change here keeps both in step.
 */
const ICON = 36
const GAP = 18
/** The height of a slide, by the number of lines in its text. */
const TWO_LINES = 100
/**
 * Narrow screens use this height, because the text wraps onto another line there.
 */
const THREE_LINES = 116

/** A carousel of what a subscription includes. */
export const IntroSubscription = memo(function IntroSubscription() {
  const {getDico} = useDictionary()
  // Each slide is as wide as the window, and the hook renders again when that width changes, for
  // instance on rotation.
  const {width} = useWindowDimensions()
  const isNarrow = useIsNarrow()
  // Tiny screens drop the icon, and the height loses icon and gap: 100 - (36 + 18) = 46, or 116 -
  // 54 = 62 if the screen is narrow too.
  const isTiny = useIsTiny()
  const isMale = useAppSelector(selectIsMan)
  return (
    <AutoPlayCarousel
      data={isMale ? FOR_MEN : FOR_WOMEN}
      renderItem={({item: [icon, text]}) => (
        <View key={text} style={styles.slide}>
          {!isTiny && <Icon name={icon} size={ICON} isMale={isMale} />}
          <SmallText textAlign="center" fontFamily={STYLES.WorkSans_MediumItalic} style={styles.text}>
            {getDico(text)}
          </SmallText>
        </View>
      )}
      width={width}
      height={(isNarrow ? THREE_LINES : TWO_LINES) - (isTiny ? ICON + GAP : 0)}
      autoPlay
      loop
      dot
      dotStyle={styles.dot}
      activeDotStyle={styles.activeDot}
    />
  )
})

const styles = StyleSheet.create({
  slide: {alignItems: 'center', gap: GAP},
  text: {width: '80%'},
  dot: {borderWidth: 1, borderColor: STYLES.PASTEL_GREEN_4, backgroundColor: STYLES.WHITE},
  activeDot: {borderColor: STYLES.PASTEL_GREEN_24, backgroundColor: STYLES.PASTEL_GREEN_24},
})
