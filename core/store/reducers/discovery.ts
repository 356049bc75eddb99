import {DiscoveryCriteria} from '#/core/model/discovery'
import {Utilisateur} from '#/core/model/member'
import {
  DiscoveryActionsTypes,
  type getRecommendUsers,
  type getRecommendUsersSuccess,
  type ListCriteria,
  type MemberPage,
} from '#/core/store/actions/discovery'
import {ProfilActionsTypes, type profilPhotoChanged} from '#/core/store/actions/profiles'
import type {ActionsOf} from '#/core/store/actionsOf'
import {type Id, sameId, unionBy, withChangedEntries, withoutEntries} from '#/core/store/collections'
import {requestSlice} from '#/core/store/requestSlice'

type Action = ActionsOf<typeof import('#/core/store/actions/discovery')> | ReturnType<typeof profilPhotoChanged>

/** An entry without a member would stop the profile feed, so it is removed. */
const membersOf = (page: MemberPage) => page.filter((member): member is Utilisateur => Boolean(member?.uuid))

/** The service's list changes while its pages are loaded, so a page may repeat members of earlier pages. */
const joined = (held: Utilisateur[], page: Utilisateur[]) => unionBy(({uuid}) => String(uuid), held, page)

const withPhoto = <State extends {data: Utilisateur[]}>(
  state: State,
  {uuid, photo}: ReturnType<typeof profilPhotoChanged>,
): State =>
  withChangedEntries(
    state,
    member => sameId(member.uuid, uuid),
    member => new Utilisateur({...member, ...photo}),
  )

interface SearchPool {
  isFetching: boolean
  profils: Utilisateur[]
  /** The last page. If it is empty, there are no more. */
  lastFetchedProfils: Utilisateur[]
  /** The criteria of the last page. */
  criteria: DiscoveryCriteria
  error: string
  noBoostProfile: boolean
}

export const initialDiscoveryPageState: SearchPool = {
  isFetching: false,
  profils: [],
  lastFetchedProfils: [],
  criteria: new DiscoveryCriteria(),
  error: '',
  noBoostProfile: false,
}

const poolRequest = requestSlice({
  initial: initialDiscoveryPageState,
  attempt: DiscoveryActionsTypes.GET_DISCOVERY_GET_USERS_ATTEMPT,
  success: DiscoveryActionsTypes.GET_DISCOVERY_GET_USERS_SUCCESS,
  failure: DiscoveryActionsTypes.GET_DISCOVERY_GET_USERS_FAIL,
  clear: DiscoveryActionsTypes.RESET_DISCOVERY,
})

export function DiscoveryReducer(state = initialDiscoveryPageState, action: Action): SearchPool {
  switch (action.type) {
    case DiscoveryActionsTypes.GET_DISCOVERY_GET_USERS_SUCCESS: {
      const {criteria, noBoostProfile} = action
      const page = membersOf(action.profils)
      if (criteria === state.criteria)
        return {...state, isFetching: false, profils: joined(page, state.profils), error: ''}
      return {
        isFetching: false,
        profils: joined(criteria.start ? state.profils : [], page),
        lastFetchedProfils: page,
        criteria,
        error: '',
        noBoostProfile: Boolean(noBoostProfile),
      }
    }
    case DiscoveryActionsTypes.REMOVE_USER_FROM_DISCOVERY: {
      const profils = state.profils.filter(({uuid}) => !sameId(uuid, action.uuid))
      return profils.length < state.profils.length ? {...state, profils} : state
    }
    case ProfilActionsTypes.PROFIL_PHOTO_CHANGED: {
      const {data: profils} = withPhoto({data: state.profils}, action)
      return profils === state.profils ? state : {...state, profils}
    }
    default:
      return poolRequest(state, action)
  }
}

interface MemberList {
  isFetching: boolean
  data: Utilisateur[]
  /** The new members of the last page. If there are none, the feed starts the list again. */
  lastFetch: Utilisateur[]
  /** The criteria of the last page. */
  criteria: ListCriteria
  error: string
  /**
   * The criteria of the page that is loading. They become `criteria` only when it arrives, since the feed counts the
   * next page from those. Otherwise it would skip a page after a failure, or after two requests in a row.
   */
  asked?: {criteria: ListCriteria; initial?: boolean}
}

export const initialListUser: MemberList = {
  isFetching: false,
  data: [],
  lastFetch: [],
  criteria: {start: 0, size: 10},
  error: '',
}

/** Whether the page brings the members up to date that the list already has. */
export const isRefresh = ({criteria, initial}: {criteria: Pick<ListCriteria, 'start'>; initial?: boolean}) =>
  !initial && criteria.start === 0

function withPage({asked, ...list}: MemberList, page: MemberPage): MemberList {
  if (asked && isRefresh(asked)) {
    return {...list, isFetching: false, data: joined(membersOf(page), list.data), error: ''}
  }
  const held = asked?.initial ? [] : list.data
  const data = joined(held, membersOf(page))
  const {criteria} = asked ?? list
  return {isFetching: false, data, lastFetch: data.slice(held.length), criteria, error: ''}
}

interface ListTypes {
  request: string
  attempt: string
  success: string
  failure: string
}

function memberList({request, ...outcome}: ListTypes) {
  const listRequest = requestSlice({initial: initialListUser, ...outcome})
  return (state = initialListUser, action: Action): MemberList => {
    if (action.type === request) {
      const {criteria, initial} = action as ReturnType<typeof getRecommendUsers>
      return {...state, asked: {criteria, initial}}
    }
    if (action.type === outcome.success) {
      return withPage(state, (action as ReturnType<typeof getRecommendUsersSuccess>).data)
    }
    if (action.type === DiscoveryActionsTypes.REMOVE_USER_FROM_DISCOVERY) {
      return withoutEntries(state, ({uuid}) => sameId(uuid, action.uuid))
    }
    if (action.type === ProfilActionsTypes.PROFIL_PHOTO_CHANGED) return withPhoto(state, action)
    return listRequest(state, action)
  }
}

export const RecommendUsersReducer = memberList({
  request: DiscoveryActionsTypes.GET_RECOMMEND_USERS,
  attempt: DiscoveryActionsTypes.GET_RECOMMEND_USERS_ATTEMPT,
  success: DiscoveryActionsTypes.GET_RECOMMEND_USERS_SUCCESS,
  failure: DiscoveryActionsTypes.GET_RECOMMEND_USERS_FAIL,
})

export const NearOnlineUsersReducer = memberList({
  request: DiscoveryActionsTypes.GET_NEAR_ONLINE_USERS,
  attempt: DiscoveryActionsTypes.GET_NEAR_ONLINE_USERS_ATTEMPT,
  success: DiscoveryActionsTypes.GET_NEAR_ONLINE_USERS_SUCCESS,
  failure: DiscoveryActionsTypes.GET_NEAR_ONLINE_USERS_FAIL,
})

export const RecentRegisterUsersReducer = memberList({
  request: DiscoveryActionsTypes.GET_RECENT_REGISTERED_USERS,
  attempt: DiscoveryActionsTypes.GET_RECENT_REGISTERED_USERS_ATTEMPT,
  success: DiscoveryActionsTypes.GET_RECENT_REGISTERED_USERS_SUCCESS,
  failure: DiscoveryActionsTypes.GET_RECENT_REGISTERED_USERS_FAIL,
})

const reverseMatchList = memberList({
  request: DiscoveryActionsTypes.GET_REVERSE_MATCH_USERS,
  attempt: DiscoveryActionsTypes.GET_REVERSE_MATCH_USERS_ATTEMPT,
  success: DiscoveryActionsTypes.GET_REVERSE_MATCH_USERS_SUCCESS,
  failure: DiscoveryActionsTypes.GET_REVERSE_MATCH_USERS_FAIL,
})

export const ReverseMatchUsersReducer = (state = initialListUser, action: Action) =>
  action.type === DiscoveryActionsTypes.SET_REVERSE_MATCH_USERS
    ? {...state, data: action.data}
    : reverseMatchList(state, action)

const nobodyVisited: readonly Id[] = []

/** The members that the feed has shown since it last offered something to buy; each counts once. */
export function VisitedUserListReducer(state = nobodyVisited, action: Action) {
  switch (action.type) {
    case DiscoveryActionsTypes.ADD_VISITED_USER:
      return state.some(uuid => sameId(uuid, action.uuid)) ? state : [...state, action.uuid]
    case DiscoveryActionsTypes.RESET_VISITED_USER_LIST:
      return nobodyVisited
    default:
      return state
  }
}

export const discoveryReducers = {
  discovery: DiscoveryReducer,
  recommendUsers: RecommendUsersReducer,
  nearOnlineUsers: NearOnlineUsersReducer,
  reverseMatchUsers: ReverseMatchUsersReducer,
  recentRegisteredUsers: RecentRegisterUsersReducer,
  visitedUserList: VisitedUserListReducer,
}
