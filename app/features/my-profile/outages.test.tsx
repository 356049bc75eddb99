/*
 * Drives the profile screens through every kind of breakdown that the test kit lists. The first
 * table is about loading: after each failure the retry button must send the request again, and the
 * last load must show its content. The second is about saving: each failure must be reported by
 * exactly one message, and the change must survive so that it can be sent again.
 */
import {screen} from '@testing-library/react'
import {getDico} from '#/app/helpers/appUtils'
import type {Destination} from '#/app/navigation/routeTypes'
import {answer, press, SAVE} from '#/app/testing/editorSteps'
import {allowCutLine, BREAKDOWNS, NONSENSE} from '#/app/testing/outages'
import {openApp, until} from '#/app/testing/renderInApp'
import {pressLabel} from '#/app/testing/screenOnTop'
import {banner} from '#/app/ui/banners/banner'
import type {EndpointName} from '#/service'

const PROFILE = 'GET /api/v4/profile/{{uuid}}'
const ORIGINS = 'GET /api/v4/geonames/origins'

/**
 * Returns a function, so that the table can hold the action and the test runs it later.
 */
const inSlot = (option: string) => async () => {
  await pressLabel('photo-slot-1')
  await press(option)
}

beforeEach(allowCutLine)

// The columns are the name, the screen, the endpoint that fails, the row to press before the load
// if there is one, and what appears once it has loaded. The last goes through `getDico`, even the
// plain texts "Au quotidien" and "Maroc".
test.each<[string, Destination[0], EndpointName, string | undefined, string]>([
  ['the account', 'MyAccount', PROFILE, undefined, 'edit_my_profil'],
  ['the editor', 'EditMyProfile', PROFILE, undefined, 'i_live_in'],
  ['the origins', 'EditMyProfile', ORIGINS, 'my_origins_are', 'most_popular_origins'],
  [
    'the languages',
    'EditMyProfile',
    'GET /api/v4/geonames/languages',
    'description_edit_6_my_profile',
    'most_popular_languages',
  ],
  ['the questions', 'EditMyProfile', 'GET /api/v4/profile-questions', 'description_edit_10_my_profile', 'Au quotidien'],
  ['the photos', 'BlurPhoto', 'GET /api/v4/photos/{{uuid}}', undefined, 'add_picture_avatar'],
  ['the age filter', 'EditMyDesires', 'GET /api/v3/ageFilter', undefined, 'my_account_reset'],
  ['the country filter', 'EditMyDesires', PROFILE, undefined, 'my_account_reset'],
  ['the countries to filter by', 'EditMyDesires', ORIGINS, 'age_filter_config', 'Maroc'],
])('%s: after any kind of failure the load can be repeated', async (_, route, endpoint, row, loaded) => {
  const app = await openApp({
    as: 'amina',
    // The endpoint fails from the start, so that the screen opens with a failed load and a retry
    // button.
    prepare(service) {
      service.member('amina').countryFilter = {enable: true, countries: ['FR']}
      service.failAlways(endpoint, NONSENSE)
    },
  })
  // Waits until the first requests of the app are over, so that they don't mix with those of the
  // screen under test.
  await until(() => app.route() && app.service.requestsTo(PROFILE).length)
  await app.atRest()
  await app.navigate(...([route] as Destination))
  if (row) await press(row)
  // Each turn replaces the fault and then presses retry on what the previous turn left behind. The
  // final `undefined` stands for no fault, so the last load succeeds.
  for (const fault of [...BREAKDOWNS, undefined]) {
    await app.atRest()
    app.service.recover()
    if (fault) app.service.failAlways(endpoint, fault)
    // Counted before the press, because only a growing number shows that the button belonged to
    // this load.
    const asked = app.service.requestsTo(endpoint).length
    // The feed beneath may also have a retry button.
    await until(async () => {
      await pressLabel(getDico('re_check'))
      await app.atRest()
      return app.service.requestsTo(endpoint).length > asked
    })
  }
  await screen.findByText(getDico(loaded))
})

// The last two columns are the action that sends the change and, where needed, the one that makes
// it beforehand.
test.each<[string, Destination[0], EndpointName, () => Promise<unknown>, (() => Promise<unknown>) | undefined]>([
  [
    'an answer',
    'EditMyProfile',
    SAVE,
    () => press('insight'),
    () => answer('relationship_with_tobacco', 'i_smoke_regularly'),
  ],
  [
    'an unblurring',
    'BlurPhoto',
    'POST /api/medias/{{uuid}}.json',
    () => pressLabel(getDico('validate')),
    () => pressLabel(getDico('blur_2_my_photo')),
  ],
  ['a deletion', 'BlurPhoto', 'DELETE /api/v4/photos/single/{{pictureId}}', inSlot('delete'), undefined],
  ['a main photo', 'BlurPhoto', 'PUT /api/v4/photos/main/{{pictureId}}', inSlot('put_in_main_photo'), undefined],
  [
    'an age filter',
    'EditMyDesires',
    'POST /api/v3/ageFilter',
    () => press('validate'),
    () => pressLabel(getDico('age_filter')),
  ],
  [
    'a country filter',
    'EditMyDesires',
    'POST /api/v4/pays-filter',
    () => press('validate'),
    () => pressLabel(getDico('country_filter')),
  ],
])('%s: any kind of failure is reported, and the change can be sent again', async (_, route, endpoint, send, edit) => {
  const app = await openApp({
    as: 'amina',
    at: [route] as Destination,
    // Gives the unblurring something to undo and the country filter something to change.
    prepare: service =>
      Object.assign(service.member('amina'), {photosPrivate: true, countryFilter: {enable: true, countries: ['FR']}}),
  })
  await app.atRest()
  // Done once, before the loop: each later turn must send the same change again, which fails if an
  // error has discarded it.
  await edit?.()
  // With the last fault the change was made, and only the answer is lost. If the app finds that out, there is nothing
  // to send again.
  const isFoundOut = route !== 'EditMyProfile'
  // An answer in the editor gets an extra turn without a fault, because there the lost answer is
  // reported as an error and the change still has to go through.
  for (const fault of isFoundOut ? BREAKDOWNS : [...BREAKDOWNS, undefined]) {
    // Success is expected without a fault, or if the line was cut and the app finds out that the
    // change was made.
    const isDone = !fault || (isFoundOut && fault.drop)
    const before = app.actions.length
    const asked = app.service.requestsTo(endpoint).length
    if (fault) app.service.failNext(endpoint, fault)
    await send()
    await until(() => app.service.requestsTo(endpoint).length > asked)
    await app.atRest()
    const told = app.actions.slice(before).filter(({type}) => /^SHOW_(ERROR|SUCCESS)_MESSAGE/.test(type))
    // Arrays must match in length, so a second message fails the test as well. The fault stands on
    // both sides so that a failure names it.
    expect([fault, told]).toMatchObject([fault, [{type: expect.stringMatching(isDone ? /SUCCESS/ : /ERROR/)}]])
    banner.hide()
  }
})
