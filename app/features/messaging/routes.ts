import {route} from '#/app/navigation/routes'
import {placeholder, type Unsettled} from '#/app/ui/kit/layouts/PlaceholderScreen'
import type {Guest} from '#/app/ui/member/guest'

/** Push messages and links have the ids as texts. */
export interface ChatRouteParams {
  /** The partner. */
  uuid?: number | string
  /** 0 while the two have no conversation yet. */
  threadId?: number | string
  /** From `guestOf`. */
  guest?: Guest | null
  /** An invitation has just been accepted: the way back leads to the list of conversations. */
  hasNewContactRequestAccept?: boolean
  /** How an opened push has led here. */
  fromPush?: 'replace' | 'navigate' | 'nestedNavigate'
}

export const messagingRoutes = {
  Messages: route<Unsettled>('MessageTab', placeholder),
  Chat: route<ChatRouteParams | undefined>('Main', () => require('./ConversationScreen').ConversationScreen),
  ServiceMessage: route<Unsettled>('Main', placeholder),
}
