/*
 * Loads members, either by a search or from one of four ready-made lists. Both ways read the
 * stored reference lists first, so that they are at hand when the reply is converted, then send
 * the page and the current time in the query. `buildUser` makes a member of each raw entry and
 * replaces the ids of origins with named ones. The two ways differ in how they treat empty entries
 * and a reply without `USERS`.
 */
import {readReferenceLists} from '#/core/api/deviceKeys'
import {operation} from '#/core/api/operation'
import {guardedErrorAsData, model} from '#/core/api/outcome'
import {RequestFactory} from '#/core/api/request'
import {ENDPOINTS} from '#/core/config/endpoints'
import {isHasValue} from '#/core/config/validators'
import {buildParamsToGetDiscovery, type DiscoveryCriteria} from '#/core/model/discovery'
import type {MemberFields, Utilisateur} from '#/core/model/member'
import {buildListedMember, buildPictureFromJson} from '#/core/model/profile'
import {originsOf} from '#/core/model/profilInfo'
import {copyFields, isSet, readEach, section, type Wire, type WireKeys} from '#/core/model/record'
import type {ReferenceLists} from '#/core/model/reference'
import type {ListCriteria} from '#/core/store/actions/discovery'

interface Members {
  /** An entry may be empty. */
  USERS: unknown
  VISIBILITY?: {no_boost_profile?: unknown}
}

/**
 * Copied onto the member in addition to what `buildListedMember` sets. Listing `boost` under
 * numbers turns a "1" from the service into 1.
 */
const MATCH: WireKeys<MemberFields> = {
  flags: {matchCriterias: 'matchCriterias'},
  numbers: {boost: 'boost', matchPercentage: 'matchPercentage'},
}

/**
 * `origin` is taken out first, so that its raw ids don't reach the member. It is set only if the
 * stored list has a match: for 99, which the list lacks, the member is returned without an origin.
 */
function buildUser({origin, ...user}: Wire, {origins}: ReferenceLists): Utilisateur {
  const member = buildListedMember(user)
  copyFields(member, user, MATCH)
  const photo = section(user.primary_photo)
  if (photo) member.primaryPhoto = buildPictureFromJson(photo)
  const named = isHasValue(origin) && originsOf(origin, user.entity, origins, {flag: 'flag_url'})
  return named ? Object.assign(member, {origin: named}) : member
}

/**
 * Derived from the endpoints, so that a new discovery list is accepted without a change here.
 */
type DiscoveryList = (typeof ENDPOINTS.DISCOVERY)[keyof typeof ENDPOINTS.DISCOVERY]

export class DiscoveryFactory extends RequestFactory {
  /** The members that match a search. */
  async getDiscoveryProfils({order, size, start, search}: DiscoveryCriteria) {
    const lists = await readReferenceLists(this.storage)
    // A distance of 0 means none, so the requested order is kept. Any other distance, such as 400,
    // replaces that order with "AROUNDME".
    const distance = search?.distance || undefined
    const query = {order: distance ? 'AROUNDME' : order, size, start, timeStamp: Date.now(), distance}
    // An empty entry is turned into undefined because `readEach` drops that, whereas it would keep
    // null. `USERS` has no default here, so a reply without it becomes a failure and not an empty
    // result.
    return this.send(ENDPOINTS.DISCOVERY.LIST_V4, {
      bracketQuery: search ? buildParamsToGetDiscovery({...query, search}) : query,
      signed: true,
      success: model(({CONTENT}: {CONTENT: Members}) => ({
        profils: readEach(CONTENT.USERS, user => (user ? buildUser(user, lists) : undefined)),
        noBoostProfile: isSet(CONTENT.VISIBILITY?.no_boost_profile),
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

  /** The members whose wishes the signed-in member meets. */
  getReverseMatchUsers(criteria: ListCriteria) {
    return this.getList(ENDPOINTS.DISCOVERY.REVERSE_MATCH, criteria)
  }

  getRecentRegisteredUsers(criteria: ListCriteria) {
    return this.getList(ENDPOINTS.DISCOVERY.RECENT_REGISTERED, criteria)
  }

  /** Unlike a search, it keeps empty entries in their places. */
  private async getList(endpoint: DiscoveryList, {size, start, search}: ListCriteria) {
    const lists = await readReferenceLists(this.storage)
    // The search is passed on as it is, without the conversion that `getDiscoveryProfils` uses.
    // Missing `USERS` count as an empty list, and a null entry stays null so that the positions
    // don't shift.
    return this.send(endpoint, {
      bracketQuery: {size, start, timeStamp: Date.now(), search},
      signed: true,
      success: model(({CONTENT}: {CONTENT: Partial<Members>}) => ({
        data: readEach(CONTENT.USERS ?? [], user => user && buildUser(user, lists)),
      })),
      failure: guardedErrorAsData,
    })
  }
}

export const discoveryOperations = {
  getDiscoveryProfils: operation(DiscoveryFactory, 'getDiscoveryProfils'),
  getRecommendUsers: operation(DiscoveryFactory, 'getRecommendUsers'),
  getNearOnlineUsers: operation(DiscoveryFactory, 'getNearOnlineUsers'),
  getReverseMatchUsers: operation(DiscoveryFactory, 'getReverseMatchUsers'),
  getRecentRegisteredUsers: operation(DiscoveryFactory, 'getRecentRegisteredUsers'),
}
