/*
 * Converts the answers of a profile from ids on the wire into labelled `Answer` objects, once for
 * what members say about themselves and once for their wishes. Most ids are looked up in our own
 * tables through `ifAnswered`, which gives null for an unanswered question. Origins and languages
 * take their names from the service's lists instead, and their fields stay unset when there is no
 * answer. Both builders fill a fresh object in steps: the plain lookups, then the questions with
 * several answers, then the listed ones, and last the values copied directly.
 */
import {isHasValue} from '#/core/config/validators'
import type {Answer, AnswerFields, Answers} from './answers'
import * as table from './answers'
import {VALUE_KEEP_ON_MYSELF} from './answerTables'
import {partnerSex} from './member'
import {copyFields, entriesOf, number, type Wire, withoutGaps} from './record'
import type {Language, Origin, ReferenceLists} from './reference'

type OneOrMore = Answer | Answers | null

/** In centimetres. */
export interface RangeTall {
  min?: number
  max?: number
}

/**
 * A member's answers about themselves, or their wishes for a partner. Null means that a question wasn't answered. The
 * fields with the type `OneOrMore` are a single answer or a list, depending on what the service sent.
 */
export interface ProfilInfo {
  aim?: Answer | null
  bodies?: Answers | null
  body?: Answer | null
  degrees?: Answers | null
  degree?: Answer | null
  hasChild?: OneOrMore
  shallChild?: Answer | null
  hobbies?: Answers | null
  jobs?: Answers | null
  job?: Answer | null
  maritals?: Answers | null
  marital?: Answer | null
  religious?: Answer | null
  smoke?: OneOrMore
  veil?: OneOrMore
  alcohol?: Answer | null
  weddingProject?: OneOrMore
  readyMarry?: Answer | null
  convertReligion?: Answer | null
  eatHalal?: Answer | null
  practiceSalat?: OneOrMore
  sect?: Answer | null
  feelPartnerHasChildren?: Answer | null
  hasChildWithPartner?: Answer | null
  religiousCommitment?: Answer | null
  religiousPractice?: Answers | null
  characterTraits?: Answers | null
  interests?: Answers | null
  origin?: OneOrMore
  languages?: Answers
  pilgrimage?: OneOrMore

  /** In centimetres. */
  tall?: number | null
  birthSign?: Answer | null
  residences?: Answers | null
  residence?: Answer | null
  sporty?: Answer | null
  hairiness?: Answer | null
  summary?: string
  /** A new summary that is waiting for approval. */
  summaryTmp?: string
  childrenAge?: Answer | null
  firstDatingFantasy?: Answer | null
  familyNonMarriage?: Answer | null
  workAfterMarriage?: Answer | null
  familyEconomic?: Answer | null
  wifeJob?: Answer | null

  ageMin?: number
  ageMax?: number
  ranges?: Answers | null
  range?: Answer | null
  rangeTall?: RangeTall | null
  acceptingMyChildren?: Answer | null
}

type SeveralAnswers = 'bodies' | 'degrees' | 'jobs' | 'maritals' | 'residences' | 'ranges'
type FirstAnswer = 'body' | 'degree' | 'job' | 'marital' | 'residence' | 'range'

/**
 * `look` only runs for a value that counts as answered, and after the gaps were removed, so the
 * tables needn't handle an unanswered question. It gets exactly one argument, which is why a bare
 * `get` or `gets` can be passed where no sex or other option matters.
 */
const ifAnswered = <Found>(value: unknown, look: (value: unknown) => Found) =>
  isHasValue(value) ? look(withoutGaps(value)) : null

/** Sets the list of answers to a question, and its first answer in a separate field. */
function setSeveral(
  info: ProfilInfo,
  many: SeveralAnswers,
  one: FirstAnswer,
  ids: unknown,
  gets: (ids: unknown) => Answers,
) {
  // An unanswered question sets both fields to null. With the ids [1, 42], where 42 is unknown,
  // the list is [answer 1, null] and the single field holds answer 1.
  const answers = ifAnswered(ids, gets)
  const first = answers ? answers[0] : null
  info[many] = answers
  // The first element of an empty list is undefined. The single field is then not set at all,
  // which differs from the null of an unanswered question.
  if (first !== undefined) info[one] = first
}

type Entry = Pick<Origin, 'id' | 'code' | 'default_name'>

/**
 * `||` rather than `??`, so that an empty `default_name` falls back to the code as well.
 */
const listedAnswer = ({id, default_name, code}: Entry) => new table.Answer({id, name: default_name || code})

/** What an answer takes over from the service's list besides the name. */
interface OriginDetails {
  /**
   * The only possible values are the wire keys themselves: passing one asks for the field to be
   * copied, and leaving it out skips it.
   */
  flag?: 'flag_url'
  nationality?: 'nationality'
}

/**
 * The sex is stored on the answer as its gender, because the name from the service's list is the
 * same for both sexes while `nationality` can have a form for each.
 */
function originAnswer(origin: Origin, entity: unknown, {flag, nationality}: OriginDetails) {
  const answer = listedAnswer(origin)
  answer.gender = table.Gender.get(entity)
  return copyFields<AnswerFields>(answer, {...origin}, {texts: {flag}, asSent: {nationality}})
}

/**
 * The origins of a member, with the names and the order of the service's list, or from our own table if there is no
 * list. Origins that the list doesn't contain are left out; for a single one the result is undefined.
 */
export function originsOf(
  given: unknown,
  entity: unknown,
  listed: ReferenceLists['origins'],
  details: OriginDetails = {},
): OneOrMore | undefined {
  const ids = withoutGaps(given)
  // An empty list is treated like one that isn't loaded. In our own table an unknown id in a list
  // gives null, whereas the service's list drops it.
  if (!listed?.length) {
    return Array.isArray(ids) ? table.Origin.gets(ids, entity) : table.Origin.get(ids, entity)
  }
  if (Array.isArray(ids)) {
    // The ids may arrive as texts, and `includes` compares strictly, so they are made numbers
    // first.
    const chosen = ids.map(number)
    // Filtering the service's list, and not mapping the ids, is what gives the list's order: [5,
    // 2, 77] yields 2 and then 5, and 77 disappears. An id that was sent twice still gives one
    // answer.
    return listed.filter(({id}) => chosen.includes(id)).map(origin => originAnswer(origin, entity, details))
  }
  const origin = listed.find(({id}) => id === Number(ids))
  // Undefined, and not null, tells `setListed` to leave the field unset.
  return origin && originAnswer(origin, entity, details)
}

/** Until the service's list is loaded, the languages have no names. */
function languagesOf(given: unknown, listed: ReferenceLists['languages']): Answers {
  // False and an empty text are also sent for "no languages"; both become an empty list here.
  const ids = entriesOf(given || []).map(number)
  // As with origins, the order is that of the service's list, and ids it doesn't contain are
  // dropped.
  if (listed?.length) return listed.filter(({id}) => ids.includes(id)).map(listedAnswer)
  // Without the list each id is kept, with an empty name if our own table doesn't know it, so that
  // `withLanguages` can find the names later from the ids.
  return ids.map(id => table.Language.get(id) ?? new table.Answer({id: Number(id), name: ''}))
}

/** Names the languages of a profile that may have been loaded before the service's list. */
export function withLanguages(info: ProfilInfo, listed: readonly Language[]): ProfilInfo {
  // Returns the same object if there is nothing to name. Otherwise the result is a shallow copy,
  // and the profile that was passed in stays as it was.
  if (!info.languages || !listed.length) return info
  const ids = info.languages.map(answer => answer?.id)
  return {...info, languages: languagesOf(ids, listed)}
}

/** Sets the two answers whose labels come from the service. If they weren't answered, the fields aren't set. */
function setListed(info: ProfilInfo, wire: Wire, entity: unknown, lists: ReferenceLists, details?: OriginDetails) {
  // `isHasValue` is checked before the lookup, and the lookup itself can still come back undefined
  // for a single origin that isn't listed. In both cases `origin` is absent from the result.
  const origin = isHasValue(wire.origin) ? originsOf(wire.origin, entity, lists.origins, details) : undefined
  if (origin !== undefined) info.origin = origin
  if (isHasValue(wire.languages)) info.languages = languagesOf(wire.languages, lists.languages)
}

/**
 * The shape that was sent decides between a list and a single answer; `wished` is true for the
 * wishes for a partner.
 */
const pilgrimagesOf = (value: unknown, wished: boolean) =>
  Array.isArray(value) ? table.Pilgrimage.gets(value, wished) : table.Pilgrimage.get(value, wished)

/** "No sports" only counts as an answer if it is the only one. */
function ownSportsOf(ids: unknown) {
  // A list with one element converts to the same text as the element alone, so the bare id and a
  // list of just that id both match. With a second id the text contains a comma, and the sports
  // table is used.
  const isNone = String(ids) === String(VALUE_KEEP_ON_MYSELF)
  return isNone
    ? [new table.Answer({id: VALUE_KEEP_ON_MYSELF, name: 'no_sports'})]
    : table.SportActivity.gets(ids, true)
}

/** A member's answers about themselves. */
export function buildMyProfilInfo(me: Wire, entity: unknown, lists: ReferenceLists): ProfilInfo {
  // A height that is missing, zero or not a number becomes null, since `Number` then gives NaN or
  // 0. The lookups that pass `entity` have labels that depend on the member's own sex.
  const info: ProfilInfo = {
    tall: Number((me.tall as Wire | undefined)?.actual) || null,
    aim: ifAnswered(me.aim, table.Aim.get),
    birthSign: ifAnswered(me.birthsign, table.BirthSign.get),
    hasChild: ifAnswered(me.hasChild, id => table.Child.get(id, false, true)),
    shallChild: ifAnswered(me.shallChild, id => table.Child.get(id, true, true)),
    hobbies: ifAnswered(me.hobbies, ownSportsOf),
    religious: ifAnswered(me.religious, id => table.Religious.getForMe(Number(id), entity)),
    smoke: ifAnswered(me.smoke, id => table.Smoke.get(id, true)),
    sporty: ifAnswered(me.sporty, table.Sport.get),
    veil: ifAnswered(me.veil, id => table.Veil.get(id, true)),
    alcohol: ifAnswered(me.alcohol, id => table.Alcohol.get(id)),
    hairiness: ifAnswered(me.hairiness, table.Hairiness.get),
    weddingProject: ifAnswered(me.weddingProject, table.WeddingProject.get),
    readyMarry: ifAnswered(me.readyMarry, id => table.ReadyMarry.get(id, entity, true)),
    convertReligion: ifAnswered(me.convertReligion, id => table.ConvertReligion.get(id, entity)),
    eatHalal: ifAnswered(me.eatHalal, id => table.EatHalal.get(id)),
    practiceSalat: ifAnswered(me.practiceSalat, table.PracticeSalat.get),
    sect: ifAnswered(me.sect, table.Sect.get),
    childrenAge: ifAnswered(me.children_age, table.ChildrenAge.get),
    feelPartnerHasChildren: ifAnswered(me.feel_partner_has_children, id =>
      table.FeelPartnerHasChildren.get(id, entity),
    ),
    hasChildWithPartner: ifAnswered(me.has_child_with_partner, table.HasChildWithPartner.get),
    religiousCommitment: ifAnswered(me.religious_commitment, id => table.ReligiousCommitment.get(id, entity)),
    religiousPractice: ifAnswered(me.religious_practice, table.ReligiousPractice.gets),
    firstDatingFantasy: ifAnswered(me.first_dating_fantasy, table.FirstDatingFantasy.get),
    familyNonMarriage: ifAnswered(me.think_family_non_marriage, table.FamilyNonMarriage.get),
    workAfterMarriage: ifAnswered(me.work_after_marriage, table.WorkAfterMarriage.get),
    familyEconomic: ifAnswered(me.think_family_economics, table.FamilyEconomic.get),
    wifeJob: ifAnswered(me.think_wife_job, table.WifeJob.get),
    characterTraits: ifAnswered(me.character_traits, table.CharacterTraits.gets),
    interests: ifAnswered(me.interests, table.Interests.gets),
  }
  // These questions fill a pair of fields, the whole list and its first answer, so they can't be
  // part of the literal above.
  setSeveral(info, 'bodies', 'body', me.body, ids => table.Body.gets(ids, entity))
  setSeveral(info, 'maritals', 'marital', me.marital, ids => table.Marital.gets(ids, entity))
  setSeveral(info, 'residences', 'residence', me.residence, ids => table.Residence.gets(ids, entity))
  setSeveral(info, 'degrees', 'degree', me.degree, table.Degree.gets)
  setSeveral(info, 'jobs', 'job', me.job, table.Job.gets)
  // Only members' own origins ask for the flag and the nationality; the wishes leave both out.
  setListed(info, me, entity, lists, {flag: 'flag_url', nationality: 'nationality'})
  // An unanswered pilgrimage leaves the field unset here, while the wishes set it to null.
  if (isHasValue(me.pilgrimage)) info.pilgrimage = pilgrimagesOf(withoutGaps(me.pilgrimage), false)
  return copyFields(info, me, {texts: {summary: 'summary', summaryTmp: 'summary_tmp'}})
}

/** A member's wishes for a partner, who is of the other sex. */
export function buildYourProfilInfo(you: Wire, entity: unknown, lists: ReferenceLists): ProfilInfo {
  // Wishes describe somebody of the other sex: for a man, 1, labels such as the marital status are
  // looked up with 2.
  const partner = partnerSex({entity})
  // Smoking, the veil, prayer and the wedding project are looked up with `gets`, since a wish may
  // accept several answers, where the member's own answer is a single one.
  const info: ProfilInfo = {
    aim: ifAnswered(you.aim, table.Aim.get),
    hasChild: ifAnswered(you.hasChild, value =>
      Array.isArray(value) ? table.Child.gets(value, false, false) : table.Child.get(value, false, false),
    ),
    religious: ifAnswered(you.religious, id => table.Religious.get(id, partner)),
    shallChild: ifAnswered(you.shallChild, id => table.Child.get(id, true, false)),
    smoke: ifAnswered(you.smoke, ids => table.Smoke.gets(ids, false)),
    practiceSalat: ifAnswered(you.practiceSalat, table.PracticeSalat.gets),
    weddingProject: ifAnswered(you.weddingProject, table.WeddingProject.gets),
    rangeTall: you.tall ? copyFields<RangeTall>({}, you.tall as Wire, {numbers: {min: 'min', max: 'max'}}) : null,
    veil: ifAnswered(you.veil, ids => table.Veil.gets(ids, false)),
    alcohol: ifAnswered(you.alcohol, id => table.Alcohol.get(id, true)),
    convertReligion: ifAnswered(you.convertReligion, id => table.ConvertReligion.get(id, partner)),
    readyMarry: ifAnswered(you.readyMarry, id => table.ReadyMarry.get(id, partner, false)),
    eatHalal: ifAnswered(you.eatHalal, id => table.EatHalal.get(id, true)),
    sect: ifAnswered(you.sect, table.Sect.get),
    religiousCommitment: ifAnswered(you.religious_commitment, id => table.ReligiousCommitment.get(id, partner)),
    religiousPractice: ifAnswered(you.religious_practice, table.ReligiousPractice.gets),
    pilgrimage: ifAnswered(you.pilgrimage, value => pilgrimagesOf(value, true)),
    characterTraits: ifAnswered(you.character_traits, table.CharacterTraits.gets),
    interests: ifAnswered(you.interests, table.Interests.gets),
    hobbies: ifAnswered(you.hobbies, ids => table.SportActivity.gets(ids, false)),
    acceptingMyChildren: ifAnswered(you.accepting_my_children, table.AcceptingMyChildren.get),
    feelPartnerHasChildren: ifAnswered(you.feel_partner_has_children, id =>
      table.FeelPartnerHasChildren.get(id, entity),
    ),
    hasChildWithPartner: ifAnswered(you.has_child_with_partner, table.HasChildWithPartner.get),
  }
  // The same pairs as for the member's own answers, but without residences and with ranges, and
  // with the labels of the partner's sex.
  setSeveral(info, 'bodies', 'body', you.body, ids => table.Body.gets(ids, partner))
  setSeveral(info, 'maritals', 'marital', you.marital, ids => table.Marital.gets(ids, partner))
  setSeveral(info, 'degrees', 'degree', you.degree, table.Degree.gets)
  setSeveral(info, 'jobs', 'job', you.job, table.Job.gets)
  setSeveral(info, 'ranges', 'range', you.range, table.Range.gets)
  setListed(info, you, entity, lists)
  // The age is a nested record: {min: 28, max: 40} becomes `ageMin` 28 and `ageMax` 40. The empty
  // object stands in for a missing age, so there is still a record to read from.
  return copyFields(info, (you.age || {}) as Wire, {numbers: {ageMin: 'min', ageMax: 'max'}})
}
