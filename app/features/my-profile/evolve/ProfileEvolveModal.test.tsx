/*
 * Tests the prompt that asks a member for missing answers one page at a time. The first two tests
 * queue the modal in a running app and answer it while saves succeed or fail, and the third
 * renders it directly with a complete profile. Together they fix when a page moves on, when the
 * modal may be left early and when it closes by itself.
 */
import {screen} from '@testing-library/react'
import {getDico} from '#/app/helpers/appUtils'
import {press, SAVE} from '#/app/testing/editorSteps'
import {openApp, renderInApp, until} from '#/app/testing/renderInApp'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {addModalQueue} from '#/core/store/actions/notices'
import {ProfileEvolveModal} from './ProfileEvolveModal'

test('the prompt asks for the answers that are missing when it opens, and a page stays if its save fails', async () => {
  const app = await openApp({
    as: 'amina',
    prepare(service) {
      const {me} = service.member('amina')
      // Leaves four answers missing. The ones assigned next count as given, including the private
      // `readyMarry: 99`.
      for (const field of ['job', 'hobbies', 'languages', 'smoke']) delete me[field]
      Object.assign(me, {readyMarry: 99, body: [1], character_traits: [1], interests: [1]})
    },
  })
  await until(() => app.state.monprofil.monprofil.uuid)
  await app.atRest()
  // This is the service's own object, so later saves show up in it and the final check can use it
  // directly.
  const amina = app.service.member('amina')
  amina.me.job = [3]
  app.dispatch(getMyProfile(amina.id))
  // The prompt works out its pages once, when it opens. The reloaded profile must therefore be in
  // the store first, or the job would still be asked for.
  await until(() => app.state.monprofil.monprofil.myProfilInfo?.job)
  app.dispatch(addModalQueue('evolve'))
  await press('fill')

  await screen.findByText(getDico('i_practice_sport'))
  // Only the next save fails, so pressing the same button again succeeds and leads to the
  // languages.
  app.service.failNext(SAVE, {error: 'Not today'})
  await press('no_sports')
  await screen.findByText('Not today')
  await press('no_sports')
  await screen.findByText(getDico('most_popular_languages'))
  await press('keep_it_for_myself')
  await screen.findByText(getDico('my_relationship_with_tobacco'))
  await press('i_do_not_smoke')
  await press('to_register')
  await until(() => !screen.queryByText(getDico('my_relationship_with_tobacco')))
  // The private answer is 999 for languages but 99 elsewhere, and `smoke: 0` is a real answer
  // although it is falsy.
  expect(amina).toMatchObject({me: {job: [3], hobbies: [99], languages: [999], smoke: 0}, wasEncouraged: true})
})

test('it can only be closed early after a save has failed', async () => {
  const app = await openApp({as: 'amina', prepare: service => delete service.member('amina').me.readyMarry})
  await until(() => app.state.monprofil.monprofil.uuid)
  app.dispatch(addModalQueue('evolve'))
  await press('fill')
  const question = getDico('description_edit_3_my_profile')
  await screen.findByText(question)
  app.service.failAlways(SAVE, {status: 500})
  // Waits until the first prompt is gone, so that the check for `later` looks at the questionnaire
  // alone.
  await until(() => !screen.queryByText(getDico('fill')))
  expect(screen.queryByText(getDico('later'))).toBeNull()

  await press('keep_it_for_myself')
  await screen.findByText(getDico('error_invalid_response_object'))
  // The button appears only through the failed save. It closes the modal with the question still
  // unanswered.
  await press('later')
  await until(() => !screen.queryByText(question))
})

test('it closes at once if no answer is missing', async () => {
  const onDismiss = jest.fn()
  const answers = {
    readyMarry: 99,
    body: [1],
    job: [3],
    smoke: 0,
    hobbies: [99],
    languages: [999],
    character_traits: [1],
    interests: [1],
  }
  const app = await renderInApp(<ProfileEvolveModal visible={false} onDismiss={onDismiss} />, {
    as: 'amina',
    prepare: service => Object.assign(service.member('amina').me, answers),
  })
  // The answers are already stored when it becomes visible, so no page is left to show and it must
  // dismiss itself without a press.
  app.rerender(<ProfileEvolveModal visible onDismiss={onDismiss} />)
  await until(() => onDismiss.mock.calls.length === 1)
})
