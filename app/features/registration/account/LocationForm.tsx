/*
 * Leads to the list of nearby cities or to the search by address. Both ways to locate check the
 * permission first and differ in what happens on failure: the main button goes on to the search,
 * while the one in PlaceWays shows an error. If the permission can still be asked for, an
 * explanation takes the place of the step, and its button makes the request.
 */
import {useState} from 'react'
import {setItemStorage} from '#/app/helpers/appUtils'
import {useDispatch} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {LocationExplanation, PlaceWays, usePlaceLookUps} from '#/app/ui/kit/uiKit'
import {displayError} from '#/core/store/actions/notices'
import {permissions} from '#/platform/permissions'
import {SignUpStep} from './SignUpStep'

/**
 * Turns a failed permission call into an ordinary answer, which then takes the same path as a
 * refusal that can't be asked about.
 */
const unavailable = () => 'unavailable' as const

/** Asks where the member lives, with the phone's position or a search by address. */
export function LocationForm({navigation}: ScreenProps<'FromForm'>) {
  const dispatch = useDispatch()
  const {citiesNearby} = usePlaceLookUps()
  const [askingLocationPermission, setAsking] = useState(false)
  const [isLocating, setLocating] = useState(false)

  const search = () => navigation.navigate('CountryForm')
  const tellUnavailable = () => dispatch(displayError('geolocation_unavailable'))

  async function locate(otherwise: () => void) {
    setLocating(true)
    // Finding the position takes seconds, and the member may have started the search by address meanwhile.
    const isFound = await citiesNearby(navigation.isFocused)
    // Comes before the focus check, so that the button isn't left loading for a member who
    // returns.
    setLocating(false)
    if (!navigation.isFocused()) return
    if (isFound) navigation.navigate('CityForm')
    else otherwise()
  }

  async function locateIfAllowed(otherwise: () => void) {
    // PlaceWays isn't told that a search is running, so a second press has to be ignored here.
    if (isLocating) return
    const grant = await permissions.check('location').catch(unavailable)
    if (grant === 'granted') locate(otherwise)
    else if (grant === 'denied') setAsking(true)
    else otherwise()
  }

  async function askPermission() {
    // Closes the explanation first, so that the step with the loading button is visible while the
    // position is sought.
    setAsking(false)
    const grant = await permissions.request('location').catch(unavailable)
    if (grant === 'granted') return locate(tellUnavailable)
    if (grant === 'blocked') setItemStorage('locationBlocked', 'true')
    tellUnavailable()
  }

  if (askingLocationPermission) {
    return (
      <SignUpStep
        key="explanation"
        step="FromForm"
        scrolls
        onBack={() => setAsking(false)}
        button={{onPress: askPermission}}
      >
        <LocationExplanation />
      </SignUpStep>
    )
  }
  return (
    <SignUpStep
      step="FromForm"
      title="i_live_in"
      scrolls
      button={{onPress: () => locateIfAllowed(search), loading: isLocating}}
    >
      <PlaceWays onSearch={search} onLocate={() => locateIfAllowed(tellUnavailable)} />
    </SignUpStep>
  )
}
