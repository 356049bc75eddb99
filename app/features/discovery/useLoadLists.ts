import {tryWithPermission} from '#/app/helpers/appUtils'
import {useAfter, useAppStore} from '#/app/hooks/appHooks'
import {knownPlace, locate} from './locate'
import {discoveryLists, firstPage, type Place} from './memberLists'

/** In milliseconds. The list at the top of the screen is requested this long before the others. */
const HEAD_START = 100

/** Reloads the four lists. With the location permission they start with members nearby. */
export function useLoadLists() {
  const store = useAppStore()
  const after = useAfter()

  function request(place?: Place) {
    for (const list of discoveryLists) {
      const send = () => store.dispatch(firstPage(list, place))
      if (list === 'RECOMMEND') send()
      else after(HEAD_START, send)
    }
  }

  const requestNearby = async () => request(knownPlace(store.getState()) ?? (await locate(store.dispatch)))
  return () => void tryWithPermission('location', requestNearby, () => request())
}
