import {route} from '#/app/navigation/routeTypes'
import type {Guest} from '#/app/ui/member/guest'

/** Push messages and links pass the ids as texts. */
export interface ChatRouteParams {
  /** The partner. */
  uuid?: number | string
  /** 0 while the two have no conversation yet. */
  threadId?: number | string
  /** From `guestOf`. */
  guest?: Guest | null
  /** An invitation has just been accepted, so the back button leads to the list of conversations. */
  hasNewContactRequestAccept?: boolean
  /** How the screen was opened from a push message. */
  fromPush?: 'replace' | 'navigate' | 'nestedNavigate'
}

export const messagingRoutes = {
  Messages: route<Pick<ChatRouteParams, 'hasNewContactRequestAccept'> | undefined>(
    'MessageTab',
    () => require('./threads/MessagesScreen').Messages,
  ),
  Chat: route<ChatRouteParams | undefined>('Main', () => require('./ConversationScreen').ConversationScreen),
  ServiceMessage: route('Main', () => require('./team/ServiceMessageScreen').ServiceMessageScreen),
}
