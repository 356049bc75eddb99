/*
 * Lets requests fail and checks what the member gets: an error message while Discovery stays open,
 * or a written review that survives for a second attempt. The tests wait for the app to rest
 * before they set the fault, so that it hits the deed and not the opening of the app.
 */
import {fireEvent, screen} from '@testing-library/react'
import {allowCutLine, BREAKDOWNS} from '#/app/testing/outages'
import {type App, openApp, until} from '#/app/testing/renderInApp'
import {pressText} from '#/app/testing/screenOnTop'
import {showRatingApp} from '#/core/store/actions/session'
import {controls as inAppMessages} from '#/platform/vendors/inAppMessages'

async function rate(app: App) {
  app.dispatch(showRatingApp())
  fireEvent.click(await screen.findByLabelText('star-2'))
  fireEvent.click(screen.getByText('OK'))
}

test('a review that could not be sent is kept, and can be sent again', async () => {
  const RATING = 'POST /api/rating.json'
  const app = await openApp({as: 'youssef', at: ['Discovery']})
  await app.atRest()
  app.service.failNext(RATING, {error: 'Pas maintenant'})
  app.dispatch(showRatingApp())
  await pressText('OK')
  fireEvent.change(await screen.findByLabelText('input-review'), {target: {value: 'Elle m’a trouvé !'}})
  await pressText('OK')
  await screen.findByText('Pas maintenant')
  // Nothing is typed again here, so the second request can only carry the review if the field has
  // kept it.
  await pressText('OK')
  await until(() => !screen.queryByLabelText('input-review'))
  // The failed request counts too. Two entries also show that the first OK, which led to the
  // input, sent nothing.
  const sent = app.service.requestsTo(RATING).map(({body}) => body.includes('Elle m’a trouvé !'))
  expect(sent).toEqual([true, true])
})

const deeds = [
  ['a rating', 'POST /api/rating.json', rate],
  ['an answer to a survey', 'POST /api/v4/batch-survey', () => inAppMessages.isClicked('night_game/yes')],
  ['a promotion', 'GET /api/v4/offers/list', () => inAppMessages.isClicked('subscription/334')],
] as const

// Crosses each deed with each fault: two faults would give six tests for the three deeds.
test.each(deeds.flatMap(([what, endpoint, act]) => BREAKDOWNS.map(fault => ({what, endpoint, act, fault}))))(
  '$what that fails with $fault shows an error',
  async ({endpoint, act, fault}) => {
    allowCutLine()
    const app = await openApp({as: 'youssef', at: ['Discovery']})
    await app.atRest()
    app.service.failAlways(endpoint, fault)
    await act(app)
    expect((await screen.findByLabelText('xmpp-message')).textContent).toMatch(/réessaye/)
    expect(app.route()).toBe('Discovery')
  },
)
