import {CommonActions} from '@react-navigation/native'
import {useEffect, useEffectEvent, useRef} from 'react'
import {promotionEnd} from '#/app/config/helpers/time/promotion'
import {useAppStore} from '#/app/config/hooks/store'
import {useSliceChange} from '#/app/config/hooks/useSliceChange'
import {NavigationService} from '#/app/navigation/NavigationService'
import {appState} from '#/platform/appState'
import {storeBilling} from '#/platform/storeBilling'

/** Leads to the promotion that the service has picked for a member who never bought anything in the phone's store. */
export function useSalePromotion() {
  const store = useAppStore()
  const wasShown = useRef(false)

  async function show() {
    const history = await storeBilling.getPurchaseHistory().catch(() => undefined)
    if (history?.length !== 0) return
    NavigationService.changePageTracking('SalePromo')
    NavigationService.nestedNavigate(CommonActions.navigate('SalePromo'))
  }
  /** Not over the promotion itself, nor for a member who only comes back from the camera or the store. */
  const isWelcome = () =>
    NavigationService.getCurrentScreen() !== 'SalePromo' && !store.getState().checkServiceClientOpen.open

  useSliceChange(
    'monprofil',
    () => {
      if (wasShown.current || !isWelcome()) return
      wasShown.current = true
      show()
    },
    ({monprofil: now}, {monprofil: before}) =>
      Boolean(now.hasAndroidPromo) && now.hasAndroidPromo !== before.hasAndroidPromo,
  )

  const comeBack = useEffectEvent(() => {
    const {hasAndroidPromo, androidPromoStarttime, androidPromoDisplayDay = 0} = store.getState().monprofil.monprofil
    if (!hasAndroidPromo || !androidPromoStarttime || !isWelcome()) return
    if (promotionEnd(androidPromoStarttime, androidPromoDisplayDay).isAfter(Date.now())) show()
  })
  useEffect(() => {
    let wasAway = false
    return appState.onChange(state => {
      if (wasAway && state === 'active') comeBack()
      wasAway = state !== 'active'
    })
  }, [])
}
