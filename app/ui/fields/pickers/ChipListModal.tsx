import {ChipList, type ChipListProps} from '../choices/ChipList'
import {ChoicePicker, type ChoicePickerProps} from './ChoicePicker'
import {withoutLonePrivate} from './choiceRules'

export interface ChipListModalProps extends ChoicePickerProps, Pick<ChipListProps, 'maxChoice' | 'canSearch'> {
  multiple?: boolean
  /** Shown in the row for an answer that the member keeps private. */
  textKeepMySelf?: string
}

const CENTRED = {textAlign: 'center'} as const

/** A picker for several short answers: sports, interests, traits. */
export const ChipListModal = ({maxChoice, canSearch, styleSubTitle = CENTRED, ...picker}: ChipListModalProps) => (
  <ChoicePicker
    {...picker}
    kind="chips"
    styleSubTitle={styleSubTitle}
    renderOptions={(draft, setDraft) => (
      <ChipList
        data={picker.data}
        value={draft}
        onChange={ids => setDraft(withoutLonePrivate(ids))}
        maxChoice={maxChoice}
        canSearch={canSearch}
      />
    )}
  />
)
