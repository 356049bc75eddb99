import type {ProfilInfo} from '#/core/model/profilInfo'

/** The fields that the questionnaire asks for, in its order, and where the profile holds each. */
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
