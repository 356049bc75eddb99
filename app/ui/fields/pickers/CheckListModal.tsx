import {useDictionary} from '#/app/i18n/useDictionary'
import {CheckList, type CheckListProps} from '../choices/CheckList'
import {NO_OPTIONS, optionsIn} from '../choices/options'
import {ChoicePicker, type ChoicePickerProps} from './ChoicePicker'

export interface CheckListModalProps extends ChoicePickerProps, Omit<CheckListProps, 'value' | 'onChange'> {
  /** The row shows each chosen option with its flag. */
  isImageItem?: boolean
}

/** A picker for one answer of a list, or several. */
export function CheckListModal(props: CheckListModalProps) {
  const {input, data = NO_OPTIONS, isImageItem} = props
  const {getDico} = useDictionary()
  const images = isImageItem
    ? optionsIn(data, input.value).map(({flag, name}) => ({urlImage: flag ?? '', name: getDico(name)}))
    : undefined
  return (
    <ChoicePicker
      {...props}
      kind="list"
      images={images}
      renderOptions={(draft, setDraft) => <CheckList {...props} allowEmpty value={draft} onChange={setDraft} />}
    />
  )
}
