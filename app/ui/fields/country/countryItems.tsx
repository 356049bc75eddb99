/*
 * Draws the rows of the country and language pickers. A group puts a heading above its countries
 * and draws a pressable row for each, unless the caller supplies its own. Language rows are told
 * their place in the list, so that together they look like one card. The rows keep no state: what
 * is checked or loading comes in as props, and a press hands the whole country or language back to
 * the caller.
 */
import type {ReactElement} from 'react'
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native'
import {getBoxShadow, SPACING, STYLES} from '#/app/config/theme'
import {capitalize} from '#/app/helpers/text/texts'
import {Icon} from '#/app/ui/icons/Icon'
import {LoadingMaterialIndicator} from '#/app/ui/kit/buttons/LoadingMaterialIndicator'
import {Touchable} from '#/app/ui/kit/primitives/Touchable'
import {PrimaryText} from '#/app/ui/kit/primitives/textStyles'
import type {Country} from '#/core/model/reference'
import {Flag} from './Flag'

interface ItemCountryProps {
  data?: Country
  /**
   * Gets the whole country of the row. It is not called while `data` is missing.
   */
  onSelectedCountry?: (country: Country) => void
  /**
   * Comes after the row's own style, so it wins where both set the same property.
   */
  customStyle?: StyleProp<ViewStyle>
  /** The row can't be pressed. */
  blockOnclick?: boolean
}

/** A country with its flag and calling code. */
export function ItemCountry({data, onSelectedCountry, customStyle, blockOnclick = false}: ItemCountryProps) {
  // The plus sign is added here, so `phonePrefix` must come without one: '33' is shown as '+33'.
  // Without a country or a prefix the result is falsy, and the row leaves out the code.
  const callingCode = data?.phonePrefix && `+${data.phonePrefix}`
  return (
    <Touchable
      disabled={blockOnclick}
      onPress={() => data && onSelectedCountry?.(data)}
      style={[styles.country, customStyle]}
    >
      <Flag url={data?.flag_url} />
      <PrimaryText fontFamily={STYLES.FONT_WORKSANS_M} size={14} lineHeight={20} style={styles.name}>
        {data?.name}
      </PrimaryText>
      {Boolean(callingCode) && (
        <PrimaryText fontFamily={STYLES.FONT_WORKSANS_M} size={14} lineHeight={20} color="#4C889A">
          {callingCode}
        </PrimaryText>
      )}
    </Touchable>
  )
}

export interface CountryGroup {
  /**
   * With an empty title the rows are drawn without a heading.
   */
  title: string
  countries?: Country[]
}

interface GroupCountryProps {
  data: CountryGroup
  onSelectedCountry?: (country: Country) => void
  customStyleWrap?: StyleProp<ViewStyle>
  customStyleLabel?: StyleProp<TextStyle>
  /** Draws each row in place of the usual one. */
  isCustomChildren?: (country: Country, index: number) => ReactElement
}

/** Countries under a title. */
export function GroupCountry(props: GroupCountryProps) {
  // An element from `isCustomChildren` is used as it is, so it must carry its own key. If the
  // function returns null or undefined, the usual row is drawn for that country.
  const {data, onSelectedCountry, customStyleWrap, customStyleLabel, isCustomChildren} = props
  // Without a list even the title is left out. An empty list passes this check and still shows its
  // title.
  if (!data.countries) return null
  return (
    <View style={[styles.group, customStyleWrap]}>
      {Boolean(data.title) && (
        <PrimaryText role="heading" fontFamily={STYLES.FONT_WORKSANS_M} lineHeight={24} style={customStyleLabel}>
          {data.title}
        </PrimaryText>
      )}
      {data.countries.map(
        (country, index) =>
          isCustomChildren?.(country, index) ?? (
            <ItemCountry key={country.id} data={country} onSelectedCountry={onSelectedCountry} />
          ),
      )}
    </View>
  )
}

export interface AppLanguage {
  id: string
  /** In English. */
  name?: string
  /** As its speakers call it. */
  franceName?: string
  flag_url?: string
}

interface ItemLanguageAppProps {
  data: AppLanguage
  /**
   * Must count from 0 in the order shown, since `index` and `dataLength` decide corners and
   * dividers. In a list of three, row 0 gets the round top, row 2 the round bottom, and rows 0 and
   * 1 a line below. A single row is both first and last, so it is round at both ends and has no
   * line.
   */
  index: number
  dataLength: number
  onPress?: (language: AppLanguage) => void
  checked?: boolean
  /**
   * While true, the row can't be pressed and shows a spinner beside the mark.
   */
  isLoading?: boolean
  customStyle?: StyleProp<ViewStyle>
}

/** A language of the app. The rows of a list make one card. */
export function ItemLanguageApp(props: ItemLanguageAppProps) {
  // `customStyle` is applied last, so it can override the look of the position and of the checked
  // state. A missing `checked` is announced as false.
  const {data, index, dataLength, onPress, checked, isLoading, customStyle} = props
  return (
    <Touchable
      role="radio"
      aria-checked={Boolean(checked)}
      aria-busy={isLoading}
      disabled={isLoading}
      onPress={() => onPress?.(data)}
      style={[
        styles.language,
        index === 0 && styles.first,
        index === dataLength - 1 ? styles.last : styles.notLast,
        checked && styles.checked,
        customStyle,
      ]}
    >
      <Flag url={data.flag_url} />
      <View style={styles.name}>
        {data.franceName && (
          <PrimaryText size={14} lineHeight={20}>
            {capitalize(data.franceName)}
          </PrimaryText>
        )}
        {Boolean(data.name) && (
          <PrimaryText size={12} lineHeight={16} color={STYLES.GRAY_COLOR_2}>
            {data.name}
          </PrimaryText>
        )}
      </View>
      {isLoading && <LoadingMaterialIndicator size={20} color={STYLES.PASTEL_GREEN_1} />}
      <View style={[styles.mark, checked && styles.checkedMark]}>
        {checked && <Icon name="IconCheckMyProfile" width={12} height={10} />}
      </View>
    </Touchable>
  )
}

/**
 * `name` serves both kinds of row: it takes the free width and so pushes the calling code or the
 * mark to the far end. The radius of `mark` is half its size, which makes it a circle, and
 * `checkedMark` must follow it in the style array to remove its border.
 */
const styles = StyleSheet.create({
  country: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.SPACE_12,
    paddingHorizontal: SPACING.SPACE_16,
    paddingVertical: SPACING.SPACE_8,
    borderWidth: 1,
    borderColor: STYLES.BORDER_COLOR_2,
    borderRadius: 24,
    backgroundColor: STYLES.WHITE,
    ...getBoxShadow(STYLES.LIGHT_GRAY, 0, 1),
  },
  name: {flex: 1},
  group: {gap: SPACING.SPACE_8},
  language: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.SPACE_12,
    paddingHorizontal: SPACING.SPACE_16,
    paddingVertical: SPACING.SPACE_8,
    backgroundColor: STYLES.WHITE,
  },
  first: {borderTopLeftRadius: 16, borderTopRightRadius: 16},
  last: {borderBottomLeftRadius: 16, borderBottomRightRadius: 16},
  notLast: {borderBottomWidth: 1, borderBottomColor: STYLES.PASTEL_GREEN_4},
  checked: {backgroundColor: STYLES.BG_CURRENT_LOCATION_VERIFY},
  mark: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: STYLES.PASTEL_GREEN_4,
    borderRadius: 12,
    backgroundColor: STYLES.PASTEL_GREEN_8,
  },
  checkedMark: {borderWidth: 0, backgroundColor: STYLES.PASTEL_GREEN_1},
})
