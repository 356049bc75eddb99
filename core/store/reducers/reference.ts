/*
 * Builds one request slice for each kind of reference data: countries, regions, cities, origins,
 * languages, the measurement system, the insult words and the country of the connection. The
 * slices share the same cycle and differ in what they hold before the first answer and after a
 * failure, which `initial` and `failureLeaves` decide. All of them are wrapped in `keptAtLogout`,
 * since this data doesn't belong to a member.
 */
import type {City, Country, InsultWords, Language, MeasurementSystem, Origin, Region} from '#/core/model/reference'
import {
  CitiesActionsTypes,
  CountriesActionsTypes,
  IGetCountryCodeActionsTypes,
  InsultWordsActionsTypes,
  LanguagesActionsTypes,
  MeasurementSystemActionsTypes,
  OriginsActionsTypes,
  RegionsActionsTypes,
} from '#/core/store/actions/reference'
import {keptAtLogout} from '#/core/store/keptAtLogout'
import {type RequestState, requestSlice} from '#/core/store/requestSlice'

/**
 * Starting with an empty array instead of null lets a screen go through the list before the first
 * answer. It is a function so that each slice gets its own object and entry type.
 */
const noList = <Entry>() => ({isFetching: false, data: [] as Entry[], error: ''})

/**
 * Without `failureLeaves`, countries that were loaded before survive a failed reload.
 */
export const CountryReducer = requestSlice({
  initial: noList<Country>(),
  attempt: CountriesActionsTypes.GET_COUNTRIES,
  success: CountriesActionsTypes.GET_COUNTRIES_SUCCESS,
  failure: CountriesActionsTypes.GET_COUNTRIES_FAIL,
})

// A failed request removes the regions and cities, since those in the store belong to another place.
export const RegionReducer = requestSlice({
  initial: noList<Region>(),
  attempt: RegionsActionsTypes.GET_REGIONS,
  success: RegionsActionsTypes.GET_REGIONS_SUCCESS,
  failure: RegionsActionsTypes.GET_REGIONS_FAIL,
  clear: RegionsActionsTypes.CLEAR_REGION_DATA,
  failureLeaves: [],
})

/**
 * The cities have no clear action, so an old list goes when a new one arrives or a request fails.
 */
export const CityReducer = requestSlice({
  initial: noList<City>(),
  attempt: CitiesActionsTypes.GET_CITIES,
  success: CitiesActionsTypes.GET_CITIES_SUCCESS,
  failure: CitiesActionsTypes.GET_CITIES_FAIL,
  failureLeaves: [],
})

export const OriginsReducer = requestSlice({
  initial: noList<Origin>(),
  attempt: OriginsActionsTypes.GET_ORIGINS_LIST_ATTEMPT,
  success: OriginsActionsTypes.GET_ORIGINS_LIST_SUCCESS,
  failure: OriginsActionsTypes.GET_ORIGINS_LIST_FAIL,
  failureLeaves: [],
})

/**
 * Like the countries, the languages outlast a failed reload.
 */
export const LanguagesReducer = requestSlice({
  initial: noList<Language>(),
  attempt: LanguagesActionsTypes.GET_LANGUAGES_LIST_ATTEMPT,
  success: LanguagesActionsTypes.GET_LANGUAGES_LIST_SUCCESS,
  failure: LanguagesActionsTypes.GET_LANGUAGES_LIST_FAIL,
})

/**
 * Readers meet three shapes in `data`: an empty array before the first answer, the system after a
 * success, and null after a failure. The type lists all three, so they have to be told apart.
 */
export const MeasurementSystemReducer = requestSlice({
  initial: {isFetching: false, data: [] as MeasurementSystem | never[] | null, error: ''},
  attempt: MeasurementSystemActionsTypes.GET_MEASUREMENT_SYSTEM_ATTEMPT,
  success: MeasurementSystemActionsTypes.GET_MEASUREMENT_SYSTEM_SUCCESS,
  failure: MeasurementSystemActionsTypes.GET_MEASUREMENT_SYSTEM_FAIL,
  failureLeaves: null,
})

/**
 * No `initial` is given, so `data` starts as null here and not as a list.
 */
export const InsultWordsReducer = requestSlice<RequestState<InsultWords>>({
  attempt: InsultWordsActionsTypes.GET_INSULT_WORDS,
  success: InsultWordsActionsTypes.GET_INSULT_WORDS_SUCCESS,
  failure: InsultWordsActionsTypes.GET_INSULT_WORDS_FAIL,
})

/**
 * The type includes null because a failed request leaves null in place of this object.
 */
export const initialGetCountryCodeState = {
  isFetching: false,
  data: {ip: '', countryCode: ''} as {ip?: string; countryCode: string} | null,
  error: '',
}

export const GetCountryCodeReducer = requestSlice({
  initial: initialGetCountryCodeState,
  attempt: IGetCountryCodeActionsTypes.GET_COUNTRY_CODE_ATTEMPT,
  success: IGetCountryCodeActionsTypes.GET_COUNTRY_CODE_SUCCESS,
  failure: IGetCountryCodeActionsTypes.GET_COUNTRY_CODE_FAIL,
  failureLeaves: null,
})

/**
 * A reducer that is added here without `keptAtLogout` would lose its data when the member logs
 * out.
 */
export const referenceReducers = {
  countries: keptAtLogout(CountryReducer),
  regions: keptAtLogout(RegionReducer),
  cities: keptAtLogout(CityReducer),
  origins: keptAtLogout(OriginsReducer),
  languages: keptAtLogout(LanguagesReducer),
  measurementSystem: keptAtLogout(MeasurementSystemReducer),
  insultWords: keptAtLogout(InsultWordsReducer),
  countryCodeFromIP: keptAtLogout(GetCountryCodeReducer),
}
