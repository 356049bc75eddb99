/*
 * Turns a member's answers into the small chips of a profile block. `chipsOf` takes a list of keys
 * and looks up a rule for each in `RULES`; a rule reads what it needs from the shared `ChipSource`
 * and returns its chips, or an empty list when there is nothing to tell. Most rules are made by
 * `answers`, which filters a field, puts a wording before it and marks matches. The others handle
 * numbers, ranges or wordings that depend on the sex of the member. The rules keep no state, so
 * the result depends on the source and its `translate` function.
 */
import {
  sentence,
  type TextKey,
  type Translate,
  VALUE_KEEP_ON_MYSELF,
  VALUE_KEEP_ON_MYSELF_ORIGIN,
  VALUE_NO_MATTER,
  VALUE_NO_MATTER_ORIGIN,
} from '#/app/helpers/appUtils'
import type {IconName} from '#/app/ui/kit/uiKit'
import {DistanceUnit, LengthUnit, MAX_AGE, MIN_AGE} from '#/core/config/constants'
import {cmToFeet, cmToMeter, kmToMiles, roundToNearest} from '#/core/config/formatting'
import type {Answer, Answers} from '#/core/model/answers'
import type {MatchedCriteria} from '#/core/model/member'
import type {ProfilInfo} from '#/core/model/profilInfo'

interface ChipIcon {
  name: IconName
  /** The variant of the icon. */
  variant?: 'isIconEdit' | 'isIconEditFullFace' | 'isIconEditOutlineFace'
}

export interface ChipItem {
  name: string
  /** An icon or an emoji. */
  icon?: ChipIcon | string
  /** The viewer matches this wish. */
  match?: boolean
}

/** Everything on which the chips of a block depend. */
export interface ChipSource {
  data: ProfilInfo
  /** The answers describe the partner whom the member is looking for. */
  isYou?: boolean
  /**
   * Refers to the member whose profile is shown, even when the answers describe the wished
   * partner.
   */
  isFemale?: boolean
  /** In kilometres. */
  distance?: number | string
  /**
   * When it is missing, no chip is marked as matching.
   */
  matchedCriteria?: MatchedCriteria | null
  lengthUnit: LengthUnit
  distanceUnit: DistanceUnit
  showsSect: boolean
  translate: Translate
}

type AnswerField = Answer | Answers | null | undefined
/**
 * Picks the fields that hold one answer or a list of answers, so that a plain number such as
 * `tall` can't be passed to `answers`. `-?` keeps `undefined` out of the union, which optional
 * fields would otherwise add.
 */
type FieldName = {[Name in keyof ProfilInfo]-?: ProfilInfo[Name] extends AnswerField ? Name : never}[keyof ProfilInfo]
/**
 * An empty list means no chip, so callers need no check for null.
 */
type Rule = (source: ChipSource) => ChipItem[]

const UNTOLD = [VALUE_KEEP_ON_MYSELF, VALUE_NO_MATTER]
/**
 * For fields in which id 0 counts as no answer. Elsewhere 0 is a real answer: `smoke` with id 0
 * does get a chip.
 */
const UNTOLD_OR_NONE = [0, ...UNTOLD]
/**
 * Origins have their own ids for these two choices, since an id in `UNTOLD` can be an ordinary
 * origin.
 */
const UNTOLD_ORIGINS = [VALUE_KEEP_ON_MYSELF_ORIGIN, VALUE_NO_MATTER_ORIGIN]
const ALL_UNTOLD = [...UNTOLD, ...UNTOLD_ORIGINS]
const OTHER_JOB = 17
const NOT_CONVERTED = 2

/** The answers of a field, without those like "I keep it to myself". */
export const getData = (field: AnswerField, leftOut: readonly number[] = ALL_UNTOLD) =>
  [field]
    .flat()
    .filter((answer): answer is Answer => Boolean(answer && (answer.id || answer.id === 0)))
    .filter(({id, name}) => !leftOut.includes(id) && name && name !== '-')

/**
 * With `Both` the height is shown in metres only: 175 becomes 1m75. In feet it becomes 5'9'', and
 * with any other unit the bare number is returned as text.
 */
export function getTall(centimetres: number, unit: LengthUnit) {
  if (unit === LengthUnit.Meter || unit === LengthUnit.Both) return cmToMeter(Number(centimetres))
  return unit === LengthUnit.Feet ? cmToFeet(Number(centimetres)) : String(centimetres)
}

interface Wording {
  /** The text before the member's own answer, and before a wish for the partner. */
  mine?: TextKey
  /**
   * When only one of the two is given, chips on the other side show the answer without a lead.
   */
  yours?: TextKey
  /** Shows all answers in one chip. */
  isJoined?: boolean
  /**
   * Ids that give no chip. `answers` uses `UNTOLD` when this is missing, whereas `getData` on its
   * own leaves out the larger `ALL_UNTOLD`.
   */
  leftOut?: readonly number[]
}

/**
 * Origin and range are compared with a list of ids, the fields in `MATCHED_BY_ID` with a single
 * id. For any other field the result is false, even if the criteria hold an equal id.
 */
function isMatched(field: FieldName, {id}: Answer, {matchedCriteria}: ChipSource) {
  if (field === 'origin') return Boolean(matchedCriteria?.origin?.includes(id))
  if (field === 'range') return Boolean(matchedCriteria?.range?.includes(id))
  // The strict comparison lets id 0 match a criterion of 0, while a missing criterion matches
  // nothing. `MATCHED_BY_ID` is declared further down, which works because this function first
  // runs when a rule is called, after the module has loaded.
  return MATCHED_BY_ID.some(matched => matched === field && matchedCriteria?.[matched] === id)
}

const MATCHED_BY_ID = [
  'hasChild',
  'weddingProject',
  'veil',
  'smoke',
  'alcohol',
  'practiceSalat',
  'convertReligion',
  'sect',
] as const

/** The rule for most fields. Without `icon` each answer shows its own emoji, if it has one. */
const answers =
  (field: FieldName, icon?: IconName | ChipIcon, {mine, yours, isJoined, leftOut = UNTOLD}: Wording = {}): Rule =>
  source => {
    const {translate} = source
    const found = getData(source.data[field], leftOut)
    const lead = source.isYou ? yours : mine
    // Each group becomes one chip. Three joined origins give one group and a text like
    // "i_am_originally_from: a1, a2, a99"; unjoined they would give three chips. The check on the
    // length prevents an empty group, on which reading the first answer below would throw.
    const groups = isJoined && found.length ? [found] : found.map(answer => [answer])
    // The first answer stands for its group: it decides the match and, if the rule has no icon,
    // supplies the emoji.
    return groups.map(group => ({
      name: (lead ? `${sentence(translate(lead), ':')} ` : '') + group.map(({name}) => translate(name)).join(', '),
      icon: typeof icon === 'string' ? {name: icon} : (icon ?? group[0]!.icon),
      match: isMatched(field, group[0]!, source),
    }))
  }

const always = (lead: TextKey) => ({mine: lead, yours: lead})
/**
 * The choice is made on each call, because `isYou` is known only from the source and not when
 * `RULES` is built.
 */
const ifWished =
  (wished: Rule, own: Rule): Rule =>
  source =>
    (source.isYou ? wished : own)(source)

const OUTLINED_CHILD: ChipIcon = {name: 'IconChildrenMyProfile', variant: 'isIconEditOutlineFace'}

const distance: Rule = ({distance: given, distanceUnit, translate}) => {
  // Accepts numbers and numeric strings. A missing or unreadable distance becomes NaN and gives no
  // chip, while 0 is a real distance and gives the text for the same city.
  const kilometres = Number.parseFloat(String(given))
  if (Number.isNaN(kilometres)) return []
  const inMiles = distanceUnit === DistanceUnit.Miles
  // The step depends on the kilometres even when miles are shown. 50 km is about 31.07 miles and,
  // with a step of 5, becomes 35; 101 km has a step of 10 and becomes 110.
  const num = roundToNearest(inMiles ? kmToMiles(kilometres) : kilometres, kilometres <= 100 ? 5 : 10)
  // The no-break space keeps the number and its unit on the same line.
  const far = `${translate('less_than_x', {num})}\u00a0${inMiles ? translate('miles') : 'km'}`
  return [{name: kilometres > 0 ? far : translate('you_are_same_city'), icon: {name: 'IconLocationProfile'}}]
}

/**
 * The position is the id of the answer, so the order must not change: id 0 is no child, id 4 is
 * "+3".
 */
const CHILD_COUNTS: [key: TextKey, num?: number | string][] = [
  ['no_child'],
  ['one_child'],
  ['multi_child', 2],
  ['multi_child', 3],
  ['multi_child', '+3'],
]

const hasChild: Rule = source =>
  getData(source.data.hasChild).flatMap(answer => {
    const {isYou, translate} = source
    // An id beyond the table has no key and is skipped. The wished ids 1, 4 and 5 thus give two
    // chips, "one_child" and "multi_child +3".
    const [key, num = ''] = CHILD_COUNTS[answer.id] ?? []
    if (!key) return []
    const count = translate(key, {num})
    return {
      name: isYou ? count : `${sentence(translate('i_have_children'), ':')} ${count}`,
      icon: {name: isYou ? 'IconHasChildParent' : 'IconChildrenMyProfile'},
      match: isMatched('hasChild', answer, source),
    }
  })

/**
 * The lead depends on the member's sex, so the rule from `answers` is built anew on each call.
 */
const feelPartnerHasChildren: Rule = source => {
  const lead = source.isFemale
    ? 'if_my_future_partner_has_children_i_would_be_famale'
    : 'if_my_future_partner_has_children_i_would_be_male'
  return answers('feelPartnerHasChildren', OUTLINED_CHILD, always(lead))(source)
}

const convertReligion: Rule = source => {
  // The wording follows the person whom the answer describes. For the member's own answer that is
  // the member, for a wish it is a partner of the other sex: a woman's wish gets the same text as
  // a man's own answer.
  const isOfMan = source.isYou ? source.isFemale : !source.isFemale
  return answers('convertReligion', 'IconConvertMyProfile', {
    ...always(isOfMan ? 'description_edit_23_my_profile' : 'description_edit_22_my_profile'),
    leftOut: [...UNTOLD, NOT_CONVERTED],
  })(source)
}

/** One or two of the member's own origins are already shown below the name. */
const origin: Rule = source =>
  source.isYou || getData(source.data.origin, UNTOLD_ORIGINS).length > 2
    ? answers('origin', 'IconOriginMyProfile', {
        mine: 'i_am_originally_from',
        yours: 'originally_from',
        isJoined: true,
        leftOut: UNTOLD_ORIGINS,
      })(source)
    : []

/**
 * Wished interests go into one joined chip, and the hobbies are then left out of it. In the other
 * cases interests and hobbies are mixed, one chip each and without match marks.
 */
const interests: Rule = source => {
  const {data, isYou, translate} = source
  const told = getData(data.interests, UNTOLD)
  if (isYou && told.length) {
    return answers('interests', 'IconBookEditProfile', {yours: 'what_i_would_like_to_share', isJoined: true})(source)
  }
  // The spread makes a new array, so sorting leaves the member's data in its order. With equal ids
  // the interest stays before the hobby: interest 2 with hobbies 2 and 1 gives hobby 1, interest
  // 2, hobby 2.
  return [...told, ...getData(data.hobbies, UNTOLD)]
    .sort((one, other) => one.id - other.id)
    .map(({name, icon}) => ({name: translate(name), icon}))
}

const ageRange: Rule = ({data, matchedCriteria, translate}) => {
  // A missing, zero or unreadable bound falls back to the limit. With only a maximum of 40 the
  // chip says 18 to 40; if both ends are at the limits, the wish excludes nobody and gets no chip.
  const from = Number(data.ageMin) || MIN_AGE
  const to = Number(data.ageMax) || MAX_AGE
  if (from === MIN_AGE && to === MAX_AGE) return []
  const name = translate('from_x_to_x', {from, to})
  return [{name, icon: {name: 'IconHalfHeart'}, match: Boolean(matchedCriteria?.age)}]
}

const tallRange: Rule = ({data, matchedCriteria, lengthUnit, translate}) => {
  const {min, max} = data.rangeTall ?? {}
  // Lets 0 count as a bound, which a plain truth test would drop, and narrows the type for
  // `getTall`.
  const isGiven = (bound?: number): bound is number => Boolean(bound) || bound === 0
  // Both bounds are needed, and two zeros count as no wish. From 0 to 180 still gives a chip, with
  // the texts 0m and 1m80.
  if (!isGiven(min) || !isGiven(max) || (!Number(min) && !Number(max))) return []
  const name = translate('from_x_to_x', {from: getTall(min, lengthUnit), to: getTall(max, lengthUnit)})
  return [{name, icon: {name: 'IconTallMyProfile'}, match: Boolean(matchedCriteria?.tall)}]
}

/**
 * The property name is the chip key, which can differ from the field: `location` reads `range`.
 * The order here has no effect on the screen, as the list passed to `chipsOf` decides it.
 */
const RULES = {
  distance,
  degree: answers('degree', 'IconLevelStudy', {leftOut: UNTOLD_OR_NONE}),
  job: answers('job', 'IconJobMyProfile', {leftOut: [...UNTOLD_OR_NONE, OTHER_JOB]}),
  body: answers('body', {name: 'IconBody', variant: 'isIconEdit'}, {leftOut: UNTOLD_OR_NONE}),
  // A height of 0 counts as not given.
  tall: ({data: {tall}, lengthUnit}) =>
    tall ? [{name: getTall(tall, lengthUnit), icon: {name: 'IconTallMyProfile'}}] : [],
  smoke: answers('smoke', 'IconSmokeMyProfile', {leftOut: ALL_UNTOLD}),
  eatHalal: answers('eatHalal', 'IconEatHalalMyProfile', {leftOut: ALL_UNTOLD}),
  alcohol: answers('alcohol', 'IconAlcoholMyProfile', {leftOut: ALL_UNTOLD}),
  marital: answers('marital', 'IconFamilyMyProfile', {leftOut: UNTOLD_OR_NONE}),
  hasChild,
  childrenAge: answers(
    'childrenAge',
    {name: 'IconChildrenMyProfile', variant: 'isIconEditFullFace'},
    always('description_additional_3_profile_details'),
  ),
  feelPartnerHasChildren,
  convertReligion,
  // `showsSect` is checked before the field is read and holds for the member's own answer as well
  // as for a wish.
  sect: source => (source.showsSect ? answers('sect', 'IconSectEditProfile', {leftOut: ALL_UNTOLD})(source) : []),
  religiousCommitment: answers('religiousCommitment', 'IconMoonEditProfile', {mine: 'i_am'}),
  religiousPractice: answers('religiousPractice', 'IconReligiousPractice', {
    mine: 'religious_practice_title',
    yours: 'a_religious_practice_that_includes',
    isJoined: true,
  }),
  practiceSalat: answers('practiceSalat', 'IconPracticeSalat', {
    mine: 'i_practice_salat',
    yours: 'practice_salat',
    leftOut: ALL_UNTOLD,
  }),
  pilgrimage: answers('pilgrimage', 'IconPilgrimageMyProfile'),
  firstDatingFantasy: answers('firstDatingFantasy', 'IconFirstDateFantasy', always('first_date')),
  familyEconomic: answers('familyEconomic', 'IconFirstDateFantasy', always('think_of_family_economic')),
  veil: answers('veil', 'IconVeilMyProfile', {mine: 'i_wear', yours: 'door', leftOut: UNTOLD_OR_NONE}),
  familyNonMarriage: answers(
    'familyNonMarriage',
    'IconThinkFamilyNonMarriage',
    always('my_position_on_religious_marriage_without_civil_marriage'),
  ),
  workAfterMarriage: answers('workAfterMarriage', 'IconWorkAfterMarriage', always('work_after_marrage_title')),
  wifeJob: answers('wifeJob', 'IconWorkAfterMarriage', always('future_wife_job_title')),
  languages: answers('languages', 'IconLanguageGlobal', {
    mine: 'description_edit_6_my_profile',
    isJoined: true,
    leftOut: ALL_UNTOLD,
  }),
  origin,
  weddingProject: answers('weddingProject', 'IconWeddingEditProfile', {
    mine: 'want_to_get_married',
    yours: 'description_edit_29_my_profile',
    leftOut: ALL_UNTOLD,
  }),
  hasChildWithPartner: answers('hasChildWithPartner', 'IconHasChildParent', always('shall_child')),
  readyMarry: answers('readyMarry', 'IconLocationMyProfile'),
  interests,
  characterTraits: ifWished(
    answers(
      'characterTraits',
      {name: 'IconSmileBox', variant: 'isIconEdit'},
      {yours: 'i_really_like_the_person_if_they_are', isJoined: true},
    ),
    answers('characterTraits'),
  ),
  hobbies: ifWished(answers('hobbies', 'IconSportyMyProfile', {isJoined: true}), answers('hobbies')),
  ageRange,
  location: answers('range', 'IconDomicileMyProfile', {...always('must_live'), leftOut: UNTOLD_OR_NONE}),
  acceptingMyChildren: answers('acceptingMyChildren', OUTLINED_CHILD),
  degrees: answers('degrees', 'IconLevelStudy', {isJoined: true}),
  tallRange,
} satisfies Record<string, Rule>

/**
 * Derived from the table, so a new rule is at once a valid key. `satisfies` checks the rules
 * without widening the names to `string`.
 */
export type ChipKey = keyof typeof RULES

/**
 * Chips follow the order of the keys, then the order within each rule. A key without chips leaves
 * no gap.
 */
export const chipsOf = (keys: readonly ChipKey[], source: ChipSource) =>
  keys.flatMap<ChipItem>(key => RULES[key](source))
