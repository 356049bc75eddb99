/*
 * Defines the actions that load reference data: countries, regions, cities, origins, languages,
 * the measurement system, insult words and the country of the phone. The functions build objects
 * and do nothing else. Two patterns occur: some groups have an attempt action between request and
 * outcome, while in others the request action is the only sign that loading has begun. Cities
 * differ from both, as three kinds of search share one start action and one pair of outcomes.
 */
import type {City, Country, InsultWords, Language, MeasurementSystem, Origin, Region} from '#/core/model/reference'

/**
 * There is no attempt type here, so a handler that shows progress has to start it on
 * `GET_COUNTRIES` itself.
 */
export const CountriesActionsTypes = {
  GET_COUNTRIES: 'GET_COUNTRIES',
  GET_COUNTRIES_SUCCESS: 'GET_COUNTRIES_SUCCESS',
  GET_COUNTRIES_FAIL: 'GET_COUNTRIES_FAIL',
} as const

export const getCountries = () => ({type: CountriesActionsTypes.GET_COUNTRIES}) as const
export const getCountriesSuccess = (data: Country[]) =>
  ({type: CountriesActionsTypes.GET_COUNTRIES_SUCCESS, data}) as const
export const getCountriesError = (error: string) => ({type: CountriesActionsTypes.GET_COUNTRIES_FAIL, error}) as const

export const RegionsActionsTypes = {
  GET_REGIONS: 'GET_REGIONS',
  GET_REGIONS_SUCCESS: 'GET_REGIONS_SUCCESS',
  GET_REGIONS_FAIL: 'GET_REGIONS_FAIL',
  CLEAR_REGION_DATA: 'CLEAR_REGION_DATA',
} as const

export const getRegions = (country: string) => ({type: RegionsActionsTypes.GET_REGIONS, country}) as const
/**
 * Doesn't name the country. If `getRegions` is called for one country and then for another before
 * the first answer, the two results can be told apart only by their contents or order.
 */
export const getRegionsSuccess = (data: Region[]) => ({type: RegionsActionsTypes.GET_REGIONS_SUCCESS, data}) as const
export const getRegionsError = (error: string) => ({type: RegionsActionsTypes.GET_REGIONS_FAIL, error}) as const
/**
 * Regions are valid only for the country they were asked for, and the result doesn't hold it. This
 * action lets a list be dropped without waiting for the next one.
 */
export const clearRegionData = () => ({type: RegionsActionsTypes.CLEAR_REGION_DATA}) as const

/** `GET_CITIES` is dispatched at the start of each of the three requests. */
export const CitiesActionsTypes = {
  GET_CITIES_SUCCESS: 'GET_CITIES_SUCCESS',
  GET_CITIES_FAIL: 'GET_CITIES_FAIL',
  GET_CITIES: 'GET_CITIES',
  GET_CITIES_FOR_REGION: 'GET_CITIES_FOR_REGION',
  GET_CITIES_FOR_GEOLOCATION: 'GET_CITIES_FOR_GEOLOCATION',
  GET_CITIES_FOR_ZIPCODE: 'GET_CITIES_FOR_ZIPCODE',
} as const

/**
 * Takes an object because both values are strings: passed by position, country and region could be
 * swapped without a type error. The fields then lie directly on the action.
 */
export const getCitiesForRegion = ({country, region}: {country: string; region: string}) =>
  ({type: CitiesActionsTypes.GET_CITIES_FOR_REGION, country, region}) as const
/**
 * The coordinates are strings, so numbers from a position reading have to be converted by the
 * caller.
 */
export const getCitiesForGeoLocation = ({latitude, longitude}: {latitude: string; longitude: string}) =>
  ({type: CitiesActionsTypes.GET_CITIES_FOR_GEOLOCATION, latitude, longitude}) as const
/**
 * The zipcode is text so that leading zeros survive: "01000" as a number would become 1000.
 */
export const getCitiesForZipcode = ({country, zipcode}: {country: string; zipcode: string}) =>
  ({type: CitiesActionsTypes.GET_CITIES_FOR_ZIPCODE, country, zipcode}) as const
/**
 * Has no search criteria, so it can't start a search by itself; use one of the three functions
 * above for that.
 */
export const getCities = () => ({type: CitiesActionsTypes.GET_CITIES}) as const
/**
 * The same action for all three searches. It doesn't say which one it answers, so a screen that
 * offers more than one has to remember what it asked for last.
 */
export const getCitiesSuccess = (data: City[]) => ({type: CitiesActionsTypes.GET_CITIES_SUCCESS, data}) as const
export const getCitiesError = (error: string) => ({type: CitiesActionsTypes.GET_CITIES_FAIL, error}) as const

export const OriginsActionsTypes = {
  GET_ORIGINS_LIST_ATTEMPT: 'GET_ORIGINS_LIST_ATTEMPT',
  GET_ORIGINS_LIST_SUCCESS: 'GET_ORIGINS_LIST_SUCCESS',
  GET_ORIGINS_LIST_FAIL: 'GET_ORIGINS_LIST_FAIL',
  GET_ORIGINS_LIST: 'GET_ORIGINS_LIST',
} as const

/**
 * Here the plain type is the request and the attempt type marks the start, the reverse of the
 * cities, where the plain `GET_CITIES` is the marker.
 */
export const getOriginsList = () => ({type: OriginsActionsTypes.GET_ORIGINS_LIST}) as const
export const getOriginsListAttempt = () => ({type: OriginsActionsTypes.GET_ORIGINS_LIST_ATTEMPT}) as const
export const getOriginsListSuccess = (data: Origin[]) =>
  ({type: OriginsActionsTypes.GET_ORIGINS_LIST_SUCCESS, data}) as const
export const getOriginsListFail = (error: string) => ({type: OriginsActionsTypes.GET_ORIGINS_LIST_FAIL, error}) as const

export const LanguagesActionsTypes = {
  GET_LANGUAGES_LIST_ATTEMPT: 'GET_LANGUAGES_LIST_ATTEMPT',
  GET_LANGUAGES_LIST_SUCCESS: 'GET_LANGUAGES_LIST_SUCCESS',
  GET_LANGUAGES_LIST_FAIL: 'GET_LANGUAGES_LIST_FAIL',
  GET_LANGUAGES_LIST: 'GET_LANGUAGES_LIST',
} as const

export const getLanguagesList = () => ({type: LanguagesActionsTypes.GET_LANGUAGES_LIST}) as const
/**
 * Without a flag it can't report the end of loading; success or failure has to do that.
 */
export const getLanguagesListAttempt = () => ({type: LanguagesActionsTypes.GET_LANGUAGES_LIST_ATTEMPT}) as const
export const getLanguagesListSuccess = (data: Language[]) =>
  ({type: LanguagesActionsTypes.GET_LANGUAGES_LIST_SUCCESS, data}) as const
export const getLanguagesListFail = (error: string) =>
  ({type: LanguagesActionsTypes.GET_LANGUAGES_LIST_FAIL, error}) as const

export const MeasurementSystemActionsTypes = {
  GET_MEASUREMENT_SYSTEM_ATTEMPT: 'GET_MEASUREMENT_SYSTEM_ATTEMPT',
  GET_MEASUREMENT_SYSTEM_SUCCESS: 'GET_MEASUREMENT_SYSTEM_SUCCESS',
  GET_MEASUREMENT_SYSTEM_FAIL: 'GET_MEASUREMENT_SYSTEM_FAIL',
  GET_MEASUREMENT_SYSTEM: 'GET_MEASUREMENT_SYSTEM',
} as const

export const getMeasurementSystem = () => ({type: MeasurementSystemActionsTypes.GET_MEASUREMENT_SYSTEM}) as const
export const getMeasurementSystemAttempt = () =>
  ({type: MeasurementSystemActionsTypes.GET_MEASUREMENT_SYSTEM_ATTEMPT}) as const
/**
 * `data` is one value and not a list, unlike the results for languages and origins.
 */
export const getMeasurementSystemSuccess = (data: MeasurementSystem) =>
  ({type: MeasurementSystemActionsTypes.GET_MEASUREMENT_SYSTEM_SUCCESS, data}) as const
export const getMeasurementSystemFail = (error: string) =>
  ({type: MeasurementSystemActionsTypes.GET_MEASUREMENT_SYSTEM_FAIL, error}) as const

export const InsultWordsActionsTypes = {
  GET_INSULT_WORDS: 'GET_INSULT_WORDS',
  GET_INSULT_WORDS_SUCCESS: 'GET_INSULT_WORDS_SUCCESS',
  GET_INSULT_WORDS_FAIL: 'GET_INSULT_WORDS_FAIL',
} as const

/**
 * As with countries, this request is the only action before the outcome.
 */
export const getInsultWords = () => ({type: InsultWordsActionsTypes.GET_INSULT_WORDS}) as const
export const getInsultWordsSuccess = (data: InsultWords) =>
  ({type: InsultWordsActionsTypes.GET_INSULT_WORDS_SUCCESS, data}) as const
export const getInsultWordsError = (error: string) =>
  ({type: InsultWordsActionsTypes.GET_INSULT_WORDS_FAIL, error}) as const

/**
 * A runtime object in spite of the leading I, which often marks an interface. It needs a normal
 * import, since one with `import type` can't be used as a value.
 */
export const IGetCountryCodeActionsTypes = {
  GET_COUNTRY_CODE: 'GET_COUNTRY_CODE',
  GET_COUNTRY_CODE_ATTEMPT: 'GET_COUNTRY_CODE_ATTEMPT',
  GET_COUNTRY_CODE_SUCCESS: 'GET_COUNTRY_CODE_SUCCESS',
  GET_COUNTRY_CODE_FAIL: 'GET_COUNTRY_CODE_FAIL',
} as const

/** Loads the country that the phone's IP address belongs to. */
export const getCountryCode = () => ({type: IGetCountryCodeActionsTypes.GET_COUNTRY_CODE}) as const
/**
 * The only attempt action among the reference data that takes a flag, so it can also be dispatched
 * with false to end loading.
 */
export const getCountryCodeAttempt = (isFetching: boolean) =>
  ({type: IGetCountryCodeActionsTypes.GET_COUNTRY_CODE_ATTEMPT, isFetching}) as const
/**
 * `countryCode` is required but `ip` isn't, so code that reads the address has to cope with
 * undefined.
 */
export const getCountryCodeSuccess = (data: {ip?: string; countryCode: string}) =>
  ({type: IGetCountryCodeActionsTypes.GET_COUNTRY_CODE_SUCCESS, data}) as const
/**
 * Offers no country to fall back on; whoever needs one after a failure has to supply a default.
 */
export const getCountryCodeError = (error: string) =>
  ({type: IGetCountryCodeActionsTypes.GET_COUNTRY_CODE_FAIL, error}) as const
