/*
 * Describes the member's own profile as rows of data, in three groups. One function builds the
 * rows of each group, and `profileRows` works out the gender once for the three of them. In a row,
 * `field` and `saved` identify the answer, `options` supplies the choices, and `picker` adjusts
 * the selection, mostly with helpers from `./rows` spread into it. `profileGroups` then joins each
 * list to its title. Nothing is kept between calls, so texts and conditions follow the sources
 * that are passed in.
 */
import {
  capitalize,
  checkAppQuorisant,
  getDico,
  VALUE_KEEP_ON_MYSELF_ORIGIN,
  VALUE_NO_MATTER_ORIGIN,
} from '#/app/helpers/appUtils'
import {TypeModal} from '#/app/ui/kit/uiKit'
import {MAX_TALL, MIN_TALL} from '#/core/config/constants'
import * as table from '#/core/model/answers'
import {VALUE_KEEP_ON_MYSELF} from '#/core/model/answerTables'
import {hasChildren, mayHaveChildren, prays} from '#/core/model/followUps'
import {isMan} from '#/core/model/member'
import {
  anyNumber,
  CENTRED,
  conversions,
  groupOf,
  languageSearch,
  languagesBut,
  only,
  originSearch,
  originsBut,
  PRIVATE,
  type Row,
  type RowGroup,
  type RowSources,
  SPECIAL,
  upTo,
} from './rows'

/** These lists have "keep it for myself" as an option, so their button is disabled until something is chosen. */
const ownPrivateOption = () => ({
  forceChangeValue: VALUE_KEEP_ON_MYSELF_ORIGIN,
  bottomOption: {title: getDico('to_register'), type: 'primary', disabled: true} as const,
})

/**
 * The option at the bottom carries the id VALUE_KEEP_ON_MYSELF but reads "no_sports", so for this
 * row that value stands for practising no sport. It comes after `upTo` in the object and would win
 * over a key of the same name there.
 */
const sports = () => ({
  type: TypeModal.ChipList,
  ...upTo(3, 'if_yes_choose_up_to'),
  bottomOption: {id: VALUE_KEEP_ON_MYSELF, title: getDico('no_sports')},
  textKeepMySelf: getDico('no_sports'),
})

/**
 * A constant is enough here, because it holds no translated text. `ownPrivateOption` and `sports`
 * are functions, so that `getDico` runs when the rows are built and not when the module loads.
 */
const UPRIGHT = {
  type: TypeModal.Range,
  min: MIN_TALL,
  max: MAX_TALL,
  isSingle: true,
  isVertical: true,
  isCenterSlider: true,
  sizeWith: 4,
  styleTitle: CENTRED,
}

/** A height can't be made private once it is stored. The button beside "to_register" then only closes the picker. */
const besideHeight = (stored: unknown) => (stored ? {title: getDico('cancel')} : undefined)

/**
 * `man` chooses between the two wordings of a text, while `sex` is the number that the answer
 * tables take. Both come from the same `entity`, so they must be passed on together.
 */
const aboutMe = (man: boolean, sex: number): Row[] => [
  {
    field: 'origin',
    saved: 'origin',
    options: originsBut(VALUE_NO_MATTER_ORIGIN),
    label: 'my_origins_are',
    header: 'origins',
    icon: 'IconOriginMyProfile',
    variant: 'isIconEdit',
    picker: {...upTo(4), ...originSearch(), ...ownPrivateOption()},
  },
  {
    field: 'readyMarry',
    saved: 'readyMarry',
    // Wrapped in a function, so the table is read when the choices are asked for and not while the
    // rows are being built. The other tables below are wrapped the same way.
    options: () => table.ReadyMarry.getAllbyOption(true, PRIVATE, sex),
    label: man ? 'i_am_ready_to_move_male' : 'i_am_ready_to_move',
    title: man ? 'if_my_partner_lives_far_from_me_male' : 'if_my_partner_lives_far_from_me_female',
    header: 'moving',
    icon: 'IconLocationMyProfile',
    variant: 'isIconEdit',
  },
  {
    field: 'body',
    saved: 'body',
    // The tables don't share one order of arguments. `Body` takes PRIVATE before the sex,
    // `ReligiousCommitment` takes the sex first, and `ReadyMarry` has a flag in front of both.
    // Check the table before copying a line to a new row.
    options: () => table.Body.getAll(PRIVATE, sex),
    label: 'description_edit_4_my_profile',
    title: 'i_am',
    header: 'corpulence',
    icon: 'IconBody',
    variant: 'isIconEdit',
  },
  {
    field: 'hobbies',
    saved: 'hobbies',
    // The field called `hobbies` holds the sports. The row under the header "hobbies" is
    // `interests`, further down, so a search for the word finds both.
    options: () => table.SportActivity.getAllbyOption(true, PRIVATE),
    label: 'description_edit_5_my_profile',
    title: 'i_practice_sport',
    header: 'hobby_28_pid',
    icon: 'IconSportyMyProfile',
    picker: sports(),
  },
  {
    field: 'job',
    saved: 'job',
    options: () => table.Job.getAll(),
    label: 'my_job_profile',
    title: 'i_work_in_the_field_of',
    header: 'my_job',
    icon: 'IconJobMyProfile',
  },
  {
    field: 'languages',
    saved: 'languages',
    options: languagesBut(VALUE_NO_MATTER_ORIGIN),
    label: 'description_edit_6_my_profile',
    title: 'the_languages_i_speak',
    header: 'language',
    icon: 'IconLanguageGlobal',
    picker: {...upTo(6), ...languageSearch(), ...ownPrivateOption()},
  },
  {
    field: 'character_traits',
    saved: 'characterTraits',
    // `field` and `saved` differ here, 'character_traits' against 'characterTraits'. Other rows
    // differ by more than their style, such as 'think_family_economics' and 'familyEconomic', so
    // one can't be derived from the other.
    options: () => table.CharacterTraits.getAll(),
    label: 'description_edit_7_my_profile',
    title: 'my_character_traits',
    header: 'personality',
    icon: 'IconSmileBox',
    variant: 'isIconEdit',
    picker: {type: TypeModal.ChipList, ...upTo(3)},
  },
  {
    field: 'interests',
    saved: 'interests',
    options: () => table.Interests.getAll(),
    label: 'description_edit_8_my_profile',
    title: 'my_interests',
    header: 'hobbies',
    icon: 'IconBookEditProfile',
    picker: {type: TypeModal.ChipList, ...upTo(3)},
  },
  {
    field: 'smoke',
    saved: 'smoke',
    options: () => table.Smoke.getAllbyOption(true, PRIVATE),
    label: 'relationship_with_tobacco',
    title: 'my_relationship_with_tobacco',
    header: 'relationship_with_tobacco',
    icon: 'IconSmokeMyProfile',
    variant: 'isIconEdit',
  },
  {
    field: 'alcohol',
    saved: 'alcohol',
    options: () => table.Alcohol.getAll(PRIVATE),
    label: 'alcohol_consumption',
    title: 'description_edit_55_my_profile',
    header: 'alcohol_consumption',
    icon: 'IconAlcoholMyProfile',
  },
  {
    field: 'eatHalal',
    saved: 'eatHalal',
    options: () => table.EatHalal.getAll(PRIVATE),
    label: 'description_edit_54_my_profile',
    title: 'description_edit_58_my_profile',
    header: 'description_edit_54_my_profile',
    icon: 'IconEatHalalMyProfile',
  },
]

/**
 * The rows about children depend on `values`, so they have to be built again when those change.
 * `unit` is needed by the height alone.
 */
const personalLife = (man: boolean, sex: number, {values, unit}: RowSources): Row[] => [
  {
    field: 'marital',
    saved: 'marital',
    options: () => table.Marital.getAllByGenderWithoutSpecial(sex),
    label: 'description_additional_2_profile_details',
    header: 'description_edit_12_my_profile',
    icon: 'IconFamilyMyProfile',
    variant: 'isIconEdit',
  },
  {
    field: 'weddingProject',
    saved: 'weddingProject',
    options: () => table.WeddingProject.getAll(),
    label: 'description_additional_1_profile_details',
    header: 'aim_3_pid',
    icon: 'IconWeddingEditProfile',
  },
  {
    field: 'hasChild',
    saved: 'hasChild',
    // Whether this row applies is decided by `mayHaveChildren`, and the next one has the
    // stricter-sounding `hasChildren`. Both look at the same `values`, so the two rows must be
    // judged from one set of answers.
    options: () => table.Child.getAllbyOptionsWithoutSpecial(false, true),
    label: 'i_have_children',
    header: 'children',
    icon: 'IconChildrenMyProfile',
    variant: 'isIconEdit',
    isAbsent: !mayHaveChildren(values),
  },
  {
    field: 'children_age',
    saved: 'childrenAge',
    options: () => table.ChildrenAge.getAll(),
    label: 'description_additional_3_profile_details',
    header: 'description_edit_13_my_profile',
    icon: 'IconChildrenMyProfile',
    variant: 'isIconEditFullFace',
    isAbsent: !hasChildren(values),
  },
  {
    field: 'feel_partner_has_children',
    saved: 'feelPartnerHasChildren',
    // Unlike the two rows above, this one and the next carry no `isAbsent`, so they don't depend
    // on whether the member has children.
    options: () => table.FeelPartnerHasChildren.getAllByGender(sex),
    label: man ? 'description_additional_20_profile_details' : 'description_additional_4_profile_details',
    header: 'description_edit_14_my_profile',
    icon: 'IconChildrenMyProfile',
    variant: 'isIconEditOutlineFace',
  },
  {
    field: 'has_child_with_partner',
    saved: 'hasChildWithPartner',
    options: () => table.HasChildWithPartner.getAll(),
    label: man ? 'description_additional_22_profile_details' : 'description_additional_5_profile_details',
    header: 'description_edit_15_my_profile',
    icon: 'IconHasChildParent',
  },
  {
    field: 'tall',
    // A function instead of a key, because the stored height has to become a number: '180' gives
    // 180. An empty text, null, 0 or a text that isn't a number ends as undefined, so the row
    // counts as unanswered. The row has no `options`, since its range runs from MIN_TALL to
    // MAX_TALL.
    saved: ({tall}) => Number(tall) || undefined,
    label: 'description_additional_6_profile_details',
    header: 'height',
    icon: 'IconTallMyProfile',
    picker: {...UPRIGHT, unit, bottomOption: besideHeight(values.tall)},
  },
  {
    field: 'degree',
    saved: 'degree',
    options: () => table.Degree.getAllForMyProfil(),
    label: 'my_level_of_study',
    header: 'description_edit_16_my_profile',
    icon: 'IconLevelStudy',
  },
]

/**
 * The conditions of this group come from three places: `checkAppQuorisant` for the sect, the
 * member's gender, and the profile for the prayer. A new row has to state its own condition, as
 * the list itself filters nothing.
 */
const spiritualLife = (man: boolean, sex: number, {profile}: RowSources): Row[] => [
  {
    field: 'convertReligion',
    saved: 'convertReligion',
    options: () => conversions(sex),
    label: man ? 'description_edit_19_my_profile' : 'i_am_muslim',
    header: 'hobby_10_pid',
    icon: 'IconConvertMyProfile',
    picker: {type: TypeModal.CheckBox, bottomOption: undefined},
  },
  ...only(checkAppQuorisant(), {
    field: 'sect',
    saved: 'sect',
    options: () => table.Sect.getAll([6, ...PRIVATE]),
    label: 'my_current_religious',
    header: 'title_1_religious_current',
    icon: 'IconSectEditProfile',
  }),
  {
    field: 'religious_commitment',
    saved: 'religiousCommitment',
    options: () => table.ReligiousCommitment.getAll(sex, PRIVATE),
    label: 'my_religious_commitment',
    header: 'description_edit_21_my_profile',
    icon: 'IconMoonEditProfile',
  },
  {
    field: 'religious_practice',
    saved: 'religiousPractice',
    options: () => table.ReligiousPractice.getAll(),
    label: 'religious_practice_title',
    header: 'description_edit_20_my_profile',
    icon: 'IconReligiousPractice',
    picker: anyNumber(),
  },
  {
    field: 'practiceSalat',
    saved: 'practiceSalat',
    // `prays` reads `profile.myProfilInfo`, whereas the rows about children read `values`. A
    // change made in `values` alone therefore doesn't show or hide this row.
    options: () => table.PracticeSalat.getAll([2, ...SPECIAL]),
    label: 'i_practice_salat',
    header: 'title_practice_salat',
    icon: 'IconPracticeSalat',
    isAbsent: !prays(profile.myProfilInfo),
  },
  {
    field: 'pilgrimage',
    saved: 'pilgrimage',
    options: () => table.Pilgrimage.getAll(PRIVATE),
    label: 'description_edit_11_my_profile',
    title: man ? 'pilgrimage_title_male' : 'pilgrimage_title',
    header: 'hajj_umrah_title',
    icon: 'IconPilgrimageMyProfile',
    variant: 'iconYou',
  },
  {
    field: 'think_family_economics',
    saved: 'familyEconomic',
    // This row is absent for a woman and the next one for a man, so one of the two applies to each
    // member. They share an icon but not a field.
    options: () => table.FamilyEconomic.getAll(),
    label: 'think_of_family_economic',
    header: 'financial_expense',
    icon: 'IconFirstDateFantasy',
    isAbsent: !man,
  },
  {
    field: 'first_dating_fantasy',
    saved: 'firstDatingFantasy',
    options: () => table.FirstDatingFantasy.getAll(),
    label: 'first_dating_fantasy_title',
    header: 'first_date',
    icon: 'IconFirstDateFantasy',
    isAbsent: man,
  },
  ...only(!man, {
    field: 'veil',
    saved: 'veil',
    // Spread in through `only`, like the sect. The rows marked with `isAbsent` stay in the list
    // whatever the condition, so code that walks the rows has to handle both ways and shouldn't
    // count on a fixed position.
    options: () => table.Veil.getAll(SPECIAL),
    label: 'i_wear_veil',
    title: 'i_wear',
    header: 'veil',
    icon: 'IconVeilMyProfile',
  }),
  {
    field: 'think_family_non_marriage',
    saved: 'familyNonMarriage',
    options: () => table.FamilyNonMarriage.getAll(),
    label: 'my_position_marriage_without_civil_marriage',
    header: 'family_non_marriage_title',
    icon: 'IconThinkFamilyNonMarriage',
  },
  {
    field: 'work_after_marriage',
    saved: 'workAfterMarriage',
    // The counterpart of `think_wife_job` below. The two have the same header and icon and
    // opposite conditions, so the member sees a single "work" row, but each gender's answer goes
    // to a field of its own.
    options: () => table.WorkAfterMarriage.getAll(),
    label: 'work_after_marrage_title',
    header: 'work',
    icon: 'IconWorkAfterMarriage',
    isAbsent: man,
  },
  {
    field: 'think_wife_job',
    saved: 'wifeJob',
    options: () => table.WifeJob.getAll(),
    label: 'future_wife_job_title',
    header: 'work',
    icon: 'IconWorkAfterMarriage',
    isAbsent: !man,
  },
]

/**
 * The order of the three lists is part of the contract: `profileGroups` takes them apart by
 * position, and the type can't tell one list of rows from another.
 */
export function profileRows(sources: RowSources): [Row[], Row[], Row[]] {
  const {entity} = sources.profile
  // A missing `entity` becomes 0 for the tables, and '1' becomes 1. `isMan` gets the value as it
  // is, without that default.
  const [man, sex] = [isMan({entity}), Number(entity ?? 0)]
  return [aboutMe(man, sex), personalLife(man, sex, sources), spiritualLife(man, sex, sources)]
}

/** The fields of the first group that aren't pickers. The screen renders them itself. */
const OTHER_FIELDS = ['firstname', 'birthday', 'location', 'summary', 'profileAnswer']

/**
 * The first group alone receives OTHER_FIELDS, so that fields without a row in `aboutMe` still
 * belong to it. A field the screen renders by itself has to be added to that list, as no row
 * mentions it.
 */
export function profileGroups(sources: RowSources): [RowGroup, RowGroup, RowGroup] {
  const [own, personal, spiritual] = profileRows(sources)
  return [
    groupOf(capitalize(getDico('me')), own, OTHER_FIELDS),
    groupOf(capitalize(getDico('my_personal_life')), personal),
    groupOf('my_spiritual_life', spiritual),
  ]
}
