import {useEffect, useEffectEvent, useLayoutEffect, useRef, useState} from 'react'
import {
  type StyleProp,
  StyleSheet,
  type TextInput,
  type TextInputKeyPressEvent,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {hex2rgba} from '#/app/helpers/look/colours'
import {useDictionary} from '#/app/i18n/useDictionary'
import type {FieldBinding} from '#/app/ui/kit/wrappers/Field'
import {device} from '#/platform/device'
import {PlainInput} from '../text/PlainInput'
import {type CodeInputValue, codeOf, nextBox, textsOf, typeInto} from './codeBoxes'

interface InputCodeProps extends FieldBinding<CodeInputValue | '' | undefined> {
  /** The code from an incoming text message, on Android. */
  otp?: string
  /** The form's press handler, for `autoSubmit`. */
  handleSubmit?: () => void
  /** Submits as soon as the last box is filled. */
  autoSubmit?: boolean
  /** False: a box keeps everything that is typed into it. */
  singleBox?: boolean
  maxLength?: number
  blackTheme?: boolean
  customStyleWrap?: StyleProp<ViewStyle>
  customStyleInput?: StyleProp<TextStyle>
}

/** Four boxes for the code that the service sends. */
export function InputCode(props: InputCodeProps) {
  const {input, meta, otp, handleSubmit, autoSubmit, singleBox, maxLength, blackTheme} = props
  const {getDico} = useDictionary()
  const fields = useRef<(TextInput | null)[]>([])
  /** True while the member goes back with the delete key: the focus then stays in a filled box. */
  const isGoingBack = useRef(false)
  const [marked, setMarked] = useState(0)
  const [focused, setFocused] = useState<number>()

  // A code that was typed earlier is no longer valid, so the field always opens empty.
  const [hasBegun, setBegun] = useState(false)
  const boxes = textsOf(hasBegun ? input.value : '')
  const isFull = boxes.every(Boolean)
  const isFaulty = meta.touched && meta.error

  const fill = useEffectEvent((texts: string[]) => input.onChange(codeOf(texts)))
  useLayoutEffect(() => {
    fill([])
    setBegun(true)
    fields.current[0]?.focus()
  }, [])

  useEffect(() => {
    if (device.os === 'android' && otp?.length === 4) fill([...otp])
  }, [otp])

  const target = nextBox(boxes, marked)
  useEffect(() => {
    if (!isGoingBack.current && target !== marked) fields.current[target]?.focus()
  }, [target, marked])

  const isEmpty = !boxes.some(Boolean)
  const backToFirst = useEffectEvent(() => focused !== undefined && fields.current[0]?.focus())
  useEffect(() => {
    if (isEmpty) backToFirst()
  }, [isEmpty])

  const submit = useEffectEvent(() => autoSubmit && handleSubmit?.())
  useEffect(() => {
    if (isFull) submit()
  }, [isFull])

  function change(index: number, text: string) {
    const next = typeInto(boxes, index, text, singleBox)
    if (next === boxes) return
    isGoingBack.current = false
    input.onChange(codeOf(next))
  }

  function pressKey(index: number, event: TextInputKeyPressEvent) {
    if (event.nativeEvent.key !== 'Backspace' || boxes[index] || !index) return
    // Without this a browser deletes in the box that receives the focus.
    event.preventDefault()
    isGoingBack.current = true
    fields.current[index - 1]?.focus()
  }

  return (
    <View style={styles.row}>
      {boxes.map((text, index) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: the boxes never change places
          key={index}
          style={[
            styles.box,
            {borderColor: blackTheme ? STYLES.BORDER_COLOR_2 : STYLES.PASTEL_GREEN_4},
            text && styles.filled,
            isFaulty && !text && styles.faulty,
            focused === index && styles.focused,
            props.customStyleWrap,
          ]}
        >
          <PlainInput
            ref={field => {
              fields.current[index] = field
            }}
            name={`${input.name}${index + 1}`}
            value={text}
            onChangeText={next => change(index, next)}
            onKeyPress={event => pressKey(index, event)}
            onFocus={() => {
              setMarked(index)
              setFocused(index)
            }}
            onBlur={() => setFocused(shown => (shown === index ? undefined : shown))}
            selectTextOnFocus
            keyboardType="number-pad"
            autoComplete="one-time-code"
            maxLength={maxLength}
            placeholder="_"
            placeholderTextColor={STYLES.GRAY_COLOR_6}
            selectionColor={STYLES.PASTEL_GREEN_4}
            accessibilityLabel={`${getDico('verification_code')} ${index + 1}/${boxes.length}`}
            style={[styles.text, props.customStyleInput]}
          />
        </View>
      ))}
    </View>
  )
}

const SIZE = 64

const styles = StyleSheet.create({
  row: {flexDirection: 'row', justifyContent: 'center', gap: SPACING.SPACE_8},
  box: {
    width: SIZE,
    height: SIZE,
    borderWidth: 1,
    borderRadius: SIZE / 2,
    overflow: 'hidden',
    backgroundColor: STYLES.WHITE,
  },
  filled: {borderColor: STYLES.PASTEL_GREEN_1},
  faulty: {borderColor: STYLES.RED},
  focused: {boxShadow: `0 0 0 3px ${hex2rgba(STYLES.PASTEL_GREEN_1, 0.35)}`},
  text: {textAlign: 'center', fontFamily: STYLES.FONT_WORKSANS_SB, fontSize: 22, color: STYLES.PASTEL_GREEN_2},
})
