import type {Store} from 'redux'
import {
  ANALYTIC_EVENTS,
  getItemStorage,
  LogService,
  onSendEventTrackingPaymentAmount,
  removeItemStorage,
  setItemStorage,
} from '#/app/config/appUtils'
import {NavigationService} from '#/app/navigation/appNavigation'
import {isMan} from '#/core/model/member'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {
  type CurrentPurchase,
  clearCurrentIAPInfo,
  type IapProductCatalogue,
  validateIapProduct,
  validatePurchaseAndroid,
  validatePurchaseIOS,
} from '#/core/store/actions/purchases'
import {checkServiceClientOpen} from '#/core/store/actions/session'
import type {RootState} from '#/core/store/rootReducer'
import {device} from '#/platform/device'
import {type StorePurchase, storeBilling} from '#/platform/payments/storeBilling'
import {buyerOf} from './accountToken'
import {hasBestPass} from './storeCatalogue'
import {packKindOf, priceOfPack} from './storePrices'

const transactionOf = ({transactionId, purchaseToken = ''}: StorePurchase) => transactionId ?? purchaseToken

/** Stays on the phone while the service has confirmed a purchase that the store doesn't know to be finished. */
const confirmedKey = (purchase: StorePurchase) => `confirmedPurchase.${transactionOf(purchase)}` as const

async function packPrice(productId: string, catalogue: IapProductCatalogue | null) {
  const known = Object.values(catalogue ?? {}).flat()
  const item = known.find(({id}) => id === productId)
  if (item) return item
  const [product] = await storeBilling.getProducts([productId]).catch(() => [])
  // The price is for the statistics only: what is paid is validated without one, too.
  return {price: product ? priceOfPack(product) : 0, currency: product?.currency ?? ''}
}

/** The request that hands the store's proof to the service. None where the proof is incomplete. */
async function validationOf(purchase: StorePurchase, catalogue: IapProductCatalogue | null) {
  const {productId, transactionReceipt, purchaseToken} = purchase
  const isIos = device.os === 'ios'
  const proof = isIos ? transactionReceipt : purchaseToken
  if (!proof) return undefined
  const transactionId = transactionOf(purchase)
  const packageName = device.bundleId()

  const productType = packKindOf(productId)
  if (productType) {
    const price = await packPrice(productId, catalogue)
    return validateIapProduct(device.os, {
      ...{packageName, productId, productType, transactionId, token: proof},
      ...(!isIos && {orderId: JSON.parse(transactionReceipt).orderId}),
      productAmount: Number(price.price) || 0,
      productCurrency: price.currency,
    })
  }

  const promoCode = (await getItemStorage('appliedPromoCode')) ?? ''
  if (isIos) return validatePurchaseIOS(proof, {promoCode, transactionId})
  return validatePurchaseAndroid({
    packageName,
    subscriptionID: productId,
    purchaseToken: proof,
    promoCode,
    transactionId,
  })
}

function reportToAttribution({price, currency = '', ...item}: CurrentPurchase, purchase: StorePurchase) {
  const {transactionId = '', transactionReceipt: receipt, purchaseToken, signature = ''} = purchase
  const cost = {price: String(price), currency}
  const date = String(purchase.transactionDate)
  const sku = item.id ?? item.productId ?? ''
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

/**
 * What members have paid in the phone's app store. The service gives them what they bought; only then is a purchase
 * finished with the store, which brings all others again at the next start.
 */
export function storePurchases({dispatch, getState}: Pick<Store<RootState>, 'dispatch' | 'getState'>) {
  /** By transaction: the service hasn't answered yet, or all is done. The store may bring them again all the same. */
  const inHand = new Map<string, {purchase: StorePurchase; isNews: boolean | undefined}>()

  async function finish(purchase: StorePurchase) {
    await storeBilling.finishTransaction(purchase, Boolean(packKindOf(purchase.productId)))
    removeItemStorage(confirmedKey(purchase))
  }

  /** False for the renewal of a pass that the member has already; undefined until the profile is loaded. */
  function isNewPass() {
    const {monprofil} = getState()
    return monprofil.monprofil.uuid ? !hasBestPass({monprofil}) : undefined
  }

  async function handToService(purchase: StorePurchase) {
    // While nobody is signed in, the purchase waits for the next sign-in.
    if (!(await getItemStorage('token'))) return false
    // What another member bought on this phone waits for that member.
    const buyer = await buyerOf(purchase.accountToken)
    if (buyer && buyer !== Number(await getItemStorage('uuid'))) return false
    if (await getItemStorage(confirmedKey(purchase))) {
      await finish(purchase)
      return true
    }
    const validation = await validationOf(purchase, getState().iapProduct.data)
    if (!validation || !inHand.has(transactionOf(purchase))) return false
    dispatch(validation)
    return true
  }

  async function deliver(purchase: StorePurchase) {
    // The store's sheet lay over the app: coming back from there is no new visit.
    dispatch(checkServiceClientOpen(true))
    const transaction = transactionOf(purchase)
    if (purchase.isPending || inHand.has(transaction)) return
    // The profile may be loaded anew, and tell of this pass, before the service's answer is here.
    inHand.set(transaction, {purchase, isNews: isNewPass()})
    const isTaken = await handToService(purchase).catch(() => false)
    if (!isTaken) inHand.delete(transaction)
  }

  /** What the member was buying in the app, if it is this. */
  function takeCurrentItem({productId}: StorePurchase) {
    const item = getState().currentIAPInfo
    if (String(item.id ?? item.productId) !== productId) return undefined
    dispatch(clearCurrentIAPInfo())
    return item
  }

  function completePack(purchase: StorePurchase) {
    const item = takeCurrentItem(purchase)
    if (item) reportToAttribution(item, purchase)
    if (packKindOf(purchase.productId) === 'superInvitation') setItemStorage('canShowSuperInvitation', 'true')
  }

  function completePass(purchase: StorePurchase, isNews = isNewPass()) {
    const {monprofil, currentCall} = getState()
    const item = takeCurrentItem(purchase)
    if (item) reportPass(item, purchase, isMan(monprofil.monprofil))
    onSendEventTrackingPaymentAmount().catch(() => {})
    if (Number(monprofil.monprofil.hasAndroidPromo) === Number(purchase.productId)) {
      LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.CONFIRM_PROMO_1_OFFER)
    }
    if (isNews && !currentCall.data?.call) NavigationService.navigate('CongratulationPayment')
  }

  /** The service has answered for the purchase of this transaction. */
  async function settle(transaction: unknown, isConfirmed: boolean) {
    const held = inHand.get(String(transaction))
    if (!held) return
    const {purchase, isNews} = held
    const letGo = () => inHand.delete(transactionOf(purchase))
    if (!isConfirmed) return letGo()
    await setItemStorage(confirmedKey(purchase), 'true')
    // A store that doesn't hear of it brings the purchase again, and is told then.
    finish(purchase).catch(letGo)
    if (packKindOf(purchase.productId)) completePack(purchase)
    else completePass(purchase, isNews)
    const uuid = await getItemStorage('uuid')
    if (uuid) dispatch(getMyProfile(Number(uuid)))
  }

  return {
    deliver,
    settle,
    /** The payment failed, or the member thought better of it. The screen that sells says so. */
    fail() {
      dispatch(checkServiceClientOpen(true))
      LogService.sendLogPaymentErrorEvent()
      dispatch(clearCurrentIAPInfo())
    },
    /** Nobody waits any more for what the service says to a member who has left. */
    forget: () => inHand.clear(),
  }
}
