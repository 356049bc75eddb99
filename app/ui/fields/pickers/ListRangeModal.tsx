import {type ReactNode, useState} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'
import {useDictionary} from '#/app/i18n/useDictionary'
import {MAX_AGE, MIN_AGE} from '#/core/config/constants'
import type {StepButton} from '../../kit/layouts/Step'
import type {Input} from '../binding'
import type {SliderLooks} from '../sliders/RangeSlider'
import {RangeSliderField} from '../sliders/RangeSliderField'
import {numbersOf, type RangeFieldValue, rangeText, type StoredRange} from '../sliders/ranges'
import {useFollowing} from '../useFollowing'
import type {BottomOption} from './ChoicePicker'
import {Picker, type PickerLooks} from './Picker'
import {orToFill} from './rowText'

export interface ListRangeModalProps extends PickerLooks, Omit<SliderLooks, 'wrapperStyle'> {
  /** The field stores a pair, or a plain number with `isSingle`. */
  input: Input<StoredRange, RangeFieldValue | number>
  /** If these are missing or 0, the limits of an age apply. */
  min?: number | string
  max?: number | string
  isSingle?: boolean
  /** Shown in the row while the field is empty. */
  placeholder?: string
  /** Replace the picker's own buttons. */
  buttons?: StepButton[]
  /** The second button. It never stores anything. */
  bottomOption?: BottomOption
  /** Called with each answer, after it was written into the form. */
  onChangeCallback?(answer: RangeFieldValue | number): void
  wrapperStyleRange?: StyleProp<ViewStyle>
  /** Drawn in place of the slider. */
  children?: ReactNode
}

/** A picker for a range of ages or heights, or for one height. */
export function ListRangeModal(props: ListRangeModalProps) {
  const {input, isSingle, bottomOption} = props
  const {getDico} = useDictionary()
  const min = Number(props.min) || MIN_AGE
  const max = Number(props.max) || MAX_AGE
  const committed = numbersOf(input.value, isSingle)
  const start = committed ?? (isSingle ? [min] : [min, max])
  const [isOpen, setOpen] = useState(false)
  const [draft, setDraft] = useFollowing(start)

  function open() {
    setDraft(start)
    setOpen(true)
  }
  const close = () => setOpen(false)

  function commit() {
    const answer = isSingle ? draft[0]! : draft
    input.onChange(answer)
    props.onChangeCallback?.(answer)
    close()
  }

  function footer(): StepButton[] {
    const store: StepButton = {type: 'primary', title: getDico('to_register'), onPress: commit}
    const title = bottomOption?.title ?? getDico('keep_it_for_myself')
    const leave: StepButton = {type: 'secondary', title, onPress: bottomOption?.onPress ?? close}
    if (!props.isYou) return [store, leave]
    // The whole span means the same as "no matter", so that is then the only button.
    return draft[0] === min && draft[1] === max ? [leave] : [store]
  }

  const emptyText = input.value ? '' : props.placeholder
  return (
    <Picker
      looks={props}
      answer={orToFill(committed ? rangeText(committed, props.unit) : emptyText, props)}
      isOpen={isOpen}
      onOpen={open}
      onBack={close}
      buttons={props.buttons ?? footer()}
    >
      {props.children ?? (
        <RangeSliderField
          {...props}
          input={{value: draft, onChange: setDraft}}
          min={min}
          max={max}
          accessibilityLabel={props.accessibilityLabel ?? props.label}
          wrapperStyle={props.wrapperStyleRange}
        />
      )}
    </Picker>
  )
}
