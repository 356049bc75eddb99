/*
 * Describes the rows of the form about the wanted partner and puts them into three titled groups.
 * `wordingFor` derives the sexes and the label chooser from the profile, and the three row
 * functions use them to return rows in display order. The rows are plain data for others: `saved`
 * tells how to read the answer from the profile, `options` yields the choices, and `picker`
 * overrides props of the field. Nothing is cached here, so a change of profile, form values or
 * unit shows once the rows are built again.
 */
import {
  checkAppQuorisant,
  criteriaLabelKey,
  getDico,
  heightQuestion,
  isGiven,
  type TextKey,
  VALUE_KEEP_ON_MYSELF_ORIGIN,
  VALUE_NO_MATTER_ORIGIN,
} from '#/app/helpers/appUtils'
import {TypeModal} from '#/app/ui/kit/uiKit'
import {MAX_AGE, MAX_TALL, MIN_AGE, MIN_TALL} from '#/core/config/constants'
import * as table from '#/core/model/answers'
import {hasChildren, mayHaveChildren, prays} from '#/core/model/followUps'
import {isMan, partnerSex} from '#/core/model/member'
import type {ProfilInfo} from '#/core/model/profilInfo'
import {
  anyNumber,
  CENTRED,
  conversions,
  firstId,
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

/**
 * What the texts and options depend on. `man` is about the member while `sex` is about the
 * partner, so the two must not be swapped.
 */
interface Wording {
  man: boolean
  /** The sex of the partner. */
  sex: number
  /**
   * Takes the name of a field or group and the key to fall back on. The member's entity is already
   * bound in by `wordingFor`.
   */
  gendered: (field: string, defaultKey: TextKey) => TextKey
}

/**
 * The part shared by the age and height pickers. Callers spread it first and add their own `unit`.
 */
const span = (min: number, max: number, subTitle: string) => ({
  type: TypeModal.Range,
  min,
  max,
  subTitle,
  styleTitle: CENTRED,
  styleSubTitle: CENTRED,
})

/**
 * A function, not a constant, so that the texts are looked up when the rows are built and not once
 * when the module loads.
 */
const ages = () => ({
  ...span(
    MIN_AGE,
    MAX_AGE,
    getDico('please_select_the_desired_age_range_for_your_partner', {number1: MIN_AGE, number2: MAX_AGE}),
  ),
  unit: getDico('years_old'),
})

/**
 * Needs both ends: 25 and 40 give [25, 40], but 25 without a maximum gives undefined, because a
 * missing number becomes NaN. A bound of 0 counts as missing too. `criteriaToSend` turns the pair
 * back into `min` and `max`.
 */
function agesIn({ageMin, ageMax}: ProfilInfo) {
  const range = [Number(ageMin), Number(ageMax)]
  return range.every(Boolean) ? range : undefined
}

/**
 * Unlike the ages, only the maximum is required. A range of 160 to 180 gives [160, 180], and
 * without a minimum it gives [0, 180]. A missing range or a maximum of 0 gives undefined, so the
 * form gets no value for the field.
 */
function heightsIn({rangeTall}: ProfilInfo) {
  const tallest = Number(rangeTall?.max)
  return tallest > 0 ? [Number(rangeTall?.min) || 0, tallest] : undefined
}

/**
 * An undefined value is not an empty list. The `hasChild` row relies on this: an empty `marital`
 * list keeps the row, while for an unset one `mayHaveChildren` decides.
 */
const isEmptyList = (value: unknown) => Array.isArray(value) && !value.length

/**
 * The title comes after the spread of `upTo`, so it wins. It also wins over the row's own title,
 * because `PickerRows` spreads `picker` last.
 */
const oneTrait = () => ({
  type: TypeModal.ChipList,
  ...upTo(1, 'choice_possible_so_choose_wisely'),
  title: `${getDico('the_essential_character_trait_in_my_partner_would_be')}...`,
})

/**
 * The order here is the order on screen. An explicit `bottomOption: undefined`, as in `origin`, is
 * not the same as leaving it out: it is spread over the common props in `PickerRows` and so
 * removes the bottom option that the whole form shares.
 */
const lookedFor = ({man, sex, gendered}: Wording): Row[] => [
  {
    field: 'age',
    saved: agesIn,
    label: gendered('age', 'description_edit_35_my_profile'),
    title: 'his_age',
    header: 'age',
    icon: 'IconHalfHeart',
    picker: ages(),
  },
  {
    field: 'origin',
    saved: 'origin',
    options: originsBut(VALUE_KEEP_ON_MYSELF_ORIGIN),
    label: gendered('origin', man ? 'his_origins' : 'description_edit_36_my_profile'),
    title: 'description_edit_36_my_profile',
    header: 'origins',
    icon: 'IconOriginMyProfile',
    variant: 'isIconEdit',
    picker: {...upTo(4), ...originSearch(), forceChangeValue: VALUE_NO_MATTER_ORIGIN, bottomOption: undefined},
  },
  {
    field: 'range',
    saved: 'range',
    // `options` is a function so that building rows stays cheap. The rows are also built just to
    // read saved values, and the table is not needed then.
    options: () => table.Range.getAll(),
    label: gendered('range', 'description_edit_37_my_profile'),
    title: 'the_person_i_am_looking_for_must_live',
    header: 'location',
    icon: 'IconDomicileMyProfile',
    variant: 'isIconEdit',
    picker: {subTitle: getDico('single_choice')},
  },
  {
    field: 'readyMarry',
    saved: 'readyMarry',
    // Uses the partner's sex, since the answers describe the partner. The member's own sex decides
    // the label instead.
    options: () => table.ReadyMarry.getAllbyOption(false, PRIVATE, sex),
    label: man ? 'description_edit_38_my_profile' : 'description_edit_52_my_profile',
    title: 'the_person_is_ready_to_move',
    header: 'moving',
    icon: 'IconLocationMyProfile',
    variant: 'isIconEdit',
  },
  {
    field: 'hobbies',
    saved: 'hobbies',
    options: () => table.SportActivity.getAllbyOption(false, PRIVATE),
    label: 'description_edit_39_my_profile',
    title: 'for_sports_practice',
    header: 'hobby_28_pid',
    icon: 'IconSportyMyProfile',
  },
  {
    field: 'languages',
    saved: 'languages',
    options: languagesBut(VALUE_KEEP_ON_MYSELF_ORIGIN),
    label: 'description_edit_40_my_profile',
    title: 'the_desired_languages_to_exchange',
    header: 'language',
    icon: 'IconLanguageGlobal',
    picker: {...upTo(4), ...languageSearch(), forceChangeValue: VALUE_KEEP_ON_MYSELF_ORIGIN},
  },
  {
    field: 'character_traits',
    saved: 'characterTraits',
    // This row has no title of its own. `PickerRows` would fall back on the label, but the one
    // from `oneTrait` replaces it.
    options: () => table.CharacterTraits.getAll(),
    label: gendered('character_traits', 'description_edit_41_my_profile'),
    header: 'personality',
    icon: 'IconSmileBox',
    variant: 'isIconEdit',
    picker: oneTrait(),
  },
  {
    field: 'interests',
    saved: 'interests',
    options: () => table.Interests.getAll(),
    label: gendered('interests', 'description_edit_42_my_profile'),
    title: 'interests_i_want_to_share',
    header: 'hobbies',
    icon: 'IconBookEditProfile',
    variant: 'isIconEdit',
    picker: {type: TypeModal.ChipList, ...upTo(3)},
  },
  {
    field: 'smoke',
    saved: 'smoke',
    options: () => table.Smoke.getAllbyOption(false, PRIVATE),
    label: gendered('smoke', 'its_relationship_with_tobacco'),
    title: 'if_the_person_smokes',
    header: 'its_relationship_with_tobacco',
    icon: 'IconSmokeMyProfile',
    variant: 'isIconEdit',
  },
  {
    field: 'alcohol',
    saved: 'alcohol',
    options: () => table.Alcohol.getAll(PRIVATE, true),
    label: 'description_edit_53_my_profile',
    title: 'if_the_person_drinks_alcohol',
    header: 'description_edit_53_my_profile',
    icon: 'IconAlcoholMyProfileCriterial',
  },
  {
    field: 'eatHalal',
    saved: 'eatHalal',
    options: () => table.EatHalal.getAll(PRIVATE, true),
    label: 'description_edit_54_my_profile',
    title: 'description_edit_62_my_profile',
    header: 'description_edit_54_my_profile',
    icon: 'IconEatHalalMyProfile',
  },
]

/**
 * Also takes the current form values and the length unit, because one row's visibility follows
 * unsaved answers and the height picker shows the member's unit.
 */
const personalLife = ({man, sex, gendered}: Wording, {profile, values, unit}: RowSources): Row[] => [
  {
    field: 'marital',
    saved: 'maritals',
    // The form field and the profile property can have different names, here `marital` and
    // `maritals`. The form uses `field`, while `saved` must name the property as the profile has
    // it.
    options: () => table.Marital.getAllByGenderWithoutSpecial(sex),
    label: gendered('marital', 'description_edit_28_my_profile'),
    title: man ? 'description_edit_51_my_profile' : 'description_edit_28_my_profile',
    header: 'description_edit_12_my_profile',
    icon: 'IconFamilyMyProfile',
    variant: 'isIconEdit',
  },
  {
    field: 'weddingProject',
    saved: 'weddingProject',
    options: () => table.WeddingProject.getAll(),
    label: 'description_edit_29_my_profile',
    header: 'aim_3_pid',
    icon: 'IconWeddingEditProfile',
  },
  {
    field: 'hasChild',
    saved: 'hasChild',
    // The row is marked absent only if it has no answer yet, `marital` is not an empty list, and
    // the values rule out children. An answer that was already given therefore keeps the row
    // visible, so the member can still change it.
    options: () => table.Child.getAllbyOptionsWithoutSpecial(false, true),
    label: 'has_child',
    header: 'hasChild',
    icon: 'IconHasChildParent',
    isAbsent: !isGiven(values.hasChild) && !isEmptyList(values.marital) && !mayHaveChildren(values),
  },
  {
    field: 'accepting_my_children',
    // A function replaces the default reading by `idOrIds`, so that this field holds one id rather
    // than a list.
    saved: info => firstId(info.acceptingMyChildren),
    // Whether this row is absent depends on the member's own answers in `myProfilInfo`, not on the
    // criteria in this form: accepting the member's children is a question only if there are any.
    options: () => table.AcceptingMyChildren.getAll(),
    label: 'im_looking_for_someone_who',
    header: 'children',
    icon: 'IconChildrenMyProfile',
    variant: 'isIconEditOutlineFace',
    isAbsent: !hasChildren(profile.myProfilInfo),
  },
  {
    field: 'has_child_with_partner',
    saved: 'hasChildWithPartner',
    options: () => table.HasChildWithPartner.getAll(),
    label: 'description_edit_31_my_profile',
    title: 'description_edit_43_my_profile',
    header: 'description_edit_15_my_profile',
    icon: 'IconHasChildParent',
  },
  {
    field: 'tall',
    saved: heightsIn,
    label: gendered('tall', 'her_size'),
    title: man ? 'description_edit_44_my_profile' : 'description_edit_45_my_profile',
    header: 'height',
    icon: 'IconTallMyProfile',
    picker: {...span(MIN_TALL, MAX_TALL, heightQuestion()), unit},
  },
  {
    field: 'degree',
    saved: 'degrees',
    // The height row above has no `options`, since a range is set between two limits and not
    // chosen from a list.
    options: () => table.Degree.getAllForMyProfil(),
    label: gendered('degree', 'his_level_of_education'),
    title: 'his_level_of_education',
    header: 'degree',
    icon: 'IconLevelStudy',
  },
]

/**
 * Rows wrapped in `only` depend on a condition checked when the list is built. A row that is left
 * out has no entry in the form values either, whereas one marked `isAbsent` stays in the list and
 * its saved answer is still read.
 */
const spiritualLife = ({man, sex, gendered}: Wording, {profile, values}: RowSources): Row[] => [
  {
    field: 'convertReligion',
    saved: 'convertReligion',
    // Takes the partner's sex, like the other gendered options in this form.
    options: () => conversions(sex),
    label: man ? 'description_edit_22_my_profile' : 'description_edit_23_my_profile',
    header: 'hobby_10_pid',
    icon: 'IconConvertMyProfile',
    picker: {type: TypeModal.CheckBox, bottomOption: undefined},
  },
  ...only(checkAppQuorisant(), {
    field: 'sect',
    saved: 'sect',
    options: () => table.Sect.getAll([6, ...PRIVATE]),
    label: gendered('sect', 'title_2_muslim_religious_movement'),
    title: 'title_2_muslim_religious_movement',
    header: 'title_1_religious_current',
    icon: 'IconSectEditProfile',
  }),
  {
    field: 'religious_commitment',
    saved: 'religiousCommitment',
    options: () => table.ReligiousCommitment.getAll(sex, PRIVATE),
    label: gendered('religious_commitment', 'description_edit_24_my_profile'),
    title: 'description_edit_24_my_profile',
    header: 'description_edit_21_my_profile',
    icon: 'IconMoonEditProfile',
  },
  {
    field: 'religious_practice',
    saved: 'religiousPractice',
    options: () => table.ReligiousPractice.getAll(),
    label: gendered('religious_practice', 'description_edit_25_my_profile'),
    title: 'your_religious_practice_title',
    header: 'description_edit_20_my_profile',
    icon: 'IconReligiousPractice',
    picker: anyNumber(),
  },
  {
    field: 'practiceSalat',
    saved: 'practiceSalat',
    // Visibility mixes two sources: an answer in the form keeps the row, and without one the saved
    // criteria in `yourProfilInfo` decide. An unsaved change to another answer does not bring the
    // row in.
    options: () => table.PracticeSalat.getAll([2, ...PRIVATE]),
    label: gendered('practiceSalat', 'description_edit_26_my_profile'),
    title: man ? 'practice_salat_title_female' : 'practice_salat_title_male',
    header: 'title_practice_salat',
    icon: 'IconPracticeSalat',
    isAbsent: !isGiven(values.practiceSalat) && !prays(profile.yourProfilInfo),
  },
  {
    field: 'pilgrimage',
    // Read as a single id, like `accepting_my_children`.
    saved: info => firstId(info.pilgrimage),
    options: () => table.Pilgrimage.getAll(PRIVATE, true),
    label: 'description_edit_27_my_profile',
    title: 'description_edit_63_my_profile',
    header: 'hajj_umrah_title',
    icon: 'IconPilgrimageMyProfile',
    variant: 'iconYou',
  },
  ...only(man, {
    field: 'veil',
    saved: 'veil',
    // This row depends on the member being a man, as the answer describes a woman.
    options: () => table.Veil.getAll(SPECIAL, false),
    label: 'title_veil',
    title: 'veil_title',
    header: 'veil',
    icon: 'IconVeilMyProfile',
  }),
]

/**
 * Takes the whole sources but reads just the profile, so typing in the form does not alter the
 * wording.
 */
const wordingFor = ({profile}: RowSources): Wording => ({
  man: isMan(profile),
  sex: partnerSex(profile),
  // Binds the entity, so the row functions need not carry the profile around for their labels.
  gendered: (field, key) => criteriaLabelKey(field, key, profile.entity),
})

/**
 * The order of the tuple matters: `criteriaGroups` takes the lists by position. Callers that need
 * no groups flatten it. Rows marked `isAbsent` are still included.
 */
export function criteriaRows(sources: RowSources): [Row[], Row[], Row[]] {
  const wording = wordingFor(sources)
  return [lookedFor(wording), personalLife(wording, sources), spiritualLife(wording, sources)]
}

/**
 * The second and third titles depend on the member's entity, so they go through the same label
 * chooser as the rows, under names that belong to no field. `Groups` uses the titles as React
 * keys, so they must stay distinct.
 */
export function criteriaGroups(sources: RowSources): RowGroup[] {
  const [general, personal, spiritual] = criteriaRows(sources)
  const {gendered} = wordingFor(sources)
  return [
    groupOf('i_look_for', general),
    groupOf(gendered('labelGroup2', 'description_edit_33_my_profile'), personal),
    groupOf(gendered('labelGroup3', 'his_spiritual_life'), spiritual),
  ]
}
