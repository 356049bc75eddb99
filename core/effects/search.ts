/*
 * Keeps the saved searches and the filters by age and country in step with the service. Each
 * watcher ties an action type to a request description: ask sends the call, and success, refusal
 * or exception gives the actions that follow. Where a change could have gone through although its
 * answer was lost, confirm reads the data back and returns a reply if the change is there. Most
 * changes then trigger a reload, so that the store shows what the service holds.
 */
import type {AgeFilterReply} from '#/core/api/operations/search'
import {AgeFilter} from '#/core/model/account'
import {copyFields, section} from '#/core/model/record'
import {catchError, TRY_AGAIN} from '#/core/store/actions/notices'
import {
  AgeFilterActionsTypes,
  CountryFilterActionsTypes,
  deleteFilterError,
  deleteFilterSuccess,
  FiltersActionsTypes,
  getAgeFilter,
  getAgeFilterAttempt,
  getAgeFilterError,
  getAgeFilterSuccess,
  getFilters,
  getFiltersError,
  getFiltersSuccess,
  postAgeFilterAttempt,
  postAgeFilterError,
  postAgeFilterSuccess,
  postCountryFilterAttempt,
  postCountryFilterError,
  postCountryFilterSuccess,
  postFilterError,
  postFilterSuccess,
  updateFilterError,
  updateFilterSuccess,
} from '#/core/store/actions/search'
import {sameId} from '#/core/store/collections'
import {readMyProfile, reloadMyProfile} from './device'
import {isSince} from './lostAnswers'
import {carryOut, errorToast, quietFailure, request, successToast, toldFailure} from './request'
import {inOrder, latest} from './watching'

/** The saved searches. */
export function* filterSaga() {
  yield* latest(
    FiltersActionsTypes.GET_FILTERS,
    request({
      ask: client => client.getFilters(),
      success: searches => getFiltersSuccess(searches),
      ...quietFailure(getFiltersError, 'Has error while get Filters!'),
    }),
  )

  yield* latest(
    FiltersActionsTypes.POST_FILTER,
    request({
      ask: (client, {filter}) => client.postFilter(filter),
      async confirm(client, {filter}, sent) {
        const isSame = ({title}: {title: string}) => title === filter.title
        // If the list already had a search with this title before the request, finding one
        // afterwards would prove nothing, so the creation is not confirmed.
        if (sent.before.filter.searchList.some(isSame)) return false
        const saved = (await client.getFilters()).find(isSame)
        // The title must be there and its time, multiplied by 1000, must not lie before the
        // request: a time of 1700000000 is compared as 1700000000000. The empty object is then the
        // reply that success gets, and as it has no message the toast uses 'saved_search'.
        return Boolean(saved && isSince(Number(saved.time) * 1000, sent)) && {}
      },
      subject: ({filter}) => filter.title,
      success: reply => [postFilterSuccess(reply), successToast(reply, 'saved_search'), getFilters()],
      refusal: message => [postFilterError('Has error while post Filters!'), errorToast(message)],
      exception: () => [postFilterError('Has error while save Filters!'), errorToast(TRY_AGAIN), catchError()],
    }),
  )

  yield* latest(
    FiltersActionsTypes.UPDATE_FILTER,
    request({
      ask: (client, {filter}) => client.updateFilter(filter),
      success: reply => [updateFilterSuccess(reply), getFilters(), successToast(reply, 'saved_search')],
      refusal: message => [updateFilterError('Has error while update Filters!'), errorToast(message)],
      exception: () => [updateFilterError('Has error while update Filters!'), errorToast(TRY_AGAIN), catchError()],
    }),
  )

  // Deletions are handled one after another, so a second one doesn't displace the first while that
  // is still waiting for its answer.
  yield* inOrder(
    FiltersActionsTypes.DELETE_FILTER,
    request({
      ask: (client, {filter}) => client.deleteFilter(filter),
      async confirm(client, {filter}) {
        const isThere = (await client.getFilters()).some(({time}) => sameId(time, filter.time))
        // Absence is the proof here. A search that had already gone before the request counts as
        // deleted too.
        return !isThere && {}
      },
      subject: ({filter}) => filter.time,
      success: reply => [deleteFilterSuccess(), getFilters(), successToast(reply, 'settings_updated')],
      refusal: message => [deleteFilterError('Has error while delete Filters!'), errorToast(message)],
      exception: () => [
        deleteFilterError('Has error while try deleting Filters!'),
        errorToast(TRY_AGAIN),
        catchError(),
      ],
    }),
  )
}

/**
 * Translates the reply into the model: the keys on the left are fields of AgeFilter, the names on
 * the right those of the service, so age_start 25 becomes ageStart 25. If data is null, nothing is
 * copied and the defaults of a new AgeFilter remain.
 */
function ageFilterIn({data}: AgeFilterReply) {
  const keys = {flags: {enable: 'enable'}, numbers: {ageStart: 'age_start', ageEnd: 'age_end'}}
  return copyFields(new AgeFilter(), section(data) ?? {}, keys)
}

/** The ages of the members who may contact this one. */
export function* ageFilterSaga() {
  yield* latest(
    AgeFilterActionsTypes.GET_AGE_FILTER,
    request({
      attempt: () => getAgeFilterAttempt(true),
      ask: client => client.getAgeFilter(),
      // The service may write null if the member has set no ages.
      accepts: ({data}) => data !== undefined,
      success: reply => getAgeFilterSuccess(ageFilterIn(reply)),
      ...quietFailure(getAgeFilterError, 'Has error while get age filter!'),
    }),
  )

  yield* inOrder(
    AgeFilterActionsTypes.POST_AGE_FILTER,
    request({
      attempt: () => postAgeFilterAttempt(true),
      ask: (client, {enable, ageStart, ageEnd}) => client.postAgeFilter(enable, ageStart, ageEnd),
      async confirm(client, {enable, ageStart, ageEnd}) {
        const reply = await client.getAgeFilter()
        // Without stored ages there is nothing to compare, so the question stays open instead of
        // being answered with false.
        if (!reply?.data) return undefined
        const saved = ageFilterIn(reply)
        // The action may carry enable as 1 while the saved flag is a boolean, hence the
        // conversion. After a request with 1, 25 and 40, a saved true, 25 and 40 gives the empty
        // reply; a saved end of 50 gives false.
        return saved.enable === Boolean(enable) && saved.ageStart === ageStart && saved.ageEnd === ageEnd && {}
      },
      success: reply => [
        postAgeFilterSuccess(reply.data ?? {}),
        getAgeFilter(),
        successToast(reply, 'settings_updated'),
      ],
      ...toldFailure(postAgeFilterError, 'Has error while get age filter!'),
    }),
  )
}

/** The countries of the members who may contact this one. */
export function* countryFilterSaga() {
  const notSaved = () => postCountryFilterError('Has error while post country filter!')

  yield* inOrder(
    CountryFilterActionsTypes.POST_COUNTRY_FILTER,
    request({
      attempt: () => postCountryFilterAttempt(true),
      ask: (client, {enable, countries}) => client.postCountryFilter(enable, countries),
      async confirm(client, {enable, countries}) {
        // A profile without a country filter leaves isOn undefined. Number makes NaN of it, which
        // equals no value of enable, so such a profile never confirms the change.
        const {enable: isOn, pays = []} = (await readMyProfile(client)).countryFilter ?? {}
        // The order of the countries doesn't matter: ['FR', 'BE'] matches a saved ['BE', 'FR'],
        // but not a saved ['FR'].
        const isSame = pays.length === countries.length && countries.every(country => pays.includes(country))
        return Number(isOn) === enable && isSame && {}
      },
      // A generator, because the reload has to run before the success is reported.
      *success(reply) {
        // The filter is part of the profile.
        yield* reloadMyProfile()
        yield* carryOut([postCountryFilterSuccess(reply.success), successToast(reply, 'settings_updated')])
      },
      refusal: message => [notSaved(), errorToast(message)],
      exception: () => [notSaved(), errorToast(TRY_AGAIN), catchError()],
    }),
  )
}
