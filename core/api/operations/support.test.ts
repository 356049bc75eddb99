/*
 * Checks the requests for tickets, ratings, campaigns, interviews and success stories against a
 * test service. A table passed to `testOperations` covers single calls, each with the request it
 * should cause and the way a refusal should reach the caller. The tests after it sign a member in
 * and follow a ticket or a story through several calls, comparing what the service has kept with
 * what the client returns.
 */
import {testOperations} from '#/core/api/testing/testOperations'
import {testService} from '#/core/api/testing/testService'

const given = testService()

/**
 * Appends the fields in the order of the record, which the expected texts of the table repeat. A
 * `File` is a `Blob` too and keeps its own name.
 */
function ticketOf(fields: Record<string, string | Blob>) {
  const ticket = new FormData()
  for (const [name, value] of Object.entries(fields)) ticket.append(name, value)
  return ticket
}

const device = {app: 'app-ios-2.1.0', device: 'app-ios-18.1'}

/**
 * `device` is spread between `subject` and `body` because the expected requests list the fields in
 * this order.
 */
const question = {category: '7', subject: 'Mon abonnement', ...device, body: 'Bonjour'}

const visitor = {login: 'Zoé', email: 'zoe@example.org'}

const rating = {
  rating: 5,
  review: 'Très bien',
  appVersion: '2.1.0',
  appName: 'Velunora',
  deviceOS: 'ios',
  deviceOSVersion: '18.1',
  dateInstallAppVersion: '2026-01-02 10:00:00',
  deviceModel: 'Unknown',
  deviceUUID: 'Unknown',
}

/**
 * A form in parts carries its values unescaped, so the accent, the spaces and the colons stay as
 * they are in `rating`. The `form` rows of the table show the contrast with `night%20mode`.
 */
const ratingSent =
  'rating=5&review=Très bien&appVersion=2.1.0&appName=Velunora&deviceOS=ios&deviceOSVersion=18.1&dateInstallAppVersion=2026-01-02 10:00:00&deviceModel=Unknown&deviceUUID=Unknown'

/**
 * `threadId: 0` must arrive as 0: code that dropped falsy values would lose it.
 */
const click = {
  velunora: {
    platform: 'ios',
    device: 'iPhone',
    os_version: '18.1',
    app_version: '2.1.0',
    user_id: '2001',
    user_gender: '2',
    premium: true,
  },
  payload: {threadId: 0},
}

// A row holds the expected request, the form of a refusal and the call. After the address come the
// kind of body, `no-store` if it is set, and the content. `'data'` goes with operations that use
// `errorAsData`, and `'rejection'` with those that use `plainRejection`, so a change of failure
// reader has to be repeated here.
testOperations(given, 'amina', [
  [
    'GET /core/account/statistic?appversion=2.1.0&frontend=2&timeStamp=NOW&deviceos=android json no-store',
    'data',
    client => client.getStatistic(2),
  ],
  ['GET /core/tickets/categories?appversion=2.1.0 json no-store', 'rejection', client => client.getTicketCategories()],
  [
    'POST /core/tickets?appversion=2.1.0 parts no-store category=7&subject=Mon abonnement&app=app-ios-2.1.0&device=app-ios-18.1&body=Bonjour',
    'data',
    client => client.submitTicket(ticketOf(question)),
  ],
  [
    'POST /core/tickets?appversion=2.1.0 parts no-store login=Zoé&email=zoe@example.org&category=7&subject=Mon abonnement&app=app-ios-2.1.0&device=app-ios-18.1&body=Bonjour',
    'data',
    client => client.submitAnonymousTicket(ticketOf({...visitor, ...question})),
  ],
  [
    'GET /extra/appVersion?appversion=2.1.0&app=Velunora json no-store',
    'rejection',
    client => client.getAppversion('Velunora'),
  ],
  [
    `POST /main/rating.json?appversion=2.1.0 parts no-store ${ratingSent}`,
    'data',
    client => client.requestAppRating(rating),
  ],
  [
    `PUT /main/rating.json?appversion=2.1.0 parts no-store ${ratingSent}`,
    'data',
    client => {
      // The member has a rating before the call, since `PUT` changes one that exists while the
      // `POST` above creates it.
      given.service.member('amina').appRating = 5
      return client.updateAppReview(rating)
    },
  ],
  [
    'POST /extra/appInstallReferrer?appversion=2.1.0 parts install_referrer=RN_android: utm_source=a&googleAdId=b',
    'data',
    client => client.pushAppReferrer('RN_android: utm_source=a&googleAdId=b'),
  ],
  [
    `POST /extra/firebaseClickEvent?appversion=2.1.0 json no-store ${JSON.stringify(click)}`,
    'data',
    client => client.sendFirebaseClickEvent(click),
  ],
  [
    'POST /main/campaignlogs.json?appversion=2.1.0 json no-store {"data":{"iad-campaign-id":"4"},"uuid":2001}',
    'rejection',
    client => client.postCampaignLogs({data: {'iad-campaign-id': '4'}, uuid: 2001}),
  ],
  [
    'POST /core/batch-survey?appversion=2.1.0 form no-store chosen=yes&question=night%20mode',
    'errors',
    client => client.batchSurveyQuestion('yes', 'night mode'),
  ],
  ['GET /main/interviews.json?appversion=2.1.0 json no-store', 'rejection', client => client.getInterviews()],
  ['GET /core/testimonials?appversion=2.1.0&page=1 json no-store', 'rejection', client => client.getTestimonies()],
  [
    'POST /core/testimonials?appversion=2.1.0 form no-store message=Merci%20%21',
    'rejection',
    client => client.postTestimonies({message: 'Merci !'}),
  ],
])

test('a ticket is sent with the member’s session', async () => {
  const {client, service} = given
  const {id} = await given.signIn('amina')
  // Skips the first category. The second has the id 7, which `question` sends as the text "7".
  const [, subject] = await client.getTicketCategories()
  expect(subject).toEqual({id: 7, name: 'Mon abonnement et mes paiements'})
  const screenshot = new File(['pixels'], 'screen.png', {type: 'image/png'})
  const reply = await client.submitTicket(ticketOf({...question, attachments: screenshot}))
  expect(reply).toEqual({success: {message: 'message_sent'}})
  // Sent while amina is still signed in: the device has a token, and the empty header expected
  // below proves that it was held back.
  await client.submitAnonymousTicket(ticketOf({...visitor, ...question}))
  // The service knows the first sender by the id of the session, and the second only by the name
  // and address in the form.
  expect(service.world.tickets).toMatchObject([{from: id, screenshot: 'screen.png'}, {from: 'Zoé <zoe@example.org>'}])

  const credentials = service.requestsTo('POST /api/v4/tickets').map(({headers}) => headers['x-kelvar-token'])
  expect(credentials).toEqual([expect.stringMatching(/^\w{40,}$/), ''])
})

test('success stories are read page by page, and written by members', async () => {
  const {client} = given
  await given.signIn('amina')
  await client.postTestimonies({message: 'On se marie !'})
  const pages = await Promise.all([client.getTestimonies(), client.getTestimonies(2), client.getTestimonies(3)])
  // Six stories, with the new one among them, fill two pages of three. The page after the last is
  // an empty list and not an error, which is how a reader knows where to stop.
  expect(pages.map(page => page.length)).toEqual([3, 3, 0])
  expect(pages[0]?.[0]).toMatchObject({message: 'On se marie !', pseudo: 'amina'})
  const [interview] = await client.getInterviews()
  // `toMatchObject` compares the length of lists as well, so exactly three questions are expected,
  // in this order.
  expect(interview).toMatchObject({
    temoinDescription: expect.any(String),
    questions: [{order: 1}, {order: 2}, {order: 3}],
  })
})
