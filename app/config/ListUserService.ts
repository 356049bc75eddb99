import type {Utilisateur} from '#/core/model/member'
import type {Id} from '#/core/store/collections'
import {onMemberLeft} from '#/core/store/memberLeft'

/** The lists in which members look at one profile at a time. */
export const LIST_USER = {
  RECOMMEND: 'RECOMMEND',
  ONLINE: 'ONLINE',
  REVERSE_MATCH: 'REVERSE_MATCH',
  JUST_REGISTER: 'JUST_REGISTER',
  SEARCH: 'SEARCH',
} as const

export type ListUser = (typeof LIST_USER)[keyof typeof LIST_USER]

type ListName = ListUser | ''

/** A profile and its index in its list. Unknown fields are left out. */
export interface ListPosition {
  index?: number
  uuid?: Id
  list?: ListName
  user?: Utilisateur | null
}

const NOWHERE: ListPosition = {index: -1, uuid: 0, list: '', user: null}

const beginning = () => ({
  current: {...NOWHERE, list: LIST_USER.RECOMMEND} as ListPosition,
  /** The position before the last move. */
  last: NOWHERE,
  /** The last profile that was passed over. */
  lastRefused: NOWHERE,
  /** Where the next step forward leads, after a step back. */
  lastBackFrom: null as ListPosition | null,
  /** The position in the previous list when a search began. */
  beforeSearch: NOWHERE,
})

/** Remembers the member's position in the lists of profiles, so that they can go a step back and return from it. */
export class ListUserServiceClass {
  private at = beginning()

  private change(position: 'current' | 'last' | 'lastRefused', known: ListPosition) {
    this.at[position] = {...this.at[position], ...known}
  }

  getCurrentIndex = () => this.at.current.index
  setCurrentIndex = (index: number) => this.change('current', {index})
  getCurrentList = () => this.at.current.list
  setCurrentList = (list: ListName) => this.change('current', {list})
  getUuid = () => this.at.current.uuid
  setUuid = (uuid: Id) => this.change('current', {uuid})
  getCurrentUser = () => this.at.current.user
  setCurrentUser = (user: Utilisateur | null) => this.change('current', {user})

  getLastIndex = () => this.at.last.index
  setLastIndex = (index: number) => this.change('last', {index})
  getLastUuid = () => this.at.last.uuid
  setLastUuid = (uuid: Id) => this.change('last', {uuid})
  getLastList = () => this.at.last.list
  setLastList = (list: ListName) => this.change('last', {list})

  getLastRefusedIndex = () => this.at.lastRefused.index
  setLastRefusedIndex = (index: number) => this.change('lastRefused', {index})
  getLastRefusedUuid = () => this.at.lastRefused.uuid
  setLastRefusedUuid = (uuid: Id) => this.change('lastRefused', {uuid})
  getLastRefusedList = () => this.at.lastRefused.list
  setLastRefusedList = (list: ListName) => this.change('lastRefused', {list})
  getLastRefusedUser = () => this.at.lastRefused.user
  setLastRefusedUser = (user: Utilisateur | null) => this.change('lastRefused', {user})

  getLastBackFrom = () => this.at.lastBackFrom
  setLastBackFrom(position: ListPosition | null) {
    this.at.lastBackFrom = position
  }

  getNavigateInfo = () => this.at.current
  getBeforeSearch = () => this.at.beforeSearch
  getLastRefusedInfo = () => this.at.lastRefused
  setLastRefusedInfo({index, uuid, list, user}: ListPosition) {
    this.at.lastRefused = {index, uuid, list, user}
  }

  /** Moves to another profile. `isRefused`: the member passed over the current one. */
  setNavigateInfo({index, uuid, list, user, isRefused}: ListPosition & {isRefused?: boolean}) {
    if (isRefused) this.at.lastRefused = this.at.current
    if (list === LIST_USER.SEARCH && this.at.current.list !== list) this.at.beforeSearch = this.at.current
    this.at.last = this.at.current
    this.at.current = {index, uuid, list, user}
  }

  reset() {
    this.at = beginning()
  }
}

export const ListUserService = new ListUserServiceClass()

onMemberLeft(() => ListUserService.reset())
