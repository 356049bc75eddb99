import {ENDPOINTS} from '#/core/config/endpoints'
import {isHasValue} from '#/core/config/validators'
import {buildParamsToGetDiscovery, buildParamsToSaveSearch, type DiscoveryCriteria} from '#/core/model/discovery'
import type {MemberFields, Utilisateur} from '#/core/model/member'
import {buildBlocklistFromJson, buildListedMember, buildPictureFromJson, type ProfileReply} from '#/core/model/profile'
import {originsOf} from '#/core/model/profilInfo'
import {copyFields, type Wire} from '#/core/model/record'
import type {ReferenceLists} from '#/core/model/reference'
import {buildFormValueFromJson, type SavedSearch} from '#/core/model/savedSearch'
import type {ListCriteria} from '#/core/store/actions/discovery'
import type {Blocklist, BlocklistQuery} from '#/core/store/actions/settings'
import type {Id} from '#/core/store/collections'
import {formBody, jsonBody, multipartBody, rawFormBody} from '../body'
import {readReferenceLists} from '../deviceKeys'
import {operation} from '../operation'
import {
  acknowledgement,
  bodyAsResult,
  type Confirmation,
  errorAsData,
  fieldErrors,
  guardedErrorAsData,
  model,
  plainRejection,
  replyAsResult,
} from '../outcome'
import {RequestFactory} from '../request'

interface Members {
  /** An entry may be empty. */
  USERS: (Wire | null)[]
  VISIBILITY?: {no_boost_profile?: boolean | number}
}

function buildUser({origin, ...user}: Wire, {origins}: ReferenceLists): Utilisateur {
  const member = buildListedMember(user)
  copyFields<MemberFields>(member, user, {matchPercentage: 'matchPercentage', matchCriterias: 'matchCriterias'})
  if (user.boost !== undefined) member.boost = Number(user.boost)
  if (user.primary_photo) member.primaryPhoto = buildPictureFromJson(user.primary_photo as Wire)
  const named = isHasValue(origin) && originsOf(origin, user.entity, origins, {flag: 'flag_url'})
  return named ? Object.assign(member, {origin: named}) : member
}

type DiscoveryList = (typeof ENDPOINTS.DISCOVERY)[keyof typeof ENDPOINTS.DISCOVERY]

export class DiscoveryFactory extends RequestFactory {
  /** The members whom a search finds. */
  async getDiscoveryProfils({order, size, start, search}: DiscoveryCriteria) {
    const lists = await readReferenceLists(this.storage)
    const distance = search?.distance || undefined
    const query = {order: distance ? 'AROUNDME' : order, size, start, timeStamp: Date.now(), distance}
    return this.send(ENDPOINTS.DISCOVERY.LIST_V4, {
      bracketQuery: search ? buildParamsToGetDiscovery({...query, search}) : query,
      signed: true,
      success: model(({CONTENT}: {CONTENT: Members}) => ({
        profils: CONTENT.USERS.flatMap(user => (user ? [buildUser(user, lists)] : [])),
        noBoostProfile: Boolean(CONTENT.VISIBILITY?.no_boost_profile),
      })),
      failure: guardedErrorAsData,
    })
  }

  getRecommendUsers(criteria: ListCriteria) {
    return this.getList(ENDPOINTS.DISCOVERY.RECOMMEND, criteria)
  }

  getNearOnlineUsers(criteria: ListCriteria) {
    return this.getList(ENDPOINTS.DISCOVERY.NEAR_ONLINE, criteria)
  }

  /** The members whose wishes the signed-in one meets. */
  getReverseMatchUsers(criteria: ListCriteria) {
    return this.getList(ENDPOINTS.DISCOVERY.REVERSE_MATCH, criteria)
  }

  getRecentRegisteredUsers(criteria: ListCriteria) {
    return this.getList(ENDPOINTS.DISCOVERY.RECENT_REGISTERED, criteria)
  }

  /** Unlike a search, a list keeps the places of empty entries. */
  private async getList(endpoint: DiscoveryList, {size, start, search}: ListCriteria) {
    const lists = await readReferenceLists(this.storage)
    return this.send(endpoint, {
      bracketQuery: {size, start, timeStamp: Date.now(), search},
      signed: true,
      success: model(({CONTENT}: {CONTENT: Partial<Members>}) => ({
        data: (CONTENT.USERS ?? []).map(user => user && buildUser(user, lists)),
      })),
      failure: guardedErrorAsData,
    })
  }
}

export class FilterFactory extends RequestFactory {
  /** The searches that the member has saved. */
  async getFilters() {
    const [pseudo, entity] = await this.storage.multiGet(['login', 'entity'])
    return this.send(ENDPOINTS.FILTERS.GET_FILTERS, {
      path: {pseudo: pseudo ?? ''},
      query: {start: 0, size: 20, timelimit: 0, timeStamp: Date.now()},
      signed: true,
      noStore: true,
      success: model(({CONTENT}: {CONTENT: {SEARCH: Wire[]}}) =>
        CONTENT.SEARCH.map(search => buildFormValueFromJson(search, Number(entity))),
      ),
      failure: plainRejection,
    })
  }

  async postFilter({criterias, title}: Pick<SavedSearch, 'criterias' | 'title'>) {
    return this.send(ENDPOINTS.FILTERS.POST_FILTERS, {
      path: {pseudo: await this.pseudo()},
      signed: true,
      noStore: true,
      body: formBody(buildParamsToSaveSearch({search: criterias, title})),
      success: acknowledgement<Confirmation>,
      failure: errorAsData,
    })
  }

  /** Renames a search or changes its criteria. */
  async updateFilter({time, criterias, newTitle, title, unread}: SavedSearch) {
    const change = buildParamsToSaveSearch({search: criterias, new_title: newTitle, title})
    return this.send(ENDPOINTS.FILTERS.UPDATE_FILTERS_BY_ID, {
      path: {pseudo: await this.pseudo(), time},
      signed: true,
      noStore: true,
      body: formBody({...change, search: {...unread, ...change.search}}),
      success: acknowledgement<Confirmation>,
      failure: errorAsData,
    })
  }

  async deleteFilter({time, title}: Pick<SavedSearch, 'time' | 'title'>) {
    return this.send(ENDPOINTS.FILTERS.DELETE_FILTERS_BY_ID, {
      path: {pseudo: await this.pseudo(), time},
      encodedQuery: {title},
      signed: true,
      noStore: true,
      success: replyAsResult<Confirmation>,
      failure: errorAsData,
    })
  }

  private async pseudo() {
    return (await this.storage.getItem('login')) ?? ''
  }
}

interface AgeFilterReply {
  data?: {enable?: boolean | number; age_start?: number; age_end?: number}
}

/** By age, who may contact the member. */
export class AgeFilterFactory extends RequestFactory {
  getAgeFilter() {
    return this.send(ENDPOINTS.FILTERS.GET_AGE_FILTER, {
      query: {timeStamp: Date.now()},
      signed: true,
      noStore: true,
      success: bodyAsResult<AgeFilterReply>,
      failure: plainRejection,
    })
  }

  postAgeFilter(enable: 0 | 1, ageStart: number, ageEnd: number) {
    return this.send(ENDPOINTS.FILTERS.POST_AGE_FILTER, {
      signed: true,
      noStore: true,
      body: multipartBody([
        ['enable', enable],
        ['ageStart', ageStart],
        ['ageEnd', ageEnd],
      ]),
      success: bodyAsResult<AgeFilterReply & Confirmation>,
      failure: errorAsData,
    })
  }
}

/** By country, who may contact the member. */
export class CountryFilterFactory extends RequestFactory {
  postCountryFilter(enable: 0 | 1, countries: string[]) {
    return this.send(ENDPOINTS.FILTERS.COUNTRY_FILTER, {
      signed: true,
      body: rawFormBody({enable, countries}),
      success: acknowledgement<Confirmation>,
      failure: errorAsData,
    })
  }
}

export class BlocklistItemFactory extends RequestFactory {
  /** The service knows the member by the session; the login that callers give is not sent. */
  async getBlocklist(_login: string | null, options?: BlocklistQuery) {
    const lists = await readReferenceLists(this.storage)
    const {GET_BAN} = ENDPOINTS.PROFIL
    return this.send(GET_BAN, {
      query: {start: 0, size: GET_BAN.size, timelimit: 0, timeStamp: Date.now(), ...options},
      signed: true,
      success: (reply: ProfileReply): Blocklist => {
        const blocklist = buildBlocklistFromJson(reply, lists)
        const lockUserId = options?.lockUserId
        return typeof lockUserId === 'string' ? {lockUserId, blocklist} : blocklist
      },
      failure: plainRejection,
    })
  }

  removeBlocklist(_login: string | null, uuid: Id) {
    return this.send(ENDPOINTS.PROFIL.DELETE_BAN, {
      encodedQuery: {uuids: [uuid]},
      signed: true,
      success: acknowledgement<Confirmation>,
      failure: fieldErrors,
    })
  }

  blockPerson(uuid: Id) {
    return this.send(ENDPOINTS.PROFIL.BAN, {
      path: {uuid},
      signed: true,
      body: jsonBody({}),
      success: acknowledgement<Confirmation>,
      failure: errorAsData,
    })
  }
}

export const discoveryOperations = {
  getDiscoveryProfils: operation(DiscoveryFactory, 'getDiscoveryProfils'),
  getRecommendUsers: operation(DiscoveryFactory, 'getRecommendUsers'),
  getNearOnlineUsers: operation(DiscoveryFactory, 'getNearOnlineUsers'),
  getReverseMatchUsers: operation(DiscoveryFactory, 'getReverseMatchUsers'),
  getRecentRegisteredUsers: operation(DiscoveryFactory, 'getRecentRegisteredUsers'),
  getBlocklist: operation(BlocklistItemFactory, 'getBlocklist'),
  removeBlocklist: operation(BlocklistItemFactory, 'removeBlocklist'),
  blockPerson: operation(BlocklistItemFactory, 'blockPerson'),
  getFilters: operation(FilterFactory, 'getFilters'),
  postFilter: operation(FilterFactory, 'postFilter'),
  updateFilter: operation(FilterFactory, 'updateFilter'),
  deleteFilter: operation(FilterFactory, 'deleteFilter'),
  getAgeFilter: operation(AgeFilterFactory, 'getAgeFilter'),
  postAgeFilter: operation(AgeFilterFactory, 'postAgeFilter'),
  postCountryFilter: operation(CountryFilterFactory, 'postCountryFilter'),
}
