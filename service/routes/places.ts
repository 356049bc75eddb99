/*
 * Looks up countries, regions and towns, and answers without needing a session. Routes with a
 * country in their path run it through `known` first, so the place tables are asked only about a
 * code that `isCountry` accepts. Towns pass through `cities`, which cuts them down to id and name
 * before they leave.
 */
import {
  countryList,
  isCountry,
  languageList,
  originList,
  regionsOf,
  townsNear,
  townsOfPostcode,
  townsOfRegion,
} from '../world/places'
import type {Town} from '../world/towns'
import {type Call, content, get, misuse, post} from './kit'

/** The country in which every client's network address is assumed to be. */
const HERE = 'FR'

const cities = (towns: Town[]) => ({cities: towns.map(({id, name}) => ({id, name}))})

/**
 * Upper-cases before the check, so "fr" and "FR" both give "FR". The 404 quotes the country as the
 * client wrote it.
 */
const known = ({slots}: Call<'country'>) => {
  const code = slots.country.toUpperCase()
  if (!isCountry(code)) throw misuse(`no country "${slots.country}"`, 404)
  return code
}

export const places = [
  get('/api/v4/geonames/origins', {open: true}, ({language, at}) => originList(language, at)),
  get('/api/v4/geonames/languages', {open: true}, ({language, at}) => languageList(language, at)),
  get('/api/v4/atlas/countries', {open: true}, ({language, at}) => content(countryList(HERE, language, at))),
  get('/api/v4/atlas/measurement-systems', {open: true}, () => ({both: ['GB', 'IE', 'CA'], imperial: ['US']})),
  get('/api/v4/atlas/countryCodeByIP', {open: true}, () => ({ip: '127.0.0.1', countryCode: HERE})),

  get('/api/v4/atlas/location', {open: true, query: ['latitude', 'longitude', 'unit']}, ({query}) =>
    content(cities(townsNear({latitude: query.number('latitude') ?? 0, longitude: query.number('longitude') ?? 0}))),
  ),

  get('/api/v4/atlas/{{country}}/regions', {open: true}, call => content({regions: regionsOf(known(call))})),

  get('/api/v4/atlas/{{country}}/{{region}}/cities', {open: true}, call => {
    // BIGGEST is the first three towns in the order `townsOfRegion` returns, so it relies on that
    // order. `toSorted` makes a copy, which leaves that order alone.
    const towns = townsOfRegion(known(call), Number(call.slots.region))
    return content({
      BIGGEST: cities(towns.slice(0, 3)),
      ALL: cities(towns.toSorted((a, b) => a.name.localeCompare(b.name))),
    })
  }),

  get('/api/v4/atlas/{{country}}/{{zipcode}}/zipcode/cities', {open: true, query: ['country', 'zipcode']}, call =>
    content(cities(townsOfPostcode(known(call), call.slots.zipcode))),
  ),

  post('/api/v4/atlas/check-localization', {open: true, form: ['geoid']}, () => ({
    success: true,
    validby: 'email',
    can_change: true,
  })),
]
