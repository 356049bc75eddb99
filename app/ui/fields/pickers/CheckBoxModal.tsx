import {SelectBox} from '../choices/SelectBox'
import {ChoicePicker, type ChoicePickerProps} from './ChoicePicker'

/** A picker for one of a few answers, shown as tiles. */
export const CheckBoxModal = (props: ChoicePickerProps) => (
  <ChoicePicker
    {...props}
    kind="tiles"
    renderOptions={(draft, setDraft) => <SelectBox data={props.data} value={draft} onChange={setDraft} />}
  />
)
