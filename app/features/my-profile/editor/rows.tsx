import {getDico, type TextKey} from '#/app/config/appUtils'
import type {IconName, UpdateFieldMyProfileProps} from '#/app/ui/kit/uiKit'
import {MissingList} from '#/app/ui/kit/uiKit'
import type {LengthUnit} from '#/core/config/constants'
import type {MemberFields} from '#/core/model/member'
import type {ProfilInfo} from '#/core/model/profilInfo'
import type {FormValues} from '#/core/store/actions/forms'

type IconVariant = 'isIconEdit' | 'isIconEditFullFace' | 'isIconEditOutlineFace' | 'iconYou'

/** One question of an editor. */
export interface Row {
  field: string
  label: TextKey
  /** Of the picker's page. Without it, the label. */
  title?: TextKey
  header: TextKey
  icon: IconName
  variant?: IconVariant
  isHidden?: boolean
  /** Whatever sets the picker apart from a list with one answer. */
  picker?: Partial<UpdateFieldMyProfileProps>
}

export interface RowGroup {
  title: string
  rows: Row[]
  /** The fields that make up its percentage. */
  counted: string[]
}

/** What decides which rows there are, and how they are worded. */
export interface RowSources {
  profile: MemberFields
  values: FormValues
  unit: LengthUnit
}

export const CENTRED = {textAlign: 'center'} as const
export const NEVER_MARRIED = 1
const PRAYER = 4

export const upTo = (maxChoice: number, hint: TextKey = 'choose_up_to') => ({
  multiple: true,
  maxChoice,
  subTitle: getDico(hint, {number: maxChoice}),
  styleTitle: CENTRED,
  styleSubTitle: CENTRED,
})

export const anyNumber = () => ({multiple: true, subTitle: getDico('multiple_choices')})

const searched = (placeholder: TextKey, popular: TextKey) => ({
  canSearch: true,
  isShowSelected: true,
  placeholderSearch: getDico(placeholder),
  textHighlight: getDico(popular),
})

export const originSearch = () => ({
  ...searched('search_country', 'most_popular_origins'),
  isFlagItem: true,
  isImageItem: true,
  whenEmpty: <MissingList kind="origins" />,
})

export const languageSearch = () => ({
  ...searched('search_for_a_language', 'most_popular_languages'),
  whenEmpty: <MissingList kind="languages" />,
})

/** Whether the field has an answer, and none of these. */
export function isAnsweredBut(value: unknown, ...ids: number[]) {
  const [first = ''] = [value].flat()
  return first !== '' && first !== null && !ids.includes(Number(first))
}

export const namesPrayer = (saved?: ProfilInfo) => [saved?.religiousPractice].flat().some(one => one?.id === PRAYER)

export const fieldsOf = (rows: Row[]) => rows.map(({field}) => field)

/** For a row that only some members have. */
export const only = (isThere: boolean, row: Row) => (isThere ? [row] : [])
