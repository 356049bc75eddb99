import {route} from '#/app/navigation/routeTypes'
import type {Id} from '#/core/store/collections'

interface Partner {
  name?: string
  /** The address of the partner's photo. */
  photo?: string
}

/**
 * With `toId` the member is the caller. Otherwise it is an incoming call, which still rings (`incoming`) or has been
 * answered.
 */
export interface CallRouteParams extends Partner {
  toId?: Id
  callId?: Id
  /** The caller. */
  byId?: Id
  incoming?: boolean
  isAccept?: boolean
}

export interface CallFeedbackRouteParams extends Partner {
  callId: Id
  /** The duration, as the call screen showed it. */
  callTime: string
  youId?: Id
}

export const callRoutes = {
  Call: route<CallRouteParams>('Main', () => require('./screen/CallScreen').CallScreen, {
    animation: 'slide_from_bottom',
    animationDuration: 500,
    gestureEnabled: false,
  }),
  CallFeedback: route<CallFeedbackRouteParams>('Main', () => require('./feedback/CallFeedback').CallFeedback),
}
