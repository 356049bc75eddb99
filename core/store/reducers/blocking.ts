/*
 * Keeps track of who is cut off from the signed-in member, and of the requests that block, unblock
 * and hide. A successful unblocking reaches three reducers at once: it takes the member out of the
 * loaded blocklist, out of the shut-out list, and settles the unblock request. Members are looked
 * up with sameId rather than ===. The hand-written branches return the very same state object when
 * nothing changed, so code that compares by reference sees no update.
 */
import {
  type Blocklist,
  BlocklistActionsTypes,
  type HiddenMember,
  RevertProfileActionTypes,
} from '#/core/store/actions/blocking'
import {DiscoveryActionsTypes, type removeUserFromDiscovery} from '#/core/store/actions/discovery'
import {ProfilActionsTypes, type profilIsBack} from '#/core/store/actions/profiles'
import type {ActionsOf} from '#/core/store/actionsOf'
import {type Id, sameId} from '#/core/store/collections'
import {aboutMember, initialRequestApiState, type RequestState, requestSlice} from '#/core/store/requestSlice'

type Action = ActionsOf<typeof import('#/core/store/actions/blocking')>

// A failed request must not keep the member who was hidden before: a screen could take them for the one it shows.
export const ProfileRevertReducer = requestSlice<RequestState<HiddenMember>>({
  attempt: RevertProfileActionTypes.REVERT_PROFILE_ATTEMPT,
  success: RevertProfileActionTypes.REVERT_PROFILE_SUCCESS,
  failure: RevertProfileActionTypes.REVERT_PROFILE_FAIL,
  failureLeaves: null,
})

export const initialReceivedRevertState = {uuids: [] as number[]}

/** The members who have just hidden the signed-in one, until no screen shows them any more. */
export function ReceivedRevertReducer(state = initialReceivedRevertState, action: Action) {
  switch (action.type) {
    case RevertProfileActionTypes.ADD_RECEIVED_REVERT: {
      // The stored list never holds a member twice, so the union grows only if somebody is new:
      // [4, 7] with [7] stays at two and the old state is returned, while [4, 7] with [7, 9]
      // becomes [4, 7, 9].
      const uuids = [...new Set([...state.uuids, ...action.uuids])]
      return uuids.length > state.uuids.length ? {uuids} : state
    }
    case RevertProfileActionTypes.REMOVE_RECEIVED_REVERT: {
      const uuids = state.uuids.filter(uuid => !sameId(uuid, action.uuid))
      return uuids.length < state.uuids.length ? {uuids} : state
    }
    default:
      return state
  }
}

const initialBlocklist: RequestState<Blocklist> = initialRequestApiState

const blocklistRequest = requestSlice({
  initial: initialBlocklist,
  attempt: BlocklistActionsTypes.GET_BLOCKLIST_ATTEMPT,
  success: BlocklistActionsTypes.GET_BLOCKLIST_SUCCESS,
  failure: BlocklistActionsTypes.GET_BLOCKLIST_ERROR,
  clear: BlocklistActionsTypes.CLEAN_BLOCKLIST,
})

function withoutMember(state: RequestState<Blocklist>, uuid: Id): RequestState<Blocklist> {
  const {data} = state
  if (!data) return state
  // The loaded data comes in two shapes, a bare array or an object with the array in its blocklist
  // field.
  const held = Array.isArray(data) ? data : data.blocklist
  const others = held.filter(({profil}) => !sameId(profil.uuid, uuid))
  // An equal length means that the member was not listed, so the filtered copy is dropped and the
  // old state kept.
  if (others.length === held.length) return state
  // The data goes back in the shape it came in, with the other fields of the object form kept.
  return {...state, data: Array.isArray(data) ? others : {...data, blocklist: others}}
}

export function BlocklistReducer(state = initialBlocklist, action: Action) {
  switch (action.type) {
    // REMOVE_BLOCK_BY_UUID only shortens the loaded list. ShutOutReducer does not react to it, so
    // the member stays shut out until REMOVE_BLOCKLIST_SUCCESS.
    case BlocklistActionsTypes.REMOVE_BLOCK_BY_UUID:
    case BlocklistActionsTypes.REMOVE_BLOCKLIST_SUCCESS:
      return withoutMember(state, action.uuid)
    default:
      return blocklistRequest(state, action)
  }
}

export const BlockPersonReducer = aboutMember({
  attempt: BlocklistActionsTypes.GET_BLOCKPERSON_ATTEMPT,
  success: BlocklistActionsTypes.GET_BLOCKPERSON_SUCCESS,
  failure: BlocklistActionsTypes.GET_BLOCKPERSON_ERROR,
})

export const UnblockPersonReducer = aboutMember({
  attempt: BlocklistActionsTypes.REMOVE_BLOCKLIST_ATTEMPT,
  success: BlocklistActionsTypes.REMOVE_BLOCKLIST_SUCCESS,
  failure: BlocklistActionsTypes.REMOVE_BLOCKLIST_ERROR,
  clear: BlocklistActionsTypes.CLEAR_REMOVE_BLOCKLIST,
})

const nobody: readonly Id[] = []

/**
 * The members who are permanently removed from the lists: blocked, reported, hidden, or without an account. Only an
 * unblocking, or an account that is opened again, brings them back.
 */
export function ShutOutReducer(
  state = nobody,
  action: Action | ReturnType<typeof removeUserFromDiscovery | typeof profilIsBack>,
) {
  switch (action.type) {
    case DiscoveryActionsTypes.REMOVE_USER_FROM_DISCOVERY:
      return hasShutOut({shutOut: state}, action.uuid) ? state : [...state, action.uuid]
    case BlocklistActionsTypes.REMOVE_BLOCKLIST_SUCCESS:
    case ProfilActionsTypes.PROFIL_IS_BACK:
      // filter makes a new array even when it removes nothing, hence the check first.
      return hasShutOut({shutOut: state}, action.uuid) ? state.filter(uuid => !sameId(uuid, action.uuid)) : state
    default:
      return state
  }
}

/**
 * Takes any object with a shutOut list, so a larger state can be passed as it is; the reducer
 * above wraps its own list for this.
 */
export const hasShutOut = ({shutOut}: {shutOut: readonly Id[]}, member: unknown) =>
  shutOut.some(uuid => sameId(uuid, member))

export const blockingReducers = {
  shutOut: ShutOutReducer,
  profileRevert: ProfileRevertReducer,
  receivedRevert: ReceivedRevertReducer,
  blacklist: BlocklistReducer,
  blockPerson: BlockPersonReducer,
  unblockPerson: UnblockPersonReducer,
}
