import {getMessageDetail, sendMessage} from '#/core/store/actions/messages'
import {signedIn} from '#/core/testing/phone'
import {until} from '#/core/testing/until'

const [AMINA, KARIM, THREAD] = [2001, 3001, 500001]
const SENDING = 'POST /api/thread/{{threadId}}/{{uuid}}.json'
const PAGE = 'GET /api/v4/thread/{{threadId}}/{{uuid}}'

test('whoever scrolls back twice misses nothing, though only the newest page was loaded anew', async () => {
  const phone = await signedIn('amina')
  const {conversations} = phone.service.world
  const thread = conversations.thread(THREAD)!
  thread.messages.length = 0
  const bodies = Array.from({length: 90}, (_, number) => `${90 - number}`)
  for (const body of bodies.toReversed()) conversations.add(thread, {from: KARIM, to: AMINA, body})

  for (const visit of ['first', 'second']) {
    const shown: (string | undefined)[] = []
    for (let page = 1; page <= 3; page += 1) {
      await phone.answersTo(getMessageDetail(THREAD, KARIM, shown.length))
      const news = phone.state.messageDetail.data!.messages.map(({body}) => body).filter(body => !shown.includes(body))
      shown.push(...news)
    }
    expect([visit, shown]).toEqual([visit, bodies.slice(0, shown.length)])
    expect(shown.length).toBeGreaterThan(50)
  }
})

test('a conversation doesn’t load for ever while nobody can tell whether a message has arrived', async () => {
  const phone = await signedIn('amina')
  phone.service.failAlways(SENDING, {drop: 'answer'})
  phone.service.failAlways(PAGE, {drop: 'request'})
  phone.dispatch(sendMessage(THREAD, KARIM, 'Salam'))
  await until(() => phone.service.requestsTo(PAGE).length)

  phone.dispatch(getMessageDetail(THREAD, KARIM))
  await until(() => !phone.state.messageDetail.isFetching)
  expect(phone.state.messageDetail.error).toBeTruthy()
})
