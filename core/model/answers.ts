/*
 * Turns the ids stored for a member into labelled answers and lists the choices for each question.
 * `tableOf` wraps a table of rows with a lookup by id and a filtered list, and the objects for the
 * single questions add the sex, the side and the ids to leave out. Lookups return null for an
 * unknown id, and lists keep the order of the table. Lookups and the lists made with `all` create
 * new `Answer` objects, while those made with `rowsOf` hand out the rows of the table itself,
 * where a change would reach every later caller.
 */
import * as rows from './answerTables'
import {type AnswerRow, VALUE_KEEP_ON_MYSELF, VALUE_NO_MATTER} from './answerTables'
import {recordOf} from './record'

export interface AnswerFields {
  id: number
  /** The key of the label. For origins and languages from the service's lists it is the label itself. */
  name: string
  icon?: string
  /**
   * Filled in only for tables that use `withGender`; it is the answer for the sex, not its number.
   */
  gender?: Answer | null
  shall?: boolean
  myself?: boolean
  flag?: string
  nationality?: {male?: string; female?: string}
}

/** An answer of a member. Each one is a new object, so the caller can change it. */
export class Answer extends recordOf<AnswerFields>() {
  /**
   * Lets an answer be used directly as text, giving the key of its label.
   */
  override toString() {
    return this.name
  }
}

/** One entry for each requested id; null for an unknown one. */
export type Answers = (Answer | null)[]

type Ids = readonly number[]
type Where = Partial<Pick<AnswerRow, 'gender' | 'myself' | 'shall' | 'isYou'>>

const answerOf = ({id, name, icon}: AnswerRow) => new Answer(icon ? {id, name, icon} : {id, name})
/**
 * Turns the number in the row into a `Gender` answer.
 */
const withGender = (row: AnswerRow) => Object.assign(answerOf(row), {gender: Gender.get(row.gender)})
const withSide = (row: AnswerRow) => Object.assign(answerOf(row), {myself: row.myself})
const withSubject = (row: AnswerRow) => Object.assign(withSide(row), {shall: row.shall})

/**
 * A condition left undefined matches any row. One that is set needs an exact match, so `myself:
 * false` doesn't match a row without `myself`.
 */
const fits = (row: AnswerRow, {gender, myself, shall, isYou}: Where) =>
  (gender === undefined || row.gender === gender) &&
  (myself === undefined || row.myself === myself) &&
  (shall === undefined || row.shall === shall) &&
  (isYou === undefined || row.isYou === isYou)

// Ids and sexes may be numbers or texts, since they come from the service, from forms and from the device's storage.
const isFor = (sex: unknown) => ({gender: Number(sex) as AnswerRow['gender']})

/**
 * `toAnswer` decides which details, such as sex or side, an answer carries. It runs only when an
 * answer is requested, not when the table is wrapped.
 */
function tableOf(table: readonly AnswerRow[], toAnswer = answerOf) {
  const rowsOf = (where: Where, exclude: Ids) => table.filter(row => fits(row, where) && !exclude.includes(row.id))
  return {
    one(id: unknown, where?: Where) {
      // `Number` makes '7' and 7 equal. It also turns null and an empty text into 0, so they find
      // the row with id 0 if there is one; undefined becomes NaN and matches nothing.
      const wanted = Number(id)
      // The first match wins. Without a condition, a table with both sexes gives the man's row, as
      // it comes first.
      for (const row of table) if (row.id === wanted && (!where || fits(row, where))) return toAnswer(row)
      return null
    },
    rowsOf,
    all: (where: Where, exclude: Ids) => rowsOf(where, exclude).map(toAnswer),
  }
}

/**
 * Null, undefined and other falsy values give an empty list. Anything else has to be an array,
 * since the cast doesn't check it.
 */
const each = <Found>(ids: unknown, get: (id: unknown) => Found): Found[] =>
  ids ? (ids as unknown[]).map(id => get(id)) : []

/**
 * `genders` is declared below, which works because it is read only when `get` is called, after
 * both lines have run.
 */
export const Gender = {get: (code: unknown) => genders.one(code)}
const genders = tableOf(rows.GENDER)

const bodies = tableOf(rows.BODY)
export const Body = {
  /** Without a sex it returns the man's answer. */
  get: (id: unknown, gender?: unknown) => bodies.one(id, gender ? isFor(gender) : undefined),
  gets: (ids: unknown, gender?: unknown): Answers => each(ids, id => Body.get(id, gender)),
  // The sex is used only together with a list of excluded ids; without one, the whole table is
  // returned.
  getAll: (exclude?: Ids, gender?: unknown) =>
    exclude ? bodies.rowsOf(gender ? isFor(gender) : {}, exclude) : rows.BODY,
}

/** Labels that mean "not answered". */
const UNANSWERED = ['me_shall_child_0_pid', 'you_shall_child_0_pid', 'you_has_child_5_pid']

const children = tableOf(rows.CHILD, withSubject)
export const Child = {
  get: (id: unknown, shall: boolean, myself: boolean) => children.one(id, {shall, myself}),
  gets: (ids: unknown, shall: boolean, myself: boolean): Answers => each(ids, id => Child.get(id, shall, myself)),
  // With either flag set, the "not answered" rows go too. They are recognised by label because
  // their ids have other meanings elsewhere: 0 is dropped for `me_shall_child_0_pid` but kept for
  // `children_no`.
  getAllbyOptions(shall: boolean, myself: boolean, withoutNoMatter = false, withoutPrivate = false) {
    const exclude = [...(withoutNoMatter ? [VALUE_NO_MATTER] : []), ...(withoutPrivate ? [VALUE_KEEP_ON_MYSELF] : [])]
    const answers = children.all({shall, myself}, exclude)
    return exclude.length ? answers.filter(({name}) => !UNANSWERED.includes(name)) : answers
  },
  // Drops 5, the "not answered" row on the partner's side, along with 88, which leaves 0, 1, 2, 4.
  getAllForSearch: () => children.all({shall: false, myself: false}, [5, VALUE_NO_MATTER]),
  getAllbyOptionsWithoutSpecial: (shall: boolean, myself: boolean) =>
    children.all({shall, myself}, [VALUE_KEEP_ON_MYSELF, VALUE_NO_MATTER]),
}

const sports = tableOf(rows.SPORT_ACTIVITY)
export const SportActivity = {
  get: (id: unknown, myself: boolean) => sports.one(id, {myself}),
  /** Leaves out unknown ids. */
  gets: (ids: unknown, myself: boolean) =>
    each(ids, id => SportActivity.get(id, myself)).filter(answer => answer !== null),
  getAllbyOption: (myself: boolean, exclude: Ids = []) => sports.all({myself}, exclude),
  // Ignores the side, so it returns sports, wishes and the row for no sports together.
  getAll: (exclude: Ids = []) => sports.rowsOf({}, exclude),
}

const statuses = tableOf(rows.MARITAL, withGender)
export const Marital = {
  get: (id: unknown, gender: unknown) => statuses.one(id, isFor(gender)),
  gets: (ids: unknown, gender: unknown): Answers => each(ids, id => Marital.get(id, gender)),
  // The member's own list keeps 99 and drops 88; the list of wishes does the reverse. Id 0 is in
  // neither.
  getAllByGender: (gender: unknown, own = false) =>
    statuses.all(isFor(gender), [0, own ? VALUE_NO_MATTER : VALUE_KEEP_ON_MYSELF]),
  getAllByGenderForMyProfil: (gender: unknown) => Marital.getAllByGenderWithoutSpecial(gender),
  getAllByGenderWithoutSpecial: (gender: unknown) =>
    statuses.all(isFor(gender), [0, VALUE_KEEP_ON_MYSELF, VALUE_NO_MATTER]),
}

const religiousness = tableOf(rows.RELIGIOUS, withGender)
export const Religious = {
  get: (id: unknown, gender: unknown) => religiousness.one(id, isFor(gender)),
  gets: (ids: unknown, gender: unknown): Answers => each(ids, id => Religious.get(id, gender)),
  /** Here an empty text means that there is no answer, and not the answer 0. */
  getForMe: (id: unknown, gender: unknown) => (id || id === 0 ? Religious.get(id, gender) : null),
  // `wished` is tested first, so `own` has no effect beside it. For wishes the ids are 0, 1, 88,
  // for the member 0, 1, 99, and with neither flag 0, 1.
  getAllByGender(gender: unknown, own = false, wished = false) {
    if (wished) return religiousness.all(isFor(gender), [VALUE_KEEP_ON_MYSELF])
    return own ? religiousness.all(isFor(gender), [VALUE_NO_MATTER]) : Religious.getAllByGenderForMyProfil(gender)
  },
  getAllByGenderForMyProfil: (gender: unknown) =>
    religiousness.all(isFor(gender), [VALUE_KEEP_ON_MYSELF, VALUE_NO_MATTER]),
}

const residences = tableOf(rows.RESIDENCE, withGender)
export const Residence = {
  get: (id: unknown, gender: unknown) => residences.one(id, isFor(gender)),
  gets: (ids: unknown, gender: unknown): Answers => each(ids, id => Residence.get(id, gender)),
  // The member's own list drops 0 and keeps the private answer; the other one keeps 0 and drops
  // 99.
  getAllByGender: (gender: unknown, own = false) => residences.all(isFor(gender), [own ? 0 : VALUE_KEEP_ON_MYSELF]),
}

const smoking = tableOf(rows.SMOKE, withSide)
export const Smoke = {
  get: (id: unknown, myself: boolean) => smoking.one(id, {myself}),
  gets: (ids: unknown, myself: boolean): Answers => each(ids, id => Smoke.get(id, myself)),
  getAllbyOption: (myself: boolean, exclude: Ids = []) => smoking.all({myself}, exclude),
  getAllForSearch: () => Smoke.getAllbyOption(false, [VALUE_KEEP_ON_MYSELF]),
}

const veils = tableOf(rows.VEIL, withSide)
export const Veil = {
  get: (id: unknown, myself: boolean) => veils.one(id, {myself}),
  gets: (ids: unknown, myself: boolean): Answers => each(ids, id => Veil.get(id, myself)),
  getAll: (exclude: Ids = [], myself = true) => veils.rowsOf({myself}, exclude),
}

/**
 * For tables that mark the side with `isYou`. By default both methods use the member's own side.
 */
function twoSidedTable(table: readonly AnswerRow[]) {
  const {one, rowsOf} = tableOf(table)
  return {
    get: (id: unknown, isYou = false) => one(id, {isYou}),
    getAll: (exclude: Ids = [], isYou = false) => rowsOf({isYou}, exclude),
  }
}

export const Alcohol = twoSidedTable(rows.ALCOHOL)
export const EatHalal = twoSidedTable(rows.EAT_HALAL)

const origins = tableOf(rows.ORIGIN, withGender)
export const Origin = {
  get: (id: unknown, gender: unknown) => origins.one(id, isFor(gender)),
  gets: (ids: unknown, gender: unknown): Answers => each(ids, id => Origin.get(id, gender)),
  // The member's own list holds 1 to 5, the other one 0 to 4.
  getAllByGender: (gender: unknown, own = true) => origins.all(isFor(gender), [own ? 0 : 5]),
  // Both 0 and 5 are left out. The labels are those written for women, whatever the sex of the
  // member who searches.
  getAllForSearch: () => origins.all(isFor(2), [0, 5]),
}

const moves = tableOf(rows.READY_MARRY)
export const ReadyMarry = {
  get: (id: unknown, gender: unknown, myself: boolean) => moves.one(id, {...isFor(gender), myself}),
  getAllbyOption: (myself: boolean, exclude: Ids, gender: unknown) => moves.all({...isFor(gender), myself}, exclude),
}

const conversions = tableOf(rows.CONVERT_RELIGION)
export const ConvertReligion = {
  get: (id: unknown, gender: unknown) => conversions.one(id, isFor(gender)),
  getAll: (exclude: Ids, gender: unknown) => conversions.all(isFor(gender), exclude),
}

const feelings = tableOf(rows.FEEL_PARTNER_HAS_CHILDREN)
export const FeelPartnerHasChildren = {
  get: (id: unknown, gender: unknown) => feelings.one(id, isFor(gender)),
  getAllByGender: (gender: unknown, wished = false) =>
    feelings.all(isFor(gender), wished ? [VALUE_KEEP_ON_MYSELF] : [VALUE_KEEP_ON_MYSELF, VALUE_NO_MATTER]),
}

const commitments = tableOf(rows.RELIGIOUS_COMMITMENT)
export const ReligiousCommitment = {
  get: (id: unknown, gender: unknown) => commitments.one(id, isFor(gender)),
  getAll: (gender: unknown, exclude: Ids) => commitments.all(isFor(gender), exclude),
}

const pilgrimages = tableOf(rows.PILGRIMAGE)
export const Pilgrimage = {
  // Here the flag means the partner's side, so it is the reverse of `myself` in the rows.
  get: (id: unknown, wished = false) => pilgrimages.one(id, {myself: !wished}),
  gets: (ids: unknown, wished = false): Answers => each(ids, id => Pilgrimage.get(id, wished)),
  getAll: (exclude: Ids, wished = false) => pilgrimages.all({myself: !wished}, exclude),
}

/**
 * A table without a distinction by sex or side. Its lists leave out the private answer, which has its own button,
 * unless the caller passes other ids to exclude.
 */
function plainTable(table: readonly AnswerRow[]) {
  const {one, all} = tableOf(table)
  // A row without `offered` counts as offered. Lookups use the full table, so an answer that can't
  // be chosen any more still gets its label.
  const offered = tableOf(table.filter(row => row.offered !== false))
  return {
    get: (id: unknown) => one(id),
    gets: (ids: unknown): Answers => each(ids, id => one(id)),
    // Passed ids replace the default instead of adding to it, so a caller that still wants 99 left
    // out has to include it.
    getAll: (exclude: Ids = [VALUE_KEEP_ON_MYSELF]) => offered.all({}, exclude),
    /** Includes answers that can't be chosen any more, for showing earlier choices. */
    getAllKnown: () => all({}, [VALUE_KEEP_ON_MYSELF]),
  }
}

const aims = plainTable(rows.AIM)
export const Aim = {
  get: aims.get,
  // `getAll()` counts as a list of wishes and keeps 88; `getAll(true)` drops it. The private
  // answer is in neither.
  getAll: (own = false, wished = !own) =>
    aims.getAll(wished ? [VALUE_KEEP_ON_MYSELF] : [VALUE_KEEP_ON_MYSELF, VALUE_NO_MATTER]),
}

const degrees = plainTable(rows.DEGREE)
/**
 * `getAll` includes degrees that can't be chosen any more; only the list for the own profile
 * leaves them out.
 */
export const Degree = {gets: degrees.gets, getAll: degrees.getAllKnown, getAllForMyProfil: () => degrees.getAll()}

/**
 * With `own`, only answers that can still be chosen are listed. For `Sport` that is 1 to 5, and
 * otherwise 0 to 5.
 */
const editable = ({get, getAll, getAllKnown}: ReturnType<typeof plainTable>) => ({
  get,
  getAll: (own = false) => (own ? getAll() : getAllKnown()),
})

export const Sport = editable(plainTable(rows.SPORT))
export const Hairiness = editable(plainTable(rows.HAIRINESS))

export const BirthSign = plainTable(rows.BIRTH_SIGN)
/**
 * Its special ids are 999 and 888, so the default exclusion of 99 removes neither.
 */
export const Language = plainTable(rows.LANGUAGE)
export const Job = plainTable(rows.JOB)
export const WeddingProject = plainTable(rows.WEDDING_PROJECT)
/**
 * The default list contains both 2 and 88, which have the same label; callers pass the ids to
 * leave out.
 */
export const PracticeSalat = plainTable(rows.PRACTICE_SALAT)
/**
 * Id 6 isn't marked in the table, so a list of choices has to exclude it explicitly, together with
 * 99.
 */
export const Sect = plainTable(rows.SECT)
export const ChildrenAge = plainTable(rows.CHILDREN_AGE)
export const HasChildWithPartner = plainTable(rows.HAS_CHILD_WITH_PARTNER)
export const ReligiousPractice = plainTable(rows.RELIGIOUS_PRACTICE)
export const FirstDatingFantasy = plainTable(rows.FIRST_DATING_FANTASY)
export const FamilyNonMarriage = plainTable(rows.FAMILY_NON_MARRIAGE)
export const WorkAfterMarriage = plainTable(rows.WORK_AFTER_MARRIAGE)
export const FamilyEconomic = plainTable(rows.FAMILY_ECONOMIC)
export const WifeJob = plainTable(rows.WIFE_JOB)
export const CharacterTraits = plainTable(rows.CHARACTER_TRAITS)
export const Interests = plainTable(rows.INTERESTS)
export const Range = plainTable(rows.RANGE)
export const AcceptingMyChildren = plainTable(rows.ACCEPTING_MY_CHILDREN)
export const ReportAbuse = plainTable(rows.REPORT_ABUSE)
