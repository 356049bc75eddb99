import type {Store} from 'redux'
import {delay, getItemStorage} from '#/app/config/appUtils'
import {isFailure, messageOf} from '#/core/api/outcome'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {
  createPaymentIntent,
  createPaymentIntentProduction,
  resetExternalTransactionToken,
  resetPaymentIntent,
  resetPaymentIntentProduction,
  updatePaymentIntentProductionSuccess,
  updatePaymentIntentSuccess,
} from '#/core/store/actions/payments'
import type {RootState} from '#/core/store/rootReducer'
import {type CardError, cardPayment} from '#/platform/cardPayment'
import {device} from '#/platform/device'
import {type CardItem, type CardProblem, failureText, isPass, problemOf} from './cardRules'

type AppStore = Pick<Store<RootState>, 'dispatch' | 'getState' | 'subscribe'>

/** Without a problem the member has paid. `isDeclined`: the provider was asked, and said no. */
export interface CardOutcome {
  problem?: CardProblem
  isDeclined?: boolean
}

/** One way to take a card. `prepare` says whether an intent is at hand; neither rejects. */
interface Way {
  prepare(): Promise<boolean>
  pay(billing: {country: string}): Promise<CardOutcome>
}

interface Intent {
  id: string
  secret: string
}

const UNAVAILABLE = {problem: {key: 'error_service_unavailable'}}
const TRIES = 3
const PAUSE_MS = 3000

const client = () => VelunoraClient.getInstance()
const storeCountry = async () => (await getItemStorage('countryCodeGoogleAccount')) ?? ''

/**
 * Intents that ended with an error and that the service has not cancelled, by member and item. The money may have been
 * taken all the same, so no other intent is paid in their place, even when the form is opened anew.
 */
const doubts = new Map<string, {intent: Intent; error: CardError}>()

/** An item that costs something. An intent is charged once at most: that is what keeps a member from paying twice. */
function byPaymentIntent({dispatch, getState, subscribe}: AppStore, item: CardItem): Way {
  const pass = String(item.id)
  const isPack = !isPass(item)
  const doubtKey = `${getState().sharedInfo.uuid} ${pass}`
  const slice = () => getState()[isPack ? 'stripePaymentProduction' : 'stripePayment']
  const keep = isPack ? updatePaymentIntentProductionSuccess : updatePaymentIntentSuccess
  /** The slice holds a given-up intent until the next one has come. */
  let givenUp: string | undefined
  let creating: Promise<void> | undefined

  function held(): Intent | undefined {
    const {id, client_secret: secret} = slice().data?.paymentIntent ?? {}
    return id && secret && id !== givenUp ? {id, secret} : undefined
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

  const update = async ({id}: Intent, isToConfirm: boolean, failure = '') =>
    client()
      .updatePaymentIntent(pass, id, isToConfirm, failure, isPack, await storeCountry())
      .catch(() => undefined)

  async function prepare() {
    const intent = held()
    const madeFor = Number(slice().data?.paymentIntent?.pass_id)
    if (intent && madeFor && madeFor !== Number(pass)) {
      const reply = await update(intent, false)
      if (isFailure(reply)) givenUp = intent.id
      else dispatch(keep(reply))
    }
    if (!held()) await create()
    return Boolean(held())
  }

  async function clearUp(doubt: {intent: Intent; error: CardError}) {
    doubts.set(doubtKey, doubt)
    const isPaid = await cardPayment.isPaid(doubt.intent.secret)
    if (!isPaid && isFailure(await update(doubt.intent, false, failureText(doubt.error)))) return 'unknown'
    doubts.delete(doubtKey)
    givenUp = doubt.intent.id
    return isPaid ? 'paid' : 'cancelled'
  }

  async function confirm(intent: Intent, billing: {country: string}) {
    const {error} = await cardPayment.confirmPayment(intent.secret, billing)
    doubts.delete(doubtKey)
    if (!error) return {}
    const end = await clearUp({intent, error})
    if (end === 'paid') return {}
    if (end === 'cancelled') create()
    return {problem: problemOf(error), isDeclined: true}
  }

  async function pay(billing: {country: string}) {
    const doubt = doubts.get(doubtKey)
    if (doubt) {
      const end = await clearUp(doubt)
      if (end === 'paid') return {}
      if (end === 'unknown') return confirm(doubt.intent, billing)
      await prepare()
    }
    await creating
    const intent = held()
    if (!intent) {
      create()
      return UNAVAILABLE
    }
    const reply = await update(intent, true)
    if (isFailure(reply)) {
      // The provider has not seen this intent, so nothing can have been taken for it.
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
    const reply = await client()
      .createSetupIntent(request)
      .catch(() => undefined)
    secret ??= reply?.setupIntent?.client_secret
    return Boolean(secret)
  }

  async function pay(billing: {country: string}) {
    const asked = secret
    if (!asked) {
      prepare()
      return UNAVAILABLE
    }
    const {error} = await cardPayment.confirmSetup(asked, billing)
    return error && !(await cardPayment.isPaid(asked)) ? {problem: problemOf(error)} : {}
  }

  return {prepare, pay}
}

/** The payment of one item by card, from the opening of the form to its closing. */
export function cardCheckout(store: AppStore, item: CardItem) {
  const isFree = item.price === 0
  const way = (isFree ? bySetupIntent : byPaymentIntent)(store, item)
  let isWanted = true
  let payment: Promise<CardOutcome> | undefined

  async function tryAgain() {
    for (let tries = 1; tries < TRIES; tries++) {
      await delay(PAUSE_MS)
      if (!isWanted || (await way.prepare())) return
    }
  }

  return {
    isFree,
    /** Resolves after the first try for an intent. A few more follow; after them only `pay` asks. */
    async open() {
      if (!(await way.prepare())) tryAgain()
    },
    /** While a payment runs, and after it has succeeded, another call only shares its outcome. */
    pay(country: string) {
      isWanted = false
      payment ??= way.pay({country}).then(outcome => {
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
