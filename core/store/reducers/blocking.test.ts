/*
 * Tests the state around hidden and blocked members: who has hidden the signed-in member, the
 * result of hiding someone, and the block list. Uuids appear as numbers and as texts on purpose,
 * since both forms must match.
 */
import {Utilisateur} from '#/core/model/member'
import {
  addReceivedRevert,
  blocklistSuccess,
  removeBlockByUuid,
  removeBlocklistSuccess,
  removeReceivedRevert,
  revertProfileAttempt,
  revertProfileFail,
  revertProfileSuccess,
} from '#/core/store/actions/blocking'
import {rootReducer} from '#/core/store/rootReducer'
import {stateAfter} from '#/core/testing/stateAfter'

test('a member who has hidden the signed-in one is listed until no screen shows them', () => {
  // 5 is reported twice but listed once, so a single removal is enough, even with the text '5'.
  const hidden = [addReceivedRevert([3, 5]), addReceivedRevert([5])]
  expect(stateAfter(...hidden).receivedRevert.uuids).toEqual([3, 5])
  expect(stateAfter(...hidden, removeReceivedRevert('5')).receivedRevert.uuids).toEqual([3])
})

test('after a failed attempt to hide a member, the previous hidden member is not taken for them', () => {
  const earlier = revertProfileSuccess({result: {}, uuid: 12, threadId: 300})
  // The attempt or the failure has to drop the earlier result, or uuid 12 would seem to be the
  // member just hidden.
  const {profileRevert} = stateAfter(earlier, revertProfileAttempt(), revertProfileFail('no answer'))
  expect(profileRevert).toMatchObject({isFetching: false, data: null, error: 'no answer'})
})

/**
 * The cast lets a text through as a uuid, which the type of `Utilisateur` wouldn't allow.
 */
const blocked = (uuid: unknown) => ({profil: new Utilisateur({uuid: uuid as number}), time: new Date(0)})

const entries = [blocked('42'), blocked(43)]

test.each([
  ['who has hidden the signed-in one', removeBlockByUuid(42)],
  ['who is unblocked', removeBlocklistSuccess({success: true}, 42)],
])('a member %s is removed from the block list, also if the list came with a block', (_, action) => {
  // Both actions name 42 as a number, while the entry holds '42'. Only the entry of 43 may remain.
  const [, other] = entries
  expect(stateAfter(blocklistSuccess(entries), action).blacklist.data).toEqual([other])
  // The slice may hold a bare list or an object with a `blocklist`. The removal must keep that
  // shape, and `lockUserId` with it.
  const {data} = stateAfter(blocklistSuccess({lockUserId: '43', blocklist: entries}), action).blacklist
  expect(data).toEqual({lockUserId: '43', blocklist: [other]})
  const withoutThem = stateAfter(blocklistSuccess([other!]))
  // `toBe` demands the same root state object: removing a member who isn't listed must not create
  // new state, which would make subscribers update for nothing.
  expect(rootReducer(withoutThem, removeBlockByUuid(42))).toBe(withoutThem)
})
