import {getListLanguage, mapLanguageFlag} from '#/core/config/constants'
import type {Country} from '#/core/model/reference'

/** The languages with the flags of their countries, if known. French comes first, since most members speak it. */
export function languagesWith(countries: readonly Country[] = []) {
  const rows = getListLanguage().map(({id, name, franceName}) => {
    const country = countries.find(country => mapLanguageFlag(id, country.id))
    return {id, name, franceName, flag_url: country?.flag_url}
  })
  return rows.sort((a, b) => Number(b.id === 'fr') - Number(a.id === 'fr'))
}
