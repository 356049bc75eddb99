import {fireEvent, screen} from '@testing-library/react'
import {openApp, until} from '#/app/testing/renderInApp'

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
      service.failAlways('GET /api/v4/service-messages/{{type}}', noTeamMessages)
      if (!hasTalked) service.failAlways('GET /api/v4/thread/list', noThreads)
    },
  })
  await app.atRest()
  fireEvent.click(screen.getByLabelText('tab-messages'))
  await until(() => app.route() !== 'Search')
  expect(app.route()).toMatch(opens)
})
