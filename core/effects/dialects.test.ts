/*
 * Runs the app against the service in each of its dialects and demands the same result as without
 * one. Three kinds of test share the work: a long journey of one member, a comparison of what the
 * store holds for the screens, and a table of single deeds whose outcomes are compared. The first
 * runs wholly in the dialect after a first sign-in; the other two produce the usual result first
 * and then switch the service over. The table of deeds and the list of reads are functions of the
 * phone, because later requests need ids that earlier replies put into the store.
 */
import type {Action} from 'redux'
import {pauses} from '#/core/config/pauses'
import {CallRequestState} from '#/core/model/call'
import {Utilisateur} from '#/core/model/member'
import * as actions from '#/core/store/actions'
import {type Phone, signedIn} from '#/core/testing/phone'
import {allowTrouble} from '#/core/testing/trouble'
import {until} from '#/core/testing/until'
import type {LiveMember} from '#/service'
import {type Dialect, dialects} from '#/service/http/dialect'

/**
 * Some deeds change the member's record at the service before they ask, so the phone must come
 * with a member who is signed in.
 */
type Someone = Phone & {member: LiveMember}

/**
 * WOMAN and ANDROID are both 2 but go into different parameters: the one into requests for
 * invitations, the other into counters and messages of the team.
 */
const [AMINA, WOMAN, KARIM, THREAD, ANDROID] = [2001, 2, 3001, 500_001, 2]
/**
 * Together with ADDRESS this signs amina in; it also confirms the change of her address and of her
 * password.
 */
const PASSWORD = 'velunora'
const ADDRESS = 'amina@velunora.test'

const abuse = {to: KARIM, type: 1, description: 'Il insiste.', blacklist: 1} as const
const photo = {id_from: AMINA, id_to: KARIM, id_thread: THREAD}
const boosts = {
  packageName: 'com.velunora',
  token: 'token',
  orderId: 'GPA.1',
  productId: 'boost_profile_5',
  productAmount: 9.99,
  productCurrency: 'EUR',
  productType: 'boost' as const,
}
const search = {title: 'Lyon', criterias: {age: [30, 40] as [number, number]}}
const rating = {
  rating: 5,
  review: 'Merci',
  appVersion: '2.1.0',
  appName: 'Velunora',
  deviceOS: 'android',
  deviceOSVersion: '15',
  dateInstallAppVersion: '2026-01-01',
  deviceModel: 'Pixel',
  deviceUUID: 'device',
}

/** Wrong codes are refused, the right one is accepted. */
function codeFor({service}: Phone, isRight: boolean) {
  // The code must be sent first: codeFor looks up the one that belongs to the address, and the
  // request_id ties the check to this sending.
  const request_id = service.world.sendCode(ADDRESS)
  return actions.checkForgotPasswordPhoneEmail(true, {
    code: isRight ? service.codeFor(ADDRESS)! : '0',
    request_id,
    email: ADDRESS,
    phone: '',
  })
}

/** What a member does, one after the other. */
const deeds: Record<string, ((phone: Someone) => Action)[]> = {
  'a wrong password': [() => actions.getSignin({username: ADDRESS, password: 'wrong'})],
  'a name that is free': [() => actions.checkUsername('Lina')],
  'a name that can’t be': [() => actions.checkUsername('4')],
  'a code': [phone => codeFor(phone, true)],
  'a wrong code': [phone => codeFor(phone, false)],
  'a renewal': [() => actions.renewToken()],
  'countries, regions and towns': [
    actions.getCountries,
    () => actions.getRegions('MA'),
    () => actions.getCitiesForRegion({country: 'MA', region: '1'}),
  ],
  'her profile': [() => actions.getMyProfile(AMINA)],
  'another profile': [() => actions.getProfil({uuid: KARIM})],
  'a closed account': [
    ({service}) => {
      // Closes the account at the service while the action is being built, hence before the
      // profile is asked for. The phone learns of it only from the reply.
      service.member(KARIM).closed = 'deleted'
      return actions.getProfil({uuid: KARIM})
    },
  ],
  'her photos': [() => actions.getMyPictures(AMINA)],
  'no photos': [
    ({member}) => {
      // Empties the list at the service, so that the reply has no photo to name and the empty case
      // is compared as well.
      member.photos = []
      return actions.getMyPictures(AMINA)
    },
  ],
  'a deleted photo': [() => actions.getMyPictures(AMINA), ({member}) => actions.deletePicture(member.photos[1]!.id)],
  'a new main photo': [({member}) => actions.setDefaultPicture(member.photos[1]!.id)],
  'a new name': [
    ({member}) => {
      // Without this permission the same action is the deed "a name that can’t be changed"; the
      // pair covers both answers to one request.
      member.canRename = true
      return actions.updateFirstname('Mina')
    },
  ],
  'a name that can’t be changed': [() => actions.updateFirstname('Mina')],
  'a boost': [() => actions.getMyProfile(AMINA), () => actions.updateMyProfil(AMINA, {account: {mise_avant: 1}})],
  'a mail to verify her address': [actions.sendMailValidation],
  'answers about herself': [() => actions.postProfileAnswer([{question_id: 1, content: 'Lire.'}])],
  'recommended members': [() => actions.getRecommendUsers({start: 0, size: 10}, true)],
  'no members at the end of a list': [() => actions.getNearOnlineUsers({start: 500, size: 10}, true)],
  'invitations, one of them accepted': [
    () => actions.getContactRequests(0, WOMAN),
    ({state}) => actions.updateContactRequest(state.contactRequests.data![0]!, 1),
  ],
  'no invitations': [
    ({service}) => {
      // Setting the length empties the array in place, so whatever else refers to it sees no
      // invitations either.
      service.world.contacts.invitations.length = 0
      return actions.getContactRequests(0, WOMAN)
    },
  ],
  'an invitation': [
    ({service}) => actions.likeProfile({user: new Utilisateur({uuid: service.member('lukas').id, name: 'Lukas'})}),
  ],
  'notifications, all read': [() => actions.getNotifications(), actions.readAllNotification],
  'no notifications': [() => actions.getNotifications(1000)],
  counters: [() => actions.getStatistic(true, ANDROID)],
  'conversations, one of them deleted': [
    () => actions.getMessages(),
    () => actions.deleteMessages([{id: String(THREAD), uuid: String(KARIM)}]),
  ],
  'no conversations': [() => actions.getMessages(500)],
  'a conversation': [() => actions.getMessageDetail(THREAD, KARIM), () => actions.getCanSendMessage(KARIM)],
  'a revealed photo': [() => actions.setRevealPhoto(KARIM, 'on')],
  'a deleted message of the team': [
    () => actions.getServiceMessages(ANDROID),
    ({state}) => actions.deleteServiceMessage(state.messages.serviceMessages[0]!.id!, ANDROID),
  ],
  'a block that she takes back': [
    () => actions.blockPerson(KARIM),
    () => actions.getBlocklist(),
    () => actions.removeBlocklist({profil: new Utilisateur({uuid: KARIM}), time: new Date()}),
  ],
  'nobody blocked': [() => actions.getBlocklist()],
  'a deleted connection': [() => actions.revertProfile(KARIM)],
  'a reported profile': [() => actions.reportProfil(abuse)],
  'a reported conversation': [() => actions.reportMessage(THREAD, abuse)],
  'a reported answer': [() => actions.reportProfileContent(KARIM, 3)],
  'a reported voice message': [() => actions.reportVoiceMessage({...photo, voice_uuid: '7'})],
  'a reported photo': [() => actions.reportPicture({...photo, id_ephemeral: '7'})],
  'the question whether he wants to be called': [
    ({service}) => {
      // Sets the status before the question is put, so that the outcome does not depend on how the
      // conversation stood before.
      service.world.conversations.open(AMINA, KARIM).calls.status = 'none'
      return actions.requestCall(KARIM, {state: CallRequestState.ask})
    },
  ],
  'no saved searches, then one that is deleted': [
    actions.getFilters,
    () => actions.postFilter(search),
    ({state}) => actions.deleteFilter(state.filter.searchList[0]!),
  ],
  'a range of ages': [actions.getAgeFilter, () => actions.postAgeFilter(1, 30, 40)],
  'chosen countries': [() => actions.postCountryFilter(1, ['FR'])],
  preferences: [
    actions.getMyProfilePreferences,
    ({state}) => actions.putMyProfilePreferences({...state.preference.data, pushOnlineMessage: false}),
  ],
  'another language': [() => actions.updateUserLanguage('en')],
  'a new address': [() => actions.updateProfileAsPerField({email: 'jasmin@velunora.test', password: PASSWORD})],
  'an address that somebody else has': [
    () => actions.updateProfileAsPerField({email: 'sarah@velunora.test', password: PASSWORD}),
  ],
  'a new password': [() => actions.submitChangePassword({passwd: PASSWORD, new_data: 'Jasmin_2026'})],
  'a new password with a wrong old one': [
    () => actions.submitChangePassword({passwd: 'wrong', new_data: 'Jasmin_2026'}),
  ],
  offers: [() => actions.getOffers()],
  'packs, one of them bought': [() => actions.getAllProductions(), () => actions.validateIapProduct('android', boosts)],
  'a pass that she cancels after all not': [() => actions.unsubscribe(''), () => actions.cancelUnsubscribe('')],
  'a review': [() => actions.requestAppRating(rating)],
  'a testimony': [() => actions.postTestimonies({message: 'Merci'})],
  'a suspended account': [actions.suspendMyAccount],
  'a deleted account': [() => actions.deleteMyAccount()],
}

/** Everything that a screen shows of these two members without a further press. */
const reads = [
  () => actions.getOriginsList(),
  () => actions.getLanguagesList(),
  () => actions.getMyProfilePreferences(),
  ({member}) => actions.getMyProfile(member.id),
  ({member}) => actions.getMyPictures(member.id),
  ({member}) => actions.getProfil({uuid: member.id === AMINA ? KARIM : AMINA}),
  ({member}) => actions.getContactRequests(0, member.id === AMINA ? WOMAN : 1),
  () => actions.getRecommendUsers({start: 0, size: 10}, true),
  () => actions.getNotifications(),
  () => actions.getStatistic(true, ANDROID),
  () => actions.getMessages(),
  ({state: {messages}}) => actions.getMessageDetail(messages.data[0]!.id, messages.data[0]!.user.uuid!),
  ({member}) => actions.getCanSendMessage(member.id === AMINA ? KARIM : AMINA),
  () => actions.getAgeFilter(),
  () => actions.getOffers(),
  () => actions.getMySubscription(),
] satisfies ((phone: Someone) => Action)[]

/** The places of a record that hold neither "no" nor nothing. */
function truthsIn(value: unknown, path = '', within: unknown[] = []): string[] {
  // Only the truth of a leaf counts, not its value: 0, false, an empty text, null and a missing
  // field all leave no path. For {a: 0, b: {c: 'x'}} the result is ['.b.c']. The text '0' is not
  // empty and would be listed, so a "no" that reaches the store as text shows up as a difference.
  if (typeof value !== 'object' || value === null) return value ? [path] : []
  // A member and their invitation refer to each other.
  if (within.includes(value)) return []
  // The chain holds only the objects above the current one. A cycle ends there, while an object
  // that stands in two separate places is still listed under both paths. Empty lists and objects
  // add nothing.
  return Object.entries(value).flatMap(([key, part]) => truthsIn(part, `${path}.${key}`, [...within, value]))
}

/**
 * The first words must end the type, whereas SHOW_SUCCESS and SHOW_ERROR may stand anywhere in it.
 * Actions that merely announce an attempt or carry other data fall through, so they are not
 * compared.
 */
const isOutcome = ({type}: Action) => /(SUCCESS|FAIL|ERROR)$|SHOW_(SUCCESS|ERROR)/.test(type)

/** How each request ended, and with which words if it failed. */
async function outcomesOf(name: string, dialect?: Dialect) {
  // The sign-in runs before the dialect is set, so a difference in the outcomes comes from the
  // deeds alone. Without a dialect the service answers as usual.
  const phone = await signedIn('amina')
  phone.service.dialect = dialect
  const outcomes: unknown[] = []
  for (const deed of deeds[name]!) {
    // The deed is called only now, after the earlier ones were answered. Thus "invitations, one of
    // them accepted" finds in the state the list that its first step loaded.
    const answers: (Action & {error?: unknown; message?: unknown})[] = await phone.answersTo(deed(phone))
    // Just the type and the words are kept, so differing data in a successful answer goes
    // unnoticed here. The message counts only where error is null or undefined.
    outcomes.push(answers.filter(isOutcome).map(({type, error, message}) => ({type, words: error ?? message})))
  }
  return outcomes
}

/**
 * Outcomes without a dialect by name of the deed, shared by the tests of all dialects so that each
 * is worked out once.
 */
const usual: Record<string, unknown[]> = {}

describe.each(Object.keys(dialects) as Dialect[])('in the dialect "%s"', dialect => {
  test('she signs in, accepts an invitation, writes, blocks and buys, until the service ends her session', async () => {
    // Shorter pauses keep the wait at the end brief, where the phone may try the renewal several
    // times before it gives up.
    jest.replaceProperty(pauses, 'retry', 5)
    jest.replaceProperty(pauses, 'longestRetry', 20)
    const phone = await signedIn('amina')
    const {service, member} = phone
    service.dialect = dialect
    // signedIn has already signed her in, but before the dialect was set. This second sign-in is
    // the one whose reply comes in the dialect.
    await phone.answersTo(actions.getSignin({username: ADDRESS, password: PASSWORD}))
    expect(phone.state.sharedInfo.name).toBe('Amina')

    const [invitation] = phone.state.contactRequests.data!
    await phone.answersTo(actions.updateContactRequest(invitation!, 1))
    // An accepted invitation must leave the list of open ones, which shows that the reply was
    // understood as a yes.
    expect(phone.state.contactRequests.data).not.toContainEqual(expect.objectContaining({id: invitation!.id}))

    await phone.answersTo(actions.getMessageDetail(THREAD, KARIM))
    await phone.answersTo(actions.sendMessageXmpp(THREAD, KARIM, 'Salam alaykum', {uuid: 'own'}))
    // The uuid is the one the phone chose itself; it must come back with the message for the two
    // to be matched.
    expect(phone.state.messageSent.data).toMatchObject({body: 'Salam alaykum', options: {uuid: 'own'}})

    await phone.answersTo(actions.blockPerson(KARIM))
    expect(phone.state.blacklist.data).toHaveLength(1)

    await phone.answersTo(actions.validateIapProduct('android', boosts))
    expect(member.boosts).toBe(7)

    // Must come before the session expires, as the requests that follow cause this message on
    // purpose.
    allowTrouble(/stale or unknown token/)
    service.expire('amina')
    // Dispatched without waiting for its answers, since the end of the session is read from the
    // state below.
    phone.dispatch(actions.getMessages())
    // A temporary error does not count, because the phone may still try again; the wait ends only
    // with a final one.
    await until(() => phone.state.renewToken.error && !phone.state.renewToken.isTemporary)
  })

  test.each(['amina', 'youssef'])('what %s sees says “no” where it usually does', async handle => {
    const phone = await signedIn(handle)
    async function seen() {
      // One after the other, because getMessageDetail takes its ids from the conversations that
      // getMessages has just loaded.
      for (const read of reads) await phone.answersTo(read(phone))
      return truthsIn(phone.state)
    }
    // The first time fills the store, the second changes it no more.
    await seen()
    // Taken from the second round, so that a path which only appears once the store is full is not
    // blamed on the dialect.
    const before = await seen()
    phone.service.dialect = dialect
    // The same paths in the same order are demanded, not the same values: a "no" that turned into
    // a yes adds a path, and a lost value removes one.
    expect(await seen()).toEqual(before)
  })

  test.each(Object.keys(deeds))('%s: everything ends as usual', async name => {
    // The first dialect to reach this deed fills the entry, and later ones reuse it. If the usual
    // run throws, the entry stays empty and the next dialect tries again.
    usual[name] ??= await outcomesOf(name)
    expect(await outcomesOf(name, dialect)).toEqual(usual[name])
  })
})
