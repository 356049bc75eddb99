/*
 * Checks that failing requests neither close a member's profile nor change it. Each test starts
 * from an app at rest, opens the profile and lets endpoints fail in the ways listed in `OUTAGES`.
 * In the first test the profile itself can't be loaded, in the second an action on the loaded
 * profile fails.
 */
import {fireEvent, screen} from '@testing-library/react'
import {breakDown, isToldInEachOutage, OUTAGES} from '#/app/testing/outages'
import {openApp, until} from '#/app/testing/renderInApp'
import {blockPerson, revertProfile} from '#/core/store/actions/blocking'
import {sendProfileReaction} from '#/core/store/actions/invitations'
import {reportProfil, reportProfileContent} from '#/core/store/actions/profiles'
import {emptyLists} from '#/service/testing'

const PROFILE = 'GET /api/v4/profile/{{uuid}}'
const KARIM = 3001

/**
 * Waits for the viewer's own data first, so that a test's outage begins only after it has arrived.
 */
async function openAtRest() {
  const app = await openApp({as: 'amina', prepare: emptyLists})
  await until(() => app.state.monprofil.monprofil.uuid)
  await app.atRest()
  return app
}

test.each(OUTAGES)('with %s a member is not said to have left, and can be asked for again', async (_name, fault) => {
  const app = await openAtRest()
  // Must come before the navigation, so that the first load of the profile already fails.
  breakDown(app.service, [PROFILE], fault)
  await app.navigate('Profile', {uuid: KARIM})
  await screen.findByText(/réessayer/)
  expect(app.route()).toBe('Profile')
  // The service has to work again before the press, as the same button must now load the profile.
  app.service.recover()
  fireEvent.click(screen.getAllByText('Réessayer').at(-1)!)
  await screen.findAllByText('Discuter avec Karim')
})

// Each row pairs an endpoint with the action that fails with it.
test.each([
  ['POST /api/v4/blacklist/ban/{{uuid}}', blockPerson(KARIM)],
  ['POST /api/link/report/{{threadId}}.json', reportProfil({to: KARIM, type: 1, description: '', blacklist: 0})],
  ['POST /api/v4/profile/report/content', reportProfileContent(KARIM, 1)],
  ['POST /api/v4/profile/revert/{{uuid}}', revertProfile(KARIM)],
  ['POST /api/v4/reaction/{{uuid}}/{{type}}', sendProfileReaction({uuid: KARIM, reactionType: 'clap', answerId: 3})],
] as const)('a failure of %s is reported, and leaves the profile unchanged', async (endpoint, action) => {
  const app = await openAtRest()
  await app.navigate('Profile', {uuid: KARIM})
  await screen.findAllByText('Discuter avec Karim')
  // For two of them any answer without errors counts as success.
  const outages = OUTAGES.filter(([, {body}]) => !(body && /content|revert/.test(endpoint)))
  // With the profile the app would find out that a block was carried out.
  await isToldInEachOutage(app, [endpoint, PROFILE], () => app.dispatch(action), outages)
  expect(app.route()).toBe('Profile')
  // An assertion too: `getAllByText` throws if nothing matches.
  screen.getAllByText('Discuter avec Karim')
})
