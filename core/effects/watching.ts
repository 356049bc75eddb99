import {buffers} from 'redux-saga'
import {
  actionChannel,
  call,
  delay,
  flush,
  fork,
  join,
  race,
  select,
  take,
  takeEvery,
  takeLatest,
} from 'typed-redux-saga'
import {
  DeeplinkSigninActionsTypes,
  DeeplinkSigninGoogleAppleActionsTypes,
  SigninActionsTypes,
  UserLogoutActionsTypes,
} from '#/core/store/actions/session'
import type {ActionsOf} from '#/core/store/actionsOf'
import {memberLeaves, type RootState} from '#/core/store/rootReducer'
import {guarded} from './guarded'

type ClientAction = ActionsOf<typeof import('#/core/store/actions')>
type ActionType = ClientAction['type']
export type ActionOf<Type extends ActionType> = Extract<ClientAction, {type: Type}>

/** Handles one action. All helpers in this file pass the whole action. */
export type Worker<Type extends ActionType> = (action: ActionOf<Type>) => Generator

/** Only these actions change which member is signed in. */
export const turningPoints = [
  UserLogoutActionsTypes.LOGOUT_SUCCESS,
  UserLogoutActionsTypes.CLEAR_USER_DATA,
  SigninActionsTypes.GET_SIGNIN_SUCCESS,
  DeeplinkSigninActionsTypes.GET_DEEPLINK_SIGNIN_SUCCESS,
  DeeplinkSigninGoogleAppleActionsTypes.GET_DEEPLINK_SIGNIN_GOOGLE_APPLE_SUCCESS,
  SigninActionsTypes.SAVE_SHARED_INFO,
  SigninActionsTypes.UPDATE_SHARED_INFO,
  SigninActionsTypes.RESET_SHARED_INFO,
]

export function* memberHasLeft() {
  let before = yield* select((state: RootState) => state)
  while (!memberLeaves(before, yield* take(turningPoints))) before = yield* select((state: RootState) => state)
  return true
}

/**
 * Runs a worker for the current member. When the store forgets the member, the worker is cancelled: late answers would
 * show one member's data to the next. Returns whether it was cancelled.
 */
function* whileMemberStays<Action>(worker: (action: Action) => Generator, action: Action) {
  const {left} = yield* race({left: call(memberHasLeft), done: call(guarded, worker, action)})
  return Boolean(left)
}

interface Watching {
  /**
   * For sign-ins, and for requests whose outcome belongs to the phone or the app. Their slices are kept at a logout, so
   * they would stay loading for ever if the worker were cancelled.
   */
  outlivesLogout?: boolean
}

function runnerOf<Type extends ActionType>(worker: Worker<Type>, {outlivesLogout}: Watching) {
  return (action: ActionOf<Type>) => (outlivesLogout ? guarded(worker, action) : whileMemberStays(worker, action))
}

// For a request that changes something, one question decides: does the member go on before the answer comes? Then it is
// `inOrder`, since a failure must be told even if the next request has been made. Does the screen wait for the answer?
// Then it is `latest`: a second request can only replace one that the member has given up, and mustn't wait for its end.

/** A newer action of the type, or of any of the types, cancels the worker that is still running. */
export const latest = <Type extends ActionType>(type: Type | Type[], worker: Worker<Type>, how: Watching = {}) =>
  takeLatest(type, runnerOf(worker, how))

/** Each action has its own worker, in parallel with the earlier ones. */
export const every = <Type extends ActionType>(type: Type, worker: Worker<Type>, how: Watching = {}) =>
  takeEvery(type, runnerOf(worker, how))

/** In milliseconds: after this time a request counts as hanging, as many do when the phone changes its network. */
export const hanging = {after: 5000}

interface Queueing {
  /**
   * For requests whose order doesn't matter, such as blocks. The next one doesn't wait for one that hangs: the member may
   * close the app before that ends, and it would never be sent.
   */
  passesHanging?: boolean
}

/** One worker at a time, each runs to its end, in the order of the actions. Several types share one queue. */
export const inOrder = <Type extends ActionType>(
  types: Type | Type[],
  worker: Worker<Type>,
  {passesHanging}: Queueing = {},
) =>
  fork(function* queue() {
    const waiting = yield* actionChannel<ActionOf<Type>>(types, buffers.expanding())
    while (true) {
      const running = yield* fork(whileMemberStays, worker, yield* take(waiting))
      const {memberLeft} = yield* race({
        memberLeft: join(running),
        ...(passesHanging && {late: delay(hanging.after)}),
      })
      if (memberLeft) yield* flush(waiting)
    }
  })
