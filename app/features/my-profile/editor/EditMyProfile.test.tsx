/*
 * Runs the profile editor inside the whole app against a simulated service, and checks what is
 * sent, what is kept and what is shown. Most tests open the editor through `openEditor`, change
 * answers by pressing their labels, and leave a tab or the screen to cause a save. They then
 * compare the recorded requests with the service's own copy of the member. Held or failed requests
 * create the overlaps between loading, editing and saving.
 */
import {fireEvent, screen} from '@testing-library/react'
import {getDico} from '#/app/helpers/appUtils'
import {answer, pickerClosed, press, SAVE} from '#/app/testing/editorSteps'
import {openApp, type Start, until} from '#/app/testing/renderInApp'
import type {Picture} from '#/core/model/member'
import {changeForm} from '#/core/store/actions/forms'
import {getMyProfile, PROFILE_FORM} from '#/core/store/actions/myProfile'
import {controls as appState} from '#/platform/appState'
import {controls as position} from '#/platform/location'
import {controls as system} from '#/platform/permissions'
import type {Service} from '#/service'
import {emptyLists} from '#/service/testing'

const LOAD = 'GET /api/v4/profile/{{uuid}}'
const TOBACCO = 'relationship_with_tobacco'

async function openEditor(as = 'amina', prepare?: Start['prepare']) {
  const app = await openApp({
    as,
    at: ['EditMyProfile'],
    prepare(service) {
      // Known starting answers make the later choices real changes. The test's own `prepare` runs
      // afterwards, so it can override them.
      Object.assign(service.member(as).me, {smoke: 0, alcohol: 0})
      prepare?.(service)
    },
  })
  await app.atRest()
  // `saves` is a function because the requests have to be counted at the moment of the check.
  return Object.assign(app, {member: app.service.member(as), saves: () => app.service.requestsTo(SAVE)})
}

/**
 * Limited to textareas, because the row that opens the bio goes by the same label.
 */
const type = async (label: string, value: string) =>
  fireEvent.change(await screen.findByLabelText(getDico(label), {selector: 'textarea'}), {target: {value}})

// The first test ends with the app in the background, and the next ones must not start there.
afterEach(() => appState.becomes())

test('only a changed form is sent, and only once; when the app goes to the background, the visible form is sent silently', async () => {
  const app = await openEditor()
  await press('my_criterias')
  await press('my_card')
  await answer(TOBACCO, 'i_smoke_regularly')
  await press('my_criterias')
  await press('my_card')
  await until(() => app.state.updatedProfil.success)
  await press('my_criterias')
  await app.atRest()
  // Five changes of tab so far, but only the one right after the answer found something to send.
  expect(app.saves()).toHaveLength(1)

  // A copy as text, since the service's objects may be changed in place.
  const before = JSON.stringify([app.member.me, app.member.you, app.member.town])
  await screen.findByText(getDico('i_look_for'))
  appState.becomes('inactive')
  appState.becomes('background')
  await until(() => app.saves().length === 2)
  await app.atRest()
  // `slice(1)` drops the save made by the tab. The arrays must have equal length, so going
  // inactive and then to the background may cause just one more save. It carries no changed
  // wishes, and the member's data must come through it intact.
  expect(app.actions.filter(({type}) => type === 'UPDATE_PROFILE').slice(1)).toMatchObject([
    {silent: true, params: {you: {}}},
  ])
  expect(JSON.stringify([app.member.me, app.member.you, app.member.town])).toBe(before)
})

test('while the list of languages is loading, her own neither count as missing nor get lost in a save', async () => {
  // Assigned in `prepare`, which has to hold the request before the app starts and asks for the
  // list.
  let list!: ReturnType<Service['hold']>
  const app = await openApp({
    as: 'amina',
    at: ['EditMyProfile'],
    prepare(service) {
      list = service.hold('GET /api/v4/geonames/languages')
    },
  })
  const {me} = app.service.member('amina')
  // Copies the languages into an array, whether the service keeps one value or several, so that a
  // later change can't alter the expectation.
  const before = [me.languages].flat()
  await screen.findByText(getDico('description_edit_6_my_profile'))
  expect(screen.queryByText(getDico('to_fill'))).toBeNull()
  await answer(TOBACCO, 'i_smoke_regularly')
  await press('my_criterias')
  await until(() => app.state.updatedProfil.success)
  // The list is still held here, so the save went out while the names of her languages were
  // unknown.
  expect(me.languages).toEqual(before)
  list.release()
  await press('my_card')
  await screen.findByText('Arabe algérien, Français, Anglais')
})

test('edits made during a save are kept, even one that reverts the value being saved', async () => {
  const app = await openEditor()
  const held = app.service.hold(SAVE)
  await answer(TOBACCO, 'i_smoke_regularly')
  await answer('alcohol_consumption', 'description_edit_56_my_profile')
  await press('my_criterias')
  await held.arrived
  await press('my_card')
  await screen.findByText(getDico('i_smoke_regularly'))
  // The held save carries smoke 4 and alcohol 1. Going back to smoke 0 equals the value from
  // before that save, so a comparison with the old profile would find no edit and leave 4 in
  // place.
  await answer(TOBACCO, 'i_do_not_smoke')
  held.release()
  // Waits until the store has the result of the first save; only against that is smoke 0 a change
  // to send.
  await until(() => app.state.monprofil.monprofil.myProfilInfo?.alcohol?.id === 1)
  await press('insight')
  await until(() => app.saves().length === 2)
  await app.atRest()
  expect(app.member.me).toMatchObject({smoke: 0, alcohol: 1})
})

test('a reload shows changes from elsewhere and keeps the edit, and a failed save is repeated with the next one', async () => {
  const app = await openEditor()
  await answer(TOBACCO, 'i_smoke_regularly')
  // Changed directly in the service, as if from another device, while the smoking answer is still
  // unsaved.
  app.member.me.alcohol = 1
  app.dispatch(getMyProfile(app.member.id))
  await screen.findByText(getDico('description_edit_56_my_profile'))

  app.service.failNext(SAVE, {error: 'Not today'})
  // Going back saves as well, and this save is the one that fails.
  fireEvent.click(screen.getByLabelText('back'))
  await screen.findByText('Not today')
  await app.navigate('EditMyProfile')
  await screen.findByText(getDico('i_smoke_regularly'))
  await press('my_criterias')
  await until(() => app.member.me.smoke === 4)
  // Still 1, so the repeated save didn't put back the alcohol answer the editor had opened with.
  expect(app.member.me.alcohol).toBe(1)
})

test('the message about a refused first name is shown before the one that the rest was saved', async () => {
  const app = await openEditor()
  app.service.failNext('POST /api/v4/account/username', {error: 'Ce prénom est refusé'})
  // The name has a request of its own. Holding the other save fixes the order: the refusal arrives
  // first.
  const held = app.service.hold(SAVE)
  app.dispatch(changeForm(PROFILE_FORM, 'firstname', 'Zoé'))
  await press('my_criterias')
  await screen.findByText('Ce prénom est refusé')
  held.release()
  await until(() => app.state.updatedProfil.success)
  // Checked without waiting, so the refusal must still be on screen when the save succeeds.
  screen.getByText('Ce prénom est refusé')
  await screen.findByText(getDico('settings_updated'))
})

test('a load is repeated if a save was made during it', async () => {
  const app = await openEditor()
  // Opening the editor has already loaded the profile, so the count starts from there.
  const loads = app.service.requestsTo(LOAD).length
  const held = app.service.hold(LOAD)
  app.dispatch(getMyProfile(app.member.id))
  await held.arrived
  await answer(TOBACCO, 'i_smoke_regularly')
  await press('my_criterias')
  await until(() => app.state.updatedProfil.success)
  held.release()
  // One for the held load and one for its repetition, because the held answer may describe the
  // profile from before the save.
  await until(() => app.service.requestsTo(LOAD).length === loads + 2)
})

test('the answer "no sports" is kept, and a bio is checked for its length and then waits for moderation', async () => {
  const app = await openEditor('youssef', service => delete service.member('youssef').me.hobbies)
  await press('description_edit_5_my_profile')
  await press('no_sports')
  await pickerClosed()
  await press('description_edit_9_my_profile')
  // 59 characters are one too few; 60 is the shortest bio accepted.
  await type('description_edit_9_my_profile', 'a'.repeat(59))
  await press('to_register')
  await screen.findByText(getDico('summary_min_length', {min: 60}))
  await type('description_edit_9_my_profile', 'a'.repeat(60))
  await press('to_register')
  await pickerClosed()
  await press('my_criterias')
  await until(() => app.state.updatedProfil.success)
  // The new bio is in `newWords`, where it waits for the moderators. Pressing its row then shows
  // the waiting message.
  expect(app.member).toMatchObject({me: {hobbies: [99]}, newWords: 'a'.repeat(60)})

  await press('my_card')
  await screen.findByText(getDico('no_sports'))
  await press('description_edit_9_my_profile')
  await screen.findByText(getDico('your_bio_awaiting_moderation_take_up_to_24_hours_modify_once_it_approved'))
})

test('a bio can be deleted, and then isn’t in the preview either', async () => {
  const app = await openEditor()
  const {words} = app.member
  await press('description_edit_9_my_profile')
  await type('description_edit_9_my_profile', '')
  await press('to_register')
  await pickerClosed()
  await press('my_criterias')
  await until(() => app.state.updatedProfil.success)
  // An absent parameter would give null, so '' proves that the deletion was sent explicitly.
  expect(new URLSearchParams(app.saves()[0]?.body).get('me[summary]')).toBe('')
  await press('insight')
  // Waits for another text of the profile first; otherwise the absence of the bio could be seen
  // before the preview is drawn.
  await screen.findByText(app.member.says![0]!.words)
  expect(screen.queryByText(words)).toBeNull()
})

test('without a membership a question leads to the plans', async () => {
  // With no answers yet, the limit of three can't be what stops him.
  const app = await openEditor('youssef', service => Object.assign(service.member('youssef'), {says: []}))
  const [question] = await until(() => app.state.listProfilQuestion.data)
  await press('description_edit_10_my_profile')
  await press(question!.group.name!)
  await press(question!.sentence)
  await until(() => /Subscription$/.test(app.route()))
})

test('a bio that the moderators have refused is not sent again', async () => {
  const app = await openEditor()
  await press('description_edit_9_my_profile')
  await type('description_edit_9_my_profile', 'a'.repeat(60))
  await press('to_register')
  await pickerClosed()
  fireEvent.click(screen.getByLabelText('back'))
  await until(() => app.member.newWords)
  await app.atRest()
  // Acts as the refusal: the waiting bio disappears and the old one stays. The form had held the
  // new text, and the reload must not make it count as an unsent edit.
  delete app.member.newWords
  await app.answersTo(getMyProfile(app.member.id))
  await app.navigate('EditMyProfile')
  await press('my_criterias')
  await app.atRest()
  expect(app.saves()).toHaveLength(1)
})

test('a fourth question can only be answered once one of the three answers is deleted', async () => {
  const says = [1, 2, 3].map(question => ({question, words: `Réponse ${question}`}))
  const app = await openEditor('amina', service => Object.assign(service.member('amina'), {says}))
  const free = (await until(() => app.state.listProfilQuestion.data)).find(({id}) => id > 3)!
  await press('description_edit_10_my_profile')
  await press(free.group.name!)
  await press(free.sentence)
  // The last close button belongs to the third answer, as the next line confirms. Pressing the
  // free question again then opens the input.
  fireEvent.click(screen.getAllByLabelText('close').at(-1)!)
  await until(() => !screen.queryByText('Réponse 3'))
  await press(free.sentence)
  await screen.findByPlaceholderText(getDico('write_your_answer_here'))
})

test.each([
  ['allowed', 'granted', true, 'Grenoble'],
  ['allowed, but unknown', 'granted', false, 'my_country'],
  ['refused', 'denied', true, 'geolocation_unavailable'],
] as const)('finding the town with a position that is %s', async (_, grant, isKnown, next) => {
  await openEditor()
  // Access starts as denied, so the explanation comes before the system's question. `grant` is
  // what the system will reply to it.
  system.are('location', 'denied')
  system.willAnswer('location', grant)
  if (isKnown) position.is(45.19, 5.72)
  else position.isUnknown()
  await press('i_live_in')
  await press('continue')
  await screen.findByText(getDico('we_need_access_to_your_location'))
  await press('continue')
  await screen.findAllByText(getDico<string>(next))
})

test.each([
  ['sent at the next start', 0, 4],
  ['dropped if another phone has changed the answer since', 2, 2],
])('an edit that was unsaved when the app was closed is %s', async (_, saved, expected) => {
  // `was` is the answer the edit started from. With 0 still saved, the edit applies and gives 4;
  // with 2 saved, it no longer matches `was`, so 2 stays and nothing is sent.
  const left = {[PROFILE_FORM]: {values: {smoke: 4}, was: {smoke: 0}}}
  const {service, storage, ...app} = await openApp({
    as: 'amina',
    stored: {'unsavedEdits.2001': JSON.stringify(left)},
    prepare: service => Object.assign(service.member('amina').me, {smoke: saved}),
  })
  // The stored edit is removed in both cases, which makes this a sign that it has been dealt with.
  await until(async () => !(await storage.getItem('unsavedEdits.2001')))
  await app.atRest()
  expect(service.member('amina').me.smoke).toBe(expected)
  expect(service.requestsTo(SAVE)).toHaveLength(expected === saved ? 0 : 1)
})

/** The photos of the profile on screen, from the top, and whether they are blurred. */
const photosShown = () =>
  screen.queryAllByTestId('framed-photo').map(frame => {
    // A frame without an image gives empty strings instead of failing.
    const {src = '', outerHTML = ''} = frame.querySelector('img') ?? {}
    // Blurred means either a file from the blurred folder or a style such as blur(8px); blur(0px)
    // doesn't count.
    return [src.split('/').at(-1), src.includes('/blurred/') || /blur\([^0]/.test(outerHTML)]
  })

// The numbers are places in the member's photos: with DEFAULT, APPROVED, APPROVED, places 1 and 2
// are visible.
test.each<[string, Picture['state'][], boolean, number[]]>([
  ['a refused main photo', ['DELETED', 'APPROVED'], false, [1]],
  ['a main photo that waits for approval', ['DEFAULT', 'APPROVED', 'APPROVED'], false, [1, 2]],
  ['a first photo that waits for approval', ['DEFAULT'], false, []],
  ['a blurred main photo', ['APPROVED', 'APPROVED'], true, [0, 1]],
])('the preview shows %s as another member sees it', async (_, states, photosPrivate, visible) => {
  // Used for both apps below, so that the owner's preview and the other member's view start from
  // the same photos.
  function prepare(service: Service) {
    emptyLists(service)
    const member = service.member('amina')
    const photos = member.photos.slice(0, states.length).map((photo, place) => ({...photo, state: states[place]!}))
    Object.assign(member, {photosPrivate, photos})
  }
  const {member} = await openEditor('amina', prepare)
  const expected = visible.map(place => [member.photos[place]!.file, photosPrivate])
  await press('insight')
  await screen.findAllByLabelText('info-block')
  expect(photosShown()).toEqual(expected)

  const other = await openApp({as: 'karim', prepare, at: ['Profile', {uuid: member.id}]})
  await screen.findAllByLabelText('info-block')
  await other.atRest()
  expect(photosShown()).toEqual(expected)
})
