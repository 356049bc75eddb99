/*
 * Drives a step-by-step choice of a town and hands the screen the current step's state and
 * handlers. `step` selects an entry of `ways`, whose `next` starts whatever the following step
 * needs and whose `back` returns. From the location step the path leads straight to the towns by
 * the phone's position, or through the country and then a postal code or a region. The places are
 * read from the store, where the chosen ids are resolved. Every change of step goes through
 * `goTo`, which also outdates a position search that is still running.
 */
import {useRef, useState} from 'react'
import {getItemStorage, isPostcode, KeyBoardDismiss, setItemStorage} from '#/app/helpers/appUtils'
import {hasEnded, useAppSelector, useDispatch, useSliceChange, useUnmountEffect} from '#/app/hooks/appHooks'
import {type Choice, hasPostalCodes, useChosenPlace, usePlaceLookUps} from '#/app/ui/kit/uiKit'
import {displayError} from '#/core/store/actions/notices'
import {permissions} from '#/platform/permissions'

export type LocationStep = 'location' | 'country' | 'region' | 'zipcode' | 'city'

interface Choices {
  country?: Choice
  region?: Choice
  zipcode?: string
  city?: Choice
}

const unavailable = () => 'unavailable' as const

/** The steps for choosing a town, by the phone's position or by an address. */
export function usePlaceSearch(onFound: (city: {id: number; name: string}) => void, onLeave: () => void) {
  const dispatch = useDispatch()
  const lookUp = usePlaceLookUps()
  const [step, setStep] = useState<LocationStep>('location')
  const [isExplaining, setExplaining] = useState(false)
  const [isLocating, setLocating] = useState(false)
  const [choices, setChoices] = useState<Choices>({})
  const {zipcode = ''} = choices
  // Compared as text, so an id of 33 matches a choice of '33'. With nothing chosen no country is
  // found, and the country step isn't ready.
  const country = useAppSelector(state => state.countries.data.find(({id}) => String(id) === String(choices.country)))
  const region = useChosenPlace('regions', choices.region)
  const city = useChosenPlace('cities', choices.city)
  const isFetching = useAppSelector(({regions, countries, cities}) =>
    [regions, countries, cities].some(list => list.isFetching),
  )

  // Counts the steps, because finding the position takes seconds, and the member may have moved on meanwhile.
  const moves = useRef(0)
  useUnmountEffect(() => moves.current++)
  // Raising `moves` here is what makes a running `locate` give up. By default the choices survive
  // except the town. Callers that change the path pass exactly what to keep.
  function goTo(next: LocationStep, kept: Choices = {...choices, city: undefined}) {
    moves.current++
    setLocating(false)
    setChoices(kept)
    setStep(next)
  }

  const tell = (fault: string) => void dispatch(displayError(fault))

  async function locate() {
    // Taking a new number also outdates an earlier search: if the first got 4, a second tap makes
    // it 5, and the first stops at its check.
    const start = ++moves.current
    const isStillWanted = () => moves.current === start
    setLocating(true)
    const isFound = await lookUp.citiesNearby(isStillWanted)
    if (!isStillWanted()) return
    if (!isFound) tell('geolocation_unavailable')
    // Leaving out the region and the zipcode makes `beforeCity` come out as 'location', so going
    // back from the towns returns to where the search began.
    goTo(isFound ? 'city' : 'country', {country: choices.country})
  }

  async function locateIfAllowed() {
    const grant = await permissions.check('location').catch(unavailable)
    if (grant === 'granted') locate()
    else if (grant === 'denied') setExplaining(true)
    else goTo('country')
  }

  async function askPermission() {
    setExplaining(false)
    const grant = await permissions.request('location').catch(unavailable)
    if (grant === 'granted') return locate()
    tell('geolocation_unavailable')
    if (grant !== 'blocked') return
    // The first "blocked" answer stores a mark. Once the mark is there, the next one opens the
    // phone's settings.
    if ((await getItemStorage('locationBlocked')) === 'true') permissions.openSettings()
    else setItemStorage('locationBlocked', 'true')
  }

  function leaveCountry() {
    // The zipcode or the region is kept, not both, so `beforeCity` can tell which way was taken.
    if (hasPostalCodes(country)) return goTo('zipcode', {country: choices.country, zipcode})
    lookUp.regionsOf(String(choices.country))
    goTo('region', {country: choices.country, region: choices.region})
  }

  function leaveRegion() {
    lookUp.citiesOfRegion({country: String(choices.country), region: String(choices.region)})
    goTo('city')
  }

  function sendZipcode() {
    // A phone's keyboard adds a space after a completed word.
    const code = zipcode.trim()
    if (!isPostcode(code)) return tell('zipcode_is_invalid')
    lookUp.citiesOfZipcode({country: String(choices.country), zipcode: code})
  }

  // `sendZipcode` stays on its step until the look-up ends. An error or an empty list leaves the
  // member there to change the code. The check of the step ignores towns loaded for a region or a
  // position.
  useSliceChange(
    'cities',
    ({data, error}) => {
      if (error || !data.length) return
      KeyBoardDismiss()
      goTo('city')
    },
    (now, before) => step === 'zipcode' && hasEnded(now, before),
  )

  const beforeCity = choices.region ? 'region' : zipcode ? 'zipcode' : 'location'
  const ways = {
    location: {isReady: true, next: isExplaining ? askPermission : locateIfAllowed, back: onLeave},
    country: {isReady: Boolean(country), next: leaveCountry, back: () => goTo('location')},
    region: {isReady: Boolean(region), next: leaveRegion, back: () => goTo('country')},
    zipcode: {isReady: Boolean(zipcode), next: sendZipcode, back: () => goTo('country')},
    city: {
      isReady: Boolean(city),
      next: () => city && onFound({id: Number(city.id), name: city.name}),
      back: () => goTo(beforeCity),
    },
  }

  return {
    ...ways[step],
    step,
    isExplaining,
    isLoading: isFetching || isLocating,
    search: () => goTo('country'),
    locate,
    // A new choice clears the later ones that depend on it.
    inputs: {
      country: {value: choices.country, onChange: (id: Choice) => id !== choices.country && setChoices({country: id})},
      region: {value: choices.region, onChange: (id: Choice) => setChoices({country: choices.country, region: id})},
      zipcode: {name: 'zipcode', value: zipcode, onChange: (text: string) => setChoices({...choices, zipcode: text})},
      city: {value: choices.city, onChange: (id: Choice) => setChoices({...choices, city: id})},
    },
  }
}
