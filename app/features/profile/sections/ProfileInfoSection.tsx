/*
 * Turns a member's answers into a titled group of chips. The component adds the units, the
 * languages and the translation function from the app's state to its props, and `chipsOf` makes
 * the chips from them for the keys in `renderKey`. `Chip` then draws each one, in other colours if
 * it matches.
 */
import {StyleSheet, View} from 'react-native'
import {capitalize, checkAppQuorisant, selectBrandDistanceUnit, selectLengthMetricUnit} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary} from '#/app/hooks/appHooks'
import {CaptionText, HeadingText, Icon, SmallText, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import {type ProfilInfo, withLanguages} from '#/core/model/profilInfo'
import {type ChipItem, type ChipKey, type ChipSource, chipsOf} from './chips'

/**
 * These props are collected in `wording` and passed on as they are, so a field added to this
 * `Pick` reaches `chipsOf` without further changes.
 */
interface ProfileInfoSectionProps extends Pick<ChipSource, 'isYou' | 'isFemale' | 'distance' | 'matchedCriteria'> {
  title: string
  data?: ProfilInfo
  renderKey: readonly ChipKey[]
}

/** A titled block of answers. Renders nothing if the member has given none. */
export function ProfileInfoSection({title, data, renderKey, ...wording}: ProfileInfoSectionProps) {
  const {getDico: translate} = useDictionary()
  const isSibling = checkAppQuorisant()
  const lengthUnit = useAppSelector(selectLengthMetricUnit)
  const distanceUnit = useAppSelector(selectBrandDistanceUnit)
  const languages = useAppSelector(state => state.languages.data)
  const source = {...wording, lengthUnit, distanceUnit, showsSect: isSibling, translate}
  // Without `data` this stays undefined, and the check below treats that like an empty list. The
  // return comes after all hooks, as their order must not change between renders.
  const chips = data && chipsOf(renderKey, {...source, data: withLanguages(data, languages)})
  if (!chips?.length) return null
  return (
    <View accessibilityLabel="info-block" style={styles.block}>
      <View accessibilityLabel="info-block-title">
        <HeadingText role="heading" color={STYLES.PASTEL_GREEN_23}>
          {capitalize(title)}
        </HeadingText>
      </View>
      <View style={styles.chips}>
        {chips.map(({name, icon, match}, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two chips can have the same text, and chips have no state.
          <Chip key={place} text={name} icon={icon} match={match} />
        ))}
      </View>
    </View>
  )
}

/**
 * A text as icon is drawn as text, an object as an `Icon`, and without either the chip has only
 * its label. A variant is passed as a prop of that name set to true. `accessible` makes the chip
 * one element for screen readers.
 */
function Chip({text, icon, match}: Omit<ChipItem, 'name'> & {text: string}) {
  const color = match ? STYLES.WHITE : STYLES.PASTEL_GREEN_2
  return (
    <View accessible accessibilityLabel={text} style={[styles.chip, match && styles.matched]}>
      {typeof icon === 'string' && <CaptionText>{icon}</CaptionText>}
      {typeof icon === 'object' && (
        <View>
          <Icon name={icon.name} width={18} height={18} color={color} {...(icon.variant && {[icon.variant]: true})} />
        </View>
      )}
      <SmallText lineHeight={18} fontFamily={STYLES.FONT_WORKSANS_M} color={color} style={styles.text}>
        {text}
      </SmallText>
    </View>
  )
}

/**
 * `maxWidth` and `flexShrink` work together: a long answer wraps inside its chip instead of
 * running over the edge. `matched` comes after `chip` in the style list, so its colours win.
 */
const styles = StyleSheet.create({
  block: {gap: SPACING.SPACE_12, marginBottom: SPACING.SPACE_32},
  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: SPACING.SPACE_8},
  chip: {
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.SPACE_8,
    paddingVertical: SPACING.SPACE_8,
    paddingHorizontal: SPACING.SPACE_12,
    borderWidth: 1,
    borderColor: STYLES.PASTEL_GREEN_1,
    borderRadius: 18,
    backgroundColor: STYLES.WHITE,
  },
  matched: {borderColor: STYLES.YELLOW_1, backgroundColor: STYLES.YELLOW_1},
  text: {flexShrink: 1},
})
