import {capitalize, checkAppQuorisant, getDico, VALUE_KEEP_ON_MYSELF_ORIGIN} from '#/app/config/appUtils'
import {TypeModal} from '#/app/ui/kit/uiKit'
import {MAX_TALL, MIN_TALL} from '#/core/config/constants'
import {VALUE_KEEP_ON_MYSELF} from '#/core/model/answerTables'
import {isMan} from '#/core/model/member'
import {
  anyNumber,
  CENTRED,
  fieldsOf,
  isAnsweredBut,
  languageSearch,
  NEVER_MARRIED,
  namesPrayer,
  only,
  originSearch,
  type Row,
  type RowGroup,
  type RowSources,
  upTo,
} from './rows'

/** These lists have "keep it for myself" among their options, so their button waits for a choice. */
const ownPrivateOption = () => ({
  forceChangeValue: VALUE_KEEP_ON_MYSELF_ORIGIN,
  bottomOption: {title: getDico('to_register'), type: 'primary', disabled: true} as const,
})

const sports = () => ({
  type: TypeModal.ChipList,
  ...upTo(3, 'if_yes_choose_up_to'),
  bottomOption: {id: VALUE_KEEP_ON_MYSELF, title: getDico('no_sports')},
  textKeepMySelf: getDico('no_sports'),
})

const UPRIGHT = {
  type: TypeModal.Range,
  min: MIN_TALL,
  max: MAX_TALL,
  isSingle: true,
  isVertical: true,
  isCenterSlider: true,
  sizeWith: 4,
  styleTitle: CENTRED,
  bottomOption: undefined,
}

const aboutMe = (man: boolean): Row[] => [
  {
    field: 'origin',
    label: 'my_origins_are',
    header: 'origins',
    icon: 'IconOriginMyProfile',
    variant: 'isIconEdit',
    picker: {...upTo(4), ...originSearch(), ...ownPrivateOption()},
  },
  {
    field: 'readyMarry',
    label: man ? 'i_am_ready_to_move_male' : 'i_am_ready_to_move',
    title: man ? 'if_my_partner_lives_far_from_me_male' : 'if_my_partner_lives_far_from_me_female',
    header: 'moving',
    icon: 'IconLocationMyProfile',
    variant: 'isIconEdit',
  },
  {
    field: 'body',
    label: 'description_edit_4_my_profile',
    title: 'i_am',
    header: 'corpulence',
    icon: 'IconBody',
    variant: 'isIconEdit',
  },
  {
    field: 'hobbies',
    label: 'description_edit_5_my_profile',
    title: 'i_practice_sport',
    header: 'hobby_28_pid',
    icon: 'IconSportyMyProfile',
    picker: sports(),
  },
  {field: 'job', label: 'my_job_profile', title: 'i_work_in_the_field_of', header: 'my_job', icon: 'IconJobMyProfile'},
  {
    field: 'languages',
    label: 'description_edit_6_my_profile',
    title: 'the_languages_i_speak',
    header: 'language',
    icon: 'IconLanguageGlobal',
    picker: {...upTo(6), ...languageSearch(), ...ownPrivateOption()},
  },
  {
    field: 'character_traits',
    label: 'description_edit_7_my_profile',
    title: 'my_character_traits',
    header: 'personality',
    icon: 'IconSmileBox',
    variant: 'isIconEdit',
    picker: {type: TypeModal.ChipList, ...upTo(3)},
  },
  {
    field: 'interests',
    label: 'description_edit_8_my_profile',
    title: 'my_interests',
    header: 'hobbies',
    icon: 'IconBookEditProfile',
    picker: {type: TypeModal.ChipList, ...upTo(3)},
  },
  {
    field: 'smoke',
    label: 'relationship_with_tobacco',
    title: 'my_relationship_with_tobacco',
    header: 'relationship_with_tobacco',
    icon: 'IconSmokeMyProfile',
    variant: 'isIconEdit',
  },
  {
    field: 'alcohol',
    label: 'alcohol_consumption',
    title: 'description_edit_55_my_profile',
    header: 'alcohol_consumption',
    icon: 'IconAlcoholMyProfile',
  },
  {
    field: 'eatHalal',
    label: 'description_edit_54_my_profile',
    title: 'description_edit_58_my_profile',
    header: 'description_edit_54_my_profile',
    icon: 'IconEatHalalMyProfile',
  },
]

const personalLife = (man: boolean, {values, unit}: RowSources): Row[] => [
  {
    field: 'marital',
    label: 'description_additional_2_profile_details',
    header: 'description_edit_12_my_profile',
    icon: 'IconFamilyMyProfile',
    variant: 'isIconEdit',
  },
  {
    field: 'weddingProject',
    label: 'description_additional_1_profile_details',
    header: 'aim_3_pid',
    icon: 'IconWeddingEditProfile',
  },
  {
    field: 'hasChild',
    label: 'i_have_children',
    header: 'children',
    icon: 'IconChildrenMyProfile',
    variant: 'isIconEdit',
    isHidden: !isAnsweredBut(values.marital, NEVER_MARRIED, VALUE_KEEP_ON_MYSELF),
  },
  {
    field: 'children_age',
    label: 'description_additional_3_profile_details',
    header: 'description_edit_13_my_profile',
    icon: 'IconChildrenMyProfile',
    variant: 'isIconEditFullFace',
    isHidden: !isAnsweredBut(values.hasChild, 0, VALUE_KEEP_ON_MYSELF),
  },
  {
    field: 'feel_partner_has_children',
    label: man ? 'description_additional_20_profile_details' : 'description_additional_4_profile_details',
    header: 'description_edit_14_my_profile',
    icon: 'IconChildrenMyProfile',
    variant: 'isIconEditOutlineFace',
  },
  {
    field: 'has_child_with_partner',
    label: man ? 'description_additional_22_profile_details' : 'description_additional_5_profile_details',
    header: 'description_edit_15_my_profile',
    icon: 'IconHasChildParent',
  },
  {
    field: 'tall',
    label: 'description_additional_6_profile_details',
    header: 'height',
    icon: 'IconTallMyProfile',
    picker: {...UPRIGHT, unit},
  },
  {field: 'degree', label: 'my_level_of_study', header: 'description_edit_16_my_profile', icon: 'IconLevelStudy'},
]

const spiritualLife = (man: boolean, {profile}: RowSources): Row[] => [
  {
    field: 'convertReligion',
    label: man ? 'description_edit_19_my_profile' : 'i_am_muslim',
    header: 'hobby_10_pid',
    icon: 'IconConvertMyProfile',
    picker: {type: TypeModal.CheckBox, bottomOption: undefined},
  },
  ...only(checkAppQuorisant(), {
    field: 'sect',
    label: 'my_current_religious',
    header: 'title_1_religious_current',
    icon: 'IconSectEditProfile',
  }),
  {
    field: 'religious_commitment',
    label: 'my_religious_commitment',
    header: 'description_edit_21_my_profile',
    icon: 'IconMoonEditProfile',
  },
  {
    field: 'religious_practice',
    label: 'religious_practice_title',
    header: 'description_edit_20_my_profile',
    icon: 'IconReligiousPractice',
    picker: anyNumber(),
  },
  {
    field: 'practiceSalat',
    label: 'i_practice_salat',
    header: 'title_practice_salat',
    icon: 'IconPracticeSalat',
    isHidden: !namesPrayer(profile.myProfilInfo),
  },
  {
    field: 'pilgrimage',
    label: 'description_edit_11_my_profile',
    title: man ? 'pilgrimage_title_male' : 'pilgrimage_title',
    header: 'hajj_umrah_title',
    icon: 'IconPilgrimageMyProfile',
    variant: 'iconYou',
  },
  ...only(man, {
    field: 'think_family_economics',
    label: 'think_of_family_economic',
    header: 'financial_expense',
    icon: 'IconFirstDateFantasy',
  }),
  ...only(!man, {
    field: 'first_dating_fantasy',
    label: 'first_dating_fantasy_title',
    header: 'first_date',
    icon: 'IconFirstDateFantasy',
  }),
  ...only(!man, {field: 'veil', label: 'i_wear_veil', title: 'i_wear', header: 'veil', icon: 'IconVeilMyProfile'}),
  {
    field: 'think_family_non_marriage',
    label: 'my_position_marriage_without_civil_marriage',
    header: 'family_non_marriage_title',
    icon: 'IconThinkFamilyNonMarriage',
  },
  ...only(!man, {
    field: 'work_after_marriage',
    label: 'work_after_marrage_title',
    header: 'work',
    icon: 'IconWorkAfterMarriage',
  }),
  ...only(man, {
    field: 'think_wife_job',
    label: 'future_wife_job_title',
    header: 'work',
    icon: 'IconWorkAfterMarriage',
  }),
]

/** The fields of the first group that are no pickers: the screen draws them itself. */
const OTHER_FIELDS = ['firstname', 'birthday', 'location', 'summary', 'profileAnswer']

/** A hidden row keeps its answer, and counts in its group. */
export function profileGroups(sources: RowSources): [RowGroup, RowGroup, RowGroup] {
  const man = isMan(sources.profile)
  const group = (title: string, rows: Row[], others: string[] = []) => ({
    title,
    rows,
    counted: [...fieldsOf(rows), ...others],
  })
  return [
    group(capitalize(getDico('me')), aboutMe(man), OTHER_FIELDS),
    group(capitalize(getDico('my_personal_life')), personalLife(man, sources)),
    group('my_spiritual_life', spiritualLife(man, sources)),
  ]
}
