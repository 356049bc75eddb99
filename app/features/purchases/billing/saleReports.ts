/*
 * Reports a credited purchase to analytics and attribution. `reportSale` matches it with the
 * purchase started in the app, which the state holds with its price and currency; without a match
 * no cost is reported. Packs leave early, while passes go on to the payment tracking and the promo
 * check.
 */
import type {Store} from 'redux'
import {
  ANALYTIC_EVENTS,
  LogService,
  onSendEventTrackingPaymentAmount,
  selectIsMan,
  setItemStorage,
} from '#/app/helpers/appUtils'
import {type CurrentPurchase, clearCurrentIAPInfo} from '#/core/store/actions/purchases'
import type {RootState} from '#/core/store/rootReducer'
import {device} from '#/platform/device'
import type {StorePurchase} from '#/platform/payments/storeBilling'
import {packKindOf} from './storePrices'

function reportToAttribution({price, currency = '', ...item}: CurrentPurchase, purchase: StorePurchase) {
  const {transactionId = '', transactionReceipt: receipt, purchaseToken, signature = ''} = purchase
  const cost = {price: String(price), currency}
  const date = String(purchase.transactionDate)
  const sku = item.id ?? item.productId ?? ''
  // A purchase token decides the form of the report: with one it carries the order id and
  // signature, without one the receipt.
  LogService.sendIapEventAdjust(
    purchaseToken
      ? {...cost, sku, orderId: transactionId, signature, purchaseToken, purchaseTime: date}
      : {...cost, transactionId, receipt, transactionDate: date},
  )
}

async function reportPass(item: CurrentPurchase, purchase: StorePurchase, isForMan: boolean) {
  const {price = 0, currency = ''} = item
  const {transactionId, productId: sku} = purchase
  await LogService.sendLogPaymentSucessEvent()
  if (device.os === 'android') {
    await LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.CONFIRM_PAYMENT_GOOGLE_PLAY)
  }
  reportToAttribution(item, purchase)
  await LogService.sendSubscriptionEventAdjust({price, currency, sku, ...(transactionId && {transactionId})}, isForMan)
}

/** Reports a purchase that the service has credited to analytics and attribution. */
export function reportSale({dispatch, getState}: Pick<Store<RootState>, 'dispatch' | 'getState'>, sold: StorePurchase) {
  const {currentIAPInfo, monprofil} = getState()
  const kind = packKindOf(sold.productId)
  // The details of the purchase started in the app, if it is the one that was credited.
  const item = String(currentIAPInfo.id ?? currentIAPInfo.productId) === sold.productId ? currentIAPInfo : undefined
  // Cleared before anything is sent, while `item` keeps the details. If the same product is
  // credited again later, it finds no match and its cost isn't reported twice.
  if (item) dispatch(clearCurrentIAPInfo())
  if (kind) {
    if (item) reportToAttribution(item, sold)
    if (kind === 'superInvitation') setItemStorage('canShowSuperInvitation', 'true')
    return
  }
  if (item) reportPass(item, sold, selectIsMan(getState()))
  onSendEventTrackingPaymentAmount().catch(() => {})
  // Compared as numbers, so 216 and "216" are equal. A missing value becomes NaN, which equals
  // nothing.
  if (Number(monprofil.monprofil.hasAndroidPromo) === Number(sold.productId)) {
    LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.CONFIRM_PROMO_1_OFFER)
  }
}
