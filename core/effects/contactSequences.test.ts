/*
 * Plays out stories between two members on a simulated phone and checks where the other member
 * ends up: among the invitations, the highlighted ones and the conversations. Each table row holds
 * a name, a list of steps and the expected standing. The steps share one scene and run in turn,
 * some acting on the phone and others in the service's world as the absent member. The standing is
 * checked twice, after the steps and again on a restarted phone that has reloaded its lists, so
 * what the phone concluded by itself must agree with what it loads afterwards.
 */
import {Utilisateur} from '#/core/model/member'
import {
  getContactRequests,
  likeProfile,
  sendSuperInvitation,
  updateContactRequest,
} from '#/core/store/actions/invitations'
import {getMessages, sendMessageXmpp} from '#/core/store/actions/messages'
import {sameId} from '#/core/store/collections'
import {type Phone, signedIn} from '#/core/testing/phone'
import {until} from '#/core/testing/until'

/** What a member has on the phone about the other one. */
interface Standing {
  isInvited: boolean
  isHighlighted: boolean
  /** The last words of the conversation, and how many messages are unread. */
  talk?: [string, number]
}

interface Scene {
  phone: Phone
  /** The member who isn't at the phone. */
  other: Utilisateur
}

const me = ({phone}: Scene) => phone.state.sharedInfo.uuid!

/**
 * Takes the scene first, so that the result fits `some` and `find` on both lists of invitations.
 */
const isTheirs =
  ({other}: Scene) =>
  ({from}: {from?: Utilisateur | null}) =>
    sameId(from?.uuid, other.uuid)

const threadOf = ({phone, other}: Scene) => phone.state.messages.data.find(({user}) => sameId(user.uuid, other.uuid))

/**
 * A list that hasn't loaded counts as one without the member, so `loadLists` has to come first.
 * Without a conversation there is no `talk` at all, which differs from a conversation whose last
 * words are empty: `['', 0]`.
 */
function standingOf(scene: Scene): Standing {
  const {contactRequests, highlightedInvitations} = scene.phone.state
  const thread = threadOf(scene)
  return {
    isInvited: Boolean(contactRequests.data?.some(isTheirs(scene))),
    isHighlighted: Boolean(highlightedInvitations.data?.some(isTheirs(scene))),
    ...(thread && {talk: [thread.subject ?? '', thread.unreadMessage]}),
  }
}

/**
 * Waits for both lists, because an invitation that is merely not loaded yet would look like one
 * that is gone.
 */
async function loadLists({phone}: Scene) {
  await until(() => phone.state.signin.isConnectedInRealTime)
  phone.dispatch(getContactRequests(0, Number(phone.state.sharedInfo.entity)))
  phone.dispatch(getMessages())
  await until(() => phone.state.contactRequests.data && phone.state.messages.isLoaded)
  await phone.atRest()
}

/**
 * Acts in the service's world and waits until the phone has the invitation, since `like` and
 * `answer` look it up there.
 */
const theyInvite = (message: string, isSuper?: boolean) => async (scene: Scene) => {
  scene.phone.service.world.contacts.invite({from: scene.other.uuid!, to: me(scene), message, isSuper})
  await until(() => standingOf(scene).isInvited)
}

/** The conversation is among those for which the messages tab has a dot. */
function isCounted(scene: Scene) {
  expect(scene.phone.state.statistic.statistic?.threadIds).toContain(threadOf(scene)?.id)
}

const hasHeard = (scene: Scene, words: string) => until(() => standingOf(scene).talk?.[0] === words)

/**
 * As a first step this also has to produce an invitation: the row 'she writes first' expects the
 * member in both lists.
 */
async function theyWrite(scene: Scene) {
  scene.phone.service.world.conversations.say({from: scene.other.uuid!, to: me(scene), body: 'Coucou'})
  await hasHeard(scene, 'Coucou')
}

/**
 * Without words of her own, `isNotReply` tells whether the invitation had any: true for 'Bonjour',
 * false for ''.
 */
const like = (message?: string) => async (scene: Scene) => {
  const invitation = scene.phone.state.contactRequests.data?.find(isTheirs(scene))
  const more = message ? {message} : {isNotReply: Boolean(invitation?.message)}
  await scene.phone.answersTo(likeProfile({user: scene.other, ...more}))
}

async function sendSuper({phone, other}: Scene) {
  await phone.answersTo(sendSuperInvitation({profile: other, message: 'Oui'}))
}

/**
 * In the rows below, 1 accepts and 2 refuses. The invitation must already be in the list.
 */
const answer = (status: 1 | 2) => async (scene: Scene) => {
  const invitation = scene.phone.state.contactRequests.data!.find(isTheirs(scene))!
  await scene.phone.answersTo(updateContactRequest(invitation, status))
}

/**
 * Passes 0 as the thread id and waits for the words to appear in the conversation, not for an
 * answer to the action.
 */
async function write(scene: Scene) {
  scene.phone.dispatch(sendMessageXmpp(0, scene.other.uuid!, 'Salam', {}))
  await hasHeard(scene, 'Salam')
}

const nothingLeft = {isInvited: false, isHighlighted: false}
const inBoth = {isInvited: true, isHighlighted: true}

/**
 * His words stay unread when she accepts or likes without words, hence `['Bonjour', 1]`. An empty
 * invitation leaves 0 unread, and so do her own words when they come last.
 */
const herPhone: [string, ((scene: Scene) => unknown)[], Standing][] = [
  [
    'he invites her, and she likes him',
    [theyInvite('Bonjour'), like(), isCounted],
    {...nothingLeft, talk: ['Bonjour', 1]},
  ],
  ['he invites her without words, and she likes him', [theyInvite(''), like()], {...nothingLeft, talk: ['', 0]}],
  ['he invites her, and she likes him with words', [theyInvite(''), like('Oui')], {...nothingLeft, talk: ['Oui', 0]}],
  ['he invites her, and she sends a super invitation', [theyInvite(''), sendSuper], {...nothingLeft, talk: ['Oui', 0]}],
  [
    'he invites her, and she accepts',
    [theyInvite('Bonjour'), answer(1), isCounted],
    {...nothingLeft, talk: ['Bonjour', 1]},
  ],
  ['he invites her without words, and she accepts', [theyInvite(''), answer(1)], {...nothingLeft, talk: ['', 0]}],
  ['he invites her, and she refuses', [theyInvite('Bonjour'), answer(2)], nothingLeft],
  ['he invites her, and she writes to him', [theyInvite(''), write], {...nothingLeft, talk: ['Salam', 0]}],
]

const hisPhone: typeof herPhone = [
  ['she likes him', [theyInvite('')], {...inBoth, talk: ['', 0]}],
  ['she likes him with words', [theyInvite('Bonjour'), isCounted], {...inBoth, talk: ['Bonjour', 1]}],
  ['she sends him a super invitation', [theyInvite('Bonjour', true), isCounted], {...inBoth, talk: ['Bonjour', 1]}],
  ['she writes first', [theyWrite], {...inBoth, talk: ['Coucou', 1]}],
  ['she likes him, and writes', [theyInvite(''), theyWrite], {...inBoth, talk: ['Coucou', 1]}],
]

// The members are put in front of each row, so the five values match the parameters of the test.
test.each([
  ...herPhone.map(row => ['amina', 'lukas', ...row] as const),
  ...hisPhone.map(row => ['karim', 'djamila', ...row] as const),
])('on the phone of %s, to whom %s is new: %s', async (handle, partner, _, steps, standing) => {
  const phone = await (await signedIn(handle)).restart()
  const {id, name} = phone.service.member(partner)
  const scene = {phone, other: new Utilisateur({uuid: id, name})}
  await loadLists(scene)
  // One at a time, because a step relies on the state that the previous one has left.
  for (const step of steps) await step(scene)
  await phone.atRest()
  expect(standingOf(scene)).toEqual(standing)

  // The steps aren't repeated here: the new phone has to reach the same standing from its stored
  // state and the lists it loads.
  const restarted = {...scene, phone: await phone.restart()}
  await loadLists(restarted)
  expect(standingOf(restarted)).toEqual(standing)
})
