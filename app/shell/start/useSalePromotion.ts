import {NavigationContainerRefContext} from '@react-navigation/native'
import {useContext, useEffect, useEffectEvent, useRef} from 'react'
import {useAppStore} from '#/app/hooks/store'
import {useSliceChange} from '#/app/hooks/useSliceChange'
import {NavigationService} from '#/app/navigation/NavigationService'
import {appState} from '#/platform/appState'
import {storeBilling} from '#/platform/payments/storeBilling'
import {isSaleRunning, openSale} from '../inAppMessages/promotions'

/** Opens the promotion that the service chose for a member who never bought anything in the phone's store. */
export function useSalePromotion() {
  const store = useAppStore()
  const first = useRef<'due' | 'shown'>(undefined)

  async function show() {
    const history = await storeBilling.getPurchaseHistory().catch(() => undefined)
    if (history?.length === 0) openSale()
  }
  /** Not if the promotion is open already, or if the member only returns from the camera or the store. */
  const isWelcome = () =>
    NavigationService.getCurrentScreen() !== 'SalePromo' && !store.getState().checkServiceClientOpen.open

  function showFirst() {
    if (first.current !== 'due' || !NavigationService.canOpen('SalePromo')) return
    first.current = 'shown'
    if (store.getState().monprofil.monprofil.hasAndroidPromo) show()
  }
  // After a sign-in, the profile may load before the signed-in area is ready.
  const container = useContext(NavigationContainerRefContext)
  const followScreen = useEffectEvent(showFirst)
  useEffect(() => container?.addListener('state', () => followScreen()), [container])

  useSliceChange(
    'monprofil',
    () => {
      if (isWelcome()) first.current ??= 'due'
      showFirst()
    },
    ({monprofil: now}, {monprofil: before}) =>
      Boolean(now.hasAndroidPromo) && now.hasAndroidPromo !== before.hasAndroidPromo,
  )

  const comeBack = useEffectEvent(() => {
    if (isSaleRunning(store.getState().monprofil.monprofil) && isWelcome()) show()
  })
  useEffect(() => {
    let wasAway = false
    return appState.onChange(state => {
      if (wasAway && state === 'active') comeBack()
      wasAway = state !== 'active'
    })
  }, [])
}
