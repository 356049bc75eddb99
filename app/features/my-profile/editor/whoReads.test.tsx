/*
 * Checks that the preview in the editor agrees with what another member reads on the same profile.
 * Answers are given in one app, the preview is opened, and the saved answers are then copied into
 * a second app in which the reader opens the profile. Both screens are reduced to the labels of
 * their chips, which makes them comparable. The second test adds that a private answer also hides
 * the answers that would reveal it.
 */
import {screen} from '@testing-library/react'
import {getDico} from '#/app/helpers/appUtils'
import {answer, pickerClosed, press} from '#/app/testing/editorSteps'
import {openApp, renderInApp, until} from '#/app/testing/renderInApp'
import {emptyLists} from '#/service/testing'
import {EditMyProfile} from './EditMyProfile'

type Editor = Awaited<ReturnType<typeof openEditor>>

/** With plain spaces, also before a French colon. */
const labelOf = (element: Element) => element.getAttribute('aria-label')!.replace(/\s/g, ' ')

/** The answers on the profile that is shown. The distance is left out, since it depends on the reader. */
async function chipsShown() {
  const blocks = await screen.findAllByLabelText('info-block')
  const labels = blocks.flatMap(block => [...block.querySelectorAll('[aria-label]')].map(labelOf))
  // The pattern relies on `labelOf` having turned a no-break space before the unit into a plain
  // one.
  return labels.filter(label => label !== 'info-block-title' && !/ km$/.test(label))
}

/**
 * `answers` replaces `me` and `you` as a whole, so nothing else that the member had answered there
 * remains.
 */
const openEditor = (as: string, answers: object) =>
  renderInApp(<EditMyProfile />, {as, prepare: service => Object.assign(service.member(as), answers)})

/** Saves the answers, and returns what the preview shows. */
async function preview(app: Editor) {
  await press('insight')
  await app.atRest()
  return chipsShown()
}

/** What `reader` reads on the profile of the member whose answers were edited in `app`. */
async function chipsReadBy(reader: string, {service}: Editor, as: string) {
  // Call it only after `preview`, which saves the edits. Before that the service still has the old
  // answers.
  const {id, me, you} = service.member(as)
  const app = await openApp({
    as: reader,
    // The second app has a service of its own, so the answers are copied over. Only `me` and `you`
    // are taken from the edited member.
    prepare(service) {
      emptyLists(service)
      Object.assign(service.member(as), {me, you})
    },
  })
  // The reader's own profile has to be loaded before another one is opened.
  await until(() => app.state.monprofil.monprofil.uuid)
  await app.navigate('Profile', {uuid: id})
  return chipsShown()
}

test.each([
  [
    'amina',
    'youssef',
    [
      ['my_card', 'first_dating_fantasy_title', 'first_dating_fantasy_1_pid', 'first_date'],
      ['my_card', 'work_after_marrage_title', 'work_after_marrage_1_pid', 'work_after_marrage_title'],
    ],
  ],
  [
    'youssef',
    'amina',
    [
      ['my_card', 'think_of_family_economic', 'family_economic_1_pid', 'think_of_family_economic'],
      ['my_card', 'future_wife_job_title', 'absolute_for', 'future_wife_job_title'],
      ['my_criterias', 'title_veil', 'wear_veil_hijab', 'door'],
    ],
  ],
])('what only %s is asked is read by %s', async (as, reader, questions) => {
  // Starts without answers, so that the chips can come only from the questions below.
  const app = await openEditor(as, {me: {}, you: {}})
  for (const [tab, label, option] of questions) {
    await press(tab!)
    await answer(label!, option!)
  }
  const previewed = await preview(app)
  // Also checks the order. A chip is made of a lead and the option, and the lead can differ from
  // the title of the question: `title_veil` in the editor becomes `door` on the profile.
  expect(previewed).toEqual(questions.map(([, , option, lead]) => `${getDico(lead!)} : ${getDico(option!)}`))
  expect(await chipsReadBy(reader, app, as)).toEqual(previewed)
})

/** Each with the key of the text that its chip begins with. */
const FOLLOW_UPS = {
  hasChild: 'i_have_children',
  childrenAge: 'description_additional_3_profile_details',
  acceptingMyChildren: 'accept_my_children',
  practiceSalat: 'i_practice_salat',
}

/**
 * Names come back in the order of `FOLLOW_UPS`, whatever the order of the chips, so the results
 * can be compared directly.
 */
const followUpsIn = (chips: string[]) =>
  Object.entries(FOLLOW_UPS).flatMap(([name, key]) => (chips.some(chip => chip.startsWith(getDico(key))) ? name : []))

// The last column holds what may still be told. Once the marital status is private, the number of
// children, their age and the wish about them must go, while `practiceSalat` stays, since it
// depends on the religious practice.
test.each([
  ['the marital status', 'description_additional_2_profile_details', 'marital_4_entity_woman', ['practiceSalat']],
  ['the number of children', 'i_have_children', 'description_additional_24_profile_details', ['practiceSalat']],
  [
    'the religious practice',
    'religious_practice_title',
    'religious_practice_4_pid',
    ['hasChild', 'childrenAge', 'acceptingMyChildren'],
  ],
])('whoever keeps %s private doesn’t give it away by the answers that followed', async (_, label, chosen, told) => {
  const app = await openEditor('amina', {
    me: {marital: [4], hasChild: 2, children_age: 2, religious_practice: [4], practiceSalat: 1},
    you: {accepting_my_children: 1},
  })
  // Proves that all four are shown at first. Otherwise their absence later would say nothing about
  // the private answer.
  expect(followUpsIn(await preview(app))).toEqual(Object.keys(FOLLOW_UPS))

  await press('age_filter_config')
  await press(label)
  await screen.findByLabelText('icon-back')
  await press(chosen)
  await press('keep_it_for_myself')
  await pickerClosed()
  const previewed = await preview(app)
  expect(followUpsIn(previewed)).toEqual(told)
  // The reader must be told no more than the preview shows, so hiding a chip in the preview alone
  // would fail here.
  expect(await chipsReadBy('karim', app, 'amina')).toEqual(previewed)
})
