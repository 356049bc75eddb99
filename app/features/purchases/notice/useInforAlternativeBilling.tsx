/*
 * Puts a notice between the press on a purchase button and the purchase, when one is due. The
 * caller passes the purchase as a function, which either runs at once or waits in a ref until the
 * notice has hidden. The caller must render the returned notice, or a waiting purchase never runs.
 */
import {useCallback, useRef, useState} from 'react'
import {getItemStorage, setItemStorage} from '#/app/helpers/appUtils'
import {useAppStore} from '#/app/hooks/appHooks'
import type {AppServices} from '#/app/navigation/appNavigation'
import type {RootState} from '#/core/store/rootReducer'
import {device} from '#/platform/device'
import {storeCountry} from '../billing/storeCatalogue'
import {InforAlternativeGooglePlayForUser} from './InforAlternativeGooglePlayForUser'

/**
 * Holds one uuid. On a shared device a second member overwrites the first, who would then be told
 * again.
 */
const LAST_TOLD = 'dataAlertPayWithoutGooglePlay'

/**
 * With nothing stored, the uuid is undefined and the result NaN, which equals no member's number,
 * so the notice counts as not yet shown.
 */
async function lastTold() {
  try {
    return Number(JSON.parse((await getItemStorage(LAST_TOLD)) ?? '{}').uuid)
  } catch {
    // If the stored value can't be read, the notice is shown again.
    return undefined
  }
}

const isFirstChoice = ({canExpressPay: {data}, offers}: RootState) =>
  device.os === 'android' && data && data.is_firsttime_payment && offers.supportAlternativeBilling

/** Called before every purchase. Shows a notice once to a member who may choose how to pay. */
export function useInforAlternativeBilling() {
  const store = useAppStore()
  const [shown, setShown] = useState({visible: false, storeCountry: ''})
  const waiting = useRef<() => void>(undefined)

  const onPressCheckPayFunction = useCallback<AppServices['onPressCheckPayFunction']>(
    async (product, payFunction) => {
      if (!product) return
      const [told, country] = await Promise.all([lastTold(), storeCountry()])
      // Read after the waits, so that the decision rests on the state of this moment and not on
      // that of the press.
      const state = store.getState()
      const uuid = state.monprofil.monprofil.uuid ?? state.sharedInfo.uuid
      // A second press must not start the purchase behind the notice.
      if (waiting.current) return
      if (!isFirstChoice(state) || told === Number(uuid)) return payFunction()
      waiting.current = payFunction
      setItemStorage(LAST_TOLD, JSON.stringify({uuid}))
      setShown({visible: true, storeCountry: country})
    },
    [store],
  )

  function onPurchase() {
    const payFunction = waiting.current
    // Cleared before the purchase runs, as a filled ref makes the hook ignore further presses.
    waiting.current = undefined
    // The purchase is dropped if the store no longer holds a uuid when the notice has closed.
    if (store.getState().sharedInfo.uuid) payFunction?.()
  }

  const notice = (
    <InforAlternativeGooglePlayForUser
      {...shown}
      onCloseModal={() => setShown({...shown, visible: false})}
      onPurchase={onPurchase}
    />
  )
  return {onPressCheckPayFunction, notice}
}
