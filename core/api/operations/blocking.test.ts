/*
 * Runs the age filter and the block list against the test service as one signed-in member. The
 * steps build on each other: the list is read after blocking and again after unblocking.
 */
import {lastRequest} from '#/core/api/testing/testOperations'
import {testService} from '#/core/api/testing/testService'

const given = testService()

test('a member sets an age filter, and blocks and unblocks others', async () => {
  const {client} = given
  await given.signIn('amina')
  const stored = {enable: true, age_start: 30, age_end: 45}
  expect(await client.postAgeFilter(1, 30, 45)).toEqual({data: stored, success: {message: 'settings_updated'}})
  expect(await client.getAgeFilter()).toEqual({data: stored})
  // The same ages in reverse, 45 to 30, are refused as data; the promise does not reject.
  expect(await client.postAgeFilter(1, 45, 30)).toMatchObject({errors: [{message: 'the_age_range_added_is_incorrect'}]})

  await client.blockPerson(3001)
  const blocked = {profil: expect.objectContaining({uuid: 3001, name: 'Karim'}), time: expect.any(Date)}
  expect(await client.getBlocklist('amina')).toEqual([blocked])
  expect(await client.getBlocklist('amina', {lockUserId: 3001})).toEqual([blocked])
  // The id as a string changes the shape of the result, though the list is the same.
  expect(await client.getBlocklist('amina', {lockUserId: '3001'})).toEqual({lockUserId: '3001', blocklist: [blocked]})
  expect(lastRequest(given.service)).toContain('&timeStamp=NOW&lockUserId=3001')
  await client.removeBlocklist('amina', 3001)
  expect(await client.getBlocklist('amina')).toEqual([])
})
