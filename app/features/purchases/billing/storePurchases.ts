import type {Store} from 'redux'
import {getItemStorage, LogService, removeItemStorage, setItemStorage} from '#/app/config/appUtils'
import {NavigationService} from '#/app/navigation/appNavigation'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {displayError, displayTryAgain, PAID_NOT_CREDITED, PAID_REFUSED} from '#/core/store/actions/notices'
import {
  clearCurrentIAPInfo,
  type IapProductCatalogue,
  type PaidPurchase,
  setAwaitedPurchases,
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

export type AppStore = Pick<Store<RootState>, 'dispatch' | 'getState' | 'subscribe'>

const FIRST_PAUSE_MS = 5000
const LONGEST_PAUSE_MS = 10 * 60_000

/**
 * After so many refusals of a purchase that was made for this very member, people have to help. The first may have been
 * meant for the promo code, which is spent with it, and the store may not have told the service of the payment yet.
 */
const LAST_REFUSAL = 4

/** A service that is still checking says no at every press. What comes sooner than this counts as the same refusal. */
export const REFUSALS_APART_MS = 5 * 60_000

/** Before the service is asked again that has failed so many times. */
export const pauseAfter = (tries: number) => Math.min(FIRST_PAUSE_MS * 3 ** (tries - 1), LONGEST_PAUSE_MS)

const transactionOf = ({transactionId, purchaseToken = ''}: StorePurchase) => transactionId ?? purchaseToken

/** Stays on the phone while the service has confirmed a purchase that the store doesn't know to be finished. */
const confirmedKey = (purchase: StorePurchase) => `confirmedPurchase.${transactionOf(purchase)}` as const

/** Stays on the phone while the service refuses the purchase. */
const refusedKey = (purchase: StorePurchase) => `refusedPurchase.${transactionOf(purchase)}` as const

type Refusals = Pick<PaidPurchase, 'refusals' | 'refusedAt'>

const readRefusals = async (purchase: StorePurchase): Promise<Refusals> => ({
  refusals: 0,
  refusedAt: 0,
  ...JSON.parse((await getItemStorage(refusedKey(purchase))) ?? '{}'),
})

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
      packageName,
      productId,
      productType,
      token: proof,
      ...errand,
      ...(!isIos && {orderId: JSON.parse(transactionReceipt).orderId}),
      productAmount: Number(price.price) || 0,
      productCurrency: price.currency,
    })
  }

  const promoCode = (await getItemStorage('appliedPromoCode')) ?? ''
  if (isIos) return validatePurchaseIOS(proof, {promoCode, ...errand})
  return validatePurchaseAndroid({packageName, subscriptionID: productId, purchaseToken: proof, promoCode, ...errand})
}

/** Such a purchase doesn't keep the member from buying, once the service has refused it again at the press. */
const isRefused = ({isOwn, refusals}: PaidPurchase) => refusals >= (isOwn ? LAST_REFUSAL : 1)

const isUnderWay = (paid: PaidPurchase) => paid.stage !== 'credited' && !isRefused(paid)

/** For `isOwed`, where no pass is chosen. */
export const ANY_PASS = ''

/** One pass is enough for a member, whichever it is; of packs there may be several kinds. */
export const isSameNeed = (one: string, other: string) => one === other || !(packKindOf(one) || packKindOf(other))

const paidPasses = ({paidPurchases}: RootState) =>
  Object.values(paidPurchases).filter(({purchase}) => !packKindOf(purchase.productId))

/** Whether the member has paid for a pass, and the service was asked for it in vain. */
export const selectPassWaits = (state: RootState) => paidPasses(state).some(paid => isUnderWay(paid) && paid.tries > 0)

/** Whether the member has ordered a pass whose payment is still awaited. */
export const selectPassIsAwaited = ({awaitedPurchases}: RootState) =>
  awaitedPurchases.some(({productId}) => !packKindOf(productId))

/** Whether the member has paid for a pass that the service won't grant. */
export const selectPassIsRefused = (state: RootState) =>
  paidPasses(state).some(paid => paid.isOwn && paid.stage !== 'credited' && isRefused(paid))

/**
 * What members have paid in the phone's app store. The service gives them what they bought; only then is a purchase
 * finished with the store, which brings all others again at the next start. How far each is stands in `paidPurchases`.
 */
export function storePurchases({dispatch, getState, subscribe}: AppStore) {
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
    const [token, isTheirs, buyer, isConfirmed, kept] = await Promise.all([
      getItemStorage('token'),
      isForMember(purchase),
      buyerOf(purchase.accountToken),
      getItemStorage(confirmedKey(purchase)),
      readRefusals(purchase),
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
    const {isNews = isNewPass(), tries = 0, refusals, refusedAt} = {...kept, ...before}
    const paid = {purchase, isOwn: Boolean(buyer), isNews, tries, refusals, refusedAt, stage: 'asked'} as const
    hold(paid)
    const isToldAlready = isQuiet || isRefused(paid)
    const validation = await validationOf(purchase, getState().iapProduct.data, isToldAlready).catch(() => undefined)
    // The member may have left meanwhile.
    if (held(purchase)?.stage !== 'asked') return false
    if (validation) dispatch(validation)
    // The proof may come when the store brings it the next time. Until then it is paid all the same.
    else hold({...paid, stage: 'waiting', tries: tries + 1})
    return !isRefused(paid)
  }

  /** What the store still has of this member. It doesn't tell when nothing comes of a payment: that one is gone. */
  async function lookIntoStore() {
    const member = getState().sharedInfo.uuid
    const unfinished = await storeBilling.getUnfinished()
    const pending = unfinished.filter(({isPending}) => isPending)
    const areTheirs = await Promise.all(pending.map(isForMember))
    if (getState().sharedInfo.uuid !== member) return []
    const awaited = pending.filter((_, place) => areTheirs[place])
    if (awaited.length || getState().awaitedPurchases.length) dispatch(setAwaitedPurchases(awaited))
    return unfinished
  }

  /** The store brings a purchase. It may do so several times. */
  async function deliver(purchase: StorePurchase) {
    // The store's sheet lay over the app: coming back from there is no new visit.
    dispatch(checkServiceClientOpen(true))
    await bring(purchase, Boolean(held(purchase))).catch(() => false)
    if (purchase.isPending || getState().awaitedPurchases.length) await lookIntoStore().catch(() => [])
  }

  const answerFor = (purchase: StorePurchase) =>
    new Promise<PaidPurchase | undefined>(resolve => {
      const stop = subscribe(look)
      function look() {
        const paid = held(purchase)
        if (paid?.stage === 'asked') return
        stop()
        resolve(paid)
      }
      look()
    })

  /** A purchase that was refused so far is asked for once more: only another refusal lets the member pay again. */
  async function isStillOwed(purchase: StorePurchase) {
    const before = held(purchase)
    if (await bring(purchase, before && isRefused(before))) return true
    if (held(purchase)?.stage !== 'asked') return false
    const paid = await answerFor(purchase)
    if (paid?.stage === 'waiting') dispatch(paid.isOwn ? displayError(PAID_NOT_CREDITED) : displayTryAgain())
    return Boolean(paid) && paid?.stage !== 'refused'
  }

  /**
   * Whether the member has paid for this in the store already and is still to get it. If so, the service is asked for it
   * again, and nothing else must be paid.
   */
  async function isOwed(productId: string) {
    const known = Object.values(getState().paidPurchases).filter(({stage}) => stage !== 'credited')
    const paid = [...known.map(({purchase}) => purchase), ...(await lookIntoStore().catch(() => []))]
      .filter(purchase => isSameNeed(purchase.productId, productId))
      .map(purchase => [transactionOf(purchase), purchase] as const)
    const answers = await Promise.all(
      [...new Map(paid).values()].map(purchase => isStillOwed(purchase).catch(() => false)),
    )
    return answers.some(Boolean)
  }

  function askAgainLater(purchase: StorePurchase, tries: number) {
    const timer = setTimeout(() => {
      timers.delete(timer)
      const now = held(purchase)
      if (now && now.stage !== 'asked' && now.tries === tries) bring(purchase, true).catch(() => false)
    }, pauseAfter(tries))
    timers.add(timer)
  }

  /** The service has answered for the purchase of this transaction. */
  async function settle(transaction: unknown, isConfirmed: boolean, isRefusal = false) {
    const paid = getState().paidPurchases[String(transaction)]
    if (paid?.stage !== 'asked') return
    const {purchase, isNews = isNewPass()} = paid
    if (!isConfirmed) {
      const isNewRefusal = isRefusal && Math.abs(Date.now() - paid.refusedAt) >= REFUSALS_APART_MS
      const refused: Refusals | false = isNewRefusal && {refusals: paid.refusals + 1, refusedAt: Date.now()}
      const now = {...paid, ...refused, tries: paid.tries + 1}
      hold({...now, stage: isRefusal ? 'refused' : 'waiting'})
      if (refused && paid.isOwn) setItemStorage(refusedKey(purchase), JSON.stringify(refused))
      if (paid.isOwn || !isRefused(now)) askAgainLater(purchase, now.tries)
      if (paid.isOwn && isRefused(now) && !isRefused(paid)) dispatch(displayError(PAID_REFUSED))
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
    lookIntoStore,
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
