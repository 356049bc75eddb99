import {Image} from 'expo-image'
import {type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle} from 'react-native'
import {useAppSelector} from '#/app/config/hooks/store'
import {SPACING, STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {SmallText} from '../kit/primitives/textStyles'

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

/** One photo that is accepted and three that aren't, of the member's own sex. */
export function ListRulePhotos({style}: {style?: StyleProp<ViewStyle>}) {
  const {getDico} = useDictionary()
  const side = useWindowDimensions().width / 3
  const isMan = useAppSelector(state => Number(state.sharedInfo.entity ?? 1) === 1)
  return (
    <View style={[styles.grid, style]}>
      {RULES.map(({text, isGood, man, woman}) => (
        <View key={text} style={styles.rule}>
          <Image
            source={isMan ? man : woman}
            accessibilityLabel=""
            style={[styles.picture, {width: side, height: side}]}
          />
          <View style={[styles.chip, isGood && styles.good]}>
            <SmallText color={STYLES.WHITE} fontFamily={STYLES.FONT_WORKSANS_SB} style={styles.verdict}>
              {getDico(isGood ? 'yes' : 'no')}
            </SmallText>
          </View>
          <SmallText textAlign="center">{getDico(text)}</SmallText>
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  grid: {flexDirection: 'row', flexWrap: 'wrap', rowGap: SPACING.SPACE_24},
  rule: {width: '50%', alignItems: 'center', paddingHorizontal: SPACING.SPACE_4},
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
