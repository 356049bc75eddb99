import {selectIsMan, selectIsPremium} from '#/app/config/selectors'
import type {RootState} from '#/core/store/rootReducer'

const LONGEST_EMAIL = 30

export const shortEmail = (email = '') => (email.length > LONGEST_EMAIL ? email.split('@')[0] : email)

/** The version without a fourth part, which is the build number. */
export function shortVersion(version: string) {
  const parts = version.split('.')
  return (parts.length > 3 ? parts.slice(0, -1) : parts).join('.')
}

/** Whether the member has a pass; undefined for a woman to whom the service sells none. */
export function selectHasPass(state: RootState) {
  const {isRidez} = state.monprofil.monprofil
  return selectIsMan(state) ? Boolean(isRidez || selectIsPremium(state)) : (isRidez ?? undefined)
}
