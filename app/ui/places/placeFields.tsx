/*
 * Holds the building blocks of screens that ask where a member lives: two buttons, an explanation
 * with a drawing, and a field for a postal code. They only display and report. Presses, typed text
 * and the submit key go to the caller's callbacks or input, and it is the caller who starts a
 * look-up or asks for the permission.
 */
import {StyleSheet, View} from 'react-native'
import Svg, {Circle, Ellipse, Path} from 'react-native-svg'
import {SPACING, STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {Icon} from '#/app/ui/icons/Icon'
import {InputBordered, type InputBorderedProps} from '../fields/text/InputBordered'
import {Touchable} from '../kit/primitives/Touchable'
import {BodyText, SmallText, TitleText} from '../kit/primitives/textStyles'

/** Two buttons to find a town: by its address, or by the phone's position. */
export function PlaceWays({onSearch, onLocate}: {onSearch: () => void; onLocate: () => void}) {
  const {getDico} = useDictionary()
  return (
    <View style={styles.ways}>
      <Touchable onPress={onSearch} style={[styles.way, styles.search]}>
        <Icon name="IconLocation" />
        <SmallText style={styles.wayText}>{getDico('find_an_address')}</SmallText>
      </Touchable>
      <Touchable onPress={onLocate} style={[styles.way, styles.locate]}>
        <SmallText fontFamily={STYLES.FONT_WORKSANS_SB} textAlign="center" style={styles.wayText}>
          {getDico('geolocate_me')}
        </SmallText>
      </Touchable>
    </View>
  )
}

/**
 * Size and view box are equal, so a unit of the drawing is a unit of the layout. Later shapes
 * cover earlier ones, so their order matters. The pin's tip and the centre of its flat shadow
 * share the point 102, 102; they must be moved together. Hidden from screen readers, since the
 * texts below it carry the message.
 */
const Earth = () => (
  <Svg width={205} height={200} viewBox="0 0 205 200" aria-hidden>
    <Circle cx={102} cy={112} r={84} fill={STYLES.PASTEL_GREEN_5} />
    <Path
      d="M40 56q22 2 24 18t-14 24q-8 12 8 20t10 30q-2 14-8 37A84 84 0 0 1 40 56M104 118q18-12 36-2t22 8q6 14-10 26t-16 28q-16 4-18-16t-14-22-0-22M140 37a84 84 0 0 1 45 62q-16 6-26-8t-20-20 1-34"
      fill={STYLES.PASTEL_GREEN_15}
    />
    <Ellipse cx={102} cy={102} rx={16} ry={5} fill={STYLES.PASTEL_GREEN_2} opacity={0.18} />
    <Path d="M102 102C84 78 69 60 69 39a33 33 0 0 1 66 0c0 21-15 39-33 63" fill={STYLES.PASTEL_GREEN_2} />
    <Path d="M102 55C90 46 86 41 86 35a8.5 8.5 0 0 1 16-4 8.5 8.5 0 0 1 16 4c0 6-4 11-16 20" fill={STYLES.YELLOW_5} />
  </Svg>
)

/** Explains why the app needs the position, before the system asks for the permission. */
export function LocationExplanation() {
  const {getDico} = useDictionary()
  return (
    <View style={styles.explanation}>
      <Earth />
      <TitleText size={28} lineHeight={34} textAlign="center">
        {getDico('we_need_access_to_your_location')}
      </TitleText>
      <BodyText textAlign="center">
        {getDico('your_location_allows_us_to_find_better_suited_profiles_near_you')}
      </BodyText>
    </View>
  )
}

/**
 * Letters are allowed, because some countries have them in their postal codes. Capitals are only a
 * hint to the keyboard: pasted text can still arrive in lower case. Autocorrection is off, as it
 * could turn a code into a word.
 */
export function ZipcodeInput({input, onSubmit}: Pick<InputBorderedProps, 'input'> & {onSubmit?: () => void}) {
  const {getDico} = useDictionary()
  return (
    <InputBordered
      input={input}
      accessibilityLabel="postal_code"
      placeholder={getDico('postal_code')}
      autoComplete="postal-code"
      IconStart={<Icon name="IconLocation" />}
      containerStyle={styles.round}
      textInputProps={{autoCorrect: false, autoCapitalize: 'characters', onSubmitEditing: onSubmit}}
    />
  )
}

/**
 * Translations differ in length: `locate` takes at most half of the row, `search` fills the rest,
 * and `wayText` may shrink, so that long labels wrap instead of running out of their button. The
 * radius of 1000 exceeds half the field's height, which gives it fully round ends.
 */
const styles = StyleSheet.create({
  ways: {
    flexDirection: 'row',
    padding: SPACING.SPACE_4,
    borderWidth: 1,
    borderColor: STYLES.BORDER_GRAY,
    borderRadius: 32,
    backgroundColor: STYLES.WHITE,
  },
  way: {minHeight: 48, flexDirection: 'row', alignItems: 'center', paddingHorizontal: SPACING.SPACE_12},
  search: {flex: 1, gap: SPACING.SPACE_8, paddingRight: SPACING.SPACE_4},
  locate: {maxWidth: '50%', borderRadius: 28, backgroundColor: STYLES.PASTEL_GREEN_5},
  wayText: {flexShrink: 1},
  explanation: {alignItems: 'center', gap: SPACING.SPACE_16},
  round: {borderRadius: 1000},
})
