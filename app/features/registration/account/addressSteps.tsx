/*
 * Asks for the place of residence in up to three steps: the country, then a postal code or a
 * region, then the city. Each step starts the look-up for the next one, and the results arrive in
 * the shared store slices from which the lists and the buttons read. The answers themselves are
 * kept in the sign-up form. A button depends on an entry found for the answer, not on the answer
 * alone.
 */
import {useEffect, useEffectEvent, useState} from 'react'
import {isPostcode, KeyBoardDismiss} from '#/app/helpers/appUtils'
import {hasEnded, useAppSelector, useAppStore, useDictionary, useDispatch, useSliceChange} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {
  type Choice,
  CountryList,
  hasPostalCodes,
  PlaceList,
  useChosenPlace,
  usePlaceLookUps,
  ZipcodeInput,
} from '#/app/ui/kit/uiKit'
import {displayError} from '#/core/store/actions/notices'
import {getCountryCode} from '#/core/store/actions/reference'
import {useAnswer} from '../signupForm'
import {SignUpStep} from './SignUpStep'

/** The progress bar doesn't move until the town is found. */
const STEP = 'FromForm'

/** The id of the country from which the phone connects, if it is in the list. */
function useCountryHere() {
  const store = useAppStore()
  useEffect(() => {
    // Skips the request if the country is already known or being fetched, for example when the
    // member returns to this step.
    const {data, isFetching} = store.getState().countryCodeFromIP
    if (!data?.countryCode && !isFetching) store.dispatch(getCountryCode())
  }, [store])
  // Stays undefined until both the list and the detected code have arrived, whichever comes first.
  return useAppSelector(
    ({countries, countryCodeFromIP}) => countries.data.find(({id}) => id === countryCodeFromIP.data?.countryCode)?.id,
  )
}

export function CountryForm({navigation}: ScreenProps<'CountryForm'>) {
  const {getDico} = useDictionary()
  const {regionsOf} = usePlaceLookUps()
  const country = useAnswer<Choice>('country')
  const chosen = useAppSelector(state => state.countries.data.find(({id}) => id === country.value))
  const here = useCountryHere()

  // An effect event reads the current answer without being a dependency. The detected country is
  // therefore filled in only when it becomes known, and never replaces a choice that was already
  // made.
  const preselect = useEffectEvent(() => country.value || country.onChange(here))
  useEffect(() => {
    if (here) preselect()
  }, [here])

  function submit() {
    // Decides the path: a country with postal codes needs no list of regions, so nothing is
    // requested for it here.
    if (hasPostalCodes(chosen)) return navigation.navigate('ZipcodeForm')
    regionsOf(String(country.value))
    navigation.navigate('RegionForm')
  }

  return (
    <SignUpStep
      step={STEP}
      title="my_country"
      subTitle={getDico('single_choice')}
      button={{onPress: submit, disabled: !chosen}}
    >
      <CountryList input={country} />
    </SignUpStep>
  )
}

export function ZipcodeForm({navigation}: ScreenProps<'ZipcodeForm'>) {
  const dispatch = useDispatch()
  const {getDico} = useDictionary()
  const {citiesOfZipcode} = usePlaceLookUps()
  const country = useAnswer('country').value
  const zipcode = useAnswer('zipcode')
  const isFetching = useAppSelector(state => state.cities.isFetching)

  // The cities slice also changes through searches by region. Only a search that was started on
  // this step may lead to CityForm.
  const [isAsked, setAsked] = useState(false)
  useSliceChange(
    'cities',
    ({data, error}) => {
      setAsked(false)
      // A code without a town ends the search with an empty list. The member stays here and can
      // correct it.
      if (error || !data.length) return
      KeyBoardDismiss()
      navigation.navigate('CityForm')
    },
    (now, before) => isAsked && hasEnded(now, before),
  )

  function submit() {
    // A phone's keyboard adds a space after a completed word.
    const code = zipcode.value.trim()
    if (!isPostcode(code)) return void dispatch(displayError('zipcode_is_invalid'))
    setAsked(true)
    // Sends the trimmed code, so "75001 " is searched as "75001", while the form keeps what was
    // typed.
    citiesOfZipcode({country, zipcode: code})
  }

  return (
    <SignUpStep
      step={STEP}
      title="my_postal_code"
      subTitle={getDico('add_your_postal_code')}
      scrolls
      button={{onPress: submit, disabled: !zipcode.value, loading: isFetching}}
    >
      <ZipcodeInput input={zipcode} onSubmit={submit} />
    </SignUpStep>
  )
}

export function RegionForm({navigation}: ScreenProps<'RegionForm'>) {
  const {citiesOfRegion} = usePlaceLookUps()
  const country = useAnswer('country').value
  const region = useAnswer<Choice>('region')
  const chosen = useChosenPlace('regions', region.value)

  function submit() {
    if (!chosen) return
    // The step changes without waiting for the cities, unlike after a postal code, where an empty
    // result has to be corrected first.
    citiesOfRegion({country, region: String(chosen.id)})
    navigation.navigate('CityForm')
  }

  // Clears the region, because it belongs to the country that the member may now change.
  function goBack() {
    navigation.goBack()
    region.onChange('')
  }

  return (
    <SignUpStep step={STEP} title="my_region" onBack={goBack} button={{onPress: submit, disabled: !chosen}}>
      <PlaceList kind="regions" input={region} />
    </SignUpStep>
  )
}

export function CityForm({navigation}: ScreenProps<'CityForm'>) {
  const city = useAnswer<Choice>('city')
  // The form can still hold a city from an earlier search, since a swipe back doesn't run goBack.
  // Such a value must not enable the button.
  const chosen = useChosenPlace('cities', city.value)

  function goBack() {
    navigation.goBack()
    city.onChange('')
  }

  return (
    <SignUpStep
      step={STEP}
      title="i_live_in"
      onBack={goBack}
      button={{onPress: () => navigation.navigate('GoogleApplePage'), disabled: !chosen}}
    >
      <PlaceList kind="cities" input={city} search="find_an_address" />
    </SignUpStep>
  )
}
