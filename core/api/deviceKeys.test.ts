/*
 * Checks that a late session renewal can't undo what happened on the device in the meantime. Each
 * test signs in, notes the session, changes the keys and then delivers the reply.
 */
import {memoryShelf, orderedStore} from '#/platform/storage/orderedStore'
import {noteSession, wipeSession, writeKeys} from './deviceKeys'

const signedIn = {token: 'old', uuid: '7'}

// `writeKeys` doesn't count as a departure, so these cases rest on the stored token and uuid
// alone. A newer token of the same member is still overwritten.
test.each([
  ['is still signed in', {}, 'new'],
  ['has a newer token already', {token: 'newer'}, 'new'],
  ['has signed out', {token: null, uuid: null}, null],
  ['has made way for another member', {token: 'theirs', uuid: '8'}, 'theirs'],
])('the token on the device, if a renewal arrives when the member %s', async (_, meanwhile, token) => {
  const shelf = memoryShelf()
  const storage = orderedStore(async () => shelf)
  await writeKeys(storage, signedIn)
  const keep = await noteSession(storage)
  await writeKeys(storage, meanwhile)
  await keep({token: 'new', email: undefined})
  expect(await storage.getItem('token')).toBe(token)
  expect(await storage.getAllKeys()).not.toContain('email')
})

test('a renewal that arrives at the same moment as a logout stores nothing', async () => {
  const shelf = memoryShelf()
  const storage = orderedStore(async () => shelf)
  await writeKeys(storage, signedIn)
  const keep = await noteSession(storage)
  // `keep` starts reading first, but `wipeSession` raises the count before that read resolves, so
  // the comparison fails.
  await Promise.all([keep({token: 'new'}), wipeSession(storage)])
  expect(await storage.getAllKeys()).toEqual([])
})
