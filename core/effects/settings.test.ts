import {ClientConfiguration} from '#/core/config/clientConfiguration'
import {Utilisateur} from '#/core/model/member'
import {getAgeFilter} from '#/core/store/actions/discovery'
import {
  getContactRequestsSuccess,
  removeContactRequest,
  removeRefusedContactRequest,
} from '#/core/store/actions/invitations'
import {getCanSendMessage, getMessagesSuccess, updateReplyMessage} from '#/core/store/actions/messages'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {catchError, displayError, displaySuccess} from '#/core/store/actions/notices'
import * as actions from '#/core/store/actions/settings'
import {NO, testFailures, toldOutcomes, usualOutcomes} from '#/core/testing/failures'
import {signedIn} from '#/core/testing/phone'
import type {EndpointName, Fault} from '#/service/index'
import type {VirtualDate} from '#/service/world/state'
import {updateVirtualDateWhenBlockPerson} from './settings'

/** The pause before a toast passes at once. */
jest.mock('@redux-saga/delay-p', () => ({__esModule: true, default: async () => true}))

const [amina, karim, youssef] = [2001, 3001, 3002]
const preferences: EndpointName = 'PUT /api/v4/preferences'
const deletion: EndpointName = 'DELETE /api/v4/account/unregister'

describe('preferences', () => {
  test('come with the age filter, and say at once whether messages are announced', async () => {
    const phone = await signedIn('amina')
    const [attempt, ageFilter] = await phone.answersTo(actions.getMyProfilePreferences())
    expect([attempt, ageFilter]).toEqual([actions.myProfilePreferencesAttempt(true), getAgeFilter()])
    expect(phone.state.sharedInfo.pushOnlineMessage).toBe(true)

    const {data} = phone.state.preference
    const silenced = await phone.answersTo(actions.putMyProfilePreferences({...data, pushOnlineMessage: false}))
    expect(silenced.at(-1)).toEqual(displaySuccess('settings_updated'))
    await phone.answersTo(actions.putMyProfilePreferences({onlyPict: true}))
    expect(phone.state.sharedInfo.pushOnlineMessage).toBe(false)
    expect(phone.member.preferences).toMatchObject({push_online_message: false, only_pict: true})
  })

  test.each<[string, Fault, string]>([
    ['is spoken from the next request on', {}, 'de'],
    ['stays the old one when the service names none', {body: {success: {message: 'settings_updated'}}}, 'fr'],
  ])('a new language %s', async (_, fault, language) => {
    const phone = await signedIn('amina')
    phone.service.failNext(preferences, fault)
    const answers = await phone.answersTo(actions.updateUserLanguage('de'))
    expect(answers.at(-1)).toEqual(displaySuccess('settings_updated'))
    await phone.client.getMyProfilePreferecnes()
    expect(phone.service.requests.at(-1)?.headers['x-client-lang']).toBe(language)
  })
})

describe('a blocked member', () => {
  test('loses invitation and conversation, and gets the conversation back when unblocked', async () => {
    const phone = await signedIn('amina')
    phone.dispatch(getMessagesSuccess(await phone.client.getMessages({start: 0})))
    phone.dispatch(getContactRequestsSuccess((await phone.client.getContactRequests(0, 2)) as never[], ''))
    const isIgnored = () => phone.state.messages.data?.find(({user}) => user.uuid === karim)?.user.link === 'IGNORE'
    const invited = () => phone.state.contactRequests.data?.some(({from}) => from?.uuid === youssef)
    const ownPart = (type: string) => !/_ATTEMPT$|^GET_BLOCKLIST_SUCCESS$|^SET_CAN_SEND/.test(type)

    await phone.answersTo(actions.blockPerson(youssef))
    const blocked = await phone.answersTo(actions.blockPerson(karim))
    expect(blocked.filter(({type}) => ownPart(type))).toEqual([
      actions.blockPersonSuccess({success: {message: 'starlist_person_blocked'}}, karim),
      actions.getBlocklist({lockUserId: karim}),
      displaySuccess('starlist_person_blocked'),
      getCanSendMessage(karim),
      removeContactRequest(karim),
      removeRefusedContactRequest(karim),
      updateReplyMessage(0, karim, false),
    ])
    expect([isIgnored(), invited()]).toEqual([true, false])

    const [item] = phone.state.blacklist.data as ReturnType<typeof actions.removeBlocklist>['item'][]
    const unblocked = await phone.answersTo(actions.removeBlocklist(item!))
    expect(unblocked.filter(({type}) => ownPart(type))).toEqual([
      actions.removeBlocklistSuccess({success: {message: 'settings_updated'}}, karim),
      getCanSendMessage(karim),
      displaySuccess('settings_updated'),
      updateReplyMessage(0, karim, true, true),
    ])
    expect(isIgnored()).toBe(false)
    expect(phone.member.blocked).toEqual([expect.objectContaining({member: youssef})])

    phone.service.failNext('DELETE /api/v4/users/bans', {body: {success: 'person_unblocked'}})
    expect(await phone.answersTo(actions.removeBlocklist(item!))).toContainEqual(displaySuccess('person_unblocked'))
  })

  const own = {from: amina, to: karim}
  const theirs = {from: karim, to: amina}
  test.each<[string, Partial<VirtualDate>, string, string]>([
    ['is ended when it was agreed', {...theirs, status: 'accepted'}, 'velunora', 'finish'],
    ['is withdrawn when it was proposed to them', {...own, status: 'created'}, 'velunora', 'cancel'],
    ['is refused when they proposed it', {...theirs, status: 'created'}, 'velunora', 'refused'],
    ['stays as it was when it is over', {...theirs, status: 'finish'}, 'velunora', 'finish'],
    ['is no matter where there are no such dates', {...own, status: 'created'}, 'Quorisant', 'created'],
  ])('a virtual date with them %s', async (_, details, appname, status) => {
    const phone = await signedIn('amina')
    ClientConfiguration.getInstance().setConfigs({appname})
    const date = {id: 1, thread: 1, created: 1, updated: 1, ...details} as VirtualDate
    phone.service.world.dates.push({...date, id: 2, from: youssef, to: amina}, date)
    await updateVirtualDateWhenBlockPerson(karim)
    expect(phone.service.world.dates.map(known => known.status)).toEqual([details.status, status])
  })
})

describe('an account', () => {
  test('has its new address in the profile', async () => {
    const phone = await signedIn('amina')
    const email = 'amina@new.test'
    const change = actions.updateProfileAsPerField({email, password: phone.member.password})
    const answers = await phone.answersTo(change)
    expect(answers.slice(2, 4)).toEqual([displaySuccess('your_address_mail_has_been_modified'), getMyProfile(amina)])
    expect(phone.state.monprofil.monprofil.email).toBe(email)
  })

  test('keeps its address when the new one is another member’s, and says so', async () => {
    const phone = await signedIn('amina')
    const {password, email} = phone.member
    const answers = await phone.answersTo(
      actions.updateProfileAsPerField({email: phone.service.member('karim').email, password}),
    )
    expect(answers.slice(2)).toEqual([displayError('this_email_is_already_in_use_by_another_account')])
    expect(phone.member.email).toBe(email)
  })

  const declined = (params: object) => ({body: {META: {params}}})
  const unsaid = 'error_invalid_response_object'
  test.each<[string, Fault, string]>([
    ['is gone', {}, ''],
    ['is gone, said as a text', declined({result: 'true'}), ''],
    ['is gone, said as a number', declined({result: 1}), ''],
    ['stays for a reason', declined({result: false, error: 'error_pass_is_running'}), 'error_pass_is_running'],
    ['stays without a reason', declined({result: false}), unsaid],
    ['stays when nothing is said of it', declined({}), unsaid],
    ['stays for a reason that comes as a refusal', {status: 403, body: {error: 'not_yet'}}, 'not_yet'],
  ])('that is to be deleted %s', async (_, fault, reason) => {
    const phone = await signedIn('amina')
    phone.service.failNext(deletion, fault)
    const answers = await phone.answersTo(actions.deleteMyAccount('android'))
    expect(phone.state.deletedAccount).toMatchObject({isFetching: false, success: !reason, error: reason})
    expect(answers.slice(2)).toEqual(reason ? [displayError(reason)] : [])
  })
})

test('a member leaves the pass without a toast, and is thanked for staying', async () => {
  const phone = await signedIn('amina')
  expect(await phone.answersTo(actions.unsubscribe('', 3))).toHaveLength(2)
  expect(phone.member.subscription?.leaving).toBeDefined()
  const stay = await phone.answersTo(actions.cancelUnsubscribe(''))
  expect(stay.at(-1)).toEqual(displaySuccess('cancel_unsubscript_successful'))
  const better = await phone.answersTo(actions.postUnsubPromotion())
  expect(better.at(-1)).toEqual(displaySuccess('your_subscription_always_active'))
})

test('the card is kept for the next payment', async () => {
  const phone = await signedIn('amina')
  expect(await phone.answersTo(actions.setPaymentInfo(1))).toHaveLength(2)
  await phone.answersTo(actions.getPaymentInfo())
  expect(phone.state.paymentInfo.data).toMatchObject({uuid: amina, value: true})
  expect(phone.state.paymentInfoUpdated.data).toEqual(phone.state.paymentInfo.data)
})

const notListed = actions.blocklistError('Error occured while fetching Myprofile blocklist')
const noCard = actions.getPaymentInfoFail('Error occured while fetching payment info data')

testFailures('amina', [
  {
    asked: actions.putMyProfilePreferences({onlyPict: true}),
    endpoint: preferences,
    refused: [actions.putMyProfilePreferencesError(NO), displayError(NO)],
    unanswered: [
      actions.putMyProfilePreferencesError('error_invalid_response_object'),
      displayError('error_invalid_response_object'),
    ],
  },
  {
    asked: actions.updateUserLanguage('de'),
    endpoint: preferences,
    ...toldOutcomes(actions.updateUserLanguageError, 'Error occured while updating Myprofile Info'),
  },
  {
    asked: actions.getBlocklist(),
    endpoint: 'GET /api/v4/users/bans',
    refused: [notListed, catchError()],
    unanswered: [notListed, catchError()],
  },
  {
    asked: actions.blockPerson(karim),
    endpoint: 'POST /api/v4/blacklist/ban/{{uuid}}',
    ...toldOutcomes(actions.blockPersonError, 'Error occured while block this person'),
  },
  {
    asked: actions.removeBlocklist({profil: new Utilisateur({uuid: karim}), time: new Date()}),
    endpoint: 'DELETE /api/v4/users/bans',
    ...toldOutcomes(actions.removeBlocklistError, 'Error occured while remove Myprofile blocklist'),
  },
  {
    asked: actions.updateProfileAsPerField({email: 'a@b.test', password: ''}),
    endpoint: 'POST /api/v4/account/email',
    ...toldOutcomes(actions.updateProfileAsPerFieldError, 'Error occured while updating new Email address'),
  },
  {
    asked: actions.unsubscribe(''),
    endpoint: 'POST /api/v4/account/unsub',
    refused: [actions.unsubscribeError(NO)],
    unanswered: [actions.unsubscribeError('error_service_unavailable'), catchError()],
  },
  {
    asked: actions.cancelUnsubscribe(''),
    endpoint: 'POST /api/v4/account/cancel-unsub',
    ...usualOutcomes(actions.cancelUnsubscribeFail, 'Error occured while cancel unsubscribe my account'),
  },
  {
    asked: actions.postUnsubPromotion(),
    endpoint: 'POST /api/v4/payment/unsub-promotion',
    ...usualOutcomes(actions.postUnsubPromotionFail, 'Error occured while cancel unsubscribe my account'),
  },
  {
    asked: actions.getPaymentInfo(),
    endpoint: 'GET /api/v3/payment-info',
    refused: [noCard, catchError()],
    unanswered: [noCard, catchError()],
  },
])
