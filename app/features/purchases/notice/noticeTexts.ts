import {LIST_COUNTRY_CODE_EU} from '#/app/config/appConstants'
import type {TextKey} from '#/app/i18n/translations'

/** The texts of the notice, which Google Play prescribes for the country of the member's account there. */
export function noticeTexts(storeCountry: string): {leadIn: TextKey; points: TextKey[]; closing: TextKey} {
  const country = storeCountry.toUpperCase()
  const isKorea = country === 'KR'
  // The EU's country list has "EL" for Greece.
  const isEu = LIST_COUNTRY_CODE_EU.includes(country === 'GR' ? 'EL' : country)
  const elsewhere = isEu ? 'description_infor_user_2_alternative' : 'description_infor_user_2_alternative_other'
  return {
    leadIn: isKorea ? 'description_infor_user_2_alternative_for_korean' : elsewhere,
    points: [
      'description_infor_user_3_alternative',
      'description_infor_user_4_alternative',
      ...(isKorea ? (['description_infor_user_5_alternative'] as const) : []),
      'description_infor_user_6_alternative',
    ],
    closing: ['IN', 'BR'].includes(country)
      ? 'description_infor_user_7_alternative_other'
      : 'description_infor_user_7_alternative',
  }
}
