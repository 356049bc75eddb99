/**
 * The seeded members. `members.ts` exports `members: Member[]`; their pictures are drawn when first asked
 * for: `photoJpeg(file, {width, blurred})` of `pictures.ts` gives the bytes.
 * Everything here is plain data that the service never changes: what happens to a member while the service runs is
 * kept in `LiveMember` (state.ts).
 */

export interface Member {
  /** Short name for tests, `service.member('amina')`. */
  handle: string
  /** A whole number above 1000, unique. */
  id: number
  /** The pseudonym. Sign-in takes it or the e-mail address, with the password. */
  login: string
  email: string
  password: string
  sex: 'man' | 'woman'
  name: string
  /** "YYYY-MM-DD"; the age follows from it. */
  birthday: string
  town: string
  region: string
  /** ISO 3166 code, "FR". */
  country: string
  latitude: number
  longitude: number
  /** ISO 3166 codes of the countries that the family comes from, usually one, at most four. */
  origin: string[]
  /** ISO 639 codes, "fr". */
  languages: string[]
  /** Own presentation, two to five lines. */
  words: string
  /** Answers to profile questions: the question's id (1 to 12, questions.ts) and the member's words. */
  says?: {question: number; words: string}[]
  /** The own answers. */
  me: OwnAnswers
  /** The answers wished for in a partner. */
  you: WishedAnswers
  /** The first one is the main photo. */
  photos: Photo[]
  membership: 'none' | 'premium'
  /** Whether the member is there when the service starts. */
  presence: 'online' | 'recently' | 'away'
  /** "YYYY-MM-DD". */
  joined: string
  hijab?: boolean
  /** Photos shown blurred until the member reveals them. */
  photosPrivate?: boolean
}

export interface Photo {
  /** "amina-1.jpg", the name that `photoJpeg` takes, also for smaller and blurred forms. */
  file: string
  /** Its true size in pixels. */
  width: number
  height: number
  /** Where the face is, in pixels of that size. */
  face: {x: number; y: number; w: number; h: number}
}

/** Answers are the ids that the service stores; 99 keeps an answer private. Leave out what the member did not answer. */
export interface OwnAnswers {
  /** Centimetres. */
  tall?: number
  /** 1 meeting, 2 friendship, 3 marriage, 4 friendship and more */
  aim?: number
  /** 1 slim, 7 athletic, 8 a few curves, 9 round */
  body?: number[]
  /** 1 below high school, 2 high school, 3 associate, 4 bachelor, 5 part of a master, 6 master and higher */
  degree?: number[]
  /** 1 management, 2 finance, 3 media, 4 computing, 5 retail, 6 construction, 7 self-employed, 8 retired,
   * 9 administration, 10 civil servant, 11 sales, 12 teaching, 13 legal, 14 health, 15 hotels and tourism,
   * 16 student, 17 other */
  job?: number[]
  /** 1 single, 3 separated, 4 divorced, 5 widowed */
  marital?: number[]
  /** 0 no, 1 one, 2 two, 4 three or more */
  hasChild?: number
  /** Wants children: 1 yes, 2 no, 3 perhaps */
  shallChild?: number
  /** 12 football, 4 basketball, 27 volleyball, 24 tennis, 31 handball, 16 swimming, 18 rugby, 6 boxing, 32 judo,
   * 11 climbing, 13 golf, 29 yoga, 34 hiking, 35 dance, 8 running, 30 weights, 36 table tennis, 37 chess,
   * 39 pilates, 10 riding, 19 skiing, 25 cycling, 41 kayak */
  hobbies?: number[]
  /** 1 never to 5 very often */
  sporty?: number
  /** 0 no, 1 yes */
  religious?: number
  /** 1 very religious, 2 moderate, 3 not practising */
  religious_commitment?: number
  /** 1 Ramadan, 2 reading the Koran, 3 Friday prayer, 4 salat, 5 zakat */
  religious_practice?: number[]
  /** 1 Sunni, 2 Shiite, 3 Ibadi, 4 Ahmadi, 5 Ismaili */
  sect?: number
  /** 1 alone, 2 with parents, 3 shared home, 5 with children */
  residence?: number[]
  /** 0 no, 4 regularly, 5 occasionally */
  smoke?: number
  /** 0 no, 1 yes */
  alcohol?: number
  /** 2 always, 1 when possible, 0 no */
  eatHalal?: number
  /** Women: 0 no, 1 hijab, 2 turban, 3 niqab */
  veil?: number
  /** Men: 1 close shave, 2 short beard, 3 medium beard, 4 moustache */
  hairiness?: number
  /** 1 as soon as possible, 2 in one to two years, 3 in three to four, 4 later */
  weddingProject?: number
  /** Up to 3 each; 1 and up. */
  character_traits?: number[]
  interests?: number[]
  /** Moving house for a partner: 1 ready, 2 not */
  readyMarry?: number
  /** 0 Muslim by birth, 1 converted */
  convertReligion?: number
  /** 1 every day, 3 sometimes, 0 never */
  practiceSalat?: number
  /** 1 hajj done, 2 umrah done, 3 soon */
  pilgrimage?: number
  /** Of the youngest child, 1 to 4 */
  children_age?: number
  /** 1 open, 2 neutral, 3 not interested */
  feel_partner_has_children?: number
  /** 1 soon, 2 and 3 later, 4 no */
  has_child_with_partner?: number
  /** A religious marriage without a civil one: 1 for, 2 on conditions, 3 indifferent, 4 against */
  think_family_non_marriage?: number
  /** Men, 1 to 3 */
  think_family_economics?: number
  /** Men, his wife's working: 1 for, 2 on conditions, 3 indifferent, 4 against */
  think_wife_job?: number
  /** Women, 1 or 2 */
  first_dating_fantasy?: number
  /** Women, 1 to 3 */
  work_after_marriage?: number
}

export interface WishedAnswers {
  age?: {min: number; max: number}
  /** Centimetres. */
  tall?: {min: number; max: number}
  /** ISO 3166 codes. */
  origin?: string[]
  /** 0 anywhere, 1 the same city, 2 region, 3 department, 4 country */
  range?: number[]
  body?: number[]
  degree?: number[]
  job?: number[]
  marital?: number[]
  /** As the own answers, or 5 "no matter". */
  hasChild?: number[]
  religious?: number
  religious_commitment?: number
  /** 4 that bothers me, 5 it doesn't */
  smoke?: number[]
  /** 1 that bothers me, 0 it doesn't */
  alcohol?: number
  veil?: number[]
  weddingProject?: number[]
  readyMarry?: number
  /** ISO 639 codes. */
  languages?: string[]
  character_traits?: number[]
  interests?: number[]
  /** 1 it is essential, 0 I don't care */
  eatHalal?: number
  religious_practice?: number[]
}
