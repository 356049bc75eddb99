import {type ReactNode, useState} from 'react'
import {useDictionary} from '#/app/i18n/useDictionary'
import type {StepButton} from '../../kit/layouts/Step'
import type {Input} from '../binding'
import {type Choice, distinct, NO_OPTIONS, type OptionId, type PickerOption} from '../choices/options'
import {bottomAnswer, type ChoiceKind, type ChoiceTexts, choiceText, firstDraft, isValidChoice} from './choiceRules'
import type {ImageItem} from './FilterListItem'
import {Picker, type PickerLooks} from './Picker'

/** The button that replaces "to_register" while the draft is no valid choice. */
export interface BottomOption {
  /** What the button stores: null empties the field. Without an id it only closes the picker. */
  id?: OptionId | null
  title: string
  /** `type` and `disabled` are used by `CheckListModal` only. */
  type?: 'primary' | 'secondary'
  disabled?: boolean
  /** Called instead: nothing is stored, and the picker stays open. */
  onPress?: () => void
}

export interface ChoicePickerProps extends PickerLooks, ChoiceTexts {
  input: Input<Choice>
  data?: readonly PickerOption[]
  /** Replace the picker's own buttons. */
  buttons?: StepButton[]
  bottomOption?: BottomOption
  primaryBtnTitle?: string
  /** Called with each answer, after it was written into the form. */
  onChangeCallback?(answer: Choice): void
  /** Any draft may be stored, also an empty one. */
  allowEmpty?: boolean
  /** Drawn in place of the options. */
  children?: ReactNode
}

interface Variant {
  kind: ChoiceKind
  multiple?: boolean
  textKeepMySelf?: string
  /** Shown in the row in place of the names, and without a prompt if the answer is missing. */
  images?: ImageItem[]
  renderOptions: (draft: Choice, setDraft: (draft: Choice) => void) => ReactNode
}

/**
 * What all choice pickers share: choosing options only changes a draft, and a button of the footer writes it into the
 * form.
 */
export function ChoicePicker(props: ChoicePickerProps & Variant) {
  const {kind, input, data = NO_OPTIONS, bottomOption, images} = props
  const {getDico} = useDictionary()
  const [isOpen, setOpen] = useState(false)
  const [held, setHeld] = useState<{draft: Choice}>()
  const options = distinct(data)
  const draft = held ? held.draft : firstDraft(kind, options, input.value)
  const setDraft = (next: Choice) => setHeld({draft: next})

  function open() {
    // Without options the draft would lose the form's answer. So the draft is made only when the options have loaded.
    setHeld(options.length ? {draft: firstDraft(kind, options, input.value)} : undefined)
    setOpen(true)
  }

  function finish(answer: Choice) {
    if (answer !== undefined) {
      input.onChange(answer)
      props.onChangeCallback?.(answer)
    }
    setOpen(false)
  }

  function footer(): StepButton[] {
    if (props.allowEmpty || isValidChoice(kind, options, draft, props.multiple)) {
      return [{type: 'primary', title: getDico(props.primaryBtnTitle ?? 'to_register'), onPress: () => finish(draft)}]
    }
    if (!bottomOption) return []
    const {id, title, type = 'secondary', disabled, onPress = () => finish(bottomAnswer(id, draft))} = bottomOption
    return [kind === 'list' ? {type, title, disabled, onPress} : {type: 'secondary', title, onPress}]
  }

  const imageAnswer = images && (images.length ? images : (props.placeholder ?? ''))
  return (
    <Picker
      looks={props}
      answer={imageAnswer ?? choiceText(kind, options, input.value, props)}
      isOpen={isOpen}
      onOpen={open}
      onBack={() => setOpen(false)}
      buttons={props.buttons ?? footer()}
    >
      {props.children ?? props.renderOptions(draft, setDraft)}
    </Picker>
  )
}
