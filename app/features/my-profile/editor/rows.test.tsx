/*
 * Checks which rows the editor shows and what it says in them, depending on the member's own
 * answers, brand, language and sex. The tests start from a member whose stored answers are set
 * beforehand and look for the translated labels on the screen. They also cover the percentages and
 * the page for the height, which have to follow edits before these are saved.
 */
import {screen} from '@testing-library/react'
import {getDico} from '#/app/helpers/appUtils'
import {answer, pickerClosed, press} from '#/app/testing/editorSteps'
import {renderInApp, type Start} from '#/app/testing/renderInApp'
import {EditMyProfile} from './EditMyProfile'

const HAS_CHILD = 'i_have_children'
const THEIR_AGE = 'description_additional_3_profile_details'
const PARTNER_PRAYS = 'description_edit_26_my_profile'
/**
 * The order matters: the first three labels are looked for on the member's own card, the last
 * three among the wishes, and the expected lists below follow the same order.
 */
const OPTIONAL = [HAS_CHILD, THEIR_AGE, 'i_practice_salat', 'has_child', 'im_looking_for_someone_who', PARTNER_PRAYS]

/**
 * Spaces are collapsed as the query does with the rendered text. The query throws if a label is
 * found more than once, so each must be unique on the tab.
 */
const shownOf = (labels: string[]) =>
  labels.filter(label => screen.queryByText(getDico(label).replace(/\s+/g, ' ').trim()))

/**
 * `prepare` comes after the spread, so one passed in `start` would be replaced.
 */
const openEditor = (as: string, answers: object, start?: Start) =>
  renderInApp(<EditMyProfile />, {as, ...start, prepare: service => Object.assign(service.member(as), answers)})

// The private answer 99 hides what would follow from it. With `hasChild: 2` the children's age is
// asked, with 99 only the question about children itself remains, and a private marital status
// removes that one too.
test.each<[string, object, object, string[]]>([
  ['nothing answered', {}, {}, []],
  ['never married', {marital: [1], hasChild: 0}, {marital: [1]}, []],
  ['divorced', {marital: [3], hasChild: 0}, {marital: [3]}, [HAS_CHILD, 'has_child']],
  ['children', {marital: [3], hasChild: 2}, {}, [HAS_CHILD, THEIR_AGE, 'im_looking_for_someone_who']],
  ['children, kept private', {marital: [3], hasChild: 99}, {}, [HAS_CHILD]],
  ['children, and a private marital status', {marital: [99], hasChild: 2}, {}, []],
  ['prayer', {religious_practice: [4]}, {}, ['i_practice_salat']],
  ['wishes from the sign-up or another app', {}, {practiceSalat: [1], hasChild: [1]}, ['has_child', PARTNER_PRAYS]],
])('the rows that depend on other answers, with: %s', async (_, me, you, rows) => {
  await openEditor('amina', {me, you})
  // Has to be read before the tab changes, while the member's own card is shown.
  const own = shownOf(OPTIONAL.slice(0, 3))
  await press('my_criterias')
  await screen.findByText(getDico('i_look_for'))
  expect([...own, ...shownOf(OPTIONAL.slice(3))]).toEqual(rows)
})

/**
 * In the order of the screen. The tests below look at the second and third and leave out the
 * first.
 */
const percentages = () => screen.getAllByText(/^\d+ ?%$/).map(({textContent}) => Number.parseInt(textContent, 10))

test('a man who was never married can complete his answers', async () => {
  const answers = {weddingProject: 1, feel_partner_has_children: 1, has_child_with_partner: 1, degree: [3]}
  await openEditor('youssef', {me: {marital: [1], tall: {actual: 180}, ...answers}})
  expect(percentages()[1]).toBe(100)
})

test('the page for the height offers to keep it private only while none is stored', async () => {
  await openEditor('amina', {me: {}})
  await press('description_additional_6_profile_details')
  await screen.findByText(getDico('keep_it_for_myself'))
  await press('to_register')
  await pickerClosed()
  // The height now has a value in the form, though nothing has been sent, so the page offers to
  // cancel instead.
  await press('description_additional_6_profile_details')
  await press('cancel')
  await pickerClosed()
})

test('a percentage is updated before the answers are saved', async () => {
  await openEditor('amina', {me: {}})
  expect(percentages().slice(1)).toEqual([0, 0])
  await answer('i_wear_veil', 'wear_veil_hijab')
  // The editor hasn't been left in between, so the new percentage comes from the form and not from
  // a saved profile.
  expect(percentages().slice(1)).toEqual([0, 12])
})

test.each([
  ['karim', 'description_edit_35_my_profile_en_for_the_man'],
  ['amina', 'description_edit_35_my_profile_en_for_the_women'],
])('in English the labels for the wishes of %s are worded for the partner’s sex', async (as, label) => {
  await openEditor(as, {}, {brand: 'quorisant', lang: 'en'})
  await press('my_criterias')
  await screen.findByText(getDico(label))
})
