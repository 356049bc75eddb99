import {checkAppQuorisant} from '#/core/config/brand'
import {DistanceUnit, LengthUnit} from '#/core/config/constants'
import {isWoman} from '#/core/model/member'
import type {MeasurementSystem} from '#/core/model/reference'
import type {RootState} from '#/core/store/rootReducer'

/** One list for all who find none: a new one each time would draw their screens again. */
const NONE: never[] = []

function habitsOf({measurementSystem: {data}, monprofil}: RootState) {
  const {both, imperial}: Partial<MeasurementSystem> = data && !Array.isArray(data) ? data : {}
  const country = monprofil.monprofil.signupCountry
  const isIn = (countries?: string[]) => Boolean(country && countries?.includes(country))
  return {readsBoth: isIn(both), readsImperial: isIn(imperial)}
}

/** The unit in which the member reads heights, by the country of the sign-up. */
export function selectLengthMetricUnit(state: RootState) {
  const {readsBoth, readsImperial} = habitsOf(state)
  if (readsBoth) return LengthUnit.Both
  return readsImperial ? LengthUnit.Feet : LengthUnit.Meter
}

/** The unit in which the member reads distances: the one chosen, else that of the country. */
export function selectDistanceUnit(state: RootState) {
  const choice = state.monprofil.monprofil.measurementSystem
  const {readsBoth, readsImperial} = habitsOf(state)
  return choice === 1 || (choice === null && (readsBoth || readsImperial)) ? DistanceUnit.Miles : DistanceUnit.Kilometer
}

/** Only the sibling brand has members who don't read metric units. */
export const selectBrandLengthUnit = (state: RootState) =>
  checkAppQuorisant() ? selectLengthMetricUnit(state) : LengthUnit.Meter

export const selectBrandDistanceUnit = (state: RootState) =>
  checkAppQuorisant() ? selectDistanceUnit(state) : DistanceUnit.Kilometer

// The session knows these before the member's own profile has come.
export const selectIsWoman = ({monprofil, sharedInfo}: RootState) =>
  isWoman({entity: monprofil.monprofil.entity || sharedInfo.entity})
export const selectIsMan = (state: RootState) => !selectIsWoman(state)

/** Whether the member has the membership: paid for by men, a woman's is free. */
export const selectIsPremium = ({monprofil, sharedInfo}: RootState) =>
  Boolean(sharedInfo.premium ?? monprofil.monprofil.premium)

/** "email" or "phone" while the account must still be verified that way. */
export const selectRequireValidateBy = (state: RootState) => state.monprofil.monprofil.requireValidateBy

export const selectDataBackProfile = (state: RootState) => state.allProductions.data?.back_profile ?? NONE
export const selectDataBoostProfile = (state: RootState) => state.allProductions.data?.boost_profile ?? NONE
export const selectDataIncognito = (state: RootState) => state.allProductions.data?.incognito ?? NONE
export const selectDataSuperInvitation = (state: RootState) => state.allProductions.data?.super_invitation ?? NONE

/**
 * The member is known to have no photo. An empty list alone doesn't say so: it is also empty before the first load,
 * after a failed one, and while the first photos are on their way. Nothing may unblur a profile on any other ground.
 */
export const selectHasNoPhotos = ({monprofil}: RootState) =>
  monprofil.photosStatus === 'known' && !monprofil.photos.length

/** The service wants a photo, and the member has none: `onCheckPhotoUser` takes the place of the action. */
export const selectLacksRequiredPhoto = (state: RootState) =>
  Boolean(state.monprofil.monprofil.mandatoryPhoto) && selectHasNoPhotos(state)
