import {DiscoveryCriteria} from '#/core/model/discovery'
import type {Utilisateur} from '#/core/model/member'
import {
  DiscoveryActionsTypes,
  type getRecommendUsers,
  type getRecommendUsersSuccess,
  type ListCriteria,
  type MemberPage,
} from '#/core/store/actions/discovery'
import type {ActionsOf} from '#/core/store/actionsOf'
import {type Id, sameId, unionBy, withoutEntries} from '#/core/store/collections'
import {requestSlice} from '#/core/store/requestSlice'

type Action = ActionsOf<typeof import('#/core/store/actions/discovery')>

/** The profile feed can't step over an entry without a member, and would stop in front of it. */
const membersOf = (page: MemberPage) => page.filter((member): member is Utilisateur => Boolean(member?.uuid))

/** While pages are read one after the other the service's list moves, so that a page may repeat members of the last. */
const joined = (held: Utilisateur[], page: Utilisateur[]) => unionBy(({uuid}) => String(uuid), held, page)

interface SearchPool {
  isFetching: boolean
  profils: Utilisateur[]
  /** The last page. When it is empty, there are no more. */
  lastFetchedProfils: Utilisateur[]
  /** What the last page was asked by. */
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
    default:
      return poolRequest(state, action)
  }
}

interface MemberList {
  isFetching: boolean
  data: Utilisateur[]
  /** Whom the last page has brought. When it is empty, the feed starts the list again. */
  lastFetch: Utilisateur[]
  /** What the last page was asked by. */
  criteria: ListCriteria
  error: string
  /**
   * What the page to come is asked by. It becomes `criteria` with that page: the feed asks for the page after it, and
   * would leave one out if it had asked twice before an answer, or if a page had failed.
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

function withPage({asked, ...list}: MemberList, page: MemberPage): MemberList {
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

/** Whom the feed has shown since it last offered something to buy; a member counts once. */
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
