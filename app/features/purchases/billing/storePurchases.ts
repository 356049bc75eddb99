import type {Store} from 'redux'
import {getItemStorage, LogService, removeItemStorage, setItemStorage} from '#/app/config/appUtils'
import {NavigationService} from '#/app/navigation/appNavigation'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {displayError, PAID_NOT_CREDITED, PAID_REFUSED} from '#/core/store/actions/notices'
import {
  clearCurrentIAPInfo,
  type IapProductCatalogue,
  type PaidPurchase,
  setPaidPurchase,
  validateIapProduct,
  validatePurchaseAndroid,
  validatePurchaseIOS,
} from '#/core/store/actions/purchases'
import {checkServiceClientOpen} from '#/core/store/actions/support'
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

/**
 * So many reasons against a purchase that was made for this very member are final. The first may have been meant for
 * the promo code, which is spent with it, and the store may not have told the service of the payment yet.
 */
const LAST_REFUSAL = 4

/** Before the service is asked again that has failed so many times. */
export const pauseAfter = (tries: number) => Math.min(FIRST_PAUSE_MS * 3 ** (tries - 1), LONGEST_PAUSE_MS)

const transactionOf = ({transactionId, purchaseToken = ''}: StorePurchase) => transactionId ?? purchaseToken

/** Stays on the phone while the service has confirmed a purchase that the store doesn't know to be finished. */
const confirmedKey = (purchase: StorePurchase) => `confirmedPurchase.${transactionOf(purchase)}` as const

/** Stays on the phone once the member who paid has been told that the service won't grant the purchase. */
const refusedKey = (purchase: StorePurchase) => `refusedPurchase.${transactionOf(purchase)}` as const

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

/** The service is asked for such a purchase only when the store brings it, and nothing keeps the member from buying. */
const isRefused = ({isOwn, refusals}: PaidPurchase) => refusals >= (isOwn ? LAST_REFUSAL : 1)

const isUnderWay = (paid: PaidPurchase) => paid.stage !== 'credited' && !isRefused(paid)

/** For `isOwed`, where no pass is chosen. */
export const ANY_PASS = ''

/** One pass is enough for a member, whichever it is; of packs there may be several kinds. */
const isSameNeed = (one: string, other: string) => one === other || !(packKindOf(one) || packKindOf(other))

const paidPasses = ({paidPurchases}: RootState) =>
  Object.values(paidPurchases).filter(({purchase}) => !packKindOf(purchase.productId))

/** Whether the member has paid for a pass, and the service was asked for it in vain. */
export const selectPassWaits = (state: RootState) => paidPasses(state).some(paid => isUnderWay(paid) && paid.tries > 0)

/** Whether the member has paid for a pass that the service won't grant. */
export const selectPassIsRefused = (state: RootState) =>
  paidPasses(state).some(paid => paid.isOwn && paid.stage !== 'credited' && isRefused(paid))

/**
 * What members have paid in the phone's app store. The service gives them what they bought; only then is a purchase
 * finished with the store, which brings all others again at the next start. How far each is stands in `paidPurchases`.
 */
export function storePurchases({dispatch, getState}: AppStore) {
  const timers = new Set<ReturnType<typeof setTimeout>>()
  const held = (purchase: StorePurchase) => getState().paidPurchases[transactionOf(purchase)]
  const hold = (paid: PaidPurchase) => dispatch(setPaidPurchase(transactionOf(paid.purchase), paid))

  async function finish(purchase: StorePurchase) {
    await storeBilling.finishTransaction(purchase, Boolean(packKindOf(purchase.productId)))
    removeItemStorage(confirmedKey(purchase))
    removeItemStorage(refusedKey(purchase))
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
    const [token, isTheirs, buyer, isConfirmed, wasRefused] = await Promise.all([
      getItemStorage('token'),
      isForMember(purchase),
      buyerOf(purchase.accountToken),
      getItemStorage(confirmedKey(purchase)),
      getItemStorage(refusedKey(purchase)),
    ])
    if (!token || !isTheirs) return false
    const before = held(purchase)
    if (before?.stage === 'asked') {
      // A press that meets a quiet question would get no answer at all.
      if (before.tries && !isQuiet && isUnderWay(before)) dispatch(displayError(PAID_NOT_CREDITED))
      return isUnderWay(before)
    }
    if (before?.stage === 'credited') return false
    if (isConfirmed) {
      await finish(purchase)
      return false
    }
    // The profile may be loaded anew, and tell of this pass, before the service's answer is here.
    const {isNews = isNewPass(), tries = 0, refusals = wasRefused ? LAST_REFUSAL : 0} = before ?? {}
    const paid = {purchase, isOwn: Boolean(buyer), isNews, tries, refusals, stage: 'asked'} as const
    hold(paid)
    const isToldAlready = isQuiet || Boolean(wasRefused)
    const validation = await validationOf(purchase, getState().iapProduct.data, isToldAlready).catch(() => undefined)
    // The member may have left meanwhile.
    if (held(purchase)?.stage !== 'asked') return false
    if (validation) dispatch(validation)
    // The proof may come when the store brings it the next time. Until then it is paid all the same.
    else hold({...paid, stage: 'waiting', tries: tries + 1})
    return !isRefused(paid)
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
    const refused = known.filter(isRefused).map(({purchase}) => transactionOf(purchase))
    const paid = [...known.filter(isUnderWay).map(({purchase}) => purchase), ...unfinished]
      .filter(purchase => isSameNeed(purchase.productId, productId) && !refused.includes(transactionOf(purchase)))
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
  async function settle(transaction: unknown, isConfirmed: boolean, hasReason = false) {
    const paid = getState().paidPurchases[String(transaction)]
    if (paid?.stage !== 'asked') return
    const {purchase, isNews = isNewPass()} = paid
    if (!isConfirmed) {
      const now = {...paid, tries: paid.tries + 1, refusals: paid.refusals + Number(hasReason)}
      hold({...now, stage: 'waiting'})
      if (!isRefused(now)) askAgainLater(purchase, now.tries)
      else if (paid.isOwn && !isRefused(paid)) {
        setItemStorage(refusedKey(purchase), 'true')
        dispatch(displayError(PAID_REFUSED))
      }
      return
    }
    hold({...paid, stage: 'credited'})
    await setItemStorage(confirmedKey(purchase), 'true')
    // A store that doesn't hear of it brings the purchase again, and is told then.
    finish(purchase).catch(() => dispatch(setPaidPurchase(transactionOf(purchase))))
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
    /** The payment failed, or the member thought better of it. `buyInStore` has told what there is to tell. */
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
