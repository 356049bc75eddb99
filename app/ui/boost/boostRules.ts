import type {RootState} from '#/core/store/rootReducer'

export const selectIsBoosted = ({monprofil: {monprofil: me}}: RootState) =>
  Boolean(me.boost) && Number(me.boostRemain) > 0

/** Bought, and not started yet. */
export const selectBoostsLeft = ({monprofil}: RootState) => Number(monprofil.monprofil.boostNumberRemain) || 0

export const selectMayBuyBoost = (state: RootState) => !selectIsBoosted(state) && !selectBoostsLeft(state)

const twoDigits = (number: number) => String(number).padStart(2, '0')

/** Hours and minutes. A minute that has begun counts, also the sixtieth. */
export const timeLeft = (seconds: number) =>
  `${twoDigits(Math.floor(seconds / 3600))}:${twoDigits(Math.ceil((seconds % 3600) / 60))}`
