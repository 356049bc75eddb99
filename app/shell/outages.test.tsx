import {fireEvent, screen} from '@testing-library/react'
import {allowCutLine, BREAKDOWNS} from '#/app/testing/outages'
import {type App, openApp} from '#/app/testing/renderInApp'
import {showRatingApp} from '#/core/store/actions/session'
import {controls as inAppMessages} from '#/platform/vendors/inAppMessages'

async function rate(app: App) {
  app.dispatch(showRatingApp())
  fireEvent.click(await screen.findByLabelText('star-2'))
  fireEvent.click(screen.getByText('OK'))
}

const deeds = [
  ['a rating', 'POST /api/rating.json', rate],
  ['an answer to a survey', 'POST /api/v4/batch-survey', () => inAppMessages.isClicked('night_game/yes')],
  ['a promotion', 'GET /api/v4/offers/list', () => inAppMessages.isClicked('subscription/334')],
] as const

test.each(deeds.flatMap(([what, endpoint, act]) => BREAKDOWNS.map(fault => ({what, endpoint, act, fault}))))(
  '$what that fails with $fault is told as failed',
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
