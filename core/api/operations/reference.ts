/*
 * Loads the lists that forms are filled from: countries, regions, cities, origins, languages,
 * units and forbidden words. Most methods do the same thing: send a request, take the raw entries
 * out of the reply, let readEach and a builder from the model turn them into records, and reject
 * on failure. What differs is how the entries are combined: countries are joined from three
 * groups, cities are freed of duplicates, and origins and languages get fixed answers at the end.
 */
import {operation} from '#/core/api/operation'
import {bodyAsResult, errorAsData, isFailure, model, plainRejection, type Reply} from '#/core/api/outcome'
import {RequestFactory} from '#/core/api/request'
import {ENDPOINTS} from '#/core/config/endpoints'
import {readEach, type Wire} from '#/core/model/record'
import {
  buildCityFromJson,
  buildCountryFromJson,
  buildInsultWordFromJson,
  buildMeasurementSystemFromJson,
  buildOriginFromJson,
  buildRegionFromJson,
  type Language,
  type Origin,
} from '#/core/model/reference'
import {settings} from '#/platform/settings'

export class GetCountryCodeFactory extends RequestFactory {
  /**
   * The one lookup here that hands errors to errorAsData; the others use plainRejection.
   */
  getCountryCode() {
    return this.send(ENDPOINTS.COUNTRY_CODE, {
      noStore: true,
      success: bodyAsResult<{ip?: string; countryCode?: string}>,
      failure: errorAsData,
    })
  }
}

/**
 * The entries stay unknown until readEach and a builder have turned them into records.
 */
interface Cities {
  cities: unknown
}

interface Countries {
  countries: unknown
}

export class CountryFactory extends RequestFactory {
  /**
   * The groups are joined in the order HERE, NEIGHBOUR, ALL. Nothing is removed, so a country sent
   * in two groups is listed twice. All three groups must be in the reply, because each one is
   * destructured.
   */
  getCountries() {
    return this.send(ENDPOINTS.COUNTRY.COUNTRY, {
      noStore: true,
      success: model(({CONTENT}: {CONTENT: Record<'HERE' | 'NEIGHBOUR' | 'ALL', Countries>}) =>
        [CONTENT.HERE, CONTENT.NEIGHBOUR, CONTENT.ALL].flatMap(({countries}) =>
          readEach(countries, buildCountryFromJson),
        ),
      ),
      failure: plainRejection,
    })
  }
}

/**
 * Keeps the first item for each key, in the order of first appearance: ids 5, 3, 5 give 5, 3. Keys
 * are compared as a Map does it, so keyOf should return a text or number; two equal objects would
 * count as different.
 */
function firstOfEach<Item>(items: Item[], keyOf: (item: Item) => unknown) {
  const byKey = new Map<unknown, Item>()
  // The has test is what keeps the first item, since set on a known key would replace it with the
  // later one.
  for (const item of items) if (!byKey.has(keyOf(item))) byKey.set(keyOf(item), item)
  return [...byKey.values()]
}

export class CityFactory extends RequestFactory {
  /** The largest cities first, each only once. */
  getCitiesForRegion(country: string, region: string | number) {
    // BIGGEST is put before ALL, and duplicates are then dropped by id, so a large city keeps its
    // early place. With BIGGEST 5 and ALL 3, 5 the result is 5, 3. If BIGGEST is missing, the
    // order of ALL stands.
    return this.send(ENDPOINTS.COUNTRY.REGION_CITIES, {
      path: {country, region},
      noStore: true,
      success: model(({CONTENT: {BIGGEST, ALL}}: {CONTENT: {BIGGEST?: Cities; ALL: Cities}}) =>
        firstOfEach(
          [BIGGEST?.cities ?? [], ALL.cities].flatMap(cities => readEach(cities, buildCityFromJson)),
          city => city.id,
        ),
      ),
      failure: plainRejection,
    })
  }

  /**
   * Coordinates are in degrees, for example 45.75 and 4.85, as the unit parameter tells the
   * service. The cities keep the order of the reply.
   */
  getCitiesForGeoLocation(latitude: string | number, longitude: string | number) {
    return this.send(ENDPOINTS.COUNTRY.GEOLOCATION, {
      query: {latitude, longitude, unit: 'DEG'},
      noStore: true,
      success: model(({CONTENT}: {CONTENT: Cities}) => readEach(CONTENT.cities, buildCityFromJson)),
      failure: plainRejection,
    })
  }

  getCitiesForZipcode(country: string, zipcode: string) {
    // The country and postcode are sent twice, in the path and in the query. Cities are compared
    // by their whole JSON text, so entries that share an id but differ in name both stay.
    // JSON.stringify can be passed directly because firstOfEach calls it with one argument.
    return this.send(ENDPOINTS.COUNTRY.ZIPCODECITIES, {
      path: {country, zipcode},
      query: {country, zipcode},
      noStore: true,
      success: model(({CONTENT}: {CONTENT: Cities}) =>
        firstOfEach(readEach(CONTENT.cities, buildCityFromJson), JSON.stringify),
      ),
      failure: plainRejection,
    })
  }
}

export class RegionFactory extends RequestFactory {
  /**
   * The id of a region from this list is what getCitiesForRegion takes as its second argument.
   */
  getRegions(country: string) {
    return this.send(ENDPOINTS.REGION.GET_REGION_BY_COUNTRY, {
      path: {country},
      noStore: true,
      success: model(({CONTENT}: {CONTENT: {regions: unknown}}) => readEach(CONTENT.regions, buildRegionFromJson)),
      failure: plainRejection,
    })
  }
}

/**
 * One shared object that is placed in each list of languages, so callers must not change it.
 */
const KEEP_FOR_MYSELF: Language = {
  id: 999,
  code: 'keep_it_for_myself',
  country_code: 'SECRET',
  default_name: 'keep_it_for_myself',
  highlight_countries: [],
}

/**
 * The flag's address is put together once, when the module loads, from the static host in the
 * settings.
 */
const NO_MATTER: Origin = {
  id: 888,
  code: 'no_matter',
  country_code: 'NO_MATTER',
  default_name: 'no_matter',
  flag_url: `https://${settings.staticHost}/flags/NO_MATTER.png`,
  highlight_countries: [],
}

/** Adds the answers that aren't a place or a language. */
const withAnswers = (entries: unknown, ...answers: Origin[]) => [...readEach(entries, buildOriginFromJson), ...answers]

export class OriginsFactory extends RequestFactory {
  /**
   * The spread makes a copy with an empty flag_url, so the shared constant stays as the language
   * list needs it.
   */
  getOriginsList() {
    return this.send(ENDPOINTS.ORIGINS.ORIGINS_LIST, {
      success: model((origins: unknown) => withAnswers(origins, {...KEEP_FOR_MYSELF, flag_url: ''}, NO_MATTER)),
      failure: plainRejection,
    })
  }
}

export class LanguagesFactory extends RequestFactory {
  getLanguagesList() {
    return this.send(ENDPOINTS.LANGUAGES.LANGUAGES_LIST, {
      success: model((languages: unknown) => withAnswers(languages, KEEP_FOR_MYSELF)),
      failure: plainRejection,
    })
  }
}

export class MeasurementSystemFactory extends RequestFactory {
  getMeasurementSystem() {
    return this.send(ENDPOINTS.MEASUREMENT_SYSTEM.GET_MEASUREMENT_SYSTEM, {
      // Written out in place of model because bodyAsResult may itself return a failure. That must
      // be passed on as it is; only a real body may reach the builder.
      success: (reply: Reply<Wire>) => {
        const body = bodyAsResult<Wire>(reply)
        return isFailure(body) ? body : buildMeasurementSystemFromJson(body)
      },
      failure: plainRejection,
    })
  }
}

export class InsultWordsFactory extends RequestFactory {
  /**
   * An empty body is replaced by an empty list, so the builder returns empty containers. This is
   * the only request here that is signed.
   */
  getInsultWords() {
    return this.send(ENDPOINTS.INSULT_WORDS.GET_WORDS, {
      signed: true,
      success: model((words: unknown) => buildInsultWordFromJson(words || [])),
      failure: plainRejection,
    })
  }
}

/**
 * Each key equals the name of its method, which is repeated as a string, so a rename has to be
 * made in both places.
 */
export const referenceOperations = {
  getCountryCode: operation(GetCountryCodeFactory, 'getCountryCode'),
  getCountries: operation(CountryFactory, 'getCountries'),
  getCitiesForRegion: operation(CityFactory, 'getCitiesForRegion'),
  getCitiesForGeoLocation: operation(CityFactory, 'getCitiesForGeoLocation'),
  getCitiesForZipcode: operation(CityFactory, 'getCitiesForZipcode'),
  getRegions: operation(RegionFactory, 'getRegions'),
  getOriginsList: operation(OriginsFactory, 'getOriginsList'),
  getLanguagesList: operation(LanguagesFactory, 'getLanguagesList'),
  getMeasurementSystem: operation(MeasurementSystemFactory, 'getMeasurementSystem'),
  getInsultWords: operation(InsultWordsFactory, 'getInsultWords'),
}
