import {delay} from '#/app/helpers/appUtils'
import {NavigationService} from '#/app/navigation/appNavigation'
import type {Offer} from '#/core/model/offer'
import {resetExternalTransactionToken, updateExternalTransactionToken} from '#/core/store/actions/cardPayments'
import {displayError, PAID_NOT_CREDITED, TRY_AGAIN} from '#/core/store/actions/notices'
import type {UserChoice as UserChoiceBillingEvent} from '#/platform/payments/storeBilling'
import type {CardPaymentParams} from '../card/cardRules'
import {objectionTo} from './objectionTo'
import type {storeCatalogue} from './storeCatalogue'
import {getDataObjectProductionIAP} from './storePrices'
import type {AppStore} from './storePurchases'

/** The time that the store's sheet needs to close. */
const SHEET_CLOSES_MS = 1000
const PROMO_SCREENS = ['ApplyCodeSuccess', 'SalePromo']

/** The member has chosen our billing in Google Play's sheet: prices the item and opens the card form for it. */
export function userChoice(store: AppStore, catalogue: ReturnType<typeof storeCatalogue>) {
  const {dispatch, getState} = store
  const heldToken = () => getState().stripePaymentAlternativeBilling.externalTransactionToken

  async function pricedPack(id: string): Promise<CardPaymentParams | undefined> {
    const priced = await catalogue.pricePromotedPack(id)
    const paymentInfo = priced && getDataObjectProductionIAP(id, priced.data)
    const listed = Object.values(getState().iapProduct.data ?? {}).flat()
    return paymentInfo && {paymentInfo: {...paymentInfo, name: listed.find(pack => pack.id === id)?.name}}
  }

  async function pricedPass(products: UserChoiceBillingEvent['products']): Promise<CardPaymentParams | undefined> {
    const priced = await catalogue.pricePromotion(products as unknown as Offer[])
    const paymentInfo = priced?.data[0]
    if (paymentInfo?.price === undefined) return undefined
    const {promotion, offers} = getState()
    const isChosen = ({id}: Offer) => String(id) === String(paymentInfo.id)
    return {
      paymentInfo,
      promoInfo: promotion.data && isChosen(promotion.data) ? promotion.data.creditCard : null,
      offerDiscountPercent: [...offers.ridezOffers, ...offers.offers].find(isChosen)?.discountPercent ?? '',
    }
  }

  return async ({externalTransactionToken, products}: UserChoiceBillingEvent) => {
    const [first] = products
    if (!externalTransactionToken || !first || externalTransactionToken === heldToken()) return
    // The member may have been signed out while the store's sheet was open.
    if (!getState().sharedInfo.uuid) return
    const isPass = first.type === 'subs'
    dispatch(updateExternalTransactionToken(externalTransactionToken, isPass ? undefined : products))
    const objection = await objectionTo(store, first.id)
    const params = objection ? undefined : await (isPass ? pricedPass(products) : pricedPack(first.id))
    if (params) await delay(SHEET_CLOSES_MS)
    // The member has signed out meanwhile, or has chosen again.
    if (externalTransactionToken !== heldToken()) return
    if (!params) {
      dispatch(resetExternalTransactionToken())
      if (objection !== PAID_NOT_CREDITED) dispatch(displayError(objection ?? TRY_AGAIN))
      return
    }
    const isPromoEmptyInfor = isPass && PROMO_SCREENS.includes(NavigationService.getCurrentScreen())
    NavigationService.navigate('CardPayment', {...params, externalTransactionToken, isPromoEmptyInfor})
    // The form gives the token back as it closes, but a form that was never drawn can't.
    NavigationService.onceLeft('CardPayment', () => {
      if (externalTransactionToken === heldToken()) dispatch(resetExternalTransactionToken())
    })
  }
}
