import {checkAppQuorisant} from '#/app/config/appUtils'
import type {Answer, Answers} from '#/core/model/answers'
import {isMan, type MemberFields, type ProfileAnswer} from '#/core/model/member'
import type {ProfilInfo} from '#/core/model/profilInfo'
import type {FormValues} from '#/core/store/actions/forms'

/** An answer to one of the service's questions, as the form holds it and as it is sent. */
export type QuestionAnswer = Pick<ProfileAnswer, 'question_id' | 'content'>

type Stored = Answer | Answers | null | undefined

/** A list with an answer that we don't know stays out of the form: sent back without it, that answer would be erased. */
function idOrIds(stored: Stored) {
  if (!Array.isArray(stored)) return stored ? Number(stored.id) : undefined
  return stored.every(answer => answer !== null) ? stored.map(({id}) => id) : undefined
}

export const firstId = (stored: Stored) => idOrIds(Array.isArray(stored) ? stored[0] : stored)

const read = (answers: Record<string, Stored>) =>
  Object.fromEntries(Object.entries(answers).map(([field, stored]) => [field, idOrIds(stored)]))

const present = (values: FormValues): FormValues =>
  Object.fromEntries(Object.entries(values).filter(([, value]) => value !== undefined && value !== null))

/** What both forms hold under the same names. */
const commonAnswers = (info: ProfilInfo) => ({
  origin: info.origin,
  readyMarry: info.readyMarry,
  hobbies: info.hobbies,
  languages: info.languages,
  character_traits: info.characterTraits,
  interests: info.interests,
  smoke: info.smoke,
  alcohol: info.alcohol,
  eatHalal: info.eatHalal,
  weddingProject: info.weddingProject,
  hasChild: info.hasChild,
  feel_partner_has_children: info.feelPartnerHasChildren,
  has_child_with_partner: info.hasChildWithPartner,
  convertReligion: info.convertReligion,
  sect: checkAppQuorisant() ? info.sect : null,
  religious_commitment: info.religiousCommitment,
  religious_practice: info.religiousPractice,
  practiceSalat: info.practiceSalat,
  aim: info.aim,
  shallChild: info.shallChild,
  religious: info.religious,
})

const questionAnswersOf = ({profileAnswers}: MemberFields): QuestionAnswer[] | undefined =>
  profileAnswers?.map(({question_id, content}) => ({question_id, content}))

export function buildEditProfileValues(profile: MemberFields) {
  const info = profile.myProfilInfo
  if (!info) return undefined
  return present({
    ...read({
      ...commonAnswers(info),
      body: info.body,
      job: info.job,
      marital: info.marital,
      children_age: info.childrenAge,
      degree: info.degree,
      pilgrimage: info.pilgrimage,
      think_family_non_marriage: info.familyNonMarriage,
      think_family_economics: info.familyEconomic,
      think_wife_job: info.wifeJob,
      first_dating_fantasy: info.firstDatingFantasy,
      veil: isMan(profile) ? null : info.veil,
      work_after_marriage: info.workAfterMarriage,
      sporty: info.sporty,
      hairiness: info.hairiness,
    }),
    residence: firstId(info.residences),
    tall: Number(info.tall) || undefined,
    firstname: profile.name,
    birthday: profile.birthdate || undefined,
    summary: info.summaryTmp || info.summary,
    summary_tmp: info.summaryTmp || undefined,
    location: profile.geoId ? String(profile.geoId) : undefined,
    city: profile.city,
    profileAnswer: questionAnswersOf(profile),
  })
}

export function buildEditCriteriaValues(profile: MemberFields) {
  const info = profile.yourProfilInfo
  if (!info) return undefined
  const ages = [Number(info.ageMin), Number(info.ageMax)]
  const tallest = Number(info.rangeTall?.max)
  return present({
    ...read({
      ...commonAnswers(info),
      range: info.range,
      marital: info.maritals,
      degree: info.degrees,
      veil: isMan(profile) ? info.veil : null,
      body: info.bodies,
      job: info.jobs,
    }),
    age: ages.every(Boolean) ? ages : undefined,
    tall: tallest > 0 ? [Number(info.rangeTall?.min) || 0, tallest] : undefined,
    accepting_my_children: firstId(info.acceptingMyChildren),
    pilgrimage: firstId(info.pilgrimage),
  })
}

/** `city` only names the `location`. */
export function ownAnswersToSend({city, summary_tmp, ...me}: FormValues): FormValues {
  return present({
    ...me,
    summary_tmp: me.summary ? undefined : summary_tmp,
    tall: Array.isArray(me.tall) ? me.tall[0] : me.tall,
  })
}

const bounds = (range: unknown) => (Array.isArray(range) ? {min: range[0], max: range[1]} : undefined)

export const criteriaToSend = (you: FormValues) => present({...you, age: bounds(you.age), tall: bounds(you.tall)})
