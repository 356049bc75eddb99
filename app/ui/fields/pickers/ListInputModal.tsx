/*
 * Edits a free text on a page of its own and writes it into the form only when the member
 * confirms. Three forms of the text are in play: `committed` from the form, `typed` as the box
 * holds it, and `text`, the normalised and trimmed version that is checked and stored. `commit`
 * either shows a fault and stays open, or stores the text and closes. `cancel` closes and leaves
 * the typed text in its state.
 */
import {type ReactNode, useState} from 'react'
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {heightPercentageToDP} from '#/app/helpers/look/screenSize'
import {useDictionary} from '#/app/i18n/useDictionary'
import {Icon} from '#/app/ui/icons/Icon'
import {FieldError} from '../../kit/primitives/FieldError'
import {PrimaryText} from '../../kit/primitives/textStyles'
import type {Input} from '../binding'
import {FloatingLabelInput} from '../text/FloatingLabelInput'
import {useFollowing} from '../useFollowing'
import {Picker, type PickerLooks} from './Picker'
import {orToFill} from './rowText'
import {faultOf, shortened, type TextLimits} from './textRules'

interface HintProps extends Pick<TextLimits, 'min' | 'maxInput'> {
  /** The dictionary key of the hint below the text box. It is shown if there is a `min`. */
  minText?: string
  /** The key that replaces `minText` if there is a `maxInput` too. */
  minMaxText?: string
  /**
   * Left is the hint, right is the counter.
   */
  minTextLeftStyle?: StyleProp<TextStyle>
  minTextRightStyle?: StyleProp<TextStyle>
  /** Shown in place of the hint. It also locks the text. */
  replaceBtn?: ReactNode
}

interface ListInputModalProps extends PickerLooks, TextLimits, HintProps {
  /**
   * A missing answer may be null or undefined, but what is written back is a string.
   */
  input: Input<string | null | undefined, string>
  /** The row shows at most this many characters. */
  limitTextLength?: number
  /** Called in place of opening the picker. */
  onPressField?: () => void
  placeholder?: string
  /**
   * Without it, screen readers get the row's `label` as the name of the text box.
   */
  inputLabel?: string
  multiline?: boolean
  /**
   * Also colours the caret and the selection. A locked text is grey instead.
   */
  textColor?: string
  /**
   * A colour, not a switch: it draws a line under the text.
   */
  underline?: string
  roundness?: number
  textInputStyle?: StyleProp<TextStyle>
  inputContainerStyle?: StyleProp<ViewStyle>
}

/**
 * With a `replaceBtn`, both the hint and the counter give way to it, and only the alert icon
 * stays.
 */
function Hint({length, min = 0, maxInput, minText, minMaxText, replaceBtn, ...looks}: HintProps & {length: number}) {
  const {getDico} = useDictionary()
  // The range text receives both limits, so it needs its key and a `maxInput`. Otherwise `minText`
  // receives the minimum alone.
  const hasRange = Boolean(minMaxText && maxInput)
  // Counts towards the minimum, even if the hint names a maximum: 12 characters of at least 20
  // give "12/20", and 25 give "25/20".
  const count = `${length}/${min}`
  return (
    <View style={styles.hintLine}>
      <Icon name="IconAlert" />
      {replaceBtn ? (
        <View style={styles.fill}>{replaceBtn}</View>
      ) : (
        <>
          <PrimaryText style={[styles.hint, styles.fill, looks.minTextLeftStyle]}>
            {hasRange ? getDico(minMaxText, {min, max: maxInput}) : getDico(minText, {min})}
          </PrimaryText>
          <PrimaryText style={[styles.hint, hasRange && styles.counter, looks.minTextRightStyle]}>{count}</PrimaryText>
        </>
      )}
    </View>
  )
}

/** A picker for a free text. A text that was typed and cancelled is still there at the next opening. */
export function ListInputModal(props: ListInputModalProps) {
  const {input, title, replaceBtn, underline, textColor = STYLES.PASTEL_GREEN_2} = props
  const {getDico} = useDictionary()
  const committed = String(input.value ?? '')
  const [isOpen, setOpen] = useState(false)
  // The fault of the last attempt to store. It is cleared on typing and on closing, so it does not
  // outlive the text it was about.
  const [error, setError] = useState('')
  // The text box keeps the text as it was typed. Decomposing it there would break the keyboard's accents and move the
  // caret.
  const [typed, setTyped] = useFollowing(committed)
  // NFKD splits "é" into "e" and a combining accent, which makes two characters in the count. An
  // untouched text skips this step, or a stored "é" would differ from its own draft and the button
  // would be enabled before any change.
  const draft = typed === committed ? committed : typed.normalize('NFKD')
  const text = draft.trim()

  function close() {
    setOpen(false)
    setError('')
  }

  // A fault leaves the form, the typed text and the open page as they are.
  function commit() {
    const fault = faultOf(text, props, input.name)
    if (fault) return setError(fault)
    input.onChange(text)
    // The box takes over the stored version: " Paris " becomes "Paris". With the spaces left in,
    // the draft would still differ from the form's answer and count as a change.
    setTyped(text)
    close()
  }

  // Does not reset `typed`, which is why the draft is there at the next opening. The form gets its
  // own earlier answer again, never the draft.
  function cancel() {
    close()
    if (text !== committed) input.onChange(committed)
  }

  // An unchanged text cannot be stored, nor an empty one without `allowEmpty`. The other rules are
  // checked by `faultOf` when the button is pressed.
  const canCommit = draft !== committed && Boolean(draft || props.allowEmpty)
  const whole = committed.trim()
  // If `orToFill` gives back the text itself, the row shortens it to `limitTextLength`. A text put
  // in its place is shown in full.
  const answer = orToFill(whole, props)
  // The title is taken out of the looks because the page draws it above the text box, as part of
  // the scrolling body. With `onPressField`, a tap on the row leaves `isOpen` false.
  return (
    <Picker
      looks={{...props, title: undefined, enableScrollViewBody: true, styleBody: styles.body}}
      answer={answer === whole ? shortened(whole, props.limitTextLength) : answer}
      isOpen={isOpen}
      onOpen={props.onPressField ?? (() => setOpen(true))}
      onBack={cancel}
      ignoresBackButton
      buttons={[
        {type: 'primary', title: getDico('to_register'), disabled: !canCommit, onPress: commit},
        {type: 'secondary', title: getDico('cancel'), onPress: cancel},
      ]}
    >
      <View style={styles.page}>
        {Boolean(title) && (
          <PrimaryText role="heading" fontFamily={STYLES.FONT_RECIFEDISPLAY_B} size={32} textAlign="center">
            {title}
          </PrimaryText>
        )}
        {Boolean(error) && <FieldError text={error} containerStyle={styles.error} />}
        <View style={[styles.box, Boolean(replaceBtn) && styles.locked, props.inputContainerStyle]}>
          <FloatingLabelInput
            name={input.name}
            label={props.inputLabel}
            labelColor={STYLES.GRAY_COLOR_2}
            accessibilityLabel={props.inputLabel ?? props.label}
            value={typed}
            onChangeText={next => {
              setTyped(next)
              setError('')
            }}
            editable={!replaceBtn}
            multiline={props.multiline}
            placeholder={props.placeholder}
            placeholderTextColor={STYLES.GRAY_COLOR_2}
            selectionColor={textColor}
            style={[
              props.multiline && styles.lines,
              {color: replaceBtn ? STYLES.GRAY_COLOR_2 : textColor, borderRadius: props.roundness},
              Boolean(underline) && {borderBottomWidth: 1, borderBottomColor: underline},
              props.textInputStyle,
            ]}
          />
        </View>
        {Boolean(props.min) && <Hint {...props} length={draft.length} />}
      </View>
    </Picker>
  )
}

/**
 * Worked out once, when the module loads. The frame and a multiline text share it as their minimum
 * height, and both grow with longer texts.
 */
const BOX_HEIGHT = heightPercentageToDP(18)

const styles = StyleSheet.create({
  fill: {flex: 1},
  body: {paddingBottom: 0, backgroundColor: STYLES.PASTEL_GREEN_6},
  page: {gap: SPACING.SPACE_16, paddingBottom: SPACING.SPACE_16},
  error: {marginTop: 0, backgroundColor: STYLES.TRANSPARENT},
  box: {
    minHeight: BOX_HEIGHT,
    padding: SPACING.SPACE_16,
    borderWidth: 1,
    borderColor: STYLES.PASTEL_GREEN_4,
    borderRadius: 16,
    backgroundColor: STYLES.WHITE,
  },
  locked: {borderColor: STYLES.BORDER_COLOR_2, backgroundColor: STYLES.GRAY_COLOR_1},
  lines: {minHeight: BOX_HEIGHT, lineHeight: 24, textAlignVertical: 'top'},
  hintLine: {flexDirection: 'row', alignItems: 'center', gap: SPACING.SPACE_8},
  hint: {fontFamily: STYLES.FONT_WORKSANS_M, fontSize: 14, color: STYLES.SHADOW_COLOR_1},
  counter: {color: STYLES.PASTEL_GREEN_22},
})
