/*
 * Describes for `testLostAnswers` what members do to each other: invitations, blocks, revealed
 * photos and the permission to call, compared in the service's world and in the phone's store.
 * Reports follow in tests of their own, since they are sent again when the answer is lost, and the
 * service's reply that it already has the report counts as success. Some reports also ask for a
 * block, which must then take effect whatever becomes of the report. The last tests check that an
 * earlier action is not mistaken for a similar one with other words or another scope.
 */
import type {Action} from 'redux'
import {CallRequestState} from '#/core/model/call'
import {Utilisateur} from '#/core/model/member'
import {blockPerson, removeBlocklist, revertProfile} from '#/core/store/actions/blocking'
import {requestCall} from '#/core/store/actions/calls'
import {reportPicture} from '#/core/store/actions/ephemeralPictures'
import {
  getContactRequests,
  likeProfile,
  requestContact,
  sendSuperInvitation,
  updateContactRequest,
} from '#/core/store/actions/invitations'
import {
  getCanSendMessage,
  getMessageDetail,
  getMessages,
  reportMessage,
  reportVoiceMessage,
  setRevealPhoto,
} from '#/core/store/actions/messages'
import {displayError, displaySuccess} from '#/core/store/actions/notices'
import {getProfil, reportProfil, reportProfileContent} from '#/core/store/actions/profiles'
import {sameId} from '#/core/store/collections'
import {
  idOf,
  KARIM,
  loadsProfile,
  OWN_PROFILE,
  ownProfile,
  pressInVain,
  type Someone,
  THREAD,
  tellsFailure,
  testLostAnswers,
} from '#/core/testing/lostAnswers'
import {type Phone, signedIn} from '#/core/testing/phone'
import {allowTrouble} from '#/core/testing/trouble'
import type {EndpointName} from '#/service'
import type {Fault} from '#/service/http/faults'

/**
 * Whether a contact came about is read from the member's own profile, which serves invitations,
 * first words, blocks and unblockings alike.
 */
const CONTACT = OWN_PROFILE
const PERMISSIONS = 'GET /api/v3/canXmpp/{{uuid}}'

const profileOf = (phone: Phone, handle: string) => new Utilisateur({uuid: idOf(phone, handle), name: handle})
/**
 * The profile is needed for the number of super invitations left, the messages for
 * `conversationWith`.
 */
const loadsConversations = (phone: Someone) => [...loadsProfile(phone), getMessages()]

/** The messages that the member has sent to somebody. */
const wordsTo = (phone: Someone, handle: string) =>
  phone.service.world.conversations.between(phone.member.id, idOf(phone, handle))?.messages.map(({body}) => body)
/**
 * Gives one subject for each matching conversation in the list, so a missing conversation reads []
 * and a doubled one has two entries.
 */
const conversationWith = (phone: Phone, handle: string) =>
  phone.state.messages.data.filter(({user}) => sameId(user.uuid, idOf(phone, handle))).map(({subject}) => subject)

/**
 * Undefined if the requests haven't been loaded or hold none from this person. The cases that
 * answer an invitation therefore load the requests before the press.
 */
const invitationFrom = ({service, state}: Phone, handle: string) =>
  state.contactRequests.data?.find(({from}) => sameId(from?.uuid, service.member(handle).id))

/**
 * Amina (2001) and Karim share this one object, whoever is signed in. The cases change it in place
 * to set the state from which a call request starts.
 */
const agreement = ({service}: Phone) => service.world.conversations.between(2001, KARIM)!.calls

testLostAnswers([
  {
    name: 'a woman’s super invitation',
    as: 'amina',
    loads: loadsConversations,
    press: phone => sendSuperInvitation({profile: profileOf(phone, 'lukas'), message: 'Bonjour !'}),
    endpoint: 'POST /api/v4/invitation/super',
    lookedUpAt: CONTACT,
    // A second invitation would show twice: in the number of those left and as another message.
    held: phone => [phone.member.superInvitations, wordsTo(phone, 'lukas')],
    shown: phone => [ownProfile(phone).superInvitationRemain, conversationWith(phone, 'lukas')],
    once: {held: [2, ['Bonjour !']], shown: [2, ['Bonjour !']]},
  },
  {
    name: 'a super invitation to a man who has waited long for her answer',
    as: 'amina',
    prepare(phone) {
      const invitation = phone.service.world.contacts.invite({from: 'lukas', to: 'amina', message: 'Salam'})
      // Moves the invitation five days into the past, far beyond the two hours that `isSince`
      // allows for clocks. It existed before her answer and so can't be taken for the result of
      // the request.
      invitation.created -= 5 * 24 * 60 * 60 * 1000
    },
    loads: phone => [...loadsConversations(phone), getContactRequests(0, 2)],
    press: phone => sendSuperInvitation({profile: profileOf(phone, 'lukas'), message: 'Bonjour !'}),
    endpoint: 'POST /api/v4/invitation/super',
    lookedUpAt: CONTACT,
    // `wordsTo` reads the conversation in both directions, so his 'Salam' comes before her
    // 'Bonjour !'. The store's list has one line for the conversation, with the later words only.
    held: phone => [phone.member.superInvitations, wordsTo(phone, 'lukas')],
    shown: phone => [ownProfile(phone).superInvitationRemain, conversationWith(phone, 'lukas')],
    once: {held: [2, ['Salam', 'Bonjour !']], shown: [2, ['Bonjour !']]},
  },
  {
    name: 'a man’s invitation',
    as: 'karim',
    loads: phone => [getProfil({uuid: idOf(phone, 'djamila')})],
    press: phone => requestContact(idOf(phone, 'djamila'), 'Bonjour !'),
    endpoint: 'POST /api/v4/invitation/classic',
    lookedUpAt: CONTACT,
    // Read from Djamila's side, since the invitation is in her list. Others may have invited her
    // too, so `once` only asks that these words are among them.
    held: ({service}) => service.world.contacts.listOf(service.member('djamila')).map(({message}) => message),
    // This case compares nothing in the store.
    shown: () => undefined,
    once: {held: expect.arrayContaining(['Bonjour !']), shown: undefined},
  },
  {
    name: 'a woman’s first words',
    as: 'amina',
    loads: loadsConversations,
    press: phone => likeProfile({user: profileOf(phone, 'lukas'), message: 'Bonjour !'}),
    endpoint: 'POST /api/v4/reaction/{{uuid}}/{{type}}',
    lookedUpAt: CONTACT,
    held: phone => wordsTo(phone, 'lukas'),
    shown: phone => conversationWith(phone, 'lukas'),
    once: {held: ['Bonjour !'], shown: ['Bonjour !']},
  },
  {
    name: 'her yes to an invitation',
    as: 'amina',
    prepare: ({service}) => service.world.contacts.invite({from: 'lukas', to: 'amina', message: 'Salam'}),
    loads: phone => [...loadsConversations(phone), getContactRequests(0, 2)],
    // 1 accepts the invitation and 2, in the case of her no, refuses it. Accepting opens the
    // conversation with the words he sent, so 'Salam' is expected although she wrote nothing.
    press: phone => updateContactRequest(invitationFrom(phone, 'lukas')!, 1),
    endpoint: 'PUT /api/v4/invitation/state/{{id}}/{{status}}',
    lookedUpAt: CONTACT,
    held: phone => wordsTo(phone, 'lukas'),
    shown: phone => conversationWith(phone, 'lukas'),
    once: {held: ['Salam'], shown: ['Salam']},
  },
  {
    name: 'an unblocking',
    isRepeatable: true,
    as: 'amina',
    // Done before the conversations are loaded, so that the store starts with him blocked and the
    // change can be seen.
    prepare: ({service, member}) => service.world.contacts.block(member, service.member('karim')),
    loads: loadsConversations,
    press: phone => removeBlocklist({profil: profileOf(phone, 'karim'), time: new Date()}),
    endpoint: 'DELETE /api/v4/users/bans',
    lookedUpAt: CONTACT,
    held: ({member}) => member.blocked,
    // The fallback turns an empty or missing `link` into a word that can be compared.
    shown: ({state}) => state.messages.data.find(({user}) => sameId(user.uuid, KARIM))?.user.link || 'unblocked',
    once: {held: [], shown: 'unblocked'},
  },
  {
    name: 'a block',
    isRepeatable: true,
    as: 'amina',
    loads: () => [getCanSendMessage(KARIM)],
    press: () => blockPerson(KARIM),
    endpoint: 'POST /api/v4/blacklist/ban/{{uuid}}',
    lookedUpAt: CONTACT,
    // The inner `member` is the id in an entry of her list and hides the outer one. She may have
    // blocked others before, so `once` asks only for Karim among them.
    held: ({member}) => member.blocked.map(({member}) => member),
    shown: ({state}) => state.messageDetail.canSend.can,
    once: {held: expect.arrayContaining([KARIM]), shown: false},
  },
  {
    name: 'photos revealed to one man',
    isRepeatable: true,
    as: 'amina',
    prepare: ({member}) => Object.assign(member, {photosPrivate: true}),
    // The second action fills the cache of messages that `shown` counts; the first fills
    // `canSend`.
    loads: () => [getCanSendMessage(KARIM), getMessageDetail(THREAD, KARIM)],
    press: () => setRevealPhoto(KARIM, 'on'),
    endpoint: 'POST /api/v4/reveal-photo/{{uuid}}',
    lookedUpAt: PERMISSIONS,
    // Counts the messages that reveal the photos. If the request were carried out twice, there
    // would be 2.
    held: ({service}) =>
      service.world.conversations.between(2001, KARIM)!.messages.filter(({options}) => options?.reveal_photo).length,
    shown: ({state}) => [
      state.messageDetail.canSend.blurAvatarState,
      state.cache.precacheMessageDetail[KARIM]?.messages.filter(({options}) => options?.reveal_photo).length,
    ],
    once: {held: 1, shown: ['on', 1]},
  },
  {
    name: 'a question for the permission to call',
    as: 'karim',
    // The three cases about calls walk through the states of the agreement: none to pending when
    // he asks, pending to accepted when she agrees, and pending back to none when he withdraws.
    // `requestBy` names who asked, so it is Karim wherever a question is open.
    prepare: phone => Object.assign(agreement(phone), {status: 'none', requestBy: 0}),
    loads: () => [getCanSendMessage(2001)],
    press: () => requestCall(2001, {state: CallRequestState.ask}),
    endpoint: 'POST /api/v4/call/verify/{{toUserId}}',
    lookedUpAt: PERMISSIONS,
    held: phone => agreement(phone).status,
    shown: ({state}) => Boolean(state.requestedCall.error),
    once: {held: 'pending', shown: false},
  },
  {
    name: 'the permission to call',
    as: 'amina',
    prepare: phone => Object.assign(agreement(phone), {status: 'pending', requestBy: KARIM}),
    loads: () => [getCanSendMessage(KARIM)],
    press: () => requestCall(KARIM, {state: CallRequestState.accept, times: 1}),
    endpoint: 'POST /api/v4/call/verify/{{toUserId}}',
    lookedUpAt: PERMISSIONS,
    held: phone => agreement(phone).status,
    shown: ({state}) => Boolean(state.requestedCall.error),
    once: {held: 'accepted', shown: false},
  },
  {
    name: 'the withdrawal of a question for the permission to call',
    as: 'karim',
    prepare: phone => Object.assign(agreement(phone), {status: 'pending', requestBy: KARIM}),
    loads: () => [getCanSendMessage(2001)],
    press: () => requestCall(2001, {state: CallRequestState.withdraw}),
    endpoint: 'POST /api/v4/call/verify/{{toUserId}}',
    lookedUpAt: PERMISSIONS,
    held: phone => agreement(phone).status,
    shown: ({state}) => Boolean(state.requestedCall.error),
    once: {held: 'none', shown: false},
  },
  {
    name: 'the end of a connection',
    isRepeatable: true,
    as: 'amina',
    loads: loadsConversations,
    // Ending the connection puts him among her hidden members, and the conversation must disappear
    // from the store's list.
    press: () => revertProfile(KARIM, THREAD),
    endpoint: 'POST /api/v4/profile/revert/{{uuid}}',
    lookedUpAt: OWN_PROFILE,
    held: ({member}) => member.hidden,
    shown: phone => conversationWith(phone, 'karim'),
    once: {held: [KARIM], shown: []},
  },
  {
    name: 'her no to an invitation',
    isRepeatable: true,
    as: 'amina',
    prepare: ({service}) => service.world.contacts.invite({from: 'lukas', to: 'amina'}),
    loads: () => [getContactRequests(0, 2)],
    press: phone => updateContactRequest(invitationFrom(phone, 'lukas')!, 2),
    endpoint: 'PUT /api/v4/invitation/state/{{id}}/{{status}}',
    lookedUpAt: 'GET /api/v4/invitation/list',
    // Refused invitations have to be asked for with `refused: true`. In the store the invitation
    // must be gone, so `shown` expects undefined.
    held: ({service, member}) =>
      service.world.contacts.listOf(member, {refused: true}).some(({from}) => from === service.member('lukas').id),
    shown: phone => invitationFrom(phone, 'lukas'),
    once: {held: true, shown: undefined},
  },
])

/**
 * `blacklist: 1` asks for a block along with the report. The report of a voice message uses
 * `is_block` for this.
 */
const abuse = {to: KARIM, type: 1, description: 'Il insiste.', blacklist: 1} as const
const REPORT = 'POST /api/link/report/{{threadId}}.json'

describe.each([
  ['a profile', REPORT, reportProfil(abuse)],
  ['a conversation', REPORT, reportMessage(THREAD, abuse)],
  [
    'a voice message',
    'POST /api/v3/reportVoiceMessage',
    reportVoiceMessage({id_from: 2001, id_to: KARIM, id_thread: THREAD, voice_uuid: '7'}),
  ],
  ['an answer on a profile', 'POST /api/v4/profile/report/content', reportProfileContent(KARIM, 1)],
  [
    'a photo that can be seen once',
    'POST /api/v3/ephemeralPicReport',
    reportPicture({id_from: 2001, id_to: KARIM, id_thread: THREAD, id_ephemeral: '7'}),
  ],
] as const)('a report of %s', (_, endpoint, report) => {
  test.each<[string, Fault]>([
    ['is sent once more if its answer is lost', {}],
    ['counts as sent if the service refuses the second because it has the first', {error: 'is_already_reported'}],
  ])('%s', async (_how, second) => {
    const phone = await signedIn('amina')
    phone.service.failNext(endpoint, {drop: 'answer'})
    // The faults are used in the order in which they were added, so this one meets the second
    // sending. An empty fault lets it through unchanged.
    phone.service.failNext(endpoint, second)
    expect((await phone.answersTo(report)).some(tellsFailure)).toBe(false)
    // One press makes both requests: the report is sent again within the same attempt.
    expect(phone.service.requestsTo(endpoint)).toHaveLength(2)
  })

  test('that never arrived is sent at the next press, even if she has blocked him since', async () => {
    const phone = await signedIn('amina')
    phone.service.failAlways(endpoint, {drop: 'request'})
    expect((await phone.answersTo(report)).some(tellsFailure)).toBe(true)
    phone.service.recover()
    await phone.answersTo(blockPerson(KARIM))
    // Counted here because the failed press has left requests of its own, and only the one after
    // the block is of interest.
    const before = phone.service.requestsTo(endpoint).length
    expect((await phone.answersTo(report)).some(tellsFailure)).toBe(false)
    expect(phone.service.requestsTo(endpoint)).toHaveLength(before + 1)
  })
})

const BAN = 'POST /api/v4/blacklist/ban/{{uuid}}'
const KNOWN: Fault = {error: 'voice_message_is_already_reported'}

describe.each([
  ['a profile', REPORT, reportProfil(abuse)],
  ['a conversation', REPORT, reportMessage(THREAD, abuse)],
  [
    'a voice message',
    'POST /api/v3/reportVoiceMessage',
    reportVoiceMessage({id_from: 2001, id_to: KARIM, id_thread: THREAD, voice_uuid: '7', is_block: true}),
  ],
] as const)('a report of %s that also asks for a block', (_, endpoint, report) => {
  const isBlocked = ({service, member}: Someone) => service.world.contacts.isBlockedBy(service.member('karim'), member)

  // The faults of a row are met one after the other. In none of the rows does the service confirm
  // the report, so the block can't be taken for granted and has to be made sure of separately.
  test.each<[string, Fault[]]>([
    ['never arrives, and is refused the second time because of an earlier one', [{drop: 'request'}, KNOWN]],
    ['is refused at once because of an earlier one', [KNOWN]],
    ['is answered without a word about success', [{body: {}}]],
  ])('blocks him also if it %s', async (_how, faults) => {
    const phone = await signedIn('amina')
    for (const fault of faults) phone.service.failNext(endpoint, fault)
    expect((await phone.answersTo(report)).some(tellsFailure)).toBe(false)
    expect(isBlocked(phone)).toBe(true)
    // The block must be known to the phone as well as to the service.
    expect(phone.state.shutOut).toContain(KARIM)
  })

  test('fails as long as he can’t be blocked, and blocks him at a later press', async () => {
    const phone = await signedIn('amina')
    phone.service.failNext(endpoint, {drop: 'request'})
    phone.service.failAlways(endpoint, KNOWN)
    // The report is refused as known, and the separate block never arrives. The press must then
    // fail as a whole, although the report alone would count as sent.
    phone.service.failAlways(BAN, {drop: 'request'})
    for (const _press of [1, 2]) {
      const told = await phone.answersTo(report)
      expect(told.some(tellsFailure)).toBe(true)
      // Only the type is compared, so a success message with any text would be noticed.
      expect(told.filter(({type}) => type === displaySuccess('').type)).toEqual([])
    }
    expect(phone.state.shutOut).not.toContain(KARIM)
    // Lifts the faults of the block alone. The report is still refused as known, so the success of
    // the next press comes from the block.
    phone.service.recover(BAN)
    expect((await phone.answersTo(report)).some(tellsFailure)).toBe(false)
    expect(isBlocked(phone)).toBe(true)
  })
})

// The last column builds the action from the words, so that the same invitation can be tried again
// with others.
test.each<[string, string, EndpointName, (phone: Phone, message: string) => Action]>([
  [
    'a man’s invitation',
    'karim',
    'POST /api/v4/invitation/classic',
    (phone, message) => requestContact(idOf(phone, 'djamila'), message),
  ],
  [
    'a woman’s first words',
    'amina',
    'POST /api/v4/reaction/{{uuid}}/{{type}}',
    (phone, message) => likeProfile({user: profileOf(phone, 'lukas'), message}),
  ],
  [
    'a super invitation',
    'amina',
    'POST /api/v4/invitation/super',
    (phone, message) => sendSuperInvitation({profile: profileOf(phone, 'lukas'), message}),
  ],
])('%s that has arrived can’t be replaced by other words, and the member is told', async (_, as, endpoint, invite) => {
  const phone = await signedIn(as)
  await pressInVain(phone, invite(phone, 'Bonjour !'), endpoint, CONTACT)
  // The earlier invitation is found, but its words can't be changed any more, so `attempt` returns
  // the refusal from `rest`. It keeps the entry in `uncertain` then, which is why the second press
  // is told the same.
  for (const _press of [1, 2])
    expect(await phone.answersTo(invite(phone, 'Salam !'))).toContainEqual(
      displayError('wait_for_her_response_your_contact_request'),
    )
  // With the first words again there is nothing left to ask for. The reply that was found counts
  // as the answer, and no request is sent.
  expect((await phone.answersTo(invite(phone, 'Bonjour !'))).some(tellsFailure)).toBe(false)
  expect(phone.service.requestsTo(endpoint)).toHaveLength(1)
})

test('a permission for all calls isn’t taken for the permission for one call', async () => {
  const phone = await signedIn('amina')
  const endpoint = 'POST /api/v4/call/verify/{{toUserId}}'
  Object.assign(agreement(phone), {status: 'pending', requestBy: KARIM})
  // Without `times` the permission is for all calls. It has been given, but the phone doesn't know
  // that yet.
  await pressInVain(phone, requestCall(KARIM, {state: CallRequestState.accept}), endpoint, PERMISSIONS)
  // The agreement is no longer pending when she presses again, and the complaint about this is
  // expected here.
  allowTrouble(/the agreement is "accepted"/)
  // The look-up finds an accepted agreement, but of another scope than the single call asked for
  // now, so it must not count as success.
  const once = requestCall(KARIM, {state: CallRequestState.accept, times: 1})
  expect((await phone.answersTo(once)).some(tellsFailure)).toBe(true)
})
