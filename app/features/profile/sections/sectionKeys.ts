import type {TextKey} from '#/app/helpers/appUtils'
import type {ChipKey} from './chips'

interface Section {
  title: TextKey
  keys: ChipKey[]
  /** The index of the photo below the section. With few photos, only the last sections have one. */
  photo?: number
}

/** The sections about the member. Some questions are only for women, others only for men. */
export const ownSections = (isWoman: boolean, withDistance: boolean): Section[] => [
  {
    title: 'about_me',
    keys: [
      ...(withDistance ? ['distance' as const] : []),
      'degree',
      'job',
      'body',
      'tall',
      'smoke',
      'eatHalal',
      'alcohol',
    ],
    photo: 5,
  },
  {title: 'marital', keys: ['marital', 'hasChild', 'childrenAge', 'feelPartnerHasChildren'], photo: 4},
  {
    title: 'religious_life_and_practice',
    keys: [
      'convertReligion',
      'sect',
      'religiousCommitment',
      'religiousPractice',
      'practiceSalat',
      'pilgrimage',
      isWoman ? 'firstDatingFantasy' : 'familyEconomic',
      'veil',
      'familyNonMarriage',
      isWoman ? 'workAfterMarriage' : 'wifeJob',
    ],
    photo: 3,
  },
  {title: 'languages_and_origins', keys: ['languages', 'origin'], photo: 2},
  {title: 'future_of_project', keys: ['weddingProject', 'hasChildWithPartner', 'readyMarry'], photo: 1},
  {title: 'interests', keys: ['interests']},
  {title: 'my_personality_traits', keys: ['characterTraits']},
]

/** The answers about the partner whom the member is looking for. */
export const wishedKeys = (isWoman: boolean): ChipKey[] => [
  'ageRange',
  'origin',
  'location',
  'readyMarry',
  'hobbies',
  'languages',
  'characterTraits',
  'interests',
  'smoke',
  'eatHalal',
  'alcohol',
  'marital',
  'acceptingMyChildren',
  'hasChild',
  'weddingProject',
  'hasChildWithPartner',
  'degrees',
  'sect',
  'tallRange',
  'convertReligion',
  'religiousCommitment',
  'religiousPractice',
  'practiceSalat',
  'pilgrimage',
  ...(isWoman ? [] : ['veil' as const]),
]
