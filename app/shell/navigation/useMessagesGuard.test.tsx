/*
 * Tests what a press on the messages tab does, in the whole app against a service whose answers
 * each test sets. Some answers are replaced, others are held back until the test releases them, so
 * that a press can come before the data. The route then shows whether the guard opened the tab,
 * offered a membership or let the press lapse.
 */
import {fireEvent, screen} from '@testing-library/react'
import {getDico} from '#/app/helpers/appUtils'
import {openApp, until} from '#/app/testing/renderInApp'
import type {Service} from '#/service'

const LIST = 'GET /api/v4/thread/list'
const noThreads = {body: {CONTENT: {threads: []}}}
const noTeamMessages = {body: {CONTENT: {messages: []}}}

test.each([
  {who: 'with a membership and no conversation', as: 'karim', hasTalked: false, opens: /^Messages$/},
  {who: 'with a conversation and no membership', as: 'youssef', hasTalked: true, opens: /^Messages$/},
  {who: 'with neither', as: 'youssef', hasTalked: false, opens: /Subscription$/},
])('the tab of the messages, for a member $who, opens $opens', async ({as, hasTalked, opens}) => {
  const app = await openApp({
    as,
    prepare(service) {
      // A message from the team would open the tab as well, and hide the effect of the other two
      // conditions.
      service.failAlways('GET /api/v4/service-messages/{{type}}', noTeamMessages)
      if (!hasTalked) service.failAlways(LIST, noThreads)
    },
  })
  // With everything loaded the guard can decide at the press itself.
  await app.atRest()
  fireEvent.click(screen.getByLabelText('tab-messages'))
  await until(() => app.route() !== 'Search')
  // The pattern for the offer matches both `Subscription` and `ChoosePlanSubscription`, as either
  // may open.
  expect(app.route()).toMatch(opens)
})

test('conversations that fail to load twice show an error without a membership, and can be opened later', async () => {
  const app = await openApp({
    as: 'youssef',
    prepare(service) {
      service.failAlways('GET /api/v4/service-messages/{{type}}', noTeamMessages)
      service.failAlways(LIST, {status: 500})
    },
  })
  // The first failure has to be over before the press, which then repeats the request once. The
  // profile must be there too, or the guard would ask for that first.
  await until(({monprofil, messages} = app.state) => monprofil.monprofil.uuid && messages.error && !messages.isFetching)
  fireEvent.click(screen.getByLabelText('tab-messages'))
  await screen.findByText(getDico('error_try_again'))
  expect(app.route()).toBe('Search')
  app.service.recover()
  // Each press may repeat a failed request again, so the earlier error doesn't block this one.
  fireEvent.click(screen.getByLabelText('tab-messages'))
  await until(() => app.route() === 'Messages')
})

test('a membership that is offered while the plans load opens the choice between the two plans', async () => {
  // Assigned inside `prepare`, which the compiler can't follow, hence the `!`.
  let held!: ReturnType<Service['hold']>
  const app = await openApp({
    as: 'youssef',
    prepare(service) {
      service.failAlways('GET /api/v4/service-messages/{{type}}', noTeamMessages)
      service.failAlways(LIST, noThreads)
      held = service.hold('GET /api/v4/payment/can')
    },
  })
  await held.arrived
  // Now the conversations are known to be empty, while the request for the plans has arrived but
  // has no answer.
  await until(() => app.state.messages.isLoaded)
  fireEvent.click(screen.getByLabelText('tab-messages'))
  // The offer waits for the plans, so the member stays on the feed until the release.
  expect(app.route()).toBe('Search')
  held.release()
  await until(() => app.route() === 'ChoosePlanSubscription')
})

test.each([
  {what: 'opens it once that has loaded', next: [], opens: 'Messages'},
  {what: 'is cancelled by a press on another tab', next: ['tab-discovery'], opens: 'Discovery'},
])('a press on the tab while the member’s profile loads $what', async ({next, opens}) => {
  let held!: ReturnType<Service['hold']>
  const app = await openApp({
    as: 'amina',
    prepare(service) {
      held = service.hold('GET /api/v4/profile/{{uuid}}')
    },
  })
  await held.arrived
  fireEvent.click(screen.getByLabelText('tab-messages'))
  expect(app.route()).toBe('Search')
  // Another tab changes the current screen. The guard compares it with the one where the press was
  // made, and drops the press if they differ.
  for (const tab of next) fireEvent.click(screen.getByLabelText(tab))
  held.release()
  await until(() => app.state.monprofil.monprofil.uuid)
  // The cancelled press must show that nothing opens later either, so the route is read only once
  // the app has settled.
  await app.atRest()
  expect(app.route()).toBe(opens)
})
