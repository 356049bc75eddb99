/*
 * Calls the sign-up operations on a client that talks to a test service, then checks the requests
 * that arrived as well as the results. The registration tests also compare the keys stored on the
 * device, which may change only if a member was created. Faults are set with `failNext` under the
 * service's own paths, which differ from the addresses that the client requests.
 */
import {testService} from '#/core/api/testing/testService'

const given = testService()

/**
 * A function, because the list grows with the requests: the last one has to be looked up when the
 * expectation runs.
 */
const sent = () => given.service.requests.at(-1)

test('names, addresses and networks are checked', async () => {
  const {client, service} = given
  expect(await client.checkUsername("Zoé d'Arc")).toEqual({success: true})
  expect(sent()?.body).toBe("username=Zo%C3%A9%20d'Arc")
  expect(await client.checkEmail('a+b@c.de')).toMatchObject({data: {email: 'a+b@c.de'}})
  expect(sent()?.address).toBe('/extra/email-validator?appversion=2.1.0&email=a%2Bb%40c.de')
  expect(await client.getCountryCode()).toMatchObject({countryCode: 'FR'})
  expect(await client.checkVPN()).toEqual({CONTENT: {}})
  // A refusal with a page doesn't reject: the call resolves with the text, and callers must tell
  // it from a record.
  service.failNext('GET /api/v4/checkvpn', {page: 'Access denied', status: 403})
  expect(await client.checkVPN()).toBe('Access denied')
})

const INVALID = {errors: [{message: 'error_invalid_response_object'}]}

/**
 * Milliseconds since 1970, as `Date.now()` gives them, have thirteen digits until the year 2286.
 */
const NOW = /^\d{13}$/

const FORM = 'application/x-www-form-urlencoded'

const newcomer = {
  firstname: 'Lina',
  email: 'lina@example.org',
  password: 'secret 1',
  affiliate: 1,
  mailing: 1,
  checkonly: 0,
  language: 'nl',
  birthday: '1996-04-02',
  gender: 2,
  origin: [3],
  checklogin: false,
}

test('a registration creates a member and opens the first session', async () => {
  const member = await given.client.getRegistration(newcomer)
  // A list is written with an index for each entry: `origin: [3]` becomes `origin[0]=3`, with
  // escaped brackets.
  expect(given.service.requests[0]).toMatchObject({
    verb: 'POST',
    address: '/main/pool/.json?new_key_signup=true&appversion=2.1.0',
    headers: {'content-type': FORM, 'x-kelvar-token': ''},
    body:
      'firstname=Lina&email=lina%40example.org&password=secret%201&affiliate=1&mailing=1&checkonly=0&language=nl' +
      '&birthday=1996-04-02&gender=2&origin%5B0%5D=3&checklogin=false',
  })
  const {id, puk} = given.service.world.memberByLogin('lina@example.org')!
  expect(member).toMatchObject({uuid: id, username: 'Lina', entity: 2, premium: false, authInformation: {puk}})
  // `sessionRefusedMs` and `checkonly` are absent although the registration passes both: it gives
  // null for the first and turns `checkonly: 0` into undefined.
  expect(await given.storedKeys()).toEqual({
    login: 'Lina',
    email: 'lina@example.org',
    uuid: String(id),
    premium: 'false',
    puk,
    token: expect.any(String),
    entity: '2',
    LAST_RENEW_TOKEN: expect.stringMatching(NOW),
    language: 'nl',
  })
})

// Each row has changes to `newcomer`, a fault and the expected result. The last two replies can't
// be read: one has no `CONTENT`, the other an `AUTH` without `uuid`.
test.each([
  ['is only looked through', {checkonly: 1}, {}, {success: true}],
  ['belongs to a member', {email: 'amina@velunora.test'}, {}, {duplicate_user: {email: 'amina@velunora.test'}}],
  ['is refused', {firstname: ' '}, {}, {errors: [{message: 'error_firstname_can_not_be_empty'}]}],
  ['is answered with nothing', {}, {body: {}}, INVALID],
  ['is answered with nobody', {}, {body: {CONTENT: {AUTH: {puk: 'p', token: 't'}}}}, INVALID],
])('a registration that %s stores nothing', async (_, changes, fault, result) => {
  given.service.failNext('POST /api/pool/.json', fault)
  expect(await given.client.getRegistration({...newcomer, ...changes})).toMatchObject(result)
  expect(await given.storedKeys()).toEqual({})
})

test('the place of a new member decides how they must verify themselves', async () => {
  expect(await given.client.checkLocationSignUp(2988507)).toMatchObject({validby: 'email'})
  expect(given.service.requests[0]).toMatchObject({body: 'geoid=2988507', headers: {'cache-control': 'no-store'}})
})
