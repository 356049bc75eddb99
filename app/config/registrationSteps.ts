/** The next step for each answer. If there is a step under `isQuorisant`, the sibling brand takes that one. */
type Branch = {default: string; [answer: string]: string}

/**
 * A plain string is a step with one successor, whatever was answered. Only a `Branch` looks at the
 * answers.
 */
type StepGraph = Record<string, string | Branch>

/**
 * The order of the keys matters as well as their values, since the progress bar counts positions
 * in this object. Number keys such as 99 become strings, so the answers 99 and '99' find the same
 * branch.
 */
const FIRST_STEPS = {
  EntityForm: 'AddFirstnameSpecial',
  AddFirstnameSpecial: 'BirthdayForm',
  BirthdayForm: 'OriginForm',
  OriginForm: 'FromForm',
  FromForm: 'CityForm',
  CityForm: 'GoogleApplePage',
  GoogleApplePage: 'AddPhoto',
  AddPhoto: 'WelcomeScreen',
  WelcomeScreen: 'Wedding',
  Wedding: 'MaritalForm',
  MaritalForm: {1: 'FeelPartnerHasChildren', 99: 'FeelPartnerHasChildren', default: 'EnfantsForm'},
  EnfantsForm: {0: 'FeelPartnerHasChildren', 99: 'FeelPartnerHasChildren', default: 'ChildrenAge'},
  ChildrenAge: 'FeelPartnerHasChildren',
  FeelPartnerHasChildren: 'HasChildWithPartner',
  HasChildWithPartner: 'TallForm',
  TallForm: 'DegreeForm',
  DegreeForm: 'ConvertReligionForm',
  ConvertReligionForm: {isQuorisant: 'SectForm', default: 'ReligiousCommitmentForm'},
  SectForm: 'ReligiousCommitmentForm',
  ReligiousCommitmentForm: 'ReligiousPracticeForm',
  ReligiousPracticeForm: {4: 'PracticeSalatForm', default: 'PartnerPracticeSalatForm'},
  PracticeSalatForm: 'PartnerPracticeSalatForm',
  PartnerPracticeSalatForm: 'PilgrimageForm',
}

/**
 * `FinishRegistration` is only ever a target and has no entry of its own, which is how the walk
 * ends with ''.
 */
const LAST_STEPS = {Summary: 'SuccessSummary', SuccessSummary: 'FinishRegistration'}

/** The order of the screens in the profile questionnaire. The progress bar follows from it too. */
export const FEMALE_STEP_UPDATE_MY_PROFILE: StepGraph = {
  ...FIRST_STEPS,
  PilgrimageForm: 'FirstDateFantasyForm',
  FirstDateFantasyForm: 'VeilForm',
  VeilForm: 'FamilyNonMarriageForm',
  FamilyNonMarriageForm: 'WorkAfterMarriageForm',
  WorkAfterMarriageForm: 'Summary',
  ...LAST_STEPS,
}

export const MALE_STEP_UPDATE_MY_PROFILE: StepGraph = {
  ...FIRST_STEPS,
  PilgrimageForm: 'FamilyNonMarriageForm',
  FamilyNonMarriageForm: 'FamilyEconomicForm',
  FamilyEconomicForm: 'WifeJobForm',
  WifeJobForm: 'Summary',
  ...LAST_STEPS,
}

type Answer = number | string

interface StepOptions {
  isMale?: boolean
  isQuorisant?: boolean
  /** The answers that were just saved. */
  value?: Answer | readonly Answer[] | false | null
}

/** The next step, or '' after the last. */
export function getNextStep(step: string, {isMale, isQuorisant, value}: StepOptions = {}): string {
  const graph = isMale ? MALE_STEP_UPDATE_MY_PROFILE : FEMALE_STEP_UPDATE_MY_PROFILE
  // Own keys only, so that an inherited name such as 'constructor' gives '' like any unknown step.
  const next = Object.hasOwn(graph, step) ? graph[step]! : ''
  if (typeof next === 'string') return next
  // 0 is a real answer and must pass: after `EnfantsForm` it leads to `FeelPartnerHasChildren`,
  // while a missing answer leads to `ChildrenAge`. This check precedes the one for the brand, so
  // without an answer the brand's step is skipped too.
  if (value === undefined || value === null || value === '' || value === false) return next.default
  if (isQuorisant && next.isQuorisant) return next.isQuorisant
  const answers = [value].flat() as Answer[]
  // The first answer with a branch of its own wins: [2, 4] after `ReligiousPracticeForm` passes
  // over 2 and takes the step under 4. An empty list takes the default. With `||` in place of
  // `??`, a found 0 would be lost.
  return next[answers.find(answer => Object.hasOwn(next, answer)) ?? 'default']!
}

/** The progress of the questionnaire at a step, from 0 to 1 with two decimals. */
export function getValueProcessStep(step: string, entity: number | undefined = 1) {
  const steps = Object.keys(entity === 1 ? MALE_STEP_UPDATE_MY_PROFILE : FEMALE_STEP_UPDATE_MY_PROFILE)
  // An unknown step has index -1, is raised to 0 and so shows the progress of the first step.
  const position = Math.max(steps.indexOf(step), 0) + 1
  return Math.floor((position * 100) / steps.length) / 100
}

const SIGN_UP_STEPS = [
  'ENTITY_FORM',
  'BIRTHDAY_FORM',
  'ORIGIN_FORM',
  'FROM_FORM',
  'FIRSTNAME_FORM',
  'SIGNUP_FORM',
  'CONGRATULATION',
  'UPLOAD_PHOTO_RULES',
  'UPLOAD_PHOTO',
  'ALMOST_DONE',
  'SITUATION_FAMILY',
  'HAS_CHILDREN',
  'CONVERT_RELIGION',
  'RELIGIOUS',
  'SECT',
  'DEGREE',
  'AIM_USING_APP',
  'TALL',
] as const

type SignUpStep = (typeof SIGN_UP_STEPS)[number]

/**
 * Maps each name to itself. The cast restores the exact pairs, which `Object.fromEntries` widens
 * to any string key.
 */
export const StepScreenRegister = Object.fromEntries(SIGN_UP_STEPS.map(step => [step, step])) as {
  readonly [Step in SignUpStep]: Step
}

/** The progress of the sign-up at a step, in percent. */
export function calculateStepRegister(step: string) {
  const position = Math.max(SIGN_UP_STEPS.indexOf(step as SignUpStep), 0) + 1
  // `UPLOAD_PHOTO` is the 9th of 18 steps, which gives 50; the first step gives 5, cut from 5.55.
  return Math.floor((position * 100) / SIGN_UP_STEPS.length)
}
