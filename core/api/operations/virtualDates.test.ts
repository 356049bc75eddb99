/*
 * Takes a virtual date from the proposal to the refusal, with both members using the same client
 * in turn. The other tests give the client replies without a usable date, which must end in an
 * empty list or in the confirmation alone.
 */
import {lastRequest, successOf, testOperations} from '#/core/api/testing/testOperations'
import {testService} from '#/core/api/testing/testService'

const given = testService()

const [AMINA, KARIM] = [2001, 3001]

testOperations(given, 'amina', [
  ['GET /dates/virtualDate?appversion=2.1.0&timeStamp=NOW parts no-store', 'data', client => client.getVirtualdate()],
  [
    `POST /dates/virtualDate?appversion=2.1.0 parts no-store id_to=${KARIM}`,
    'data',
    client => client.createVirtualdate(KARIM),
  ],
])

test('a virtual date is proposed, found by the partner and refused', async () => {
  const {client, service} = given
  await given.signIn('amina')
  const {data: proposed, success} = await successOf(client.createVirtualdate(KARIM))
  expect(proposed).toMatchObject({from: AMINA, to: KARIM, status: 'created', pseudoTo: 'Karim', cancelBy: 0})
  expect(success).toMatchObject({message: expect.any(String)})

  // From here on the client acts for Karim, who must find the very date that amina's call
  // returned.
  await given.signIn('karim')
  expect(await client.getVirtualdate()).toEqual([proposed])
  const refused = await successOf(client.updateVirtualdate(proposed!.id, 0))
  expect(lastRequest(service)).toBe(
    `PUT /dates/updateVirtualDate?appversion=2.1.0 parts no-store id=${proposed!.id}&status=0`,
  )
  // `cancelBy` was 0 in the proposal and now names the member who refused.
  expect(refused.data).toMatchObject({id: proposed!.id, status: 'refused', cancelBy: KARIM})
})

// An empty text, a record and a missing `data` all mean that there are no dates, not that the
// request failed.
test.each([[{data: ''}], [{data: {}}], [{}]])('%j is not accepted as a virtual date', async body => {
  await given.signIn('amina')
  given.service.failNext('GET /api/v3k8s/virtualDate', {body})
  expect(await given.client.getVirtualdate()).toEqual([])
})

test('an answer without a date still returns its text', async () => {
  await given.signIn('amina')
  const body = {success: {message: 'your_invitation_sent'}}
  given.service.failNext('POST /api/v3k8s/virtualDate', {body})
  expect(await given.client.createVirtualdate(KARIM)).toEqual(body)
})
