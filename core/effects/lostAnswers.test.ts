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
  sendProfileReaction,
  sendSuperInvitation,
  updateContactRequest,
} from '#/core/store/actions/invitations'
import {cancelUnsubscribe, getMySubscription, unsubscribe} from '#/core/store/actions/membership'
import {
  deleteServiceMessage,
  getCanSendMessage,
  getMessageDetail,
  getMessages,
  getServiceMessages,
  reportMessage,
  reportVoiceMessage,
  setRevealPhoto,
} from '#/core/store/actions/messages'
import {
  getMyPictures,
  getMyProfile,
  setDefaultPicture,
  updateFirstname,
  updateMyProfil,
  uploadPictures,
} from '#/core/store/actions/myProfile'
import {displayError} from '#/core/store/actions/notices'
import {submitChangePassword, submitResetPassword} from '#/core/store/actions/passwords'
import {getProfil, reportProfil, reportProfileContent} from '#/core/store/actions/profiles'
import {
  deleteFilter,
  getAgeFilter,
  getFilters,
  postAgeFilter,
  postCountryFilter,
  postFilter,
} from '#/core/store/actions/search'
import {
  deleteMyAccount,
  getMyProfilePreferences,
  putMyProfilePreferences,
  suspendMyAccount,
  updateProfileAsPerField,
} from '#/core/store/actions/settings'
import {submitCustomerService} from '#/core/store/actions/support'
import {checkSmsCodeVerify, postLiveless} from '#/core/store/actions/verification'
import {sameId} from '#/core/store/collections'
import {type Phone, signedIn} from '#/core/testing/phone'
import {allowTrouble} from '#/core/testing/trouble'
import {until} from '#/core/testing/until'
import {controls as network} from '#/platform/network'
import type {EndpointName, LiveMember} from '#/service'
import type {Fault} from '#/service/http/faults'
import type {Subscription} from '#/service/world/state'
import {lookUp} from './lostAnswers'

type Someone = Phone & {member: LiveMember}

interface Write {
  name: string
  /** Does no harm if it is carried out twice. The others must not be. */
  isRepeatable?: true
  as: string
  prepare?(phone: Someone): unknown
  /** What the screen loads, also after a restart. */
  loads(phone: Someone): Action[]
  press(phone: Someone): Action
  endpoint: EndpointName
  /** The request by which the app finds out whether the write was carried out. */
  lookedUpAt: EndpointName
  /** What the service holds, and what the screen shows, after it was carried out once. */
  held(phone: Someone): unknown
  shown(phone: Someone): unknown
  once: {held: unknown; shown: unknown}
}

const OWN_PROFILE = 'GET /api/v4/profile/{{uuid}}'
const CHANGE = 'PUT /api/v4/profile/{{uuid}}'
const CONTACT = OWN_PROFILE
const PERMISSIONS = 'GET /api/v3/canXmpp/{{uuid}}'
const PHOTOS = 'GET /api/v4/photos/{{uuid}}'
const UPLOAD = 'POST /api/medias/{{uuid}}.json'
const SEARCHES = 'GET /api/v4/filters/{{pseudo}}'
const [KARIM, THREAD] = [3001, 500_001]
const ANDROID = 2
const SECOND_PHOTO = 20_011
const PIXEL =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg=='

const idOf = ({service}: Phone, handle: string) => service.member(handle).id
const profileOf = (phone: Phone, handle: string) => new Utilisateur({uuid: idOf(phone, handle), name: handle})
const loadsProfile = ({member}: Someone) => [getMyProfile(member.id)]
const loadsConversations = (phone: Someone) => [...loadsProfile(phone), getMessages()]
const ownProfile = ({state}: Phone) => state.monprofil.monprofil

/** The messages that the member has sent to somebody. */
const wordsTo = (phone: Someone, handle: string) =>
  phone.service.world.conversations.between(phone.member.id, idOf(phone, handle))?.messages.map(({body}) => body)
const conversationWith = (phone: Phone, handle: string) =>
  phone.state.messages.data.filter(({user}) => sameId(user.uuid, idOf(phone, handle))).map(({subject}) => subject)

const invitationFrom = ({service, state}: Phone, handle: string) =>
  state.contactRequests.data?.find(({from}) => sameId(from?.uuid, service.member(handle).id))

const agreement = ({service}: Phone) => service.world.conversations.between(2001, KARIM)!.calls
const search = {title: 'Lyon', criterias: {age: [30, 40] as [number, number]}}

const DAY = 86_400_000
const aPass = (more?: Partial<Subscription>): Subscription => ({
  plan: 213,
  kind: 'stripe',
  started: Date.now() - DAY,
  renews: Date.now() + DAY,
  ...more,
})

const GATE = 'POST /api/gate/{{login}}.json'
const NUMBER = '+33612345678'
const ADDRESS = 'jasmin@velunora.test'
const PASSWORD = 'jasmin12'

const writes: Write[] = [
  {
    name: 'a boost',
    as: 'amina',
    loads: loadsProfile,
    press: ({member}) => updateMyProfil(member.id, {account: {mise_avant: 1}}),
    endpoint: CHANGE,
    lookedUpAt: OWN_PROFILE,
    held: ({member}) => member.boosts,
    shown: phone => [ownProfile(phone).boost, ownProfile(phone).boostNumberRemain],
    once: {held: 1, shown: [1, 1]},
  },
  {
    name: 'the end of the incognito mode',
    isRepeatable: true,
    as: 'karim',
    prepare: ({member}) => Object.assign(member.incognito, {enabled: true}),
    loads: loadsProfile,
    press: ({member}) => updateMyProfil(member.id, {account: {incognito_enable: 0}}),
    endpoint: CHANGE,
    lookedUpAt: OWN_PROFILE,
    held: ({member}) => member.incognito.enabled,
    shown: phone => ownProfile(phone).incognitoEnable,
    once: {held: false, shown: false},
  },
  {
    name: 'a height that the sign-up lets her skip',
    isRepeatable: true,
    as: 'amina',
    loads: loadsProfile,
    press: ({member}) => updateMyProfil(member.id, {me: {tall: 171}}, 'success'),
    endpoint: CHANGE,
    lookedUpAt: OWN_PROFILE,
    held: ({member}) => member.me.tall,
    shown: phone => ownProfile(phone).myProfilInfo?.tall,
    once: {held: {actual: 171}, shown: 171},
  },
  {
    name: 'a bio that the sign-up lets her skip',
    isRepeatable: true,
    as: 'amina',
    loads: loadsProfile,
    press: ({member}) => updateMyProfil(member.id, {me: {summary: 'Bonjour !'}}, 'success'),
    endpoint: CHANGE,
    lookedUpAt: OWN_PROFILE,
    held: ({member}) => member.newWords,
    shown: phone => ownProfile(phone).myProfilInfo?.summaryTmp,
    once: {held: 'Bonjour !', shown: 'Bonjour !'},
  },
  {
    name: 'a woman’s super invitation',
    as: 'amina',
    loads: loadsConversations,
    press: phone => sendSuperInvitation({profile: profileOf(phone, 'lukas'), message: 'Bonjour !'}),
    endpoint: 'POST /api/v4/invitation/super',
    lookedUpAt: CONTACT,
    held: phone => [phone.member.superInvitations, wordsTo(phone, 'lukas')],
    shown: phone => [ownProfile(phone).superInvitationRemain, conversationWith(phone, 'lukas')],
    once: {held: [2, ['Bonjour !']], shown: [2, ['Bonjour !']]},
  },
  {
    name: 'a super invitation to a man who has waited long for her answer',
    as: 'amina',
    prepare(phone) {
      const invitation = phone.service.world.contacts.invite({from: 'lukas', to: 'amina', message: 'Salam'})
      invitation.created -= 5 * 24 * 60 * 60 * 1000
    },
    loads: phone => [...loadsConversations(phone), getContactRequests(0, 2)],
    press: phone => sendSuperInvitation({profile: profileOf(phone, 'lukas'), message: 'Bonjour !'}),
    endpoint: 'POST /api/v4/invitation/super',
    lookedUpAt: CONTACT,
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
    held: ({service}) => service.world.contacts.listOf(service.member('djamila')).map(({message}) => message),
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
    press: phone => updateContactRequest(invitationFrom(phone, 'lukas')!, 1),
    endpoint: 'PUT /api/v4/invitation/state/{{id}}/{{status}}',
    lookedUpAt: CONTACT,
    held: phone => wordsTo(phone, 'lukas'),
    shown: phone => conversationWith(phone, 'lukas'),
    once: {held: ['Salam'], shown: ['Salam']},
  },
  {
    name: 'a photo',
    as: 'amina',
    loads: ({member}) => [getMyProfile(member.id), getMyPictures(member.id)],
    press: () => uploadPictures({3: {name: 'a.png', uri: PIXEL, type: 'image/png'}}, '0'),
    endpoint: UPLOAD,
    lookedUpAt: PHOTOS,
    held: ({member}) => member.photos.length,
    shown: ({state}) => state.monprofil.photosStatus,
    once: {held: 6, shown: expect.stringMatching(/outdated|known/)},
  },
  {
    name: 'photos blurred for everybody',
    isRepeatable: true,
    as: 'amina',
    loads: loadsProfile,
    press: () => uploadPictures({}, '1'),
    endpoint: UPLOAD,
    lookedUpAt: OWN_PROFILE,
    held: ({member}) => member.photosPrivate,
    shown: ({state}) => state.uploadProfilPicture.error,
    once: {held: true, shown: ''},
  },
  {
    name: 'another main photo',
    isRepeatable: true,
    as: 'amina',
    loads: ({member}) => [getMyPictures(member.id)],
    press: () => setDefaultPicture(SECOND_PHOTO),
    endpoint: 'PUT /api/v4/photos/main/{{pictureId}}',
    lookedUpAt: PHOTOS,
    held: ({member}) => member.photos[0]?.id,
    shown: ({state}) => state.setDefaultProfilPicture.error,
    once: {held: SECOND_PHOTO, shown: ''},
  },
  {
    name: 'an unblocking',
    isRepeatable: true,
    as: 'amina',
    prepare: ({service, member}) => service.world.contacts.block(member, service.member('karim')),
    loads: loadsConversations,
    press: phone => removeBlocklist({profil: profileOf(phone, 'karim'), time: new Date()}),
    endpoint: 'DELETE /api/v4/users/bans',
    lookedUpAt: CONTACT,
    held: ({member}) => member.blocked,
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
    held: ({member}) => member.blocked.map(({member}) => member),
    shown: ({state}) => state.messageDetail.canSend.can,
    once: {held: expect.arrayContaining([KARIM]), shown: false},
  },
  {
    name: 'photos revealed to one man',
    isRepeatable: true,
    as: 'amina',
    prepare: ({member}) => Object.assign(member, {photosPrivate: true}),
    loads: () => [getCanSendMessage(KARIM), getMessageDetail(THREAD, KARIM)],
    press: () => setRevealPhoto(KARIM, 'on'),
    endpoint: 'POST /api/v4/reveal-photo/{{uuid}}',
    lookedUpAt: PERMISSIONS,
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
    name: 'a saved search',
    as: 'amina',
    loads: () => [getFilters()],
    press: () => postFilter(search),
    endpoint: 'POST /api/v4/filters/{{pseudo}}',
    lookedUpAt: SEARCHES,
    held: ({member}) => member.searches.map(({title}) => title),
    shown: ({state}) => state.filter.searchList.map(({title}) => title),
    once: {held: ['Lyon'], shown: ['Lyon']},
  },
  {
    name: 'the deletion of a search',
    as: 'amina',
    prepare: ({member}) => Object.assign(member, {searches: [{time: '1', title: 'Lyon', parameters: {online: '1'}}]}),
    loads: () => [getFilters()],
    press: () => deleteFilter({...search, time: 1}),
    endpoint: 'DELETE /api/v4/filters/{{pseudo}}/{{time}}',
    lookedUpAt: SEARCHES,
    held: ({member}) => member.searches,
    shown: ({state}) => state.filter.searchList,
    once: {held: [], shown: []},
  },
  {
    name: 'the deletion of a message of the team',
    as: 'amina',
    prepare: ({service, member}) => service.world.notices.teamMessages(member).splice(1),
    loads: () => [getServiceMessages(ANDROID)],
    press: ({service, member}) => {
      const [message] = service.world.notices.teamMessages(member)
      return deleteServiceMessage(message?.id ?? 0, ANDROID)
    },
    endpoint: 'DELETE /api/v4/service-messages/{{type}}/{{id}}',
    lookedUpAt: 'GET /api/v4/service-messages/{{type}}',
    held: ({service, member}) => service.world.notices.teamMessages(member),
    shown: ({state}) => state.messages.serviceMessages,
    once: {held: [], shown: []},
  },
  {
    name: 'a new number',
    as: 'amina',
    press: ({service}) => {
      const request = service.world.sendCode(NUMBER)
      return checkSmsCodeVerify(service.codeFor(NUMBER)!, request, NUMBER, true, true)
    },
    endpoint: 'POST /api/v4/verify/check',
    lookedUpAt: OWN_PROFILE,
    held: ({member}) => member.phone,
    shown: ({state}) => state.monprofil.monprofil.phoneNumber,
    loads: loadsProfile,
    once: {held: NUMBER, shown: NUMBER},
  },
  {
    name: 'a new address',
    isRepeatable: true,
    as: 'amina',
    press: () => updateProfileAsPerField({email: ADDRESS, password: 'velunora'}),
    endpoint: 'POST /api/v4/account/email',
    lookedUpAt: OWN_PROFILE,
    held: ({member}) => member.email,
    shown: ({state}) => state.monprofil.monprofil.email,
    loads: loadsProfile,
    once: {held: ADDRESS, shown: ADDRESS},
  },
  {
    name: 'a new password',
    as: 'amina',
    press: () => submitChangePassword({passwd: 'velunora', new_data: PASSWORD}),
    endpoint: 'POST /api/v4/account/password',
    lookedUpAt: GATE,
    held: ({member}) => member.password,
    shown: ({state}) => state.signin.error,
    loads: () => [],
    once: {held: PASSWORD, shown: ''},
  },
  {
    name: 'a password that replaces a forgotten one',
    as: 'amina',
    press: ({service}) => {
      const karim = service.member('karim')
      return submitResetPassword(service.world.offerReset(karim), PASSWORD, PASSWORD, karim.email)
    },
    endpoint: 'POST /api/v4/reset-password',
    lookedUpAt: GATE,
    held: ({service}) => service.member('karim').password,
    shown: ({state}) => state.signin.error,
    loads: () => [],
    once: {held: PASSWORD, shown: ''},
  },
  {
    name: 'a suspension',
    isRepeatable: true,
    as: 'amina',
    press: () => suspendMyAccount(),
    endpoint: 'POST /api/v4/account/suspend',
    lookedUpAt: OWN_PROFILE,
    held: ({member}) => member.closed,
    shown: ({state}) => state.suspendAccount.error,
    loads: () => [],
    once: {held: 'suspended', shown: ''},
  },
  {
    name: 'the end of an account',
    isRepeatable: true,
    as: 'amina',
    press: () => deleteMyAccount(),
    endpoint: 'DELETE /api/v4/account/unregister',
    lookedUpAt: OWN_PROFILE,
    held: ({member}) => member.closed,
    shown: ({state}) => state.deletedAccount.error,
    loads: () => [],
    once: {held: 'deleted', shown: ''},
  },
  {
    name: 'the end of a connection',
    isRepeatable: true,
    as: 'amina',
    loads: loadsConversations,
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
    held: ({service, member}) =>
      service.world.contacts.listOf(member, {refused: true}).some(({from}) => from === service.member('lukas').id),
    shown: phone => invitationFrom(phone, 'lukas'),
    once: {held: true, shown: undefined},
  },
  {
    name: 'the ages of those who may write',
    isRepeatable: true,
    as: 'amina',
    loads: () => [getAgeFilter()],
    press: () => postAgeFilter(1, 30, 40),
    endpoint: 'POST /api/v3/ageFilter',
    lookedUpAt: 'GET /api/v3/ageFilter',
    held: ({member}) => member.ageFilter,
    shown: ({state}) => state.ageFilter.data,
    once: {held: {enable: true, from: 30, to: 40}, shown: {enable: true, ageStart: 30, ageEnd: 40}},
  },
  {
    name: 'the countries of those who may write',
    isRepeatable: true,
    as: 'amina',
    loads: loadsProfile,
    press: () => postCountryFilter(1, ['MA', 'FR']),
    endpoint: 'POST /api/v4/pays-filter',
    lookedUpAt: OWN_PROFILE,
    held: ({member}) => member.countryFilter,
    shown: phone => ownProfile(phone).countryFilter,
    once: {held: {enable: true, countries: ['MA', 'FR']}, shown: {enable: 1, pays: ['MA', 'FR']}},
  },
  {
    name: 'the choice of notices',
    isRepeatable: true,
    as: 'amina',
    loads: () => [getMyProfilePreferences()],
    press: ({state}) => putMyProfilePreferences({...state.preference.data, emailVisit: false}),
    endpoint: 'PUT /api/v4/preferences',
    lookedUpAt: 'GET /api/v4/preferences',
    held: ({member}) => member.preferences.email_visit,
    shown: ({state}) => Boolean(state.preference.data?.emailVisit),
    once: {held: false, shown: false},
  },
  {
    name: 'another first name',
    as: 'amina',
    prepare: ({member}) => Object.assign(member, {canRename: true}),
    loads: loadsProfile,
    press: () => updateFirstname('Mina'),
    endpoint: 'POST /api/v4/account/username',
    lookedUpAt: OWN_PROFILE,
    held: ({member}) => member.name,
    shown: phone => ownProfile(phone).name,
    once: {held: 'Mina', shown: 'Mina'},
  },
  {
    name: 'a face that was checked',
    isRepeatable: true,
    as: 'amina',
    prepare: ({member}) => Object.assign(member, {faceVerified: false}),
    loads: loadsProfile,
    press: () => postLiveless({files: [{name: 'a.png', uri: PIXEL, type: 'image/png'}], isBlink: true}),
    endpoint: 'POST /api/v3/face-verify',
    lookedUpAt: OWN_PROFILE,
    held: ({member}) => member.faceVerified,
    shown: () => undefined,
    once: {held: true, shown: undefined},
  },
  {
    name: 'a pass that she keeps after all',
    isRepeatable: true,
    as: 'karim',
    prepare: ({member}) => Object.assign(member, {subscription: aPass({leaving: {code: 'c', asked: Date.now()}})}),
    loads: () => [getMySubscription()],
    press: () => cancelUnsubscribe(''),
    endpoint: 'POST /api/v4/account/cancel-unsub',
    lookedUpAt: 'GET /api/v4/account/all',
    held: ({member}) => member.subscription?.leaving,
    shown: ({state}) => state.cancelledUnsub.error,
    once: {held: undefined, shown: ''},
  },
]

/** A server on the way gives up on a request that the service then carries out. */
const TIMED_OUT: Fault = {drop: 'answer', status: 504, message: 'Endpoint request timed out'}

const tellsFailure = ({type}: Action) => type === displayError('').type

describe.each(writes)('$name', ({isRepeatable, as, prepare, press, endpoint, lookedUpAt, held, shown, loads, once}) => {
  async function open() {
    const phone = await signedIn(as)
    await prepare?.(phone)
    for (const action of loads(phone)) await phone.answersTo(action)
    const asked = press(phone)
    return {
      phone,
      sent: () => phone.service.requestsTo(endpoint).length,
      /** Whether the member sees an error. */
      pressed: async () => (await phone.answersTo(asked)).some(tellsFailure),
      outcome: () => ({held: held(phone), shown: shown(phone)}),
    }
  }

  test('is done once if its answer is lost, and shown as done, before and after a restart', async () => {
    const {phone, sent, pressed, outcome} = await open()
    phone.service.failNext(endpoint, {drop: 'answer'})
    expect(await pressed()).toBe(false)
    expect(outcome()).toEqual(once)
    expect(sent()).toBe(1)

    const reopened = Object.assign(await phone.restart(), {member: phone.member})
    for (const action of loads(reopened)) await reopened.answersTo(action)
    expect({held: held(reopened), shown: shown(reopened)}).toEqual(once)
  })

  const whileUnknown = isRepeatable
    ? 'is sent at every press while the app can’t find out whether it was carried out'
    : 'is not sent again before the app knows whether it was carried out'
  test(whileUnknown, async () => {
    const {phone, sent, pressed, outcome} = await open()
    phone.service.failNext(endpoint, isRepeatable ? {drop: 'request'} : TIMED_OUT)
    phone.service.failAlways(lookedUpAt, {status: 403})
    expect([await pressed(), await pressed()]).toEqual([true, !isRepeatable])
    phone.service.recover()
    if (isRepeatable) for (const action of loads(phone)) await phone.answersTo(action)
    else expect(await pressed()).toBe(false)
    expect(outcome()).toEqual(once)
    expect(sent()).toBe(isRepeatable ? 2 : 1)
  })

  test('is sent again if it never arrived', async () => {
    const {phone, pressed, outcome} = await open()
    phone.service.failNext(endpoint, {drop: 'request'})
    expect([await pressed(), await pressed()]).toEqual([true, false])
    expect(outcome()).toEqual(once)
  })
})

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
    phone.service.failNext(endpoint, second)
    expect((await phone.answersTo(report)).some(tellsFailure)).toBe(false)
    expect(phone.service.requestsTo(endpoint)).toHaveLength(2)
  })

  test('that never arrived is sent at the next press, even if she has blocked him since', async () => {
    const phone = await signedIn('amina')
    phone.service.failAlways(endpoint, {drop: 'request'})
    expect((await phone.answersTo(report)).some(tellsFailure)).toBe(true)
    phone.service.recover()
    await phone.answersTo(blockPerson(KARIM))
    const before = phone.service.requestsTo(endpoint).length
    expect((await phone.answersTo(report)).some(tellsFailure)).toBe(false)
    expect(phone.service.requestsTo(endpoint)).toHaveLength(before + 1)
  })
})

test('a pass counts as cancelled if the answer is lost, and she is told to look into her e-mails', async () => {
  const phone = await signedIn('karim')
  phone.member.subscription = aPass()
  phone.service.failNext('POST /api/v4/account/unsub', {drop: 'answer'})
  await phone.answersTo(unsubscribe(''))
  expect(phone.state.cancelledSub.error).toBe('')
  expect(phone.service.requestsTo('POST /api/v4/account/unsub')).toHaveLength(1)
})

/** Presses once while the answer is lost and nothing can be looked up. */
async function pressInVain(phone: Phone, asked: Action, endpoint: EndpointName, lookedUpAt: EndpointName) {
  phone.service.failNext(endpoint, {drop: 'answer'})
  phone.service.failAlways(lookedUpAt, {status: 500})
  expect((await phone.answersTo(asked)).some(tellsFailure)).toBe(true)
  phone.service.recover()
}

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
  for (const _press of [1, 2])
    expect(await phone.answersTo(invite(phone, 'Salam !'))).toContainEqual(
      displayError('wait_for_her_response_your_contact_request'),
    )
  expect((await phone.answersTo(invite(phone, 'Bonjour !'))).some(tellsFailure)).toBe(false)
  expect(phone.service.requestsTo(endpoint)).toHaveLength(1)
})

test('a permission for all calls isn’t taken for the permission for one call', async () => {
  const phone = await signedIn('amina')
  const endpoint = 'POST /api/v4/call/verify/{{toUserId}}'
  Object.assign(agreement(phone), {status: 'pending', requestBy: KARIM})
  await pressInVain(phone, requestCall(KARIM, {state: CallRequestState.accept}), endpoint, PERMISSIONS)
  allowTrouble(/the agreement is "accepted"/)
  const once = requestCall(KARIM, {state: CallRequestState.accept, times: 1})
  expect((await phone.answersTo(once)).some(tellsFailure)).toBe(true)
})

test.each([
  ['a suspended account isn’t taken for a deleted one', 'suspended', 'deleted'],
  ['a deleted account isn’t taken for a suspended one', 'deleted', 'suspended'],
] as const)('%s', async (_, first, second) => {
  const phone = await signedIn('amina')
  const ways = {
    suspended: {asked: suspendMyAccount(), endpoint: 'POST /api/v4/account/suspend'},
    deleted: {asked: deleteMyAccount(), endpoint: 'DELETE /api/v4/account/unregister'},
  } as const
  await pressInVain(phone, ways[first].asked, ways[first].endpoint, OWN_PROFILE)
  phone.service.failNext(ways[second].endpoint, {drop: 'request'})
  expect((await phone.answersTo(ways[second].asked)).some(tellsFailure)).toBe(true)
  expect((await phone.answersTo(ways[second].asked)).some(tellsFailure)).toBe(false)
  expect(phone.member.closed).toBe(second)
})

test('an account counts as deleted if the service did so, and then reported a fault of its own', async () => {
  const phone = await signedIn('amina')
  const fault: Fault = {drop: 'answer', status: 500, error: 'error_from_server'}
  phone.service.failNext('DELETE /api/v4/account/unregister', fault)
  expect((await phone.answersTo(deleteMyAccount())).some(tellsFailure)).toBe(false)
})

const ticket = new FormData()
for (const [name, value] of Object.entries({
  category: '7',
  app: 'app',
  device: 'app',
  body: 'Bonjour',
  subject: 'Pass',
}))
  ticket.append(name, value)

test.each([
  ['a message to the support', submitCustomerService(ticket), 'POST /api/v4/tickets'],
  [
    'a reaction to an answer',
    sendProfileReaction({uuid: KARIM, reactionType: 'like', answerId: 3}),
    'POST /api/v4/reaction/{{uuid}}/{{type}}',
  ],
] as const)('%s can’t be looked up: it may have arrived, unless the phone is offline', async (_, asked, endpoint) => {
  const phone = await signedIn('amina')
  phone.service.failAlways(endpoint, {drop: 'answer'})
  expect(await phone.answersTo(asked)).toContainEqual(displayError('perhaps_arrived'))
  network.goesOff()
  expect(await phone.answersTo(asked)).toContainEqual(displayError('error_invalid_response_object'))
  network.comesBack()
})

function aPhoto(hash: string, blur: '0' | '1' = '0') {
  const uri = PIXEL.replace(';', `;name=${hash};`)
  return uploadPictures({3: {name: 'a.png', uri, type: 'image/png', hash}}, blur)
}

test('a photo that has arrived clear is blurred, and not sent again, if she turns blurring on before the next press', async () => {
  const phone = await signedIn('amina')
  await phone.answersTo(getMyPictures(phone.member.id))
  const count = phone.member.photos.length
  await pressInVain(phone, aPhoto('a'), UPLOAD, PHOTOS)
  expect((await phone.answersTo(aPhoto('a', '1'))).some(tellsFailure)).toBe(false)
  expect([phone.member.photos.length, phone.member.photosPrivate]).toEqual([count + 1, true])
})

test('a photo that never arrived isn’t reported as added because of the photo before it', async () => {
  const phone = await signedIn('amina')
  await phone.answersTo(getMyPictures(phone.member.id))
  expect((await phone.answersTo(aPhoto('a'))).some(tellsFailure)).toBe(false)
  phone.service.failNext(UPLOAD, {drop: 'request'})
  expect((await phone.answersTo(aPhoto('b'))).some(tellsFailure)).toBe(true)
})

test('a first photo arrives once, though the list of photos was never loaded', async () => {
  const phone = await signedIn('amina')
  phone.member.photos = []
  phone.service.failNext(UPLOAD, {drop: 'answer'})
  expect((await phone.answersTo(aPhoto('a'))).some(tellsFailure)).toBe(false)
  expect(phone.member.photos).toHaveLength(1)
})

test('a look-up that takes too long ends with an error, and the next attempt looks again before it sends', async () => {
  const patience = jest.replaceProperty(lookUp, 'patience', 20)
  const phone = await signedIn('amina')
  phone.service.failNext(CHANGE, {drop: 'answer'})
  const {release} = phone.service.hold(OWN_PROFILE)
  const boost = updateMyProfil(phone.member.id, {account: {mise_avant: 1}})
  phone.dispatch(boost)
  await until(() => phone.state.updatedProfil.error)
  release()
  patience.restore()
  await phone.answersTo(boost)
  expect(phone.service.requestsTo(CHANGE)).toHaveLength(1)
  expect(ownProfile(phone).boost).toBe(1)
})

test('a boost is not sent again while the service may still be working on the first, which took too long', async () => {
  const {now} = Date
  let passed = 0
  jest.spyOn(Date, 'now').mockImplementation(() => now() + passed)
  const phone = await signedIn('amina')
  const boost = updateMyProfil(phone.member.id, {account: {mise_avant: 1}})
  const held = phone.service.hold(CHANGE, {...TIMED_OUT, drop: undefined})
  phone.dispatch(boost)
  await held.arrived
  passed = 29_000
  held.release()
  await phone.atRest()
  const presses = async () => [
    (await phone.answersTo(boost)).some(tellsFailure),
    phone.service.requestsTo(CHANGE).length,
  ]
  expect(await presses()).toEqual([true, 1])
  passed = 60_000
  expect(await presses()).toEqual([false, 2])
})

test('the member sees the cost of going back in the feed, even if the answer was lost', async () => {
  const phone = await signedIn('karim')
  await phone.answersTo(getMyProfile(KARIM))
  phone.service.failNext(OWN_PROFILE, {drop: 'answer'})
  const left = phone.member.backs
  await phone.answersTo(getProfil({uuid: idOf(phone, 'djamila'), isBack: true}))
  expect([phone.member.backs, ownProfile(phone).backProfileRemain]).toEqual([left - 1, left - 1])
})
