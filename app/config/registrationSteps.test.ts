/*
 * Pins down the walk through the profile questionnaire and the two progress figures. Single steps
 * are checked with chosen answers, then both questionnaires are walked from end to end.
 */
import {calculateStepRegister, getNextStep, getValueProcessStep} from './registrationSteps'

// The last row is a name that every plain object inherits. It must count as an unknown step and
// not return the inherited function.
test.each([
  ['MaritalForm', {value: 1}, 'FeelPartnerHasChildren'],
  ['MaritalForm', {value: '99'}, 'FeelPartnerHasChildren'],
  ['MaritalForm', {value: 2}, 'EnfantsForm'],
  ['MaritalForm', undefined, 'EnfantsForm'],
  ['EnfantsForm', {value: 0}, 'FeelPartnerHasChildren'],
  ['EnfantsForm', {}, 'ChildrenAge'],
  ['ConvertReligionForm', {isQuorisant: true, value: 1}, 'SectForm'],
  ['ConvertReligionForm', {isQuorisant: true}, 'ReligiousCommitmentForm'],
  ['ConvertReligionForm', {value: 1}, 'ReligiousCommitmentForm'],
  ['ReligiousPracticeForm', {value: [2, 4]}, 'PracticeSalatForm'],
  ['ReligiousPracticeForm', {value: [2, 3]}, 'PartnerPracticeSalatForm'],
  ['PilgrimageForm', {isMale: true}, 'FamilyNonMarriageForm'],
  ['PilgrimageForm', {isMale: false}, 'FirstDateFantasyForm'],
  ['FinishRegistration', undefined, ''],
  ['constructor', undefined, ''],
])('after %s with %j the next step is "%s"', (step, options, next) => {
  expect(getNextStep(step, options)).toBe(next)
})

test('both questionnaires lead from the first step to the last, whatever the answers', () => {
  for (const isMale of [true, false]) {
    for (const value of [0, 1, 4, 99]) {
      const walked = ['EntityForm']
      // The limit turns a circle in the graph into a failed expectation instead of an endless
      // loop.
      while (walked.at(-1) && walked.length < 40)
        walked.push(getNextStep(walked.at(-1)!, {isMale, isQuorisant: true, value}))
      expect(walked.slice(-2)).toEqual(['FinishRegistration', ''])
    }
  }
})

// Fractions are cut, not rounded: `AddPhoto` is the 8th of 29 steps for entity 1, so 27.58 percent
// gives 0.27. `VeilForm` is missing from that list and counts as the first step.
test.each([
  ['EntityForm', 1, 0.03],
  ['AddPhoto', 1, 0.27],
  ['AddPhoto', 2, 0.26],
  ['FromForm', 2, 0.16],
  ['SuccessSummary', 2, 1],
  ['VeilForm', 2, 0.86],
  ['VeilForm', undefined, 0.03],
])('the progress bar at %s of %s shows %d', (step, entity, progress) => {
  expect(getValueProcessStep(step, entity)).toBe(progress)
})

test.each([
  ['ENTITY_FORM', 5],
  ['UPLOAD_PHOTO', 50],
  ['TALL', 100],
  ['NO_STEP', 5],
])('the sign-up at %s is %d percent complete', (step, percent) => {
  expect(calculateStepRegister(step)).toBe(percent)
})
