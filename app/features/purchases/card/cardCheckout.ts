import {delay, removeItemStorage, setItemStorage} from '#/app/helpers/appUtils'
import {isFailure, messageOf} from '#/core/api/outcome'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {deviceStorage} from '#/core/config/deviceStorage'
import {
  createPaymentIntent,
  createPaymentIntentProduction,
  resetExternalTransactionToken,
  resetPaymentIntent,
  resetPaymentIntentProduction,
  updatePaymentIntentProductionSuccess,
  updatePaymentIntentSuccess,
} from '#/core/store/actions/cardPayments'
import {device} from '#/platform/device'
import {cardPayment} from '#/platform/payments/cardPayment'
import {objectionTo} from '../billing/objectionTo'
import {storeCountry} from '../billing/storeCatalogue'
import type {AppStore} from '../billing/storePurchases'
import {type CardItem, type CardProblem, failureText, isFreeTrial, isPass, problemOf} from './cardRules'
import {bringToEnd, type Intent, type OpenPayment, openPaymentKey, readOpenPayment, updateIntent} from './openPayments'

/** Without a `problem` the member has paid. `isDeclined`: the payment provider refused the card. */
export interface CardOutcome {
  problem?: CardProblem
  isDeclined?: boolean
}

/** One way to charge or record a card. `prepare` returns whether an intent is available. */
interface Way {
  prepare(): Promise<boolean>
  /** `findProblem` is called just before the card is charged. It isn't called if an earlier press has already paid. */
  pay(billing: {country: string}, findProblem: () => Promise<CardProblem | undefined>): Promise<CardOutcome>
}

const UNAVAILABLE = {problem: {key: 'error_service_unavailable'}}
const TRIES = 3
const PAUSE_MS = 3000
/** The reason given for cancelling an intent when the app was closed before the provider answered. */
const INTERRUPTED = 'Unknown - interrupted'

/** Charges the card for an item. An intent is charged at most once, which keeps a member from paying twice. */
function byPaymentIntent({dispatch, getState, subscribe}: AppStore, item: CardItem): Way {
  const pass = String(item.id)
  const isPack = !isPass(item)
  const openKey = openPaymentKey(getState().sharedInfo.uuid, {item: pass, isPack})
  const slice = () => getState()[isPack ? 'stripePaymentProduction' : 'stripePayment']
  const keep = isPack ? updatePaymentIntentProductionSuccess : updatePaymentIntentSuccess
  /** The id of an intent that must not be used any more. The slice holds it until the next one arrives. */
  let givenUp: string | undefined
  let creating: Promise<void> | undefined

  function held(): Intent | undefined {
    const {id, client_secret: secret} = slice().data?.paymentIntent ?? {}
    return id && secret && id !== givenUp ? {id, secret, item: pass, isPack} : undefined
  }

  function create() {
    creating ??= new Promise<void>(resolve => {
      let hasBegun = false
      const stop = subscribe(() => {
        if (slice().isFetching) hasBegun = true
        else if (hasBegun) {
          stop()
          creating = undefined
          resolve()
        }
      })
      const params = {pass, referer: device.os}
      dispatch(isPack ? createPaymentIntentProduction({...params, isProduction: true}) : createPaymentIntent(params))
    })
    return creating
  }

  async function prepare() {
    const intent = held()
    const madeFor = Number(slice().data?.paymentIntent?.pass_id)
    if (intent && madeFor && madeFor !== Number(pass)) {
      const reply = await updateIntent(intent, false)
      if (isFailure(reply)) givenUp = intent.id
      else dispatch(keep(reply))
    }
    if (!held()) await create()
    return Boolean(held())
  }

  async function clearUp(payment: OpenPayment) {
    const state = await bringToEnd(payment)
    if (state === 'open') return state
    removeItemStorage(openKey)
    givenUp = payment.id
    return state
  }

  async function confirm(intent: Intent, billing: {country: string}) {
    // Saved first, because the phone may close the app while the member is on the bank's page.
    await deviceStorage.setItem(openKey, JSON.stringify({...intent, failure: INTERRUPTED}))
    const {error} = await cardPayment.confirmPayment(intent.secret, billing)
    if (!error) {
      removeItemStorage(openKey)
      return {}
    }
    const payment = {...intent, failure: failureText(error)}
    await setItemStorage(openKey, JSON.stringify(payment))
    const end = await clearUp(payment)
    if (end === 'paid') return {}
    if (end === 'cancelled') create()
    return {problem: problemOf(error), isDeclined: true}
  }

  const pay: Way['pay'] = async (billing, findProblem) => {
    const earlier = await readOpenPayment(openKey)
    const end = earlier && (await clearUp(earlier))
    if (end === 'paid') return {}
    const problem = await findProblem()
    if (problem) return {problem}
    if (earlier) {
      // An intent for another pass would take another amount than the form shows.
      if (end === 'open') return earlier.item === pass ? confirm(earlier, billing) : UNAVAILABLE
      await prepare()
    }
    await creating
    const intent = held()
    if (!intent) {
      create()
      return UNAVAILABLE
    }
    const reply = await updateIntent(intent, true)
    if (isFailure(reply)) {
      // The provider hasn't received this intent, so the card can't have been charged.
      givenUp = intent.id
      create()
      return {problem: {key: messageOf(reply)}}
    }
    if (reply.paymentIntent?.client_secret) dispatch(keep(reply))
    return confirm(held() ?? intent, billing)
  }

  return {prepare, pay}
}

/** An offer that is free at first: the card is only recorded. */
function bySetupIntent({getState}: AppStore, item: CardItem): Way {
  let secret: string | undefined

  async function prepare() {
    const request = {
      offerid: String(item.id),
      referer: device.os,
      store_country: await storeCountry(),
      promo_code: getState().appliedPromoCode.code || undefined,
    }
    const reply = await VelunoraClient.getInstance()
      .createSetupIntent(request)
      .catch(() => undefined)
    secret ??= reply?.setupIntent?.client_secret
    return Boolean(secret)
  }

  const pay: Way['pay'] = async (billing, findProblem) => {
    const asked = secret
    if (asked && (await cardPayment.stateOf(asked)) === 'paid') return {}
    const problem = await findProblem()
    if (problem) return {problem}
    if (!asked) {
      prepare()
      return UNAVAILABLE
    }
    const {error} = await cardPayment.confirmSetup(asked, billing)
    return error && (await cardPayment.stateOf(asked)) !== 'paid' ? {problem: problemOf(error)} : {}
  }

  return {prepare, pay}
}

/** The payment of one item by card, from the opening of the form to its closing. */
export function cardCheckout(store: AppStore, item: CardItem) {
  const isFree = isFreeTrial(item)
  const way = (isFree ? bySetupIntent : byPaymentIntent)(store, item)
  let isWanted = true
  let payment: Promise<CardOutcome> | undefined

  /**
   * Checked again, because the member may have received a pass since the form opened, for example from the phone's
   * store.
   */
  async function findProblem() {
    const key = await objectionTo(store, String(item.id))
    return key ? {key} : undefined
  }

  async function tryAgain() {
    for (let tries = 1; tries < TRIES; tries++) {
      await delay(PAUSE_MS)
      if (!isWanted || (await way.prepare())) return
    }
  }

  return {
    isFree,
    /** Resolves after the first attempt to get an intent. A few more follow; after those only `pay` tries again. */
    async open() {
      if (!(await way.prepare())) tryAgain()
    },
    /** While a payment runs, and after it has succeeded, another call returns the same outcome. */
    pay(country: string) {
      isWanted = false
      payment ??= way
        .pay({country}, findProblem)
        // If the phone can't save the open payment, no payment is started.
        .catch((): CardOutcome => UNAVAILABLE)
        .then(outcome => {
          if (outcome.problem) payment = undefined
          return outcome
        })
      return payment
    },
    close() {
      isWanted = false
      store.dispatch(resetExternalTransactionToken())
      store.dispatch(resetPaymentIntent())
      store.dispatch(resetPaymentIntentProduction())
    },
  }
}
