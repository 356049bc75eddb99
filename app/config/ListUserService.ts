import type {Utilisateur} from '#/core/model/member'
import type {Id} from '#/core/store/collections'
import {onMemberLeft} from '#/core/store/memberLeft'

/** The lists of members that are looked through one profile at a time. */
export const LIST_USER = {
  RECOMMEND: 'RECOMMEND',
  ONLINE: 'ONLINE',
  REVERSE_MATCH: 'REVERSE_MATCH',
  JUST_REGISTER: 'JUST_REGISTER',
  SEARCH: 'SEARCH',
} as const

export type ListUser = (typeof LIST_USER)[keyof typeof LIST_USER]

type ListName = ListUser | ''

/** A profile and its place in its list, from 0. What is left out is not known. */
export interface ListPosition {
  index?: number
  uuid?: Id
  list?: ListName
  user?: Utilisateur | null
}

const NOWHERE: ListPosition = {index: -1, uuid: 0, list: '', user: null}

const beginning = () => ({
  current: {...NOWHERE, list: LIST_USER.RECOMMEND} as ListPosition,
  /** Before the last move. */
  last: NOWHERE,
  /** The last profile that was passed over. */
  lastRefused: NOWHERE,
  /** Where the next step forward leads after a step back. */
  lastBackFrom: null as ListPosition | null,
  /** In the list that was walked when a search began. */
  beforeSearch: NOWHERE,
})

/** Where the member stands in the lists of profiles: a step back, and the return from it, find their way by this. */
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

  /** Moves on. `isRefused` tells that the member passed over the profile that is left. */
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
