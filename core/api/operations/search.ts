/*
 * Keeps a member's saved searches and the age and country filters that limit who may contact them.
 * Saved searches are addressed by the stored login, and a change or deletion also by the time of
 * the search, so getFilters normally comes first to supply it. Criteria are translated on the way
 * out by buildParamsToSaveSearch and on the way back by buildFormValueFromJson, which have to
 * agree. The two contact filters use neither the login nor that translation.
 */
import {formBody, multipartBody, rawFormBody} from '#/core/api/body'
import {operation} from '#/core/api/operation'
import {acknowledgement, bodyAsResult, type Confirmation, errorAsData, model, plainRejection} from '#/core/api/outcome'
import {RequestFactory} from '#/core/api/request'
import {ENDPOINTS} from '#/core/config/endpoints'
import {buildParamsToSaveSearch} from '#/core/model/discovery'
import {readEach} from '#/core/model/record'
import {buildFormValueFromJson, type SavedSearch} from '#/core/model/savedSearch'

export class FilterFactory extends RequestFactory {
  /** The searches that the member has saved. */
  async getFilters() {
    // Both values are read in one call and arrive in the order of the keys. The entity is turned
    // into a number for the builder that reads each search.
    const [pseudo, entity] = await this.storage.multiGet(['login', 'entity'])
    // Asks for one page, from 0 with a size of 20; there is no parameter for a further page.
    return this.send(ENDPOINTS.FILTERS.GET_FILTERS, {
      path: {pseudo: pseudo ?? ''},
      query: {start: 0, size: 20, timelimit: 0, timeStamp: Date.now()},
      signed: true,
      noStore: true,
      success: model(({CONTENT}: {CONTENT: {SEARCH: unknown}}) =>
        readEach(CONTENT.SEARCH, search => buildFormValueFromJson(search, Number(entity))),
      ),
      failure: plainRejection,
    })
  }

  async postFilter({criterias, title}: Pick<SavedSearch, 'criterias' | 'title'>) {
    // The login is awaited while the request is being described, so nothing is sent until storage
    // has answered.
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
    // The current title goes along with the new one: renaming Proches & libres to Proches sends
    // title with the old name and new_title with the new one.
    const change = buildParamsToSaveSearch({search: criterias, new_title: newTitle, title})
    // The unread parameters are spread first, so they go back to the service with the update, but
    // a criterion of the same name in the change wins.
    return this.send(ENDPOINTS.FILTERS.UPDATE_FILTERS_BY_ID, {
      path: {pseudo: await this.pseudo(), time},
      signed: true,
      noStore: true,
      body: formBody({...change, search: {...unread, ...change.search}}),
      success: acknowledgement<Confirmation>,
      failure: errorAsData,
    })
  }

  /**
   * The time is in the path and the title in the query, so both must come from the same saved
   * search.
   */
  async deleteFilter({time, title}: Pick<SavedSearch, 'time' | 'title'>) {
    return this.send(ENDPOINTS.FILTERS.DELETE_FILTERS_BY_ID, {
      path: {pseudo: await this.pseudo(), time},
      encodedQuery: {title},
      signed: true,
      noStore: true,
      success: acknowledgement<Confirmation>,
      failure: errorAsData,
    })
  }

  /**
   * Shared by the methods that save, change and delete. getFilters reads the login itself, as it
   * needs the entity too.
   */
  private async pseudo() {
    return (await this.storage.getItem('login')) ?? ''
  }
}

/**
 * The enable field may be a boolean or a number, so test whether it is truthy and don't compare it
 * with true. The ages are in snake case here but are sent in camel case.
 */
export interface AgeFilterReply {
  data?: {enable?: boolean | number; age_start?: number; age_end?: number}
}

/** The ages of the members who may contact this one. */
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

  /**
   * Both ages are sent even when the filter is turned off, for example 0, 18, 99.
   */
  postAgeFilter(enable: 0 | 1, ageStart: number, ageEnd: number) {
    return this.send(ENDPOINTS.FILTERS.POST_AGE_FILTER, {
      signed: true,
      noStore: true,
      body: multipartBody([
        ['enable', enable],
        ['ageStart', ageStart],
        ['ageEnd', ageEnd],
      ]),
      success: acknowledgement<AgeFilterReply & Confirmation>,
      failure: errorAsData,
    })
  }
}

/** The countries of the members who may contact this one. */
export class CountryFilterFactory extends RequestFactory {
  /**
   * The raw form leaves the brackets unescaped: FR and BE are sent as
   * countries[0]=FR&countries[1]=BE. An empty list adds no field, so turning the filter off sends
   * enable=0 alone.
   */
  postCountryFilter(enable: 0 | 1, countries: string[]) {
    return this.send(ENDPOINTS.FILTERS.COUNTRY_FILTER, {
      signed: true,
      body: rawFormBody({enable, countries}),
      success: acknowledgement<Confirmation>,
      failure: errorAsData,
    })
  }
}

/**
 * Only request methods are listed; the private login helper stays inside its class.
 */
export const searchOperations = {
  getFilters: operation(FilterFactory, 'getFilters'),
  postFilter: operation(FilterFactory, 'postFilter'),
  updateFilter: operation(FilterFactory, 'updateFilter'),
  deleteFilter: operation(FilterFactory, 'deleteFilter'),
  getAgeFilter: operation(AgeFilterFactory, 'getAgeFilter'),
  postAgeFilter: operation(AgeFilterFactory, 'postAgeFilter'),
  postCountryFilter: operation(CountryFilterFactory, 'postCountryFilter'),
}
