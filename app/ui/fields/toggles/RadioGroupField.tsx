/*
 * Renders a single-choice list bound to a form input. The choice is not held here: each render
 * compares the options' ids with `input.value`, and a press sends an id back through
 * `input.onChange`, so the check mark moves once the form passes its new value down. Both layouts
 * draw their rows with `renderOption`, and only the plain one has an error below it.
 */
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {FieldError} from '../../kit/primitives/FieldError'
import {Glyph} from '../../kit/primitives/Glyph'
import {Touchable} from '../../kit/primitives/Touchable'
import {PrimaryText} from '../../kit/primitives/textStyles'
import type {FieldBinding} from '../../kit/wrappers/Field'
import {type Input, shownError} from '../binding'
import {OptionList} from '../choices/OptionList'
import {NO_OPTIONS, type PickerOption, sameAsText} from '../choices/options'

interface RadioGroupFieldProps extends Partial<Pick<FieldBinding, 'meta'>> {
  /** The id is stored as a string. */
  input: Input<unknown, string>
  data?: readonly PickerOption[]
  /** Translates an option's name, in place of the dictionary. */
  getDico?: (name: string) => string
  /** Called with each choice after the form's own `onChange`. */
  customOnChange?: (id: string) => void
  /**
   * Blanks the error even when `meta` holds one.
   */
  noValidate?: boolean
  /** The rows scroll beside a scroll bar, and no error is shown. */
  displayIndicator?: boolean
  /** Dark text, for a light background. */
  isBlack?: boolean
  containerStyle?: StyleProp<ViewStyle>
  itemStyle?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
}

/** A list of rows of which one can be chosen. */
export function RadioGroupField(props: RadioGroupFieldProps) {
  const {input, data = NO_OPTIONS, containerStyle} = props
  const {getDico} = useDictionary()
  // A caller's `getDico` replaces the dictionary for all names. `getDico<string>` only fixes the
  // type parameter, nothing is called here.
  const labelOf = props.getDico ?? getDico<string>
  const error = props.noValidate ? '' : shownError(props.meta)

  // Pressing the row that is already chosen runs both calls again, so a choice can't be undone by
  // a second press.
  function choose(id: string) {
    input.onChange(id)
    props.customOnChange?.(id)
  }

  function renderOption({id, name = ''}: PickerOption) {
    // The form holds text. Were an id the number 3, a press would store '3', and `===` between the
    // two would then be false.
    const isChosen = sameAsText(id, input.value)
    return (
      <Touchable
        key={id}
        role="radio"
        aria-checked={isChosen}
        onPress={() => choose(String(id))}
        style={[styles.row, props.itemStyle]}
      >
        <PrimaryText color={props.isBlack ? STYLES.PRIMARY_COLOR : STYLES.WHITE} style={[styles.name, props.textStyle]}>
          {labelOf(name)}
        </PrimaryText>
        <View style={[styles.mark, isChosen && styles.chosen]}>
          {isChosen && <Glyph name="check" size={18} color={STYLES.WHITE} />}
        </View>
      </Touchable>
    )
  }

  if (props.displayIndicator)
    return <OptionList options={data} renderOption={renderOption} wrapStyle={containerStyle} />
  // `Boolean` keeps an empty error from becoming a bare string inside a `View`, where React Native
  // accepts text only within a text component.
  return (
    <View style={containerStyle}>
      <View role="radiogroup">{data.map(renderOption)}</View>
      {Boolean(error) && <FieldError text={error} />}
    </View>
  )
}

/**
 * `mark` is a circle, as its radius of 12 is half its size. `chosen` comes after it in the style
 * array, so its green replaces the white.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.SPACE_12,
    marginBottom: SPACING.SPACE_8,
    paddingHorizontal: SPACING.SPACE_18,
    paddingVertical: SPACING.SPACE_8,
    borderWidth: 1,
    borderColor: STYLES.BORDER_GRAY,
    borderRadius: 32,
  },
  name: {flex: 1},
  mark: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: STYLES.PASTEL_GREEN_4,
    borderRadius: 12,
    backgroundColor: STYLES.WHITE,
  },
  chosen: {backgroundColor: STYLES.PASTEL_GREEN_1},
})
