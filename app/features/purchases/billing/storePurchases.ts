import type {Store} from 'redux'
import {getItemStorage, LogService, removeItemStorage, setItemStorage} from '#/app/config/appUtils'
import {NavigationService} from '#/app/navigation/appNavigation'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {
  clearCurrentIAPInfo,
  type IapProductCatalogue,
  type PaidPurchase,
  setPaidPurchase,
  validateIapProduct,
  validatePurchaseAndroid,
  validatePurchaseIOS,
} from '#/core/store/actions/purchases'
import {checkServiceClientOpen} from '#/core/store/actions/session'
import type {RootState} from '#/core/store/rootReducer'
import {device} from '#/platform/device'
import {type StorePurchase, storeBilling} from '#/platform/payments/storeBilling'
import {buyerOf, isForMember} from './accountToken'
import {reportSale} from './saleReports'
import {hasBestPass} from './storeCatalogue'
import {packKindOf, priceOfPack} from './storePrices'

type AppStore = Pick<Store<RootState>, 'dispatch' | 'getState'>

const FIRST_PAUSE_MS = 5000
const LONGEST_PAUSE_MS = 10 * 60_000

/** Before the service is asked again that has failed so many times. */
export const pauseAfter = (tries: number) => Math.min(FIRST_PAUSE_MS * 3 ** (tries - 1), LONGEST_PAUSE_MS)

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
async function validationOf(purchase: StorePurchase, catalogue: IapProductCatalogue | null, isQuiet: boolean) {
  const {productId, transactionReceipt, purchaseToken} = purchase
  const isIos = device.os === 'ios'
  const proof = isIos ? transactionReceipt : purchaseToken
  if (!proof) return undefined
  const errand = {transactionId: transactionOf(purchase), isQuiet}
  const packageName = device.bundleId()

  const productType = packKindOf(productId)
  if (productType) {
    const price = await packPrice(productId, catalogue)
    return validateIapProduct(device.os, {
      ...{packageName, productId, productType, token: proof, ...errand},
      ...(!isIos && {orderId: JSON.parse(transactionReceipt).orderId}),
      productAmount: Number(price.price) || 0,
      productCurrency: price.currency,
    })
  }

  const promoCode = (await getItemStorage('appliedPromoCode')) ?? ''
  if (isIos) return validatePurchaseIOS(proof, {promoCode, ...errand})
  return validatePurchaseAndroid({packageName, subscriptionID: productId, purchaseToken: proof, promoCode, ...errand})
}

const isUnderWay = ({stage}: PaidPurchase) => stage === 'asked' || stage === 'waiting'

/** For `isOwed`, where no pass is chosen. */
export const ANY_PASS = ''

/** One pass is enough for a member, whichever it is; of packs there may be several kinds. */
const isSameNeed = (one: string, other: string) => one === other || !(packKindOf(one) || packKindOf(other))

/** Whether the member has paid for a pass, and the service was asked for it in vain. */
export const selectPassWaits = ({paidPurchases}: RootState) =>
  Object.values(paidPurchases).some(paid => isUnderWay(paid) && paid.tries > 0 && !packKindOf(paid.purchase.productId))

/**
 * What members have paid in the phone's app store. The service gives them what they bought; only then is a purchase
 * finished with the store, which brings all others again at the next start. How far each is stands in `paidPurchases`.
 */
export function storePurchases({dispatch, getState}: AppStore) {
  const timers = new Set<ReturnType<typeof setTimeout>>()
  const held = (purchase: StorePurchase) => getState().paidPurchases[transactionOf(purchase)]
  const hold = (purchase: StorePurchase, paid?: Omit<PaidPurchase, 'purchase'>) =>
    dispatch(setPaidPurchase(transactionOf(purchase), paid && {...paid, purchase}))

  async function finish(purchase: StorePurchase) {
    await storeBilling.finishTransaction(purchase, Boolean(packKindOf(purchase.productId)))
    removeItemStorage(confirmedKey(purchase))
  }

  /** False for the renewal of a pass that the member has already; undefined while nothing tells. */
  function isNewPass() {
    const {monprofil, sharedInfo} = getState()
    if (monprofil.monprofil.uuid) return !hasBestPass({monprofil})
    // Before the profile is loaded, the session knows who has no pass at all.
    return sharedInfo.uuid && !sharedInfo.premium ? true : undefined
  }

  /** Hands a paid purchase to the service, and says whether the member who is signed in has still to get it. */
  async function bring(purchase: StorePurchase, isQuiet = false) {
    if (purchase.isPending) return false
    // While nobody is signed in, the purchase waits for the next sign-in.
    const [token, isTheirs, buyer, isConfirmed] = await Promise.all([
      getItemStorage('token'),
      isForMember(purchase),
      buyerOf(purchase.accountToken),
      getItemStorage(confirmedKey(purchase)),
    ])
    if (!token || !isTheirs) return false
    const before = held(purchase)
    if (before?.stage === 'asked') return true
    if (before?.stage === 'credited') return false
    if (isConfirmed) {
      await finish(purchase)
      return false
    }
    // The profile may be loaded anew, and tell of this pass, before the service's answer is here.
    const {isNews = isNewPass(), tries = 0} = before ?? {}
    const paid = {isOwn: Boolean(buyer), isNews}
    hold(purchase, {...paid, stage: 'asked', tries})
    const validation = await validationOf(purchase, getState().iapProduct.data, isQuiet).catch(() => undefined)
    // The member may have left meanwhile.
    if (held(purchase)?.stage !== 'asked') return false
    if (validation) dispatch(validation)
    // The proof may come when the store brings it the next time. Until then it is paid all the same.
    else hold(purchase, {...paid, stage: 'waiting', tries: tries + 1})
    return true
  }

  /** The store brings a purchase. It may do so several times. */
  async function deliver(purchase: StorePurchase) {
    // The store's sheet lay over the app: coming back from there is no new visit.
    dispatch(checkServiceClientOpen(true))
    await bring(purchase, Boolean(held(purchase))).catch(() => false)
  }

  /**
   * Asked by every way to buy, before anything is sold: whether the member has paid for this in the store already and
   * is still to get it. If so, the service is asked for it again, and nothing else must be paid.
   */
  async function isOwed(productId: string) {
    const unfinished = await storeBilling.getUnfinished().catch(() => [])
    const known = Object.values(getState().paidPurchases)
    const isRefused = (purchase: StorePurchase) => held(purchase)?.stage === 'refused'
    const paid = [...known.filter(isUnderWay).map(({purchase}) => purchase), ...unfinished]
      .filter(purchase => isSameNeed(purchase.productId, productId) && !isRefused(purchase))
      .map(purchase => [transactionOf(purchase), purchase] as const)
    const answers = await Promise.all([...new Map(paid).values()].map(purchase => bring(purchase).catch(() => false)))
    return answers.some(Boolean)
  }

  function askAgainLater(purchase: StorePurchase, tries: number) {
    const timer = setTimeout(() => {
      timers.delete(timer)
      const now = held(purchase)
      if (now?.stage === 'waiting' && now.tries === tries) bring(purchase, true).catch(() => false)
    }, pauseAfter(tries))
    timers.add(timer)
  }

  /** The service has answered for the purchase of this transaction. */
  async function settle(transaction: unknown, isConfirmed: boolean, isRefused = false) {
    const paid = getState().paidPurchases[String(transaction)]
    if (paid?.stage !== 'asked') return
    const {purchase, isNews = isNewPass()} = paid
    if (!isConfirmed) {
      const tries = paid.tries + 1
      const isNobodys = isRefused && !paid.isOwn
      hold(purchase, {...paid, tries, stage: isNobodys ? 'refused' : 'waiting'})
      if (!isNobodys) askAgainLater(purchase, tries)
      return
    }
    hold(purchase, {...paid, stage: 'credited'})
    await setItemStorage(confirmedKey(purchase), 'true')
    // A store that doesn't hear of it brings the purchase again, and is told then.
    finish(purchase).catch(() => hold(purchase))
    reportSale({dispatch, getState}, purchase)
    const isForPass = !packKindOf(purchase.productId)
    if (isForPass && isNews && !getState().currentCall.data?.call) NavigationService.navigate('CongratulationPayment')
    const uuid = await getItemStorage('uuid')
    if (uuid) dispatch(getMyProfile(Number(uuid)))
  }

  return {
    deliver,
    isOwed,
    settle,
    /** The payment failed, or the member thought better of it. The screen that sells says so. */
    fail() {
      dispatch(checkServiceClientOpen(true))
      LogService.sendLogPaymentErrorEvent()
      dispatch(clearCurrentIAPInfo())
    },
    /** Asks for nothing by itself any more. */
    rest() {
      for (const timer of timers) clearTimeout(timer)
      timers.clear()
    },
  }
}
