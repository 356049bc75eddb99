/*
 * Chooses one of four pickers by `type` and hands it only the props named in that picker's list.
 * The same lists build the type of the accepted props, so a prop that no list names is neither
 * accepted nor passed on. No state is kept here: values and answers run through `input`.
 */
import type {Input} from '../binding'
import type {Choice} from '../choices/options'
import type {StoredRange} from '../sliders/ranges'
import {CheckBoxModal} from './CheckBoxModal'
import {CheckListModal, type CheckListModalProps} from './CheckListModal'
import {ChipListModal, type ChipListModalProps} from './ChipListModal'
import {ListRangeModal, type ListRangeModalProps} from './ListRangeModal'

export const TypeModal = {CheckBox: 'CheckBox', ChipList: 'ChipList', Range: 'Range', List: 'List'} as const
export type TypeModal = (typeof TypeModal)[keyof typeof TypeModal]

/**
 * Part of the other lists too, so a name added here reaches all four pickers.
 */
const TILES = [
  'input',
  'data',
  'label',
  'title',
  'subTitle',
  'titleScreen',
  'valueText',
  'isMe',
  'isYou',
  'buttons',
  'bottomOption',
  'allowEmpty',
  'containerStyle',
  'renderLeftFilterItem',
] as const
const SEVERAL = [...TILES, 'multiple', 'canSearch', 'maxChoice', 'styleTitle', 'styleSubTitle'] as const
const CHIPS = [...SEVERAL, 'textKeepMySelf'] as const
const LIST = [
  ...SEVERAL,
  'styleBody',
  'isShowSelected',
  'textHighlight',
  'placeholderSearch',
  'isFlagItem',
  'isImageItem',
  'forceChangeValue',
  'whenEmpty',
] as const
const RANGE = [
  ...TILES,
  'styleTitle',
  'styleSubTitle',
  'styleBody',
  'unit',
  'min',
  'max',
  'isSingle',
  'isVertical',
  'isCenterSlider',
  'sizeWith',
  'passedColor',
  'availableColor',
  'handleStyle',
  'isShowIcon',
  'wrapperStyleRange',
] as const

/**
 * The pickers disagree on the type of `input`, so it is left out and declared anew: its value has
 * to suit choices and ranges alike.
 */
type Settings = Omit<CheckListModalProps & ChipListModalProps & ListRangeModalProps, 'input'> & {
  input: Input<Choice & StoredRange, Choice>
}

export type UpdateFieldMyProfileProps = Pick<Settings, (typeof CHIPS | typeof LIST | typeof RANGE)[number]> & {
  type?: TypeModal
}

/**
 * An absent prop is still copied, as a key that holds undefined. Destructuring defaults apply to
 * it, but in a spread it would overwrite an earlier value.
 */
const pick = <Props, Key extends keyof Props>(props: Props, keys: readonly Key[]) =>
  Object.fromEntries(keys.map(key => [key, props[key]])) as Pick<Props, Key>

/** A field of the profile editors. It draws the picker of its `type`, and takes that picker's props. */
export function UpdateFieldMyProfile(props: UpdateFieldMyProfileProps) {
  switch (props.type) {
    case TypeModal.CheckBox:
      return <CheckBoxModal {...pick(props, TILES)} />
    case TypeModal.ChipList:
      return <ChipListModal {...pick(props, CHIPS)} />
    case TypeModal.Range:
      return <ListRangeModal {...pick(props, RANGE)} />
    // A missing `type` ends up here too, just like `List`.
    default:
      return <CheckListModal {...pick(props, LIST)} />
  }
}
