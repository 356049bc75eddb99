import {useState} from 'react'
import {selectIsMan, selectIsPremium, selectLacksRequiredPhoto} from '#/app/helpers/appUtils'
import {hasSucceeded, useAppStore, useSliceChange} from '#/app/hooks/appHooks'
import type {RootState} from '#/core/store/rootReducer'

/** Only men without a membership have a limit of visits. A man who lacks a required photo is asked for that first. */
export const countsVisits = (state: RootState) =>
  selectIsMan(state) && !selectIsPremium(state) && !selectLacksRequiredPhoto(state)

/** Whether the member may visit another profile. They may as long as the number of visits left isn't known. */
export const hasVisitsLeft = (state: RootState) =>
  !countsVisits(state) || (state.profil.profil.visitProfileRemain ?? 1) > 0

/** The number of free visits left. Profiles and the statistics contain it, and the latest value counts. */
export function useVisitsLeft() {
  const store = useAppStore()
  const [visitsLeft, setVisitsLeft] = useState(store.getState().profil.profil.visitProfileRemain)
  const hear = (count: unknown) => typeof count === 'number' && setVisitsLeft(count)

  useSliceChange(
    'profil',
    ({profil}) => hear(profil.visitProfileRemain),
    (now, before) => now.profil !== before.profil,
  )
  useSliceChange(
    'preloadProfile',
    ({data}) => hear(data?.visitProfileRemain),
    (now, before) => now.data !== before.data,
  )
  useSliceChange('statistic', ({statistic}) => hear(statistic?.visit_profile_remain), hasSucceeded)
  return visitsLeft
}
