import {useEffect} from 'react'
import {knownPlace} from '#/app/features/discovery/locate'
import {discoveryLists, firstPage, listIn, type Place} from '#/app/features/discovery/memberLists'
import {tryWithPermission} from '#/app/helpers/phone/permissions'
import {getItemStorage, setItemStorage} from '#/app/helpers/phone/storage'
import {useAppStore} from '#/app/hooks/store'
import {hasSucceeded, useSliceChange} from '#/app/hooks/useSliceChange'
import {canWait} from '#/core/api/requestQueue'
import {elapsed} from '#/core/config/elapsed'
import {setGeolocation} from '#/core/store/actions/signUp'
import {location} from '#/platform/location'

const DAY = 86_400

async function findPlace(): Promise<Place | undefined> {
  const position = await location.getPosition({highAccuracy: false, timeout: 5000}).catch(() => undefined)
  return position?.coords
}

/** A position from the last 24 hours is reused: finding a new one takes seconds and battery. */
async function whereabouts(): Promise<Place | undefined> {
  const now = Math.floor(Date.now() / 1000)
  const lastFetched = await getItemStorage('lastFetchLocation')
  if (!lastFetched || elapsed(Number(lastFetched), now) >= DAY) {
    const place = await findPlace()
    if (place) setItemStorage('lastFetchLocation', String(now))
    return place
  }
  const latitude = Number(await getItemStorage('latitude'))
  const longitude = Number(await getItemStorage('longitude'))
  return latitude && longitude ? {latitude, longitude} : undefined
}

/** Requests the first members of the four lists. If the phone may report its position, members nearby come first. */
export function useInitProfile() {
  const {dispatch, getState} = useAppStore()
  // The service answers again. Some of the lists may have reached it already.
  function recover() {
    const state = getState()
    for (const list of discoveryLists) {
      const {entries, isFetching, error} = listIn(state, list)
      if (error && !isFetching && !entries.length) dispatch(canWait(firstPage(list, knownPlace(state))))
    }
  }
  useSliceChange('monprofil', recover, hasSucceeded)
  useSliceChange('statistic', recover, hasSucceeded)

  useEffect(() => {
    let isShown = true
    function loadLists(place?: Place) {
      // After a sign-out the next member requests their own lists.
      if (!isShown) return
      if (place) dispatch(setGeolocation({coords: place}))
      // The feed starts with the first list, and uses the others only if that one is empty.
      const [first, ...others] = discoveryLists.map(list => firstPage(list, place))
      dispatch(first!)
      for (const other of others) dispatch(canWait(other))
    }
    tryWithPermission(
      'location',
      () => whereabouts().then(loadLists),
      () => loadLists(),
    )
    return () => {
      isShown = false
    }
  }, [dispatch])
}
