/*
 * Drives the editor through its screen and checks that what a member enters is still there after a
 * restart. The first test works through a table of fields, finds each row and its options from the
 * app's current state, presses them, unmounts the editor so that the edits are sent, and renders a
 * second editor whose service holds what the first one saved. The second test does the same for
 * the name, town, bio and questions, and also lets the requests fail, so that the values must come
 * back from the edits kept on the device.
 */
import {fireEvent, screen} from '@testing-library/react'
import {getDico} from '#/app/helpers/appUtils'
import {answer, pickerClosed, press, SAVE} from '#/app/testing/editorSteps'
import {openApp, renderInApp, type Start, until} from '#/app/testing/renderInApp'
import {buildCriteriaAnswerLists, buildMyAnswerLists} from './answerLists'
import {criteriaGroups} from './criteriaRows'
import {EditMyProfile} from './EditMyProfile'
import {profileGroups} from './profileRows'

type App = Awaited<ReturnType<typeof renderInApp>>
type Side = 'me' | 'you'

/** The positions of the options to press, or the keys to press on each thumb of a slider and the resulting values. */
type Entry = number[] | {keys: string[]; stored: object; shown: RegExp}
type Table = Record<string, Entry>

/**
 * Answers that both sides share. Each table must name precisely the rows that are shown in the
 * end, because the test compares its keys with the fields of those rows. Rows that only some cases
 * have are added in the cases themselves.
 */
const BOTH: Table = {
  origin: [0, 1],
  readyMarry: [1],
  languages: [1, 2],
  interests: [0, 2, 3],
  smoke: [1],
  alcohol: [1],
  eatHalal: [1],
  marital: [1],
  weddingProject: [1],
  hasChild: [1],
  has_child_with_partner: [1],
  degree: [2],
  convertReligion: [0],
  religious_commitment: [1],
  religious_practice: [0, 1],
  practiceSalat: [0],
  pilgrimage: [1],
}
/**
 * A key after the spread replaces the value from `BOTH` but keeps its place in the order, so
 * `smoke` is pressed at position 2 here instead of 1, still before `alcohol`.
 */
const OWN: Table = {
  ...BOTH,
  body: [1],
  hobbies: [0, 4],
  job: [3],
  character_traits: [1, 2],
  smoke: [2],
  children_age: [1],
  feel_partner_has_children: [1],
  think_family_non_marriage: [1],
  tall: {keys: ['End'], stored: {actual: 250}, shown: /2m50/},
}
/**
 * A slider with two thumbs takes one key for each. For `age` the lower thumb moves up and the
 * upper one down, which leaves 19 to 98.
 */
const WISHED: Table = {
  ...BOTH,
  range: [1],
  hobbies: [0],
  character_traits: [4],
  accepting_my_children: [1],
  age: {keys: ['ArrowRight', 'ArrowLeft'], stored: {min: 19, max: 98}, shown: /19.+98/},
  tall: {keys: ['ArrowRight', 'ArrowLeft'], stored: {min: 141, max: 249}, shown: /1m41.+2m49/},
}

const SIDES = {
  me: {tab: 'my_card', form: 'EditProfileForm', groups: profileGroups, lists: buildMyAnswerLists},
  you: {tab: 'my_criterias', form: 'EditCriteriaForm', groups: criteriaGroups, lists: buildCriteriaAnswerLists},
}
/**
 * An id, unlike the numbers in the tables, which are positions.
 */
const PRAYER = 4

/**
 * Works from the state at the moment of the call, so a row that depends on another answer is found
 * only once the form holds that answer. Call it again after each change.
 */
function rowsOf({state}: App, side: Side) {
  const profile = state.monprofil.monprofil
  const values = state.form[SIDES[side].form]?.values ?? {}
  return SIDES[side].groups({profile, values, unit: 'meter'}).flatMap(({rows}) => rows)
}

/**
 * Positions count from 0 after the entries with a `type` are removed, so `[0, 2, 3]` gives the
 * first, third and fourth options that can be pressed.
 */
function optionsOf({state}: App, side: Side, field: string, places: number[]) {
  const {entity = 0, countryCode} = state.monprofil.monprofil
  const lists = SIDES[side].lists({entity, countryCode, origins: state.origins.data, languages: state.languages.data})
  // Prayer is selected from the start, so that its row is shown, and must not be pressed.
  const offered = lists[field]!.filter(({id, type}) => !type && !(field === 'religious_practice' && id === PRAYER))
  return places.map(place => offered[place]!)
}

async function openEditor(side: Side, start: Start) {
  const app = await renderInApp(<EditMyProfile />, start)
  await app.atRest()
  await press(SIDES[side].tab)
  return app
}

test.each<[string, Side, Start['brand'], Table]>([
  ['amina', 'me', 'quorisant', {...OWN, sect: [1], first_dating_fantasy: [1], veil: [3], work_after_marriage: [1]}],
  ['youssef', 'me', 'velunora', {...OWN, think_family_economics: [1], think_wife_job: [1]}],
  ['sarah', 'you', 'velunora', WISHED],
  ['karim', 'you', 'quorisant', {...WISHED, sect: [1], veil: [0]}],
])(
  'every answer of %s (%s, %s) is saved by the service and shown in its row after a restart',
  async (as, side, brand, table) => {
    const app = await openEditor(side, {
      as,
      brand,
      // The sources are merged from left to right and only at the top level. With side `me` the
      // second object replaces `{hasChild: 2}`, so the member starts with prayer alone. With side
      // `you` both stay: two children as an own answer, and prayer as a wish.
      prepare: service =>
        Object.assign(service.member(as), {me: {hasChild: 2}}, {[side]: {religious_practice: [PRAYER]}}),
    })
    const expected: Record<string, {stored: unknown; shown: (string | RegExp)[]}> = {}

    // The order of the table matters. A row such as `children_age` is shown only after `hasChild`
    // has been answered, which comes earlier, and `until` waits for it to appear.
    for (const [field, entry] of Object.entries(table)) {
      const {label} = await until(() => rowsOf(app, side).find(row => row.field === field))
      if (Array.isArray(entry)) {
        const options = optionsOf(app, side, field, entry)
        await answer(label, ...options.map(({name}) => name!))
        // Prayer was selected before the first press, so its id comes first: `[0, 1]` is expected
        // as 4 followed by the ids of the two pressed options.
        const ids = [...(field === 'religious_practice' ? [PRAYER] : []), ...options.map(({id}) => id)]
        expected[field] = {stored: ids, shown: options.map(({name}) => getDico(name))}
      } else {
        await press(label)
        await screen.findByLabelText('icon-back')
        for (const [thumb, key] of entry.keys.entries()) {
          // The index of the key picks the thumb by its place in the document, so the lower thumb
          // has to come first.
          fireEvent.keyDown(document.querySelectorAll('[role=slider]')[thumb]!, {key})
        }
        await press('to_register')
        await pickerClosed()
        expected[field] = {stored: [entry.stored], shown: [entry.shown]}
      }
    }
    // Fails if a row is shown that the table doesn't answer, so a new row can't go untested. Both
    // sides are sorted because the order of the table isn't that of the screen.
    expect(
      rowsOf(app, side)
        .map(({field}) => field)
        .sort(),
    ).toEqual(Object.keys(table).sort())

    app.unmount()
    // Unmounting sends the edits. The member can be read from the service only after that save has
    // succeeded.
    await until(() => app.state.updatedProfil.success)
    const {me, you} = app.service.member(as)
    const again = await openEditor(side, {as, brand, prepare: service => Object.assign(service.member(as), {me, you})})

    for (const {field, label} of rowsOf(again, side)) {
      const {stored, shown} = expected[field]!
      // Wrapping and flattening gives single answers and lists the same shape: `3` and `[3]` both
      // become `[3]`, and a slider's object becomes a list with one object. The field is included
      // so that a failure names it.
      expect([field, [{me, you}[side][field]].flat()]).toEqual([field, stored])
      // The query collapses whitespace in the rendered text but not in the string it is given, so
      // the label needs the same treatment. The last match is used, since the label may occur more
      // than once.
      const row = (await screen.findAllByText(getDico(label).replace(/\s+/g, ' ').trim()))
        .at(-1)!
        .closest('[role=button]')
      for (const text of shown) expect(row?.textContent).toMatch(text)
    }
  },
)

/**
 * Decomposed on purpose: "è" is two code points here, "e" and a combining accent. The text must
 * come back from the service in this same form.
 */
const BIO = 'Je cherche une personne douce et sincère, avec qui bâtir un foyer paisible.'.normalize('NFKD')
const SAYING = 'Un thé à la menthe, en famille.'

const type = async (label: string, value: string) =>
  fireEvent.change(await screen.findByLabelText(label, {selector: 'input, textarea'}), {target: {value}})

/** Restarts the app. The service keeps the member, and the device keeps the unsaved edits. */
async function restart(app: Awaited<ReturnType<typeof openApp>>) {
  // Edits are copied only once the app is at rest, so that no request or write is still changing
  // them.
  await app.atRest()
  const member = app.service.member('amina')
  const stored = {'unsavedEdits.2001': await app.storage.getItem('unsavedEdits.2001')}
  const prepare: Start['prepare'] = service => Object.assign(service.member('amina'), member)
  return openApp({as: 'amina', at: ['EditMyProfile'], stored, prepare})
}

test.each([
  ['that were saved', false],
  ['whose save failed, but for the first name,', true],
])('first name, town, bio and questions %s are shown in their rows after a restart', async (_, fails) => {
  let app = await openApp({
    as: 'amina',
    at: ['EditMyProfile'],
    // `toMatchObject` compares the length of arrays too, so `says` must start empty for the single
    // expected answer to match.
    prepare: service => Object.assign(service.member('amina'), {canRename: true, says: []}),
  })
  const [question] = await until(() => app.state.listProfilQuestion.data)
  await press('description_edit_1_my_profile')
  await type('input-username', 'Mina')
  await press('to_register')
  await until(() => app.route() === 'EditMyProfile')

  await press('i_live_in')
  await press('find_an_address')
  fireEvent.click(await screen.findByLabelText('option-FR'))
  await press('continue')
  await type('postal_code', '38000')
  await press('continue')
  await press('Grenoble')
  await press('to_register')
  await pickerClosed()

  await press('description_edit_9_my_profile')
  await type(getDico('description_edit_9_my_profile'), BIO)
  await press('to_register')
  await pickerClosed()

  await press('description_edit_10_my_profile')
  await press(question!.group.name!)
  await press(question!.sentence)
  await type(question!.sentence, SAYING)
  await press('save')
  // The first press leads to a page with a cancel button, and the second press saves there.
  // Without this wait both could land on the same page.
  await screen.findByText(getDico('cancel'))
  await press('save')
  await pickerClosed()

  const requests = [SAVE, 'POST /api/v4/profile-questions/answer', 'POST /api/v4/account/username'] as const
  // Must come before the navigation, because leaving the editor is what sends the requests.
  if (fails) for (const request of requests) app.service.failAlways(request, {status: 503})
  await app.navigate('MyAccount')
  await until(() => app.service.requestsTo(SAVE).length)
  // From here on `app.service` is a new service, so the requests counted below are only those made
  // after the restart.
  app = await restart(app)
  // A first name whose request failed isn't sent again after the restart, unlike the town, bio and
  // question, so the old name is expected.
  const name = fails ? 'Amina' : 'Mina'
  for (const text of [name, 'Grenoble', BIO, question!.sentence]) await screen.findAllByText(text)

  await press('my_criterias')
  await app.atRest()
  // Edits left on the device are sent once at the start. If everything was saved before, nothing
  // may be sent.
  expect(app.service.requestsTo(SAVE)).toHaveLength(fails ? 1 : 0)
  expect(app.service.member('amina')).toMatchObject({
    name,
    town: 'Grenoble',
    newWords: BIO,
    says: [{question: question!.id, words: SAYING}],
  })
  expect(await app.storage.getItem('unsavedEdits.2001')).toBeNull()
})
