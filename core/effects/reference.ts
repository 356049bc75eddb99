/*
 * Loads the reference data that forms and profiles need, such as places, origins, languages and
 * measurement systems, and puts it into the store. Each saga registers watchers with latest and
 * describes its call to request: an optional attempt action, the client call, and the actions for
 * a success, an empty answer and an exception. The registrations pass forEverybody, so a logout
 * doesn't discard an answer under way. Origins and languages are written to the device as well.
 */
import type {Action} from 'redux'
import {call, put} from 'typed-redux-saga'
import {clientStorage} from '#/core/config/clientConfiguration'
import {displayError, displayTryAgain} from '#/core/store/actions/notices'
import {
  CitiesActionsTypes,
  CountriesActionsTypes,
  getCities,
  getCitiesError,
  getCitiesSuccess,
  getCountriesError,
  getCountriesSuccess,
  getCountryCodeAttempt,
  getCountryCodeError,
  getCountryCodeSuccess,
  getInsultWordsError,
  getInsultWordsSuccess,
  getLanguagesListAttempt,
  getLanguagesListFail,
  getLanguagesListSuccess,
  getMeasurementSystemAttempt,
  getMeasurementSystemFail,
  getMeasurementSystemSuccess,
  getOriginsListAttempt,
  getOriginsListFail,
  getOriginsListSuccess,
  getRegionsError,
  getRegionsSuccess,
  IGetCountryCodeActionsTypes,
  InsultWordsActionsTypes,
  LanguagesActionsTypes,
  MeasurementSystemActionsTypes,
  OriginsActionsTypes,
  RegionsActionsTypes,
} from '#/core/store/actions/reference'
import {quietFailure, request} from './request'
import {latest} from './watching'

/** These lists are the same for all members, so they are kept at a logout. */
const forEverybody = {outlivesLogout: true}

export function* citySaga() {
  // Made once for the three requests below, which report into the same part of the store. The
  // postal code request calls its handlers by hand to put a toast in front of them.
  const unknown = quietFailure(getCitiesError, 'Has error while get cities!')
  yield* latest(
    CitiesActionsTypes.GET_CITIES_FOR_REGION,
    request({
      attempt: () => getCities(),
      ask: (client, {country, region}) => client.getCitiesForRegion(country, region),
      // There is no accepts check here, so a region without cities succeeds with an empty list.
      success: cities => getCitiesSuccess(cities),
      ...unknown,
    }),
    forEverybody,
  )
  yield* latest(
    CitiesActionsTypes.GET_CITIES_FOR_GEOLOCATION,
    request({
      attempt: () => getCities(),
      ask: (client, {latitude, longitude}) => client.getCitiesForGeoLocation(latitude, longitude),
      success: cities => getCitiesSuccess(cities),
      ...unknown,
    }),
    forEverybody,
  )
  yield* latest(
    CitiesActionsTypes.GET_CITIES_FOR_ZIPCODE,
    request({
      attempt: () => getCities(),
      ask: (client, {country, zipcode}) => client.getCitiesForZipcode(country, zipcode),
      // The length is the test: 0 is falsy and leads to nothing, while a list of one city or more
      // leads to success. Without this line an unknown postal code would end as a success with an
      // empty list.
      accepts: cities => cities.length,
      success: cities => getCitiesSuccess(cities),
      // A wrong postal code is something the member can correct, so it gets its own toast in front
      // of the usual error action.
      nothing: () => [displayError('zipcode_not_exist'), unknown.nothing()],
      // The spread is needed because this handler gives several actions, the error and catchError,
      // where the one for an empty answer is used as a single entry.
      exception: () => [displayTryAgain(), ...unknown.exception()],
    }),
    forEverybody,
  )
}

export function* countrySaga() {
  yield* latest(
    CountriesActionsTypes.GET_COUNTRIES,
    request({
      // Without an attempt, the store hears nothing of this request until its result arrives.
      ask: client => client.getCountries(),
      success: countries => getCountriesSuccess(countries),
      ...quietFailure(getCountriesError, 'Has error while get countries!'),
    }),
    forEverybody,
  )
}

export function* regionSaga() {
  yield* latest(
    RegionsActionsTypes.GET_REGIONS,
    request({
      ask: (client, {country}) => client.getRegions(country),
      success: regions => getRegionsSuccess(regions),
      ...quietFailure(getRegionsError, 'Has error while get countries!'),
    }),
    forEverybody,
  )
}

/** Also stored on the device: the profiles look up the names of their answers there. */
function* keepList(key: 'origins' | 'languages', list: object[], success: Action) {
  // The store gets the list first, so a slow write to the device doesn't delay the screens that
  // show it.
  yield* put(success)
  // The pair of object and method name keeps the storage as the receiver of the call. The key is
  // the one that readers use, so renaming it would cut them off from lists already on the device.
  yield* call([clientStorage(), 'setItem'], key, JSON.stringify(list))
}

/**
 * The lists report the text of the failure itself, for example "Request failed with status code
 * 500" after such a status. Something thrown that isn't an Error gives an empty text.
 */
const textOf = (failure: unknown) => (failure instanceof Error ? failure.message : '')

export function* originsSaga() {
  yield* latest(
    OriginsActionsTypes.GET_ORIGINS_LIST,
    request({
      attempt: () => getOriginsListAttempt(),
      ask: client => client.getOriginsList(),
      // The success is a generator here, because two steps have to run: putting the action and
      // storing the list.
      success: origins => keepList('origins', origins, getOriginsListSuccess(origins)),
      nothing: () => getOriginsListFail(''),
      exception: failure => getOriginsListFail(textOf(failure)),
    }),
    forEverybody,
  )
}

export function* languagesSaga() {
  yield* latest(
    LanguagesActionsTypes.GET_LANGUAGES_LIST,
    request({
      attempt: () => getLanguagesListAttempt(),
      ask: client => client.getLanguagesList(),
      success: languages => keepList('languages', languages, getLanguagesListSuccess(languages)),
      nothing: () => getLanguagesListFail(''),
      // Unlike the other requests here, the two lists put no catchError and no fixed text after an
      // exception.
      exception: failure => getLanguagesListFail(textOf(failure)),
    }),
    forEverybody,
  )
}

export function* getCountryCodeSaga() {
  yield* latest(
    IGetCountryCodeActionsTypes.GET_COUNTRY_CODE,
    request({
      attempt: () => getCountryCodeAttempt(true),
      ask: client => client.getCountryCode(),
      // A reply without a country code, even one with an address, is treated as an empty answer.
      // This check is also what allows the assertion on countryCode in the next step.
      accepts: reply => reply.countryCode,
      success: ({ip, countryCode}) => getCountryCodeSuccess({ip, countryCode: countryCode!}),
      ...quietFailure(getCountryCodeError, 'Has error get Country Code'),
    }),
    forEverybody,
  )
}

export function* measurementSystemSaga() {
  yield* latest(
    MeasurementSystemActionsTypes.GET_MEASUREMENT_SYSTEM,
    request({
      attempt: () => getMeasurementSystemAttempt(),
      ask: client => client.getMeasurementSystem(),
      // The reply goes into the store unchanged. It carries lists such as imperial, which holds
      // the country codes that use that system.
      success: system => getMeasurementSystemSuccess(system),
      ...quietFailure(getMeasurementSystemFail, 'Has error while fetching measument system'),
    }),
    forEverybody,
  )
}

export function* insultWordsSaga() {
  yield* latest(
    InsultWordsActionsTypes.GET_INSULT_WORDS,
    request({
      // As with the countries, there is no attempt action, so the first thing put is the words or
      // the error.
      ask: client => client.getInsultWords(),
      success: words => getInsultWordsSuccess(words),
      ...quietFailure(getInsultWordsError, 'Has error while get insult words!'),
    }),
    forEverybody,
  )
}
