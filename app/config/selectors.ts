import {checkAppQuorisant} from '#/core/config/brand'
import {DistanceUnit, LengthUnit} from '#/core/config/constants'
import {isWoman} from '#/core/model/member'
import type {MeasurementSystem} from '#/core/model/reference'
import type {RootState} from '#/core/store/rootReducer'

/** A shared empty list. A new one at each call would render the screens again. */
const NONE: never[] = []

function habitsOf({measurementSystem: {data}, monprofil}: RootState) {
  const {both, imperial}: Partial<MeasurementSystem> = data && !Array.isArray(data) ? data : {}
  const country = monprofil.monprofil.signupCountry
  const isIn = (countries?: string[]) => Boolean(country && countries?.includes(country))
  return {readsBoth: isIn(both), readsImperial: isIn(imperial)}
}

/** The unit in which the member reads heights. It follows from the country of the sign-up. */
export function selectLengthMetricUnit(state: RootState) {
  const {readsBoth, readsImperial} = habitsOf(state)
  if (readsBoth) return LengthUnit.Both
  return readsImperial ? LengthUnit.Feet : LengthUnit.Meter
}

/** The unit in which the member reads distances: the chosen one, or else that of the country. */
export function selectDistanceUnit(state: RootState) {
  const choice = state.monprofil.monprofil.measurementSystem
  const {readsBoth, readsImperial} = habitsOf(state)
  return choice === 1 || (choice === null && (readsBoth || readsImperial)) ? DistanceUnit.Miles : DistanceUnit.Kilometer
}

/** The unit for heights. Only the sibling brand has members who don't read metric units. */
export const selectBrandLengthUnit = (state: RootState) =>
  checkAppQuorisant() ? selectLengthMetricUnit(state) : LengthUnit.Meter

export const selectBrandDistanceUnit = (state: RootState) =>
  checkAppQuorisant() ? selectDistanceUnit(state) : DistanceUnit.Kilometer

// Until the member's own profile has loaded, the session holds these fields.
export const selectIsWoman = ({monprofil, sharedInfo}: RootState) =>
  isWoman({entity: monprofil.monprofil.entity || sharedInfo.entity})
export const selectIsMan = (state: RootState) => !selectIsWoman(state)

/** Whether the member has a membership. Men pay for it; for women it is free. */
export const selectIsPremium = ({monprofil, sharedInfo}: RootState) =>
  Boolean(sharedInfo.premium ?? monprofil.monprofil.premium)

/** "email" or "phone" if the account must still be verified that way. */
export const selectRequireValidateBy = (state: RootState) => state.monprofil.monprofil.requireValidateBy

export const selectDataBackProfile = (state: RootState) => state.allProductions.data?.back_profile ?? NONE
export const selectDataBoostProfile = (state: RootState) => state.allProductions.data?.boost_profile ?? NONE
export const selectDataIncognito = (state: RootState) => state.allProductions.data?.incognito ?? NONE
export const selectDataSuperInvitation = (state: RootState) => state.allProductions.data?.super_invitation ?? NONE

/**
 * Whether the member certainly has no photo. An empty list isn't enough: it is also empty before the first load, after
 * a failed one, and while the first photos are loading. A profile's blur may be removed only on this condition.
 */
export const selectHasNoPhotos = ({monprofil}: RootState) =>
  monprofil.photosStatus === 'known' && !monprofil.photos.length

/** The service requires a photo, and the member has none. Call `onCheckPhotoUser` in place of the action. */
export const selectLacksRequiredPhoto = (state: RootState) =>
  Boolean(state.monprofil.monprofil.mandatoryPhoto) && selectHasNoPhotos(state)
