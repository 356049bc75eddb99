/*
 * Holds the age and country filters between the store and a form. One hook loads what the store
 * lacks and tells when it can be shown; the other keeps editable copies and compares them with the
 * saved values to decide what to send. Age, countries and the photo preference go out as separate
 * requests.
 */
import {useEffect, useEffectEvent} from 'react'
import {useAppSelector, useDispatch, useRequestOutcome} from '#/app/hooks/appHooks'
import {useFollowing} from '#/app/ui/fields/useFollowing'
import {MAX_AGE, MIN_AGE} from '#/core/config/constants'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {clearPostAgeFilter, getAgeFilter, postAgeFilter, postCountryFilter} from '#/core/store/actions/search'
import {putMyProfilePreferences} from '#/core/store/actions/settings'
import {sameData} from '#/core/store/collections'
import {initialState} from '#/core/store/rootReducer'

/**
 * One shared array, because a new one at each selector call would count as a changed value and
 * render again.
 */
const NO_COUNTRIES: string[] = []

export const useSavedCountries = () =>
  useAppSelector(state => state.monprofil.monprofil.countryFilter?.pays ?? NO_COUNTRIES)

/** Loads the saved filters. Until `areKnown`, they must not be shown, because they would look as if they were off. */
export function useSavedFilters() {
  const dispatch = useDispatch()
  const uuid = useAppSelector(state => Number(state.sharedInfo.uuid))
  const hasProfile = useAppSelector(state => Boolean(state.monprofil.monprofil.uuid))
  // Compared by identity: as long as the data is still the initial object, no answer has arrived.
  // A failed load counts as unknown too.
  const hasAges = useAppSelector(({ageFilter}) => !ageFilter.error && ageFilter.data !== initialState.ageFilter.data)
  const isLoading = useAppSelector(state => state.monprofil.isFetching || state.ageFilter.isFetching)
  function load() {
    if (!hasProfile) dispatch(getMyProfile(uuid))
    if (!hasAges) dispatch(getAgeFilter())
  }
  // The effect runs once, on mount, and leaves a request that is already running alone. `load`
  // itself doesn't check this, so a caller that repeats it should look at `isLoading`.
  const loadIfIdle = useEffectEvent(() => isLoading || load())
  useEffect(() => void loadIfIdle(), [])
  return {areKnown: hasProfile && hasAges, isLoading, load}
}

/**
 * The filters as shown on the screen. Each is updated when its saved value changes, and is sent only by `confirm` or
 * `reset`.
 */
export function useContactFilters() {
  const dispatch = useDispatch()
  const savedAge = useAppSelector(state => state.ageFilter.data)
  const preferences = useAppSelector(state => state.preference.data)
  // An age that is absent, zero or not a number becomes the limit on its side.
  const saved = {
    byAge: Boolean(savedAge.enable),
    ages: {from: Number(savedAge.ageStart) || MIN_AGE, to: Number(savedAge.ageEnd) || MAX_AGE},
    byCountry: useAppSelector(state => Number(state.monprofil.monprofil.countryFilter?.enable) === 1),
    countries: useSavedCountries(),
  }
  const isSending = useAppSelector(
    state => state.postAgeFilter.isFetching || state.countryFilter.isFetching || state.updatedReferences.isFetching,
  )
  const [byPhoto, setByPhoto] = useFollowing(Boolean(preferences?.onlyPict))
  const [byAge, setByAge] = useFollowing(saved.byAge)
  const [ages, setAges] = useFollowing(saved.ages)
  const [byCountry, setByCountry] = useFollowing(saved.byCountry)
  const [countries, setCountries] = useFollowing(saved.countries)

  const sendAges = useRequestOutcome('postAgeFilter', {onSuccess: () => dispatch(clearPostAgeFilter())})

  function confirm() {
    // Sent if the switch or the range differs from what is saved; with no difference there is no
    // request.
    if (byAge !== saved.byAge || !sameData(ages, saved.ages)) sendAges(postAgeFilter(byAge ? 1 : 0, ages.from, ages.to))
    if (byCountry !== saved.byCountry || !sameData(countries, saved.countries)) {
      // Switched on with an empty list, the filter is sent as off (0).
      dispatch(postCountryFilter(byCountry && countries.length ? 1 : 0, countries))
    }
  }

  /** Also turns off a filter that the member has only just switched off, because that isn't saved yet. */
  function reset() {
    if (byPhoto) dispatch(putMyProfilePreferences({...preferences, onlyPict: false}))
    if (byAge || saved.byAge) sendAges(postAgeFilter(0, MIN_AGE, MAX_AGE))
    if (byCountry || saved.byCountry) dispatch(postCountryFilter(0, []))
    // The switches go off at once, without waiting for the answers. Ages and countries follow when
    // their saved values change.
    setByPhoto(false)
    setByAge(false)
    setByCountry(false)
  }

  return {byAge, setByAge, ages, setAges, byCountry, setByCountry, countries, setCountries, isSending, confirm, reset}
}
