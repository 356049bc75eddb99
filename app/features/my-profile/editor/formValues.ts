/*
 * Translates between the profile as the service delivers it and the flat values of the two editor
 * forms. The `build…` functions read saved answers through the row definitions and add the fields
 * that have no row, and the `…ToSend` functions reshape edited values for the request. Both
 * directions end in `present`, so an unset answer is missing rather than null.
 */
import type {MemberFields, ProfileAnswer} from '#/core/model/member'
import type {ProfilInfo} from '#/core/model/profilInfo'
import type {FormValues} from '#/core/store/actions/forms'
import {criteriaRows} from './criteriaRows'
import {profileRows} from './profileRows'
import {firstId, idOrIds, type Row, type RowSources} from './rows'

/** An answer to one of the service's questions, in the form and in the request. */
export type QuestionAnswer = Pick<ProfileAnswer, 'question_id' | 'content'>

/**
 * Drops just null and undefined. Answers such as 0, false or an empty list are kept.
 */
const present = (values: FormValues): FormValues =>
  Object.fromEntries(Object.entries(values).filter(([, value]) => value !== undefined && value !== null))

function answersOf(profile: MemberFields, rowsFor: (sources: RowSources) => Row[][], info: ProfilInfo) {
  // Empty values and a fixed unit are enough, since they do not affect `field` or `saved`. The
  // profile must be the real one, because it decides which rows exist.
  const rows = rowsFor({profile, values: {}, unit: 'meter'}).flat()
  return Object.fromEntries(
    rows.map(({field, saved}) => [field, typeof saved === 'function' ? saved(info) : idOrIds(info[saved])]),
  )
}

/** Answers without a row in the editor are sent back unchanged. */
const withoutRow = (info: ProfilInfo) => ({
  aim: idOrIds(info.aim),
  shallChild: idOrIds(info.shallChild),
  religious: idOrIds(info.religious),
})

const questionAnswersOf = ({profileAnswers}: MemberFields): QuestionAnswer[] | undefined =>
  profileAnswers?.map(({question_id, content}) => ({question_id, content}))

/**
 * Gives undefined, not an empty form, while the profile has no `myProfilInfo`. A `summaryTmp`
 * takes precedence over the `summary`, and a `geoId` of 0 counts as no location.
 */
export function buildEditProfileValues(profile: MemberFields) {
  const info = profile.myProfilInfo
  if (!info) return undefined
  return present({
    ...answersOf(profile, profileRows, info),
    ...withoutRow(info),
    sporty: idOrIds(info.sporty),
    hairiness: idOrIds(info.hairiness),
    residence: firstId(info.residences),
    firstname: profile.name,
    birthday: profile.birthdate || undefined,
    summary: info.summaryTmp || info.summary,
    summary_tmp: info.summaryTmp || undefined,
    location: profile.geoId ? String(profile.geoId) : undefined,
    city: profile.city,
    profileAnswer: questionAnswersOf(profile),
  })
}

/**
 * The fields listed after the spreads have no row among the criteria, so they are read here by
 * hand.
 */
export function buildEditCriteriaValues(profile: MemberFields) {
  const info = profile.yourProfilInfo
  if (!info) return undefined
  return present({
    ...answersOf(profile, criteriaRows, info),
    ...withoutRow(info),
    feel_partner_has_children: idOrIds(info.feelPartnerHasChildren),
    body: idOrIds(info.bodies),
    job: idOrIds(info.jobs),
  })
}

/** Leaves out `city`, which is only the name of `location`. */
export function ownAnswersToSend({city, summary_tmp, ...me}: FormValues): FormValues {
  // The temporary summary goes along only if `summary` is empty. A height held as a list is
  // reduced to its first entry: [172] is sent as 172, and an empty list is left out.
  return present({
    ...me,
    summary_tmp: me.summary ? undefined : summary_tmp,
    tall: Array.isArray(me.tall) ? me.tall[0] : me.tall,
  })
}

/**
 * [25, 40] becomes a minimum of 25 and a maximum of 40. Anything that is not a list becomes
 * undefined, which `present` removes.
 */
const bounds = (range: unknown) => (Array.isArray(range) ? {min: range[0], max: range[1]} : undefined)

export const criteriaToSend = (you: FormValues) => present({...you, age: bounds(you.age), tall: bounds(you.tall)})
