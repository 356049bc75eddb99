import {screen} from '@testing-library/react'
import {getDico} from '#/app/helpers/appUtils'
import {answer, press} from '#/app/testing/editorSteps'
import {renderInApp, type Start} from '#/app/testing/renderInApp'
import {EditMyProfile} from './EditMyProfile'

const HAS_CHILD = 'i_have_children'
const THEIR_AGE = 'description_additional_3_profile_details'
const OPTIONAL = [HAS_CHILD, THEIR_AGE, 'i_practice_salat', 'has_child', 'im_looking_for_someone_who']

const shownOf = (labels: string[]) =>
  labels.filter(label => screen.queryByText(getDico(label).replace(/\s+/g, ' ').trim()))

const openEditor = (as: string, answers: object, start?: Start) =>
  renderInApp(<EditMyProfile />, {as, ...start, prepare: service => Object.assign(service.member(as), answers)})

test.each<[string, object, object, string[]]>([
  ['nothing answered', {}, {}, []],
  ['never married', {marital: [1], hasChild: 0}, {marital: [1]}, []],
  ['divorced', {marital: [3], hasChild: 0}, {marital: [3]}, [HAS_CHILD, 'has_child']],
  ['children', {marital: [3], hasChild: 2}, {}, [HAS_CHILD, THEIR_AGE, 'im_looking_for_someone_who']],
  ['prayer', {religious_practice: [4]}, {}, ['i_practice_salat']],
])('the rows that depend on other answers, with: %s', async (_, me, you, rows) => {
  await openEditor('amina', {me, you})
  const own = shownOf(OPTIONAL.slice(0, 3))
  await press('my_criterias')
  await screen.findByText(getDico('i_look_for'))
  expect([...own, ...shownOf(OPTIONAL.slice(3))]).toEqual(rows)
})

test('a percentage is updated before the answers are saved', async () => {
  await openEditor('amina', {me: {}})
  const percentages = () => screen.getAllByText(/^\d+ ?%$/).map(({textContent}) => Number.parseInt(textContent, 10))
  expect(percentages().slice(1)).toEqual([0, 0])
  await answer('i_wear_veil', 'wear_veil_hijab')
  expect(percentages().slice(1)).toEqual([0, 11])
})

test.each([
  ['karim', 'description_edit_35_my_profile_en_for_the_man'],
  ['amina', 'description_edit_35_my_profile_en_for_the_women'],
])('in English the labels for the wishes of %s are worded for the partner’s sex', async (as, label) => {
  await openEditor(as, {}, {brand: 'quorisant', lang: 'en'})
  await press('my_criterias')
  await screen.findByText(getDico(label))
})
