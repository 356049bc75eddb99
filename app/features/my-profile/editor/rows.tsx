import {Cradle, OpenHands} from '#/app/features/registration/pictures'
import {formatLanguageData, formatOriginData, getDico, type TextKey} from '#/app/helpers/appUtils'
import type {IconName, PickerOption, UpdateFieldMyProfileProps} from '#/app/ui/kit/uiKit'
import {MissingList} from '#/app/ui/kit/uiKit'
import type {LengthUnit} from '#/core/config/constants'
import {type Answer, type Answers, ConvertReligion} from '#/core/model/answers'
import {VALUE_KEEP_ON_MYSELF, VALUE_NO_MATTER} from '#/core/model/answerTables'
import type {MemberFields} from '#/core/model/member'
import type {ProfilInfo} from '#/core/model/profilInfo'
import type {Language, Origin} from '#/core/model/reference'
import type {FormValues} from '#/core/store/actions/forms'

/** The fields of the profile that contain an answer or a list of answers. */
type AnswerField = {
  [Field in keyof ProfilInfo]-?: NonNullable<ProfilInfo[Field]> extends Answer | Answers ? Field : never
}[keyof ProfilInfo]

type IconVariant = 'isIconEdit' | 'isIconEditFullFace' | 'isIconEditOutlineFace' | 'iconYou'

/** The service's lists, and the country whose origins and languages are listed first. */
export interface ReferenceLists {
  origins: Origin[]
  languages: Language[]
  countryCode?: string
}

/** One question of an editor. */
export interface Row {
  field: string
  /** The field of the profile that contains the answer, or a function that returns the form's value. */
  saved: AnswerField | ((info: ProfilInfo) => unknown)
  /** The options of the picker. Without them it is a slider. */
  options?: (lists: ReferenceLists) => readonly PickerOption[]
  label: TextKey
  /** The title of the picker's page. By default the label. */
  title?: TextKey
  header: TextKey
  icon: IconName
  variant?: IconVariant
  /** The row isn't shown, but its saved answer stays in the form. */
  isAbsent?: boolean
  /** How the picker differs from a list with a single answer. */
  picker?: Partial<UpdateFieldMyProfileProps>
}

export interface RowGroup {
  title: string
  rows: Row[]
  /** The fields that count for the group's percentage. */
  counted: string[]
}

/** What determines the rows and their wording. */
export interface RowSources {
  profile: MemberFields
  values: FormValues
  unit: LengthUnit
}

export const CENTRED = {textAlign: 'center'} as const

export const upTo = (maxChoice: number, hint: TextKey = 'choose_up_to') => ({
  multiple: true,
  maxChoice,
  subTitle: getDico(hint, {number: maxChoice}),
  styleTitle: CENTRED,
  styleSubTitle: CENTRED,
})

export const PRIVATE = [VALUE_KEEP_ON_MYSELF]
export const SPECIAL = [VALUE_KEEP_ON_MYSELF, VALUE_NO_MATTER]

// These two pass copies, because the formatting functions sort the list in place.
export const originsBut =
  (leftOut: number): Row['options'] =>
  ({origins, countryCode}) =>
    formatOriginData(origins.slice(), {countryCode, ignoreIds: [leftOut], section: true})
export const languagesBut =
  (leftOut: number): Row['options'] =>
  ({languages, countryCode}) =>
    formatLanguageData(languages.slice(), {countryCode, ignoreIds: [leftOut]})

/** `sex` is the sex of the person whom the answers describe. */
export const conversions = (sex: number) =>
  ConvertReligion.getAll([2, ...SPECIAL], sex).map(({id, name}) => ({
    id,
    name,
    icon: id === 0 ? <Cradle /> : <OpenHands />,
  }))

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

type Stored = Answer | Answers | null | undefined

/**
 * The ids of a stored answer. Undefined for a list with an unknown answer: sending the list back without it would
 * delete that answer.
 */
export function idOrIds(stored: Stored) {
  if (!Array.isArray(stored)) return stored ? Number(stored.id) : undefined
  return stored.every(answer => answer !== null) ? stored.map(({id}) => id) : undefined
}

export const firstId = (stored: Stored) => idOrIds(Array.isArray(stored) ? stored[0] : stored)

/** Only what is shown counts: the rows, and `others`, which are fields that the screen renders itself. */
export function groupOf(title: string, all: Row[], others: string[] = []): RowGroup {
  const rows = all.filter(({isAbsent}) => !isAbsent)
  return {title, rows, counted: [...rows.map(({field}) => field), ...others]}
}

/** For a row that only some members have. For the others the form has no value for it. */
export const only = (isThere: boolean, row: Row) => (isThere ? [row] : [])
