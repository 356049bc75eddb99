/*
 * Answers questions about countries, regions, towns and spoken languages from the fixed tables
 * here and the list in `towns`. Clients get their lists with names in their own language, which
 * `nameOf` looks up once and then keeps. Origins and languages are numbered by their position, and
 * a region borrows the id of a town, so the order of these lists is part of the data and sorting
 * is done on copies.
 */
import {type CountryCode, getCountryCallingCode} from 'libphonenumber-js'
import {type Town, towns} from './towns'

/** Countries that families come from, the commonest first: an origin's id is its place here, from 1. */
const origins = (
  'DZ MA TN SN CI ML GN CM KM MR LY EG LB SY JO PS IQ SA AE QA KW YE SO TR PK IN BD AF IR ID MY AL BA ' +
  'FR BE CH LU DE GB ES IT NL SE DK FI GR BG AT PT IE NO PL RO CA US'
).split(' ')

/** Countries whose list of origins begins with entries of its own. */
const nearOrigins: Record<string, string[]> = {
  FR: ['DZ', 'MA', 'TN', 'FR'],
  BE: ['MA', 'DZ', 'TR', 'BE'],
  GB: ['PK', 'BD', 'IN', 'GB'],
  DE: ['TR', 'SY', 'MA', 'DE'],
  CA: ['DZ', 'MA', 'LB', 'CA'],
}

/** Postcodes: how one looks, and the pattern it must match. Other countries ask for a region and a town. */
const postcodes: Record<string, [string, string]> = {
  FR: ['99999', '^[0-9]{5}$'],
  BE: ['9999', '^[0-9]{4}$'],
  CH: ['9999', '^[0-9]{4}$'],
  DE: ['99999', '^[0-9]{5}$'],
  ES: ['99999', '^[0-9]{5}$'],
  IT: ['99999', '^[0-9]{5}$'],
  NL: ['9999', '^[0-9]{4}( ?[A-Z]{2})?$'],
}

/** Spoken languages: the code that members' lists use, the service's own code, the country it is listed for. */
const languages: [iso: string, code: string, country: string][] = [
  ['ar', 'classic_SA', 'SA'],
  ['ary', 'ary_MA', 'MA'],
  ['arq', 'arq_DZ', 'DZ'],
  ['aeb', 'aeb_TN', 'TN'],
  ['arz', 'arz_EG', 'EG'],
  ['ber', 'ber_NON', 'NON'],
  ['kab', 'kab_NON', 'NON'],
  ['fr', 'fr_FR', 'FR'],
  ['en', 'en_GB', 'GB'],
  ['es', 'es_ES', 'ES'],
  ['it', 'it_IT', 'IT'],
  ['de', 'de_DE', 'DE'],
  ['nl', 'nl_NL', 'NL'],
  ['tr', 'tr_TR', 'TR'],
  ['ur', 'ur_NON', 'PK'],
  ['bn', 'bn_BD', 'BD'],
  ['hi', 'hi_IN', 'IN'],
  ['fa', 'fa_IR', 'IR'],
  ['ps', 'ps_AF', 'AF'],
  ['ku', 'ku_NON', 'NON'],
  ['wo', 'wo_SN', 'SN'],
  ['ff', 'ff_GN', 'GN'],
  ['bm', 'bm_ML', 'ML'],
  ['so', 'so_SO', 'SO'],
  ['id', 'id_ID', 'ID'],
  ['pt', 'pt_PT', 'PT'],
  ['da', 'da_DK', 'DK'],
  ['sv', 'sv_SE', 'SE'],
  ['fi', 'fi_FI', 'FI'],
  ['no', 'no_NO', 'NO'],
  ['el', 'el_GR', 'GR'],
  ['bg', 'bg_BG', 'BG'],
  ['sq', 'sq_AL', 'AL'],
  ['bs', 'bs_BA', 'BA'],
]

/** What people from there are called: a man, a woman. */
const nationalities: Record<string, Record<string, [string, string]>> = {
  fr: {
    DZ: ['Algérien', 'Algérienne'],
    MA: ['Marocain', 'Marocaine'],
    TN: ['Tunisien', 'Tunisienne'],
    SN: ['Sénégalais', 'Sénégalaise'],
    ML: ['Malien', 'Malienne'],
    EG: ['Égyptien', 'Égyptienne'],
    LB: ['Libanais', 'Libanaise'],
    TR: ['Turc', 'Turque'],
    PK: ['Pakistanais', 'Pakistanaise'],
    KM: ['Comorien', 'Comorienne'],
    FR: ['Français', 'Française'],
    BE: ['Belge', 'Belge'],
  },
  en: {
    DZ: ['Algerian', 'Algerian'],
    MA: ['Moroccan', 'Moroccan'],
    TN: ['Tunisian', 'Tunisian'],
    SN: ['Senegalese', 'Senegalese'],
    ML: ['Malian', 'Malian'],
    EG: ['Egyptian', 'Egyptian'],
    LB: ['Lebanese', 'Lebanese'],
    TR: ['Turkish', 'Turkish'],
    PK: ['Pakistani', 'Pakistani'],
    KM: ['Comorian', 'Comorian'],
    FR: ['French', 'French'],
    BE: ['Belgian', 'Belgian'],
  },
}

type NameKind = 'region' | 'language'

/** A cache of names, since every member's record contains one. */
const names = new Map<string, string>()

/** Where the language has no name for `code`, that of `other` is taken. */
function nameOf(kind: NameKind, code: string, language: string, other = code) {
  // `other` is not part of the key, so a code must come with the same `other` each time.
  // `languageList` keeps to this, as each language there has one country.
  const key = `${kind} ${code} ${language}`
  const cached = names.get(key)
  if (cached) return cached
  const locale = language || 'en'
  // With 'none' an unknown code gives undefined instead of the code itself, and only so can the
  // next line go on: 'ary' is tried first, then 'ar-MA', and in the end the bare code serves as
  // the name.
  const known = new Intl.DisplayNames([locale, 'en'], {type: kind, fallback: 'none'})
  const found = known.of(code) ?? known.of(other) ?? code
  const name = found.charAt(0).toLocaleUpperCase(locale) + found.slice(1)
  names.set(key, name)
  return name
}

export const countryName = (code: string, language: string) => nameOf('region', code, language)

type FileAddress = (path: string) => string

/**
 * 'DZ' is 1 and 'MA' is 2. An unknown code gives 0, because `indexOf` answers -1. A country
 * inserted in the middle would shift the ids of those after it.
 */
export const originId = (code: string) => origins.indexOf(code) + 1
export const languageId = (iso: string) => languages.findIndex(([known]) => known === iso) + 1

export const originList = (language: string, at: FileAddress) =>
  origins.map((code, index) => {
    // Only French and English have nationalities, and not for every country. Elsewhere both stay
    // undefined and the field is left out.
    const [male, female] = nationalities[language]?.[code] ?? []
    return {
      id: index + 1,
      code,
      country_code: code,
      default_name: countryName(code, language),
      flag_url: at(`/flags/${code}.png`),
      ...(nearOrigins[code] && {highlight_countries: nearOrigins[code]}),
      ...(male && {nationality: {male, female}}),
    }
  })

/**
 * The id must stay the position plus one, as `languageId` counts it. A language listed for 'NON'
 * gets no flag, since that is not among the origins.
 */
export const languageList = (language: string, at: FileAddress) =>
  languages.map(([iso, code, country], index) => ({
    id: index + 1,
    code,
    country_code: country,
    default_name: iso === 'ber' ? 'Tamazight' : nameOf('language', iso, language, `ar-${country}`),
    ...(isCountry(country) && {flag_url: at(`/flags/${country}.png`)}),
    ...(country === 'FR' && {highlight_countries: ['fr_FR', 'classic_SA', 'ary_MA', 'arq_DZ', 'aeb_TN']}),
  }))

const country = (code: string, language: string, at: FileAddress) => {
  const [zipFormat, zipRegex] = postcodes[code] ?? []
  return {
    id: code,
    name: countryName(code, language),
    phonePrefix: getCountryCallingCode(code as CountryCode),
    flag_url: at(`/flags/${code}.png`),
    flag_url_2x: at(`/flags/large/${code}.png`),
    flag_url_circle: at(`/flags/circle/${code}.png`),
    ...(zipFormat && {zipFormat, zipRegex}),
    ...(nearOrigins[code] && {highlight_countries: nearOrigins[code]}),
  }
}

const neighbours = ['BE', 'CH', 'LU', 'DE', 'ES', 'IT']

/** The country list for a client in `here`: that country, its neighbours, and all countries by name. */
export function countryList(here: string, language: string, at: FileAddress) {
  const group = (codes: string[]) => ({countries: codes.map(code => country(code, language, at))})
  const {compare} = new Intl.Collator(language || 'en')
  // Sorted on a copy, because `sort` works in place and the order of `origins` gives the ids. The
  // collator puts "Égypte" among the names with E instead of after Z.
  const sorted = [...origins].sort((a, b) => compare(countryName(a, language), countryName(b, language)))
  return {HERE: group([here]), NEIGHBOUR: group(neighbours.filter(code => code !== here)), ALL: group(sorted)}
}

export const isCountry = (code: string) => origins.includes(code)

export function regionsOf(code: string) {
  const names = [...new Set(towns.filter(town => town.country === code).map(town => town.region))]
  return names.map(name => ({id: regionId(code, name), name}))
}

/**
 * A region goes by the id of the first town listed in it, or 0 if there is none. Changing the
 * order of `towns` can therefore change the ids of regions.
 */
export const regionId = (code: string, name: string) =>
  towns.find(town => town.country === code && town.region === name)?.id ?? 0

export const townsOfRegion = (code: string, region: number) => {
  // The id of any town in the region will do, not only the first. The country is compared as well,
  // since a region's name alone need not be unique.
  const name = towns.find(town => town.id === region)?.region
  return towns.filter(town => town.country === code && town.region === name)
}

/** The towns of a postcode, or the biggest of its department when none has that very code. */
export function townsOfPostcode(code: string, postcode: string) {
  const inCountry = towns.filter(town => town.country === code)
  const exact = inCountry.filter(town => town.postcode === postcode)
  return exact.length > 0 ? exact : inCountry.filter(town => town.postcode.slice(0, 2) === postcode.slice(0, 2))
}

export const townById = (id: number) => towns.find(town => town.id === id)

/**
 * Built once at loading. The country in the key keeps namesakes abroad apart; of two towns with
 * one name in the same country, the later would win.
 */
const byName = new Map(towns.map(town => [`${town.country} ${town.name}`, town]))

export const townNamed = (code: string, name: string) => byName.get(`${code} ${name}`)

interface Position {
  latitude: number
  longitude: number
}

/** Kilometres along the surface. */
export function distanceBetween(a: Position, b: Position) {
  const radians = (degrees: number) => (degrees * Math.PI) / 180
  const [east, north] = [radians(b.longitude - a.longitude), radians(b.latitude - a.latitude)]
  // The haversine formula, with 6371 km as the Earth's radius. One degree of latitude gives about
  // 2 * 6371 * 0.00873, rounded to 111.
  const h =
    Math.sin(north / 2) ** 2 + Math.cos(radians(a.latitude)) * Math.cos(radians(b.latitude)) * Math.sin(east / 2) ** 2
  return Math.round(2 * 6371 * Math.asin(Math.sqrt(h)))
}

/**
 * The copy keeps `towns` in its order, on which the ids of regions depend. Distances are whole
 * kilometres, so near ties are common, and tied towns stay in the order of the list.
 */
export const townsNear = (position: Position, count = 5): Town[] =>
  [...towns].sort((a, b) => distanceBetween(position, a) - distanceBetween(position, b)).slice(0, count)
