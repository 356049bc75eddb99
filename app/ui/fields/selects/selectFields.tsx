/*
 * Two form fields for one option of a short list, one underlined and one framed. Both look up the
 * option that matches the form's value, draw it as a row inside a select, and send the picked id
 * straight to `input.onChange`. The answer itself lives in the form, so the row changes only when
 * a new `input.value` comes back. While there are no options, neither field draws anything.
 */
import {useState} from 'react'
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {FieldError} from '../../kit/primitives/FieldError'
import {Glyph, type GlyphName} from '../../kit/primitives/Glyph'
import {PrimaryText} from '../../kit/primitives/textStyles'
import type {FieldBinding} from '../../kit/wrappers/Field'
import {shownError, useFirstValue} from '../binding'
import {NO_OPTIONS, type OptionId, type PickerOption, sameAsText} from '../choices/options'
import {DropDown} from './DropDown'
import {SystemSelect} from './SystemSelect'

interface SelectFieldProps extends FieldBinding<OptionId> {
  /** Their names are shown untranslated. */
  data?: readonly PickerOption[]
  accessibilityLabel?: string
}

/**
 * Ids are compared as text, so a stored "5" finds the option with the id 5. Without a match
 * `chosen` is undefined, and the row has no option's name to show.
 */
function selectOf({input, data = NO_OPTIONS, accessibilityLabel}: SelectFieldProps) {
  return {data, accessibilityLabel, onPick: input.onChange, chosen: data.find(({id}) => sameAsText(id, input.value))}
}

interface PickerFieldProps extends SelectFieldProps {
  /** Without a placeholder, an empty field takes the first option by itself. */
  placeholder?: string
  /** Dark text, for a light background. */
  isDark?: boolean
}

/** A field for one option of a short list, with a line below it. */
export function PickerField(props: PickerFieldProps) {
  const {input, meta, placeholder, isDark} = props
  const select = selectOf(props)
  // Read at the first render only, so options that load later don't change it, whereas
  // `PickerBordered` reads its first option anew on each render. With a placeholder it is
  // undefined.
  const [first] = useState(placeholder ? undefined : select.data[0]?.id)
  useFirstValue(input, first)

  // Has to stay below the hooks, which React needs to run in the same order on each render, with
  // or without options.
  if (!select.data.length) return null
  const ink = isDark ? STYLES.BLACK : STYLES.WHITE
  const error = shownError(meta)
  return (
    <View style={styles.field}>
      <SystemSelect {...select} placeholder={placeholder} style={[styles.underlined, {borderColor: ink}]}>
        <View style={styles.row}>
          <PrimaryText color={ink} numberOfLines={1} style={styles.name}>
            {select.chosen?.name ?? placeholder}
          </PrimaryText>
          <Glyph name="chevron-down" color={ink} />
        </View>
      </SystemSelect>
      {Boolean(error) && <FieldError text={error} />}
    </View>
  )
}

interface PickerBorderedProps extends SelectFieldProps {
  /** Opens the app's own list below the row, not the system's. The list leaves out an option with the id "default". */
  newModal?: boolean
  /**
   * Puts the error text at the start, in red, and lets the red frame win over `customStyleRow`.
   */
  newStyleError?: boolean
  customStyleRow?: StyleProp<ViewStyle>
  customStyleLabelRow?: StyleProp<TextStyle>
  customNameIconDown?: GlyphName
  customStyleIconDropList?: StyleProp<ViewStyle>
  customStyleItemDroplist?: StyleProp<TextStyle>
}

/**
 * A field for one option of a short list, in a frame. An empty field takes the first option as soon as there is one.
 */
export function PickerBordered(props: PickerBorderedProps) {
  const {input, meta, newStyleError, customNameIconDown = 'chevron-down'} = props
  const select = selectOf(props)
  // The first option may be the one with the id "default". `DropDown` leaves it out of its list,
  // yet the row can show its name.
  useFirstValue(input, select.data[0]?.id)

  if (!select.data.length) return null
  const error = shownError(meta)
  const faulty = Boolean(error) && styles.faulty
  // Later styles win. A border colour in `customStyleRow` would hide the red one, so with
  // `newStyleError` the faulty style is applied once more after it. Without that prop the custom
  // colour stays.
  const style = [styles.framed, faulty, props.customStyleRow, newStyleError && faulty]
  const row = (
    <View style={styles.row}>
      <PrimaryText color={STYLES.PRIMARY_COLOR} numberOfLines={1} style={[styles.name, props.customStyleLabelRow]}>
        {select.chosen?.name}
      </PrimaryText>
      <Glyph
        name={customNameIconDown}
        color={error ? STYLES.RED : STYLES.LIGHT_GRAY}
        style={props.customStyleIconDropList}
      />
    </View>
  )
  return (
    <View style={styles.field}>
      {props.newModal ? (
        <DropDown {...select} style={style} itemTextStyle={props.customStyleItemDroplist}>
          {row}
        </DropDown>
      ) : (
        <SystemSelect {...select} style={style}>
          {row}
        </SystemSelect>
      )}
      {Boolean(error) && (
        <FieldError
          text={error}
          containerStyle={newStyleError && styles.errorAtStart}
          textStyle={newStyleError && styles.redText}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  field: {width: '100%'},
  row: {flexDirection: 'row', alignItems: 'center', gap: SPACING.SPACE_8},
  name: {flex: 1},
  underlined: {minHeight: 48, justifyContent: 'center', borderBottomWidth: 1},
  framed: {
    minHeight: 56,
    justifyContent: 'center',
    paddingHorizontal: SPACING.SPACE_16,
    borderWidth: 1.5,
    borderColor: STYLES.BORDER_GRAY,
    borderRadius: 16,
    backgroundColor: STYLES.WHITE,
  },
  faulty: {borderColor: STYLES.RED},
  errorAtStart: {alignItems: 'flex-start', marginTop: SPACING.SPACE_8},
  redText: {color: STYLES.RED, textAlign: 'left'},
})
