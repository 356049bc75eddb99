import type {Utilisateur} from '#/core/model/member'
import type {RootState} from '#/core/store/rootReducer'

/** How many minutes the running boost still lasts; 0 without one. */
export const boostMinutes = ({boost, boostRemain}: Pick<Utilisateur, 'boost' | 'boostRemain'>) =>
  (Number(boost) && Number(boostRemain)) || 0

export const selectIsBoosted = ({monprofil}: RootState) => boostMinutes(monprofil.monprofil) > 0

/** How many boosts were bought and not started yet. */
export const selectBoostsLeft = ({monprofil}: RootState) => Number(monprofil.monprofil.boostNumberRemain) || 0

/** False until the member's own profile has loaded, because only it says how many boosts are left. */
export const selectMayBuyBoost = (state: RootState) =>
  Boolean(state.monprofil.monprofil.uuid) && !selectIsBoosted(state) && !selectBoostsLeft(state)

const twoDigits = (number: number) => String(number).padStart(2, '0')

/** Hours and minutes. A minute that has begun counts as a whole one. */
export function timeLeft(seconds: number) {
  const minutes = Math.ceil(seconds / 60)
  return `${twoDigits(Math.floor(minutes / 60))}:${twoDigits(minutes % 60)}`
}
