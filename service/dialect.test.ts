/*
 * Tests that one request is answered in a different form in each dialect, `terse` and `mild`. A
 * row of the table holds a request and both expected answers, which are compared by status and
 * body. The last test sets the dialect over HTTP, through the service's controls, instead of on
 * the object.
 */
import type {Dialect} from './http/dialect'
import {aService, signIn, stopServices} from './testing'

afterEach(stopServices)

type Session = Awaited<ReturnType<typeof signIn>>
interface Answer {
  status: number
  body: unknown
}

/**
 * Two rows send this token. In the mild dialect an ordinary read keeps its status 401, but the
 * renewal gets 200, so that only the body tells of the refusal.
 */
const stale = {headers: {'x-kelvar-token': 'stale'}}
/**
 * The mild form of a refusal. The code in the body is the status that the terse dialect sends: a
 * 403 there is a 200 here, with 403 as its code.
 */
const refused = (message: string, code: number) => ({CONTENT: [], errors: [{message, code}]})

const cases: [string, (amina: Session) => Promise<Answer>, terse: Answer, mild: Answer][] = [
  [
    'a refusal',
    amina => amina.post('/api/v4/account/username', {form: {firstname: 'Mina'}}),
    {status: 403, body: {message: 'can_not_reedit_firstname_again'}},
    {status: 200, body: refused('can_not_reedit_firstname_again', 403)},
  ],
  [
    'a session that has ended',
    amina => amina.get('/api/v4/preferences', stale),
    {status: 401, body: {message: 'invalid_token'}},
    {status: 401, body: refused('invalid_token', 401)},
  ],
  [
    'a session that isn’t renewed',
    amina => amina.get('/api/gate/amina.json', stale),
    {status: 401, body: {message: 'invalid_token'}},
    {status: 200, body: refused('invalid_token', 401)},
  ],
  [
    'something that doesn’t exist',
    amina => amina.get('/api/v4/appstore/product/none'),
    {status: 404, body: {message: 'promo_not_available', statusCode: 404}},
    {status: 404, body: refused('promo_not_available', 404)},
  ],
  [
    'a change that is done',
    amina => amina.post('/api/v4/blacklist/ban/3001'),
    {status: 204, body: ''},
    {status: 200, body: {}},
  ],
  [
    'a change with a result',
    amina => amina.post('/api/v3/ageFilter', {parts: {enable: 1, ageStart: 30, ageEnd: 40}}),
    {status: 200, body: {data: {enable: '1', age_start: '30', age_end: '40'}}},
    {status: 200, body: {data: {enable: 1, age_start: 30, age_end: 40}}},
  ],
  [
    'a purchase',
    amina => amina.post('/api/v4/product-payment/apply-winner-offer', {json: {}}),
    {status: 200, body: {success: {message: 'payment_success'}}},
    {status: 200, body: {success: {message: 'payment_success'}}},
  ],
  [
    'nothing',
    amina => amina.get('/api/v4/users/bans', {query: {start: 0, size: 10, timelimit: 0}}),
    {status: 200, body: {CONTENT: {BLACKLIST: null}}},
    {status: 200, body: {CONTENT: {BLACKLIST: false}}},
  ],
  [
    '“no”',
    amina => amina.get('/api/v4/check-maintenance'),
    {status: 200, body: {CONTENT: {MAINTENANCE: '0'}}},
    {status: 200, body: {CONTENT: {MAINTENANCE: 0}}},
  ],
  [
    'a message that was sent',
    async amina => {
      // Only the options of the new message are compared. The uuid that the client chose comes
      // back in the mild dialect alone.
      const {status, body} = await amina.post('/api/thread/0/3001.json', {parts: {body: 'Salam', uuid: 'own'}})
      return {status, body: body.CONTENT.message[0].options}
    },
    {status: 200, body: {}},
    {status: 200, body: {uuid: 'own'}},
  ],
]

test.each(cases)('%s has another form in each dialect', async (_, ask, terse, mild) => {
  // The keys double as the names of the dialects. Each one gets a fresh service, because some
  // requests change the member: a second ban of 3001 would not start from the same state.
  for (const [dialect, answer] of Object.entries({terse, mild})) {
    const service = await aService()
    const amina = await signIn(service, 'amina')
    // Set after the sign-in, which thus still gets the usual form.
    service.dialect = dialect as Dialect
    expect(await ask(amina)).toEqual(answer)
  }
})

test('other programs on this machine can change the dialect, and end it', async () => {
  const service = await aService()
  // The content type matters: without it, the controls answer a PUT with 403.
  const choose = (choice: object) =>
    fetch(`${service.url}/control/dialect`, {
      method: 'PUT',
      headers: {'Content-Type': 'application/json'},
      body: JSON.stringify(choice),
    })
  await choose({dialect: 'terse'})
  // An unknown name is refused before anything is assigned, so the earlier choice stays in force.
  expect((await choose({dialect: 'latin'})).status).toBe(400)
  expect(service.dialect).toBe('terse')
  await choose({})
  expect(service.dialect).toBeUndefined()
})
