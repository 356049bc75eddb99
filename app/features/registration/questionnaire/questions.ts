/*
 * Describes the list questions of the questionnaire as data, so that one screen can show them all.
 * `QuestionScreen` takes the entry whose key equals the current route's name, calls its `answers`
 * with the member's entity, and uses the remaining properties for the titles, the progress and the
 * field to save. A new entry therefore also needs a route of the same name. `satisfies` checks
 * each entry against `Question` while keeping the exact keys, from which the screen derives its
 * route names.
 */
import type {TextKey} from '#/app/helpers/appUtils'
import type {PickerOption} from '#/app/ui/kit/uiKit'
import * as Answers from '#/core/model/answers'
import {VALUE_KEEP_ON_MYSELF as PRIVATE, VALUE_NO_MATTER} from '#/core/model/answerTables'

export interface Question {
  /** The name of the field in the form and in the profile. */
  field: string
  /** Set if the answer describes the partner whom the member is looking for. The profile saves it in this field. */
  partnerField?: string
  /**
   * Shown to everyone, except when the entity is 1 and `titleForMan` is set.
   */
  title: TextKey
  /** The title for men, if it is worded differently. */
  titleForMan?: TextKey
  /**
   * The screen memoises the result by question and entity, so it should depend on nothing else. It
   * is called as `question.answers(entity)`: a table's method that is listed directly, without an
   * arrow, gets the question as its `this` and mustn't expect its own table there.
   */
  answers: (entity: number) => readonly PickerOption[]
  /**
   * Adds the hint about multiple choices and lets several be ticked. A single ticked value is sent
   * as `field=1`, two as `field[0]=1` and `field[1]=4`.
   */
  multiple?: boolean
  /** Only women are asked, so the progress is calculated from the women's steps. */
  isForWomen?: boolean
}

/** The questions that are answered from a list, by their routes. Their order is defined in `getNextStep`. */
export const QUESTIONS = {
  Wedding: {
    field: 'weddingProject',
    title: 'description_additional_1_profile_details',
    // The arrow drops the entity. Passing `getAll` itself would hand it the entity as its first
    // argument.
    answers: () => Answers.WeddingProject.getAll(),
  },
  MaritalForm: {
    field: 'marital',
    title: 'description_additional_2_profile_details',
    answers: Answers.Marital.getAllByGenderWithoutSpecial,
  },
  EnfantsForm: {
    field: 'hasChild',
    title: 'i_have_children',
    answers: () => Answers.Child.getAllbyOptionsWithoutSpecial(false, true),
  },
  ChildrenAge: {
    field: 'children_age',
    title: 'description_additional_3_profile_details',
    // Asked only of members with children: answering "no children" leads straight past it.
    answers: () => Answers.ChildrenAge.getAll(),
  },
  FeelPartnerHasChildren: {
    field: 'feel_partner_has_children',
    title: 'description_additional_4_profile_details',
    titleForMan: 'description_additional_20_profile_details',
    answers: Answers.FeelPartnerHasChildren.getAllByGender,
  },
  HasChildWithPartner: {
    field: 'has_child_with_partner',
    title: 'description_additional_5_profile_details',
    titleForMan: 'description_additional_22_profile_details',
    answers: () => Answers.HasChildWithPartner.getAll(),
  },
  DegreeForm: {
    field: 'degree',
    title: 'description_additional_7_profile_details',
    answers: Answers.Degree.getAllForMyProfil,
  },
  SectForm: {field: 'sect', title: 'my_current_religious', answers: () => Answers.Sect.getAll([6, PRIVATE])},
  ReligiousCommitmentForm: {
    field: 'religious_commitment',
    title: 'my_religious_commitment',
    // The entity comes first in this call and the list second, while most tables here take the
    // list as their first argument.
    answers: entity => Answers.ReligiousCommitment.getAll(entity, [PRIVATE]),
  },
  ReligiousPracticeForm: {
    field: 'religious_practice',
    title: 'religious_practice_title',
    answers: () => Answers.ReligiousPractice.getAll(),
    multiple: true,
  },
  PracticeSalatForm: {
    field: 'practiceSalat',
    title: 'i_practice_salat',
    answers: () => Answers.PracticeSalat.getAll([2, VALUE_NO_MATTER, PRIVATE]),
  },
  PartnerPracticeSalatForm: {
    field: 'partner_practice_salat',
    partnerField: 'practiceSalat',
    title: 'my_partner_practice_salat',
    titleForMan: 'my_partner_practice_2_salat',
    // Shares its answer table with the question about the member's own prayer, but passes a
    // different list: `VALUE_NO_MATTER` isn't in it.
    answers: () => Answers.PracticeSalat.getAll([2, PRIVATE]),
  },
  PilgrimageForm: {field: 'pilgrimage', title: 'pilgrimage_title', answers: () => Answers.Pilgrimage.getAll([PRIVATE])},
  FirstDateFantasyForm: {
    field: 'first_dating_fantasy',
    title: 'first_dating_fantasy_title',
    // `isForWomen` below only changes how the progress is calculated. The screen doesn't compare
    // it with the entity, so it doesn't keep anyone from opening the route.
    answers: () => Answers.FirstDatingFantasy.getAll(),
    isForWomen: true,
  },
  VeilForm: {
    field: 'veil',
    title: 'i_wear',
    answers: () => Answers.Veil.getAll([VALUE_NO_MATTER, PRIVATE]),
    isForWomen: true,
  },
  FamilyNonMarriageForm: {
    field: 'think_family_non_marriage',
    title: 'my_position_marriage_without_civil_marriage',
    answers: () => Answers.FamilyNonMarriage.getAll(),
  },
  WorkAfterMarriageForm: {
    field: 'work_after_marriage',
    title: 'work_after_marrage_title',
    answers: () => Answers.WorkAfterMarriage.getAll(),
    isForWomen: true,
  },
  FamilyEconomicForm: {
    field: 'think_family_economics',
    title: 'think_of_family_economic',
    answers: () => Answers.FamilyEconomic.getAll(),
  },
  WifeJobForm: {field: 'think_wife_job', title: 'future_wife_job_title', answers: () => Answers.WifeJob.getAll()},
} satisfies Record<string, Question>
