/*
 * Checks that a list or value loaded before a change, but answered after it, doesn't overwrite
 * that change in the store. The table pairs a load with something the member does meanwhile, and
 * one test body plays them all: load once, hold the second answer, make the change, release the
 * answer, then compare with a fresh load. Two further tests count requests, to show when an
 * outdated answer is not asked for again.
 */
import type {Action} from 'redux'
import * as actions from '#/core/store/actions'
import {type Phone, signedIn} from '#/core/testing/phone'
import {until} from '#/core/testing/until'
import type {EndpointName} from '#/service'

/**
 * WOMAN and DEVICE happen to be equal but fill different parameters, so they are not
 * interchangeable. NUMBER has to differ from the number in Amina's profile, or the change of
 * number would show no effect.
 */
const [AMINA, WOMAN, DEVICE, NUMBER] = [2001, 2, 2, '+33612345678']

/**
 * The key of a case names what would be seen if the old answer won, so a passing test means that
 * it did not happen.
 */
interface Case {
  endpoint: EndpointName
  load: Action
  /** What the member does while the list is loading, and the action that says that it is done. */
  change(state: Phone['state'], service: Phone['service']): Action
  /**
   * The type of an action put once the change has gone through. The old answer is released after
   * it, so a type that came too early would spoil the order being tested.
   */
  done: string
  /**
   * Has to pick out something that the change alters, since the test also fails when the value is
   * the same as before.
   */
  look(state: Phone['state']): unknown
}

const invitations: Pick<Case, 'endpoint' | 'change' | 'done'> = {
  endpoint: 'GET /api/v4/invitation/list',
  // Refuses the first invitation of the list, which must therefore be loaded already. The test
  // does that for all cases, even those that load something else.
  change: ({contactRequests}) => actions.updateContactRequest(contactRequests.data![0]!, 2),
  done: 'UPDATE_CONTACTREQUEST_SUCCESS',
}

const notifications: Pick<Case, 'endpoint' | 'load'> = {
  endpoint: 'GET /api/v4/notification',
  load: actions.getNotifications(),
}

const threads: Pick<Case, 'endpoint' | 'load'> = {endpoint: 'GET /api/v4/thread/list', load: actions.getMessages()}

const cases: Record<string, Case> = {
  'a refused invitation is back in the list': {
    ...invitations,
    load: actions.getContactRequests(0, WOMAN),
    look: ({contactRequests}) => contactRequests.data?.map(({id}) => id),
  },
  'a refused invitation is missing among the refused ones': {
    ...invitations,
    load: actions.getContactRequestsRefused(0, WOMAN),
    // Here the change adds an entry: the invitation that was just refused must not be missing
    // after the old answer.
    look: ({refusedContactRequests}) => refusedContactRequests.data?.map(({id}) => id),
  },
  'the card of new invitations is back': {
    ...invitations,
    load: actions.getHighlightedInvitations(WOMAN),
    // Written after the spread, so this change and the type below replace the refusal that the
    // shared part brings along.
    change: () => actions.updateReadHighlightedInvitations(),
    done: 'GET_HIGHLIGHTED_INVITATIONS_SUCCESS',
    look: ({highlightedInvitations}) => highlightedInvitations.data?.length,
  },
  'a notification is unread again': {
    ...notifications,
    change: () => actions.readAllNotification(),
    done: 'UPDATE_STATISTIC',
    look: state => state.notifications.data.map(({isRead}) => isRead),
  },
  'a blocked member can be blocked again in the notifications': {
    ...notifications,
    // The sender of the first notification is blocked, and the links read below are where the
    // block has to show.
    change: state => actions.blockPerson(state.notifications.data[0]!.from!.uuid!),
    done: 'UPDATE_REPLY_MESSAGE',
    look: state => state.notifications.data.map(({from}) => from?.link),
  },
  'the bell counts what has been read': {
    endpoint: 'GET /api/v4/account/statistic',
    load: actions.getStatistic(true, DEVICE),
    change: () => actions.readAllNotification(),
    done: 'UPDATE_STATISTIC',
    look: ({statistic}) => statistic.statistic?.notifications,
  },
  'a deleted conversation is back': {
    ...threads,
    change: ({messages: {data}}) =>
      actions.deleteMessages([{id: String(data[0]!.id), uuid: String(data[0]!.user.uuid)}]),
    done: 'DELETE_MESSAGES_SUCCESS',
    look: ({messages}) => messages.data.map(({id}) => id),
  },
  'a conversation is unread again': {
    ...threads,
    // Opening the first conversation is what marks it as read, so it must be unread when the case
    // begins.
    change: ({messages: {data}}) => actions.getMessageDetail(data[0]!.id, Number(data[0]!.user.uuid)),
    done: 'GET_MESSAGE_DETAIL_SUCCESS',
    look: ({messages}) => messages.data.map(({isRead}) => isRead),
  },
  'a deleted message of the team is back': {
    endpoint: 'GET /api/v4/service-messages/{{type}}',
    load: actions.getServiceMessages(DEVICE),
    change: ({messages}) => actions.deleteServiceMessage(messages.serviceMessages[0]!.id!, DEVICE),
    done: 'DEL_SERVICE_MESSAGE_SUCCESS',
    look: ({messages}) => messages.serviceMessages.map(({id}) => id),
  },
  'a deleted photo is back': {
    endpoint: 'GET /api/v4/photos/{{uuid}}',
    load: actions.getMyPictures(AMINA),
    // Deletes the second photo, so the member needs at least two.
    change: ({monprofil}) => actions.deletePicture(monprofil.photos[1]!.id),
    done: 'DELETE_PICTURE_SUCCESS',
    look: ({monprofil}) => monprofil.photos.map(({id}) => id),
  },
  'a new number is still the old one': {
    endpoint: 'GET /api/v4/profile/{{uuid}}',
    load: actions.getMyProfile(AMINA),
    change(_, service) {
      // The code is sent by the service directly, not through the app. That has to happen first,
      // because the action needs both the request and the code that belongs to it.
      const request = service.world.sendCode(NUMBER)
      return actions.checkSmsCodeVerify(service.codeFor(NUMBER)!, request, NUMBER, true, true)
    },
    done: 'UPDATE_PHONE_NUMBER',
    look: ({monprofil}) => monprofil.monprofil.phoneNumber,
  },
  'a boost is offered that has just been used': {
    endpoint: 'GET /api/v4/profile/{{uuid}}',
    load: actions.getMyProfile(AMINA),
    change: () => actions.updateMyProfil(AMINA, {account: {mise_avant: 1}}),
    done: 'UPDATE_PROFILE_SUCCESS',
    look: ({monprofil: {monprofil}}) => [monprofil.boost, monprofil.boostNumberRemain],
  },
  'a preference is as before': {
    endpoint: 'GET /api/v4/preferences',
    load: actions.getMyProfilePreferences(),
    // Sends all preferences back with one of them switched off. It must have been on before, or
    // nothing would change.
    change: ({preference}) => actions.putMyProfilePreferences({...preference.data, pushOnlineMessage: false}),
    done: 'PUT_MYPROFILEPREFERENCES_SUCCESS',
    // The preference is held in two slices of the store, and the old answer must restore it in
    // neither.
    look: ({preference, sharedInfo}) => [preference.data?.pushOnlineMessage, sharedInfo.pushOnlineMessage],
  },
}

describe('an answer that is older than a change doesn’t undo it:', () => {
  test.each(Object.entries(cases))('%s', async (_, {endpoint, load, change, done, look}) => {
    const phone = await signedIn('amina')
    await phone.answersTo(actions.getContactRequests(0, WOMAN))
    // A first, undisturbed load fills the state that the change then reads, such as the first
    // notification or the second photo.
    await phone.answersTo(load)
    const before = look(phone.state)
    const old = phone.service.hold(endpoint, {isOld: true})
    phone.dispatch(load)
    // The request must have reached the service before the change is made. Otherwise its answer
    // would already include the change and there would be nothing old about it.
    await old.arrived
    // Remembers how many actions there are so far. With 12 of them, the search below starts at
    // index 12, so a success of the earlier load isn't mistaken for the end of the change.
    const first = phone.actions.length
    phone.dispatch(change(phone.state, phone.service))
    await until(() => phone.actions.slice(first).some(({type}) => type === done))
    old.release()
    await phone.atRest()
    const shown = look(phone.state)
    // Fails both when the old answer has undone the change and when the change had no effect in
    // the first place.
    expect(shown).not.toEqual(before)
    await phone.answersTo(load)
    // What was shown must also be what the service says now, so a state that is merely different
    // from the old one isn't enough.
    expect(shown).toEqual(look(phone.state))
  })
})

test('a page further down isn’t requested again, since the members after a refused one have moved up', async () => {
  const phone = await signedIn('amina')
  await phone.answersTo(actions.getContactRequests(0, WOMAN))
  const old = phone.service.hold(invitations.endpoint, {isOld: true})
  // Asks from position 5. Refusing an invitation above it shifts the later ones, so the same
  // position would no longer mean the same page.
  phone.dispatch(actions.getContactRequests(5, WOMAN))
  await old.arrived
  phone.dispatch(invitations.change(phone.state, phone.service))
  await until(() => phone.state.updateContactRequests.success)
  old.release()
  await phone.atRest()
  // One request for the first page and one for the page at 5. Asking again after the refusal would
  // make it 3.
  expect(phone.service.requestsTo(invitations.endpoint)).toHaveLength(2)
})

test('messages that arrive while lists and counters are loading cause no further requests, and still count', async () => {
  const phone = await signedIn('amina')
  // The endpoints serve as keys, so one object gives both the answers to hold and the actions that
  // request them.
  const reads = {
    [invitations.endpoint]: actions.getContactRequests(0, WOMAN),
    'GET /api/v4/notification': actions.getNotifications(),
    'GET /api/v4/account/statistic': actions.getStatistic(true, DEVICE),
  }
  const endpoints = Object.keys(reads) as EndpointName[]
  await phone.answersTo(reads[invitations.endpoint]!)
  const {from} = phone.state.contactRequests.data![0]!
  const old = endpoints.map(endpoint => phone.service.hold(endpoint, {isOld: true}))
  // Counted after the list has been loaded once. The invitation list stands at 1 here and must end
  // at 2: the load that was held, and no repetition.
  const before = endpoints.map(endpoint => phone.service.requestsTo(endpoint).length)
  for (const load of Object.values(reads)) phone.dispatch(load)
  await Promise.all(old.map(({arrived}) => arrived))
  phone.dispatch(actions.updateStatistic('message', true, 987))
  // Concerns the sender of an invitation that the held answer still contains. It can be absent at
  // the end only if this message also counts after that answer.
  phone.dispatch(actions.updateRealTimeContactRequest({uuid: Number(from?.uuid), typeMessage: 'received'}))
  for (const {release} of old) release()
  await phone.atRest()
  expect(endpoints.map(endpoint => phone.service.requestsTo(endpoint).length)).toEqual(before.map(count => count + 1))
  expect(phone.state.contactRequests.data?.map(invitation => invitation.from?.uuid)).not.toContain(from?.uuid)
  // The held counters know nothing of conversation 987, so its id has to survive their arrival.
  expect(phone.state.statistic.statistic?.threadIds).toContain(987)
})
