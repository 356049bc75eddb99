import type {Destination} from '#/app/navigation/routeTypes'

/** The data of a push that decides where it leads. Its other fields are only reported. */
export interface PushPayload {
  /** The kind of event. `filter` replaces it if it is set. */
  tag?: string
  filter?: string
  /** A push without it leads nowhere. */
  deeplink?: string
  /** The member whom the push is about. */
  userId?: string
  recipientId?: string
  recipientid?: string
  threadId?: string
}

/** The number of the member whom the push is for, or 0 if it names nobody. */
export const addresseeOf = ({recipientId, recipientid}: PushPayload) => Number(recipientId) || Number(recipientid) || 0

/** The member who opened the push, and the current screen. */
export interface Opener {
  uuid: number
  /** Always true for women. */
  premium: boolean
  screen: string
  activeChat: number
}

export type Move = [how: 'navigate' | 'replace' | 'push', ...Destination]

const LISTS = new Map<string, Move>([
  ['Demande', ['navigate', 'Demandes']],
  ['Demandes', ['navigate', 'Demandes']],
  ['Inbox', ['navigate', 'Messages']],
  ['Messages', ['navigate', 'Messages']],
  ['Notifications', ['navigate', 'Notifications']],
  ['MonProfil', ['navigate', 'MyAccountTab']],
  ['MyProfile', ['navigate', 'MyAccountTab']],
])

function toConversation(uuid: number, threadId: number, {screen, activeChat}: Opener): Move[] {
  const chat = {threadId, uuid, guest: null}
  if (screen === 'Chat') return activeChat === uuid ? [] : [['replace', 'Chat', {...chat, fromPush: 'replace'}]]
  if (screen === 'Messages') return [['navigate', 'Chat', {...chat, fromPush: 'navigate'}]]
  // So the back button leads to the list of conversations.
  return [
    ['navigate', 'Messages'],
    ['navigate', 'Chat', {...chat, fromPush: 'nestedNavigate'}],
  ]
}

function movesForAddressee({filter, tag, deeplink = '', userId, threadId}: PushPayload, opener: Opener) {
  const kind = filter || tag || ''
  const uuid = Number(userId) || 0
  const maySeeSender = opener.premium && uuid !== 0
  const isOnProfile = opener.screen === 'Profile'
  const moves: Move[] = []

  if (kind === 'smile' || kind === 'visit') {
    moves.push(maySeeSender ? [isOnProfile ? 'replace' : 'navigate', 'Profile', {uuid}] : ['navigate', 'Notifications'])
  }
  if (kind === 'cr_received' || kind === 'cr_accepted') {
    const params = {uuid, showInvitationInfo: false, hideAction: kind !== 'cr_accepted'}
    moves.push(maySeeSender ? [isOnProfile ? 'push' : 'navigate', 'Profile', params] : ['navigate', 'Demandes'])
  }
  if (kind === 'message' || (kind && kind !== 'cr_accepted' && deeplink === 'Discussion')) {
    if (maySeeSender) moves.push(...toConversation(uuid, Number(threadId) || 0, opener))
    else moves.push(['navigate', 'Messages'])
  }
  if (kind === 'like') moves.push(uuid ? ['navigate', 'Profile', {uuid}] : ['navigate', 'Demandes'])
  const list = LISTS.get(deeplink)
  if (!kind && list) moves.push(list)
  return moves
}

/** The navigation steps for an opened push. Every rule that matches is applied, in order. None interrupts a call. */
export function movesOfPush(payload: PushPayload, opener: Opener): Move[] {
  if (!payload.deeplink || opener.screen === 'Call') return []
  const moves = addresseeOf(payload) === opener.uuid ? movesForAddressee(payload, opener) : []
  return payload.deeplink === 'AddPhoto' ? [...moves, ['navigate', 'BlurPhoto']] : moves
}
