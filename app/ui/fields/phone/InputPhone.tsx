/*
 * Shows a national phone number beside the flag and calling code of a country that the caller
 * holds. The form's value is formatted on each render, and edits go back through `report`, which
 * writes the country, the calling code and the text together. A pasted international number can
 * move the field to another country, in which case the form is written first and the caller is
 * told afterwards. A country picked from the page goes straight to the caller. The form then
 * catches up in an effect, once the new `countryCode` and `areaCode` arrive as props.
 */
import {useEffect, useEffectEvent, useState} from 'react'
import {type StyleProp, StyleSheet, type TextInputProps, type TextStyle, View, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import type {PhoneInputValue} from '#/app/helpers/input/phoneNumbers'
import {useAppSelector} from '#/app/hooks/store'
import {useDictionary} from '#/app/i18n/useDictionary'
import {Icon} from '#/app/ui/icons/Icon'
import {FieldError} from '#/app/ui/kit/primitives/FieldError'
import {Glyph} from '#/app/ui/kit/primitives/Glyph'
import {Touchable} from '#/app/ui/kit/primitives/Touchable'
import {PrimaryText} from '#/app/ui/kit/primitives/textStyles'
import type {FieldBinding} from '#/app/ui/kit/wrappers/Field'
import type {Country} from '#/core/model/reference'
import {ChooseCountryPage} from '../country/ChooseCountryPage'
import {Flag} from '../country/Flag'
import {FieldFrame, fieldText} from '../text/FieldFrame'
import {MaskedInput} from '../text/MaskedInput'
import {digitsOf} from '../text/mask'
import {formatNational, readInternational} from './phoneField'

/**
 * The form's value may be a bare string, which carries no country, or an object with one. The
 * field keeps no country of its own, so the caller has to pass the one it receives in
 * `onSelectedCountry` back as props. Until then the button shows the old country.
 */
interface InputPhoneProps extends FieldBinding<PhoneInputValue | string | undefined> {
  /** The chosen country is held by the caller: its `id`, `phonePrefix` and `flag_url`. */
  countryCode?: string
  /**
   * Only its digits count, so "+33" and "33" give the same result.
   */
  areaCode?: string
  flag_url?: string
  /** Called with the country that the member picks, or that a pasted number belongs to. */
  onSelectedCountry?: (country: Country) => void
  highlightCountry?: Country
  /**
   * Disables the button, hides its arrow and keeps a pasted foreign number from changing the
   * country.
   */
  lockChooseCountry?: boolean
  /**
   * Called on each request to open, even if the page is open already, unlike
   * `onClickChooseCountry`.
   */
  onOpenCountry?: () => void
  onCloseCountry?: () => void
  onClickChooseCountry?: () => void
  /**
   * Also read out as the hint of the text input. With a label and no `placeholder`, the input
   * stays blank.
   */
  labelField?: string
  /** Without a placeholder and a label, the field shows its own name. */
  placeholder?: string
  /** A line of information under the field. */
  description?: string
  /** A pattern in place of the country's; each 9 is a digit. */
  options?: {mask: string}
  /**
   * False hides the message and the red colours, even for a touched field with an error.
   */
  showError?: boolean
  /** Reserves the space of the error while there is none. */
  alwaysShowError?: boolean
  /** For light backgrounds. */
  blackTheme?: boolean
  selectionColor?: string
  autoComplete?: TextInputProps['autoComplete']
  accessibilityLabel?: string
  containerStyle?: StyleProp<ViewStyle>
  labelStyle?: StyleProp<TextStyle>
  inputStyle?: StyleProp<TextStyle>
  inputContainerStyle?: StyleProp<ViewStyle>
  dropIconStyle?: StyleProp<ViewStyle>
  areaStyle?: StyleProp<TextStyle>
  errorStyle?: StyleProp<ViewStyle>
  errorTextStyle?: StyleProp<TextStyle>
  /**
   * Styles the empty space that `alwaysShowError` reserves, so it has no effect without that prop.
   */
  errorInactiveStyle?: StyleProp<ViewStyle>
}

/** A phone number with the calling code of its country, which the member can change. */
export function InputPhone(props: InputPhoneProps) {
  const {getDico} = useDictionary()
  const {input, meta, countryCode = '', onSelectedCountry, lockChooseCountry, showError = true, options} = props
  const {selectionColor = STYLES.PASTEL_GREEN_2, autoComplete = 'tel'} = props
  const countries = useAppSelector(state => state.countries.data)
  const [isFocused, setFocused] = useState(false)

  // Bare digits, to be comparable with `countryCallingCode`: "+33" becomes "33".
  const prefix = digitsOf(props.areaCode ?? '')
  const value: PhoneInputValue = typeof input.value === 'string' ? {valueInput: input.value} : (input.value ?? {})
  const isFaulty = Boolean(showError && meta.touched && meta.error)
  const inkOnGround = props.blackTheme ? STYLES.PASTEL_GREEN_2 : STYLES.WHITE

  // Without a calling code, `areaCode` is stored as an empty string, not as a lone "+".
  const report = (country: string, callingCode: string | undefined, valueInput: string) =>
    input.onChange({countryCode: country, areaCode: callingCode ? `+${callingCode}` : '', valueInput})

  // Drops the calling code only if it is that of the field: with prefix "33", "+33 6 12 34 56 78"
  // becomes "612345678" and is shown as "06 12 34 56 78". Anything else, such as a number still
  // being typed, is reduced to its digits.
  function format(text: string) {
    const number = readInternational(text)
    const isOfCountry = number?.countryCallingCode === prefix
    return formatNational(countryCode, isOfCountry ? number.nationalNumber : digitsOf(text), options?.mask)
  }
  const shown = format(value.valueInput ?? '')

  // `valueInput` is the text to store, while `typed` is searched for a calling code, since a plus
  // sign does not survive the formatting.
  function change(valueInput: string, typed: string) {
    const number = readInternational(typed)
    // A caller without `onSelectedCountry` could not follow the change, so the number then stays
    // with the present country.
    const isForeign = number && number.countryCallingCode !== prefix && onSelectedCountry && !lockChooseCountry
    // Several countries share a calling code, as with +1, so the id is compared first. The calling
    // code alone then finds the first match in the list.
    const country =
      isForeign &&
      (countries.find(({id}) => id === number.country) ??
        countries.find(({phonePrefix}) => phonePrefix === number.countryCallingCode))
    // Ordinary typing ends here, as does a foreign number whose country is not in the list.
    if (!country) return report(countryCode, prefix, valueInput)
    // Pasting "+32470123456" into a French field stores BE, "+32" and "470 12 34 56". This must
    // come before `onSelectedCountry`: when the caller's country changes, `followCountry` has to
    // find BE in the form already, or it would take the number for a French one and empty it.
    report(country.id, country.phonePrefix, formatNational(country.id, number.nationalNumber))
    onSelectedCountry(country)
  }

  // Brings the form in line with the caller's country. As an effect event it reads the latest
  // value and props without making them dependencies, so typing does not run it again.
  const followCountry = useEffectEvent(() => {
    const isKnown = value.countryCode === countryCode && digitsOf(value.areaCode ?? '') === prefix
    // Nothing to do before a country is known, or if the form already holds this country and
    // calling code, as after a paste.
    if (!countryCode || isKnown) return
    // A number that was filled in, or typed before the countries had loaded, belongs to this country.
    const isOfOther = value.countryCode && value.countryCode !== countryCode
    // A number stored for FR is emptied when the caller changes to BE. A bare "0612345678" has no
    // country, so it is kept and stored as "06 12 34 56 78" with FR and "+33".
    report(countryCode, prefix, isOfOther ? '' : shown)
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs when the caller's country changes.
  useEffect(() => followCountry(), [countryCode, prefix])

  return (
    <View role="group" accessibilityLabel={props.accessibilityLabel} style={props.containerStyle}>
      {Boolean(props.labelField) && (
        <PrimaryText size={14} lineHeight={20} color={inkOnGround} style={[styles.label, props.labelStyle]}>
          {props.labelField}
        </PrimaryText>
      )}
      <FieldFrame
        borderColor={isFaulty ? STYLES.RED : STYLES.BORDER_GRAY}
        isFocused={isFocused}
        isFaulty={isFaulty}
        style={[styles.frame, isFaulty && styles.faulty, props.inputContainerStyle]}
      >
        <CountryButton {...props} prefix={prefix} />
        <View style={[styles.divider, isFaulty && {backgroundColor: STYLES.RED}]} />
        <MaskedInput
          name={input.name}
          value={shown}
          format={format}
          onChangeText={change}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          keyboardType="number-pad"
          autoComplete={autoComplete}
          autoCorrect={false}
          placeholder={props.placeholder ?? (props.labelField ? '' : getDico('phone_number'))}
          placeholderTextColor={STYLES.GRAY_COLOR_2}
          selectionColor={selectionColor}
          accessibilityLabel="input-phone"
          accessibilityHint={props.labelField || getDico('phone_number')}
          style={[fieldText, props.inputStyle]}
        />
      </FieldFrame>
      {isFaulty ? (
        <FieldError
          text={meta.error}
          containerStyle={[styles.error, props.alwaysShowError && styles.errorRoom, props.errorStyle]}
          textStyle={props.errorTextStyle}
        />
      ) : (
        props.alwaysShowError && <View style={[styles.errorRoom, props.errorInactiveStyle]} />
      )}
      {Boolean(props.description) && (
        <View style={styles.description}>
          <Icon name="IconBlockWhite" fillColor={inkOnGround} />
          <PrimaryText size={14} lineHeight={20} color={inkOnGround} style={styles.descriptionText}>
            {props.description}
          </PrimaryText>
        </View>
      )}
    </View>
  )
}

/** Shows the flag and the calling code, and opens the page of countries. */
function CountryButton(props: Omit<InputPhoneProps, 'input' | 'meta'> & {prefix: string}) {
  const {prefix, lockChooseCountry} = props
  const callingCode = prefix && `+${prefix}`
  const [isOpen, setOpen] = useState(false)

  // Also runs when the page itself asks to be opened. `onClickChooseCountry` is called only if the
  // page was closed before.
  function open() {
    props.onOpenCountry?.()
    setOpen(true)
    if (!isOpen) props.onClickChooseCountry?.()
  }

  function close() {
    props.onCloseCountry?.()
    setOpen(false)
  }

  return (
    <>
      <Touchable
        disabled={lockChooseCountry}
        onPress={open}
        accessibilityLabel="country-code"
        accessibilityHint={callingCode}
        style={styles.country}
      >
        <Flag url={props.flag_url} />
        {Boolean(callingCode) && (
          <PrimaryText fontFamily={STYLES.FONT_WORKSANS_R} lineHeight={24} style={props.areaStyle}>
            {callingCode}
          </PrimaryText>
        )}
        {!lockChooseCountry && <Glyph name="chevron-down" size={12} style={props.dropIconStyle} />}
      </Touchable>
      <ChooseCountryPage
        open={isOpen}
        onClickCountry={next => (next ? open() : close())}
        highlightCountry={props.highlightCountry}
        onSelectedCountry={props.onSelectedCountry}
      />
    </>
  )
}

/**
 * `errorRoom` serves both the error and the empty space. It comes after `error` in the style list,
 * so its zero margin wins, and a message that fits into the 42 points does not move what lies
 * below.
 */
const styles = StyleSheet.create({
  label: {marginBottom: SPACING.SPACE_8},
  frame: {flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-start', paddingLeft: 0},
  faulty: {backgroundColor: STYLES.PINK_COLOR_6},
  country: {
    minWidth: 48,
    minHeight: 54,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: SPACING.SPACE_8,
    paddingLeft: SPACING.SPACE_16,
    paddingRight: SPACING.SPACE_12,
  },
  divider: {width: 1, height: 24, marginRight: SPACING.SPACE_12, backgroundColor: STYLES.BORDER_GRAY},
  error: {marginTop: SPACING.SPACE_8, backgroundColor: STYLES.TRANSPARENT},
  errorRoom: {minHeight: 42, marginTop: 0},
  description: {flexDirection: 'row', alignItems: 'center', gap: SPACING.SPACE_12, marginTop: SPACING.SPACE_16},
  descriptionText: {flex: 1},
})
