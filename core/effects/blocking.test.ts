/*
 * Tests blocking, unblocking and hiding a member against a simulated service and a phone on which
 * amina is signed in. A test fills the phone's state, dispatches the action, and compares the
 * actions that follow, mostly as a complete ordered list, so a changed order in the sagas shows up
 * here. The state on the phone and the service's own records are then checked as well. Virtual
 * dates are tested by calling their function directly, because that work shows in the service's
 * records.
 */
import {ClientConfiguration} from '#/core/config/clientConfiguration'
import * as actions from '#/core/store/actions'
import {
  removeBlockByUuid,
  revertProfile,
  revertProfileAttempt,
  revertProfileFail,
  revertProfileSuccess,
} from '#/core/store/actions/blocking'
import {removeUserFromDiscovery} from '#/core/store/actions/discovery'
import {
  getContactRequests,
  getContactRequestsSuccess,
  removeContactRequest,
  removeHighlightedInvitation,
  removeRefusedContactRequest,
} from '#/core/store/actions/invitations'
import {
  deleteMessagesSuccess,
  getCanSendMessage,
  getMessagesSuccess,
  updateReplyMessage,
} from '#/core/store/actions/messages'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {displayError, displaySuccess} from '#/core/store/actions/notices'
import {removeNotificationByUuid} from '#/core/store/actions/notifications'
import {resetSharedInfo} from '#/core/store/actions/session'
import {signedIn} from '#/core/testing/phone'
import type {EndpointName} from '#/service'
import type {VirtualDate} from '#/service/world/state'
import {updateVirtualDateWhenBlockPerson} from './virtualDates'

/** Skips the pause before a toast. */
jest.mock('@redux-saga/delay-p', () => ({__esModule: true, default: async () => true}))

/**
 * Amina is the signed-in member; karim is her partner in a conversation, and youssef has sent her
 * an invitation.
 */
const [amina, karim, youssef] = [2001, 3001, 3002]

describe('a blocked member', () => {
  test('loses invitation and conversation, and gets the conversation back when unblocked', async () => {
    const phone = await signedIn('amina')
    // The conversations and invitations are loaded into the state first; otherwise there would be
    // nothing for the block to mark or remove.
    phone.dispatch(getMessagesSuccess(await phone.client.getMessages({start: 0})))
    phone.dispatch(getContactRequestsSuccess((await phone.client.getContactRequests(0, 2)) as never[], ''))
    // A blocked partner's conversation stays in the list, marked by the link 'IGNORE'. If the
    // conversation were missing altogether this would be false, so the true expected after the
    // block also proves that it is still there.
    const isIgnored = () => phone.state.messages.data?.find(({user}) => user.uuid === karim)?.user.link === 'IGNORE'
    const invited = () => phone.state.contactRequests.data?.some(({from}) => from?.uuid === youssef)
    // Leaves out attempts, the reloaded lists and the permissions that come back. What remains are
    // the steps of the blocking itself, whose order can be compared.
    const ownPart = (type: string) => !/_ATTEMPT$|^GET_(BLOCKLIST|CONTACTREQUESTS)_SUCCESS$|^SET_CAN_SEND/.test(type)

    // Youssef is blocked first and never unblocked. His invitation shows the effect on
    // invitations, and his block must survive karim's unblocking at the end.
    await phone.answersTo(actions.blockPerson(youssef))
    const blocked = await phone.answersTo(actions.blockPerson(karim))
    // The order is part of the expectation: the success and the toast come before the clean-up,
    // and the reply box is closed last.
    expect(blocked.filter(({type}) => ownPart(type))).toEqual([
      actions.blockPersonSuccess({success: {message: 'starlist_person_blocked'}}, karim),
      actions.getBlocklist({lockUserId: karim}),
      displaySuccess('starlist_person_blocked'),
      getCanSendMessage(karim),
      removeContactRequest(karim),
      removeRefusedContactRequest(karim),
      removeHighlightedInvitation(karim),
      removeUserFromDiscovery(karim),
      updateReplyMessage(0, karim, false),
    ])
    expect([isIgnored(), invited()]).toEqual([true, false])

    // The first entry is karim's, although he was blocked second: the expectations below name his
    // uuid.
    const [item] = phone.state.blacklist.data as ReturnType<typeof actions.removeBlocklist>['item'][]
    const unblocked = await phone.answersTo(actions.removeBlocklist(item!))
    // Here the permissions are asked for before the toast, unlike in the blocking above.
    // Invitations are fetched again because the block had removed them from the state.
    expect(unblocked.filter(({type}) => ownPart(type))).toEqual([
      actions.removeBlocklistSuccess({success: {message: 'settings_updated'}}, karim),
      getCanSendMessage(karim),
      displaySuccess('settings_updated'),
      updateReplyMessage(0, karim, true, true),
      getContactRequests(0, 2),
    ])
    expect(isIgnored()).toBe(false)
    // The service must have dropped karim's block and kept the other one.
    expect(phone.member.blocked).toEqual([expect.objectContaining({member: youssef})])

    // The service may confirm with a text or with a mere flag. A text is shown as it is, whereas
    // the flag '1' leads to the general 'settings_updated'.
    for (const [success, words] of Object.entries({person_unblocked: 'person_unblocked', 1: 'settings_updated'})) {
      // Despite its name, `failNext` with a `body` simply decides what the next request to this
      // endpoint is answered with.
      phone.service.failNext('DELETE /api/v4/users/bans', {body: {success}})
      expect(await phone.answersTo(actions.removeBlocklist(item!))).toContainEqual(displaySuccess(words))
    }
  })

  // None of these bodies contains a `success`. The app then has to find out whether the member is
  // blocked, and since karim isn't, the member is told to try again.
  test.each([{}, {message: 'ok'}, []])('isn’t taken for blocked if the answer is only %j', async body => {
    const phone = await signedIn('amina')
    phone.service.failNext('POST /api/v4/blacklist/ban/{{uuid}}', {body})
    const told = await phone.answersTo(actions.blockPerson(karim))
    expect(told).toContainEqual(displayError('error_try_again'))
    // An unconfirmed block must not shut anyone out on the phone.
    expect(phone.state.shutOut).toEqual([])
  })

  // Who proposed the date decides how it ends: amina's own open proposal is withdrawn, while
  // karim's is refused.
  const own = {from: amina, to: karim}
  const theirs = {from: karim, to: amina}
  // The columns are the test's name, the date's details, the app's name and the status expected
  // after the block.
  test.each<[string, Partial<VirtualDate>, string, string]>([
    ['is ended when it was agreed', {...theirs, status: 'accepted'}, 'velunora', 'finish'],
    ['is withdrawn when it was proposed to them', {...own, status: 'created'}, 'velunora', 'cancel'],
    ['is refused when they proposed it', {...theirs, status: 'created'}, 'velunora', 'refused'],
    ['stays as it was when it is over', {...theirs, status: 'finish'}, 'velunora', 'finish'],
    ['is no matter where there are no such dates', {...own, status: 'created'}, 'Quorisant', 'created'],
  ])('a virtual date with them %s', async (_, details, appname, status) => {
    const phone = await signedIn('amina')
    // The same function runs under both app names; in the last row the name alone keeps an open
    // proposal at 'created'.
    ClientConfiguration.getInstance().setConfigs({appname})
    const date = {id: 1, thread: 1, created: 1, updated: 1, ...details} as VirtualDate
    // Neither of these may change: the first is with somebody else, the second is with karim or
    // from him but already refused.
    const others = [
      {...date, id: 2, from: youssef, to: amina},
      {...date, id: 3, status: 'refused'},
    ] as const
    // The date under test goes in last, which fixes the order of the statuses compared below.
    phone.service.world.dates.push(...others, date)
    await updateVirtualDateWhenBlockPerson(karim)
    // In the first row this reads 'accepted', 'refused', 'finish': youssef's date keeps the status
    // it shares with the tested one, and karim's accepted date is ended.
    expect(phone.service.world.dates.map(known => known.status)).toEqual([details.status, 'refused', status])
  })
})

const hiding: EndpointName = 'POST /api/v4/profile/revert/{{uuid}}'

/**
 * What hiding sends to clear a member from the lists. The tests spread it into ordered
 * expectations, so the sequence here has to match the one in which the saga sends them.
 */
const leavesAllLists = (uuid: number) => [
  removeNotificationByUuid(uuid),
  removeContactRequest(uuid),
  removeRefusedContactRequest(uuid),
  removeHighlightedInvitation(uuid),
  removeUserFromDiscovery(uuid),
  removeBlockByUuid(uuid),
]

describe('a hidden member', () => {
  const result = {message: 'avoid_contact_success'}

  test('is removed from the conversations', async () => {
    const phone = await signedIn('amina')
    phone.dispatch(getMessagesSuccess(await phone.client.getMessages({start: 0})))
    const threads = () => phone.state.messages.data ?? []
    // The conversation's id goes along with the action; it is what allows the conversation to be
    // deleted from the state.
    const {id} = threads().find(({user}) => user.uuid === karim)!

    const answers = await phone.answersTo(revertProfile(karim, id))
    // The reloaded profile brings actions of its own, which are dropped here; the request for it,
    // `getMyProfile`, stays in the comparison.
    const followUps = answers.filter(({type}) => !/^GET_MYPROFILE_|UPDATE_SHARED_INFO/.test(type))
    expect(followUps).toEqual([
      revertProfileAttempt(),
      revertProfileSuccess({result, uuid: karim, threadId: id}),
      getMyProfile(amina),
      ...leavesAllLists(karim),
      deleteMessagesSuccess([{uuid: String(karim), id: String(id)}], {success: true}),
      displaySuccess('avoid_contact_success'),
    ])
    expect(threads().some(({user}) => user.uuid === karim)).toBe(false)
    // Checks the service's record too, since the state alone could change without the member being
    // hidden there.
    expect(phone.member.hidden).toContain(karim)
  })

  test('is removed from the invitations, even before the app knows whose they are', async () => {
    const phone = await signedIn('amina')
    const invitations = await phone.client.getContactRequests(0, 2)
    phone.dispatch(getContactRequestsSuccess(invitations as never[], ''))
    // Clears the app's knowledge of its own member. The expected actions therefore lack
    // `getMyProfile`, but the lists must still be cleared. No conversation id is given either, so
    // no deletion of messages is expected.
    phone.dispatch(resetSharedInfo())
    expect(await phone.answersTo(revertProfile(youssef))).toEqual([
      revertProfileAttempt(),
      revertProfileSuccess({result, uuid: youssef}),
      ...leavesAllLists(youssef),
      displaySuccess('avoid_contact_success'),
    ])
    const senders = phone.state.contactRequests.data!.map(({from}) => from?.uuid)
    expect(senders).not.toContain(youssef)
    // Exactly one invitation is gone, so the others weren't swept away with it.
    expect(senders).toHaveLength((invitations as never[]).length - 1)
  })

  test('is reported as not hidden, even if the service gives no reason', async () => {
    const phone = await signedIn('amina')
    // The service fails without a reason. The store then gets the fixed text of the failure, and
    // the member sees the general request to try again.
    phone.service.failNext(hiding, {error: ''})
    const failed = revertProfileFail('Error occured while revert profile')
    expect(await phone.answersTo(revertProfile(karim))).toEqual([
      revertProfileAttempt(),
      failed,
      displayError('error_try_again'),
    ])
  })
})
