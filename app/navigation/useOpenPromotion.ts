import {selectIsPremium} from '#/app/config/selectors'
import {variantIn} from '#/app/helpers/phone/experiments'
import {useAppStore} from '#/app/hooks/store'
import {useRequestOutcome} from '#/app/hooks/useRequestOutcome'
import {getPromo} from '#/core/store/actions/membership'
import {displayError, TRY_AGAIN} from '#/core/store/actions/notices'
import {NavigationService} from './NavigationService'

/**
 * Returns a function that requests a promotion by its code, the offer's number in Base64, and opens its screen. It
 * ignores the requests that this screen makes itself. `whenFree` may delay a free trial while something covers the app.
 */
export function useOpenPromotion(whenFree = (open: () => void) => open()) {
  const store = useAppStore()
  const send = useRequestOutcome('promotion', {
    onFailure: error => store.dispatch(displayError(error === TRY_AGAIN ? error : 'promo_not_available')),
    onSuccess({data}) {
      const {hasAndroidPromo} = store.getState().monprofil.monprofil
      if (!data?.id) return
      const promoId = data.id
      if (data.freeTrial === '3D') {
        if (!selectIsPremium(store.getState())) whenFree(() => NavigationService.navigate('Offer3DaysFree', {promoId}))
      } else if (!hasAndroidPromo) NavigationService.navigate('PromoSubscription', {code: btoa(String(promoId))})
    },
  })
  return async (code: string) => {
    const {data} = store.getState().canExpressPay
    send(getPromo({code, ...(await variantIn(data ? data.experiment_id : undefined))}))
  }
}
