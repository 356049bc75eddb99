import type {Store} from 'redux'
import {getItemStorage, LogService, removeItemStorage, setItemStorage} from '#/app/helpers/appUtils'
import {interrupt, NavigationService} from '#/app/navigation/appNavigation'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {
  displayError,
  displaySuccess,
  displayTryAgain,
  PAID_NOT_CREDITED,
  PAID_REFUSED,
} from '#/core/store/actions/notices'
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
import {forgetPromoCode} from '../promotions/promoCodes'
import {claimTo, keepClaim} from './accountToken'
import {isRefused, isSameNeed, isUnderWay} from './orderStates'
import {reportSale} from './saleReports'
import {hasBestPass} from './storeCatalogue'
import {packKindOf, priceOfPack} from './storePrices'

export type AppStore = Pick<Store<RootState>, 'dispatch' | 'getState' | 'subscribe'>

const FIRST_PAUSE_MS = 5000
const LONGEST_PAUSE_MS = 10 * 60_000

/**
 * While the service is still checking a payment, it refuses at every press. Refusals closer together than this count as
 * one.
 */
export const REFUSALS_APART_MS = 5 * 60_000

/** The pause before the service is asked again, after `tries` failures. In milliseconds. */
export const pauseAfter = (tries: number) => Math.min(FIRST_PAUSE_MS * 3 ** (tries - 1), LONGEST_PAUSE_MS)

const transactionOf = ({transactionId, purchaseToken = ''}: StorePurchase) => transactionId ?? purchaseToken

/** On the phone from the service's confirmation of a purchase until the purchase is finished with the store. */
const confirmedKey = (purchase: StorePurchase) => `confirmedPurchase.${transactionOf(purchase)}` as const

/** On the phone while the service refuses the purchase. */
const refusedKey = (purchase: StorePurchase) => `refusedPurchase.${transactionOf(purchase)}` as const

/** Whether the member gets the purchase without asking for it. */
const isDue = async (purchase: StorePurchase) => ['own', 'open'].includes(await claimTo(purchase))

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
  // The price is only for statistics, so a purchase is validated without one too.
  return {price: product ? priceOfPack(product) : 0, currency: product?.currency ?? ''}
}

/** The action that sends the store's receipt to the service; undefined if there is no receipt. */
async function validationOf(
  purchase: StorePurchase,
  catalogue: IapProductCatalogue | null,
  told: {isQuiet: boolean; wasRefused: boolean},
) {
  const {productId, transactionReceipt, purchaseToken} = purchase
  const isIos = device.os === 'ios'
  const proof = isIos ? transactionReceipt : purchaseToken
  if (!proof) return undefined
  const errand = {transactionId: transactionOf(purchase), ...told}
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

/**
 * Purchases that members have paid in the phone's app store. The service credits them, and only then are they finished
 * with the store. The store delivers all unfinished purchases again at the next start. `paidPurchases` holds the stage
 * of each.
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

  /** False for the renewal of a pass that the member already has; undefined while that isn't known. */
  function isNewPass() {
    const {monprofil, sharedInfo} = getState()
    if (monprofil.monprofil.uuid) return !hasBestPass({monprofil})
    // Before the profile is loaded, the session knows who has no pass at all.
    return sharedInfo.uuid && !sharedInfo.premium ? true : undefined
  }

  /** Sends a paid purchase to the service. Returns whether the signed-in member still has to receive it. */
  async function bring(purchase: StorePurchase, isQuiet = false) {
    if (purchase.isPending) return false
    // While nobody is signed in, the purchase waits for the next sign-in.
    const [token, claim, isConfirmed, kept] = await Promise.all([
      getItemStorage('token'),
      claimTo(purchase),
      getItemStorage(confirmedKey(purchase)),
      readRefusals(purchase),
    ])
    if (!token || claim === 'none') return false
    const before = held(purchase)
    if (before?.stage === 'asked') {
      // A quiet request is under way, which shows no message. The member's press needs one.
      if (before.tries && !isQuiet && isUnderWay(before)) dispatch(displayError(PAID_NOT_CREDITED))
      return isUnderWay(before)
    }
    if (before?.stage === 'credited') return false
    if (isConfirmed) {
      await finish(purchase)
      return false
    }
    // Determined before the request: the profile may be reloaded, already with this pass, before the answer arrives.
    const {isNews = isNewPass(), tries = 0, refusals, refusedAt} = {...kept, ...before}
    const paid = {purchase, isOwn: claim === 'own', isNews, tries, refusals, refusedAt, stage: 'asked'} as const
    hold(paid)
    const told = {isQuiet: isQuiet || isRefused(paid), wasRefused: refusals > 0 || Boolean(purchase.isReceiptOld)}
    const validation = await validationOf(purchase, getState().iapProduct.data, told).catch(() => undefined)
    // The member may have signed out meanwhile.
    if (held(purchase)?.stage !== 'asked') return false
    if (validation) dispatch(validation)
    else {
      // There is no receipt yet. Until it arrives, the purchase still counts as paid.
      settle(transactionOf(purchase), false)
      if (!told.isQuiet) dispatch(displayError(PAID_NOT_CREDITED))
    }
    return !isRefused(paid)
  }

  /**
   * Returns the store's unfinished purchases, and updates the awaited payments of this member. The store doesn't report
   * a failed payment: it is only missing from the list.
   */
  async function lookIntoStore() {
    const member = getState().sharedInfo.uuid
    const unfinished = await storeBilling.getUnfinished()
    const pending = unfinished.filter(({isPending}) => isPending)
    const areDue = await Promise.all(pending.map(isDue))
    if (getState().sharedInfo.uuid !== member) return []
    const awaited = pending.filter((_, place) => areDue[place])
    if (awaited.length || getState().awaitedPurchases.length) dispatch(setAwaitedPurchases(awaited))
    return unfinished
  }

  /** Called when the store delivers a purchase, which may happen several times for the same one. */
  async function deliver(purchase: StorePurchase) {
    // The store's sheet covered the app: returning from it is no new visit.
    dispatch(checkServiceClientOpen(true))
    if (await isDue(purchase)) await bring(purchase, Boolean(held(purchase))).catch(() => false)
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

  /** Asks the service once more for a refused purchase. Only another refusal lets the member pay again. */
  async function isStillOwed(purchase: StorePurchase) {
    const before = held(purchase)
    if (await bring(purchase, before && isRefused(before))) return true
    const stage = held(purchase)?.stage
    if (!stage || stage === 'credited') return false
    const paid = await answerFor(purchase)
    if (paid?.stage === 'waiting') dispatch(paid.isOwn ? displayError(PAID_NOT_CREDITED) : displayTryAgain())
    return Boolean(paid) && paid?.stage !== 'refused'
  }

  /**
   * Whether the member has paid for this in the store already and hasn't received it yet. If so, the service is asked
   * for it again, and the member must not pay for anything else.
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

  /** The store may have a newer receipt for a purchase that was delivered earlier. */
  async function asInStore(purchase: StorePurchase) {
    const unfinished = await storeBilling.getUnfinished().catch(() => [])
    return unfinished.find(other => transactionOf(other) === transactionOf(purchase)) ?? purchase
  }

  function askAgainLater(paid: PaidPurchase) {
    const {purchase, tries, refusals} = paid
    // Another member may have bought it outside the app.
    if (!paid.isOwn && isRefused(paid)) return
    // The plans say what becomes of a refused pass. For a pack only the second answer does.
    const isQuiet = tries > 1 || !refusals || !packKindOf(purchase.productId)
    const timer = setTimeout(async () => {
      const sold = await asInStore(purchase)
      const now = held(purchase)
      // `rest` was called meanwhile.
      if (!timers.delete(timer)) return
      if (now && now.stage !== 'asked' && now.tries === tries) bring(sold, isQuiet).catch(() => false)
    }, pauseAfter(tries))
    timers.add(timer)
  }

  /** The service has answered for the purchase of this transaction. */
  async function settle(transaction: unknown, isConfirmed: boolean, isDenied = false) {
    const paid = getState().paidPurchases[String(transaction)]
    if (paid?.stage !== 'asked') return
    const {purchase, isNews = isNewPass()} = paid
    if (!isConfirmed) {
      const isRefusal = isDenied && !purchase.isReceiptOld
      const isNewRefusal = isRefusal && Math.abs(Date.now() - paid.refusedAt) >= REFUSALS_APART_MS
      const refused: Refusals | false = isNewRefusal && {refusals: paid.refusals + 1, refusedAt: Date.now()}
      const now = {...paid, ...refused, tries: paid.tries + 1}
      hold({...now, stage: isRefusal ? 'refused' : 'waiting'})
      if (refused && paid.isOwn) setItemStorage(refusedKey(purchase), JSON.stringify(refused))
      askAgainLater(now)
      if (paid.isOwn && isRefused(now) && !isRefused(paid)) dispatch(displayError(PAID_REFUSED))
      return
    }
    hold({...paid, stage: 'credited'})
    await setItemStorage(confirmedKey(purchase), 'true')
    await keepClaim(purchase)
    // If this fails, the store delivers the purchase again, and it is finished then.
    finish(purchase).catch(() => dispatch(setPaidPurchase(transactionOf(purchase))))
    reportSale({dispatch, getState}, purchase)
    const isForPass = !packKindOf(purchase.productId)
    if (isForPass) forgetPromoCode(dispatch)
    if (isForPass && isNews) {
      if (getState().currentCall.data?.call) dispatch(displaySuccess('payment_success'))
      // The dialog about the awaited payment may still be open.
      else interrupt(() => NavigationService.navigate('CongratulationPayment'))
    }
    const uuid = await getItemStorage('uuid')
    if (uuid) dispatch(getMyProfile(Number(uuid)))
  }

  return {
    deliver,
    lookIntoStore,
    isOwed,
    settle,
    /** The payment failed or was cancelled. `buyInStore` has already shown any message. */
    fail() {
      dispatch(checkServiceClientOpen(true))
      LogService.sendLogPaymentErrorEvent()
      dispatch(clearCurrentIAPInfo())
    },
    /** Stops the timers that ask the service again. */
    rest() {
      for (const timer of timers) clearTimeout(timer)
      timers.clear()
    },
  }
}
