import {select} from 'typed-redux-saga'
import {ClientConfiguration} from '#/core/config/clientConfiguration'
import type {RootState} from '#/core/store/rootReducer'
import {stored} from './device'

/** The data collected by the sign-up steps so far. */
export interface SignupFormValues {
  /** 1 is a man, 2 a woman. */
  entity?: number | string
  /** The first name. */
  signUpLogin?: string
  signUpEmail?: string
  signUpPassword?: string
  /** "YYYY-MM-DD" */
  birthday?: string
  origin?: number | string | readonly (number | string)[]
  city?: number | string
  geoname_id?: number | string
}

export function* signupValues() {
  return (yield* select((state: RootState) => state.form.signup?.values)) as SignupFormValues | undefined
}

/** The campaign that brought the member, stored at the first launch of the app. */
export const campaign = () => stored('SEO_VNA')

/** A place that was chosen from the list has an id; the older steps only have the city's. */
export function placeOf({geoname_id, city}: SignupFormValues) {
  const place = geoname_id || city
  return place ? Number(place) : undefined
}

/** The data that the service gets about a new member while it checks a phone number or a social account. */
export function* signupDetails(phone_number: string) {
  const {deviceOS = 'webapp', appversion} = ClientConfiguration.getInstance().getConfigs() ?? {}
  const form = yield* signupValues()
  const from_google_adwords = yield* campaign()
  const details = form && {
    firstname: form.signUpLogin,
    email: form.signUpEmail,
    phone_number,
    birthday: form.birthday,
    gender: Number(form.entity),
    origin: form.origin,
    platform: deviceOS,
    appversion,
    geoname_id: placeOf(form),
  }
  return from_google_adwords ? {...details, from_google_adwords} : details
}
