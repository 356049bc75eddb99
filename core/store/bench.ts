/*
 * Measures how fast the root reducer handles message traffic when the store is already large.
 * `fullStore` builds that state by reducing ordinary actions, `busyMoment` and `arriving` supply
 * the traffic, and `timeOf` replays it. The reducer is called directly, without a store or
 * middleware, so no effects run and only the state changes are timed. `benchStore` returns each
 * time beside its limit but doesn't compare them; that is left to the caller.
 */
import type {Action} from 'redux'
import {MessageDetail} from '#/core/model/conversation'
import {DiscoveryCriteria} from '#/core/model/discovery'
import {Utilisateur} from '#/core/model/member'
import {getDiscoveryGetUsersSuccess} from '#/core/store/actions/discovery'
import {
  getMessageDetailSuccess,
  getMessagesSuccess,
  seenMessageXmpp,
  seenMessageXmppSuccess,
  sendMessageAttempt,
  sendMessageSuccess,
  sendMessageXmppSuccess,
  syncMessageDetailIntoStore,
  syncMessagesWithXmpp,
  syncMessagesWithXmppAttempt,
  typingMessageXmppSuccess,
  updateReplyMessage,
} from '#/core/store/actions/messages'
import {displayXmppNotification} from '#/core/store/actions/notifications'
import {initialState, type RootState, rootReducer} from './rootReducer'

const THREADS = 1000
const MESSAGES = 2000
const MEMBERS = 500
/**
 * Must stay ten times the number of moments, since `busyMoment` returns ten actions: 10,000 / 10 =
 * 1000 moments.
 */
const ACTIONS = 10_000
/**
 * Odd, so that there is one middle value.
 */
const ROUNDS = 3

const listOf = <Item>(count: number, make: (place: number) => Item) => Array.from({length: count}, (_, at) => make(at))

const update = '2026-03-01 10:00:00'
/**
 * Partners get the uuids 1000 to 1999, the other members start at 5000 and the signed-in member is
 * 7, so the groups don't overlap.
 */
const partners = listOf(THREADS, place => new Utilisateur({uuid: 1000 + place, name: `Member ${place}`}))
/**
 * Wraps around, so any place is valid: place 1003 gives partner 3.
 */
const partnerOf = (place: number) => partners[place % THREADS] as Utilisateur & {uuid: number}
const me = 7

function fullStore() {
  const messages = partners.map((user, id) => ({
    id: id + 1,
    user,
    update,
    subject: 'Salut',
    isRead: true,
    unreadMessage: 0,
    isSuper: false,
    isNotInteract: false,
    isNotReply: false,
  }))
  const you = partnerOf(0)
  const conversation = {
    id: 1,
    me: null,
    you,
    numberOfNewMessage: 0,
    messages: listOf(
      MESSAGES,
      id =>
        new MessageDetail({id, threadId: 1, from: you.uuid, to: me, datetime: update, options: {uuid: `held ${id}`}}),
    ),
  }
  return [
    getMessagesSuccess({messages, linkable: true}),
    getMessageDetailSuccess(conversation),
    syncMessageDetailIntoStore(you.uuid, conversation),
    getDiscoveryGetUsersSuccess(
      listOf(MEMBERS, place => new Utilisateur({uuid: 5000 + place})),
      new DiscoveryCriteria(),
    ),
  ].reduce<RootState>(rootReducer, initialState)
}

/**
 * The thread id follows from the uuid: 1003 - 999 = 4, which is the id that `fullStore` gave to
 * that partner's thread. It is a text here and a number there.
 */
const arriving = (place: number, from: ReturnType<typeof partnerOf>) => ({
  id: place,
  threadId: `${from.uuid - 999}`,
  from,
  to: me,
  body: 'Bonjour',
  update,
  type: 1,
  isNotReply: true,
  options: {uuid: `new ${place}`},
})

/** The actions of a moment in which the member writes to one partner, and others write to the member. */
const busyMoment = (place: number): Action[] => {
  const {uuid} = partnerOf(0)
  // Two of three messages come from the partner of the open conversation: places 4 and 5 give
  // partner 0, place 6 gives partner 6.
  const message = arriving(place, partnerOf(place % 3 ? 0 : place))
  const options = {uuid: `sent ${place}`}
  return [
    typingMessageXmppSuccess({threadId: 1, uuid_from: uuid, state: true, isVoice: false}),
    syncMessagesWithXmppAttempt(true),
    sendMessageXmppSuccess(message, true),
    displayXmppNotification({type: 'message', body: message.body}),
    syncMessagesWithXmpp(message),
    seenMessageXmpp(1, uuid),
    sendMessageAttempt(true),
    sendMessageSuccess(new MessageDetail({id: place, threadId: 1, from: me, to: uuid, body: 'Salut', options})),
    updateReplyMessage(1, uuid, false),
    seenMessageXmppSuccess(1, uuid, Date.now() / 1000),
  ]
}

/** The median of several rounds, after a first one that isn't counted. */
function timeOf(state: RootState, actions: Action[]) {
  // Each round starts from the same `state`, because the reduced result is dropped. The rounds
  // therefore do equal work.
  const rounds = listOf(ROUNDS + 1, () => {
    const start = performance.now()
    actions.reduce(rootReducer, state)
    return performance.now() - start
  })
  // The comparator is needed because `sort` would otherwise compare the times as texts. With the
  // rounds 9, 4, 2 and 6, the 9 is dropped, and the middle of 2, 4, 6 is 4.
  return rounds.slice(1).sort((one, other) => one - other)[Math.floor(ROUNDS / 2)] as number
}

export function benchStore(): {name: string; ms: number; limit: number}[] {
  const state = fullStore()
  const arrivals = listOf(100, place => sendMessageXmppSuccess(arriving(place, partnerOf(place % 2 ? 0 : place)), true))
  const mixed = listOf(ACTIONS / 10, busyMoment).flat()
  // The first time is per message, the second is for the whole list, so the limits of 1 and 1000
  // ms have different bases.
  return [
    {name: 'a message that arrives in a full store', ms: timeOf(state, arrivals) / arrivals.length, limit: 1},
    {name: '10,000 mixed actions on a full store', ms: timeOf(state, mixed), limit: 1000},
  ]
}
