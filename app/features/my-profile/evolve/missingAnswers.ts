import type {ProfilInfo} from '#/core/model/profilInfo'

/** The fields of the questionnaire in order, with their names in the profile. */
const ASKED = {
  readyMarry: 'readyMarry',
  body: 'body',
  hobbies: 'hobbies',
  job: 'job',
  languages: 'languages',
  character_traits: 'characterTraits',
  interests: 'interests',
  smoke: 'smoke',
} as const

export type AskedField = keyof typeof ASKED

export const missingAnswers = (answers?: ProfilInfo) =>
  answers ? (Object.keys(ASKED) as AskedField[]).filter(field => ![answers[ASKED[field]] ?? []].flat().length) : []
