/*
 * Shows example portraits that teach which photos are accepted, each with a yes or no chip and a
 * caption. Both components draw from the same `RULES` and choose the man's or the woman's picture
 * from the store. `ListRulePhotos` shows all the rules in two columns, while `RefusedExamples`
 * leaves out the accepted one and takes shorter captions from a second list, matched by position.
 */
import {type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle} from 'react-native'
import {selectIsMan} from '#/app/config/selectors'
import {SPACING, STYLES} from '#/app/config/theme'
import {useAppSelector} from '#/app/hooks/store'
import {useDictionary} from '#/app/i18n/useDictionary'
import {Image} from '../kit/primitives/Image'
import {CaptionText, SmallText} from '../kit/primitives/textStyles'

/**
 * `text` is both the dictionary key of the long caption and the React key, so it must be unique. A
 * rule without `isGood` counts as refused. The order of the refused rules must match
 * `SHORT_CAPTIONS`.
 */
const RULES = [
  {
    text: 'picture_look_like_you',
    isGood: true,
    man: require('#/assets/images/faces/man-personas.png'),
    woman: require('#/assets/images/faces/woman-personas.png'),
  },
  {
    text: 'no_sunglasses',
    man: require('#/assets/images/faces/man2-personas.png'),
    woman: require('#/assets/images/faces/woman2-personas.png'),
  },
  {
    text: 'no_nudity',
    man: require('#/assets/images/faces/man3-personas.png'),
    woman: require('#/assets/images/faces/woman3-personas.png'),
  },
  {
    text: 'no_group_photo',
    man: require('#/assets/images/faces/man4-personas.png'),
    woman: require('#/assets/images/faces/woman4-personas.png'),
  },
]

/**
 * The chip has the dark red of a refusal unless `isGood` puts the green over it. Its negative top
 * margin pulls it up over the lower edge of the picture.
 */
const Verdict = ({isGood, text}: {isGood?: boolean; text: string}) => (
  <View style={[styles.chip, isGood && styles.good]}>
    <SmallText color={STYLES.WHITE} fontFamily={STYLES.FONT_WORKSANS_SB} style={styles.verdict}>
      {text}
    </SmallText>
  </View>
)

/**
 * Matched by position to the refused rules once the accepted one is filtered out: place 1 is the
 * rule 'no_nudity', which gets 'no_nudes'. A new refused rule needs a caption at the same place
 * here, as the `!` at the lookup hides a missing one from the type checker.
 */
const SHORT_CAPTIONS = ['no_sunglasses', 'no_nudes', 'no_group']

/** The three examples of refused photos, small and side by side. */
export function RefusedExamples() {
  const {getDico} = useDictionary()
  // Sized by the window's height: 88 in a window 800 high.
  const side = useWindowDimensions().height * 0.11
  const isMan = useAppSelector(selectIsMan)
  return (
    <View style={styles.examples}>
      {RULES.filter(({isGood}) => !isGood).map(({text, man, woman}, place) => (
        <View key={text} style={[styles.rule, styles.example]}>
          <Image
            source={isMan ? man : woman}
            accessibilityLabel=""
            style={[styles.picture, {width: side, height: side}]}
          />
          <Verdict text={getDico('no')} />
          <CaptionText textAlign="center">{getDico(SHORT_CAPTIONS[place]!)}</CaptionText>
        </View>
      ))}
    </View>
  )
}

/** One example of an accepted photo and three of refused ones, for the member's own sex. */
export function ListRulePhotos({style}: {style?: StyleProp<ViewStyle>}) {
  const {getDico} = useDictionary()
  // Sized by the window's width: 130 in a window 390 wide, where each of the two columns is at
  // most 195.
  const side = useWindowDimensions().width / 3
  const isMan = useAppSelector(selectIsMan)
  return (
    <View style={[styles.grid, style]}>
      {RULES.map(({text, isGood, man, woman}) => (
        <View key={text} style={styles.rule}>
          <Image
            source={isMan ? man : woman}
            accessibilityLabel=""
            style={[styles.picture, {width: side, height: side}]}
          />
          <Verdict isGood={isGood} text={getDico(isGood ? 'yes' : 'no')} />
          <SmallText textAlign="center">{getDico(text)}</SmallText>
        </View>
      ))}
    </View>
  )
}

/**
 * `example` comes after `rule` in the style array, so its third of the width overrides the half
 * and the three refused examples fit on one line.
 */
const styles = StyleSheet.create({
  grid: {flexDirection: 'row', flexWrap: 'wrap', rowGap: SPACING.SPACE_24},
  rule: {width: '50%', alignItems: 'center', paddingHorizontal: SPACING.SPACE_4},
  examples: {flexDirection: 'row'},
  example: {width: '33.33%'},
  picture: {borderRadius: 20},
  chip: {
    marginTop: -SPACING.SPACE_12,
    marginBottom: SPACING.SPACE_8,
    paddingVertical: 2,
    paddingHorizontal: SPACING.SPACE_16,
    borderRadius: 12,
    backgroundColor: '#91214C',
  },
  good: {backgroundColor: STYLES.PASTEL_GREEN_1},
  verdict: {textTransform: 'capitalize'},
})
