/*
 * Walks a cursor through short sequences of moves and checks which positions it remembers. Each
 * test makes its own `ListUserServiceClass` instead of using the shared `ListUserService`, so no
 * position carries over.
 */
import {Utilisateur} from '#/core/model/member'
import {ListUserServiceClass} from './ListUserService'

const [amina, sara, nour] = [1, 2, 3].map(uuid => new Utilisateur({uuid}))
const at = (index: number, user = amina) => ({index, uuid: user!.uuid, list: 'ONLINE' as const, user})

test('a step back leads to the profile that was last passed over, and a step forward returns from it', () => {
  const cursor = new ListUserServiceClass()
  cursor.setNavigateInfo(at(0, amina))
  expect(cursor.getLastRefusedInfo()).toEqual({index: -1, uuid: 0, list: '', user: null})

  // `isRefused` concerns the profile being left: this move passes over Amina, and the next one
  // passes over Sara, who replaces her.
  cursor.setNavigateInfo({...at(1, sara), isRefused: true})
  cursor.setNavigateInfo({...at(2, nour), isRefused: true})
  expect(cursor.getLastRefusedInfo()).toEqual(at(1, sara))

  // Must come before the move back, which replaces the current position, Nour at index 2, with
  // Sara's.
  cursor.setLastBackFrom(cursor.getNavigateInfo())
  cursor.setNavigateInfo(cursor.getLastRefusedInfo())
  expect(cursor.getNavigateInfo()).toEqual(at(1, sara))
  expect(cursor.getLastBackFrom()).toEqual(at(2, nour))
  expect([cursor.getLastIndex(), cursor.getLastUuid(), cursor.getLastList()]).toEqual([2, 3, 'ONLINE'])
})

test('a position without a profile clears the previous profile, and a reset clears everything', () => {
  const cursor = new ListUserServiceClass()
  cursor.setNavigateInfo(at(0))
  // The position is replaced whole, not merged, so Amina doesn't linger under another uuid.
  cursor.setNavigateInfo({index: 1, uuid: 2, list: 'SEARCH', isRefused: true})
  expect(cursor.getCurrentUser()).toBeUndefined()

  cursor.reset()
  expect(cursor.getNavigateInfo()).toEqual({index: -1, uuid: 0, list: 'RECOMMEND', user: null})
  expect(cursor.getLastRefusedInfo()).toEqual({index: -1, uuid: 0, list: '', user: null})
})
