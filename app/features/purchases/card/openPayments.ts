import type {Store} from 'redux'
import {getItemStorage, getStripeAPIPublishableKey, removeItemStorage} from '#/app/helpers/appUtils'
import {isFailure, isVerdict} from '#/core/api/outcome'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import type {DeviceKey} from '#/core/config/deviceKeyTable'
import {deviceStorage, keysInUse} from '#/core/config/deviceStorage'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {displayError, displaySuccess} from '#/core/store/actions/notices'
import {renewToken} from '#/core/store/actions/session'
import type {RootState} from '#/core/store/rootReducer'
import {cardPayment} from '#/platform/payments/cardPayment'
import {storeCountry} from '../billing/storeCatalogue'
import {forgetPromoCode} from '../promotions/promoCodes'

export interface Intent {
  id: string
  secret: string
  /** The id of the pass or the pack. */
  item: string
  isPack: boolean
}

/**
 * An intent that was sent to the provider and isn't known to be paid or cancelled. The card may have been charged, so
 * the phone keeps the intent, and no other is paid in its place.
 */
export interface OpenPayment extends Intent {
  /** For the service's records. */
  failure: string
}

const keysOf = (member: unknown) => `openCardPayment.${member}.` as const

/** All passes share one key, because a member needs only one pass. */
export const openPaymentKey = (member: unknown, {item, isPack}: Pick<Intent, 'item' | 'isPack'>) =>
  `${keysOf(member)}${isPack ? item : 'pass'}` as const

export const readOpenPayment = async (key: DeviceKey): Promise<OpenPayment | null> =>
  JSON.parse((await deviceStorage.getItem(key)) ?? 'null')

export const setUpProvider = async () => cardPayment.init({publishableKey: await getStripeAPIPublishableKey()})

/** With a `failure` the service cancels the intent. */
export const updateIntent = async ({id, item, isPack}: Intent, isToConfirm: boolean, failure = '') =>
  VelunoraClient.getInstance()
    .updatePaymentIntent(item, id, isToConfirm, failure, isPack, await storeCountry())
    .catch(() => undefined)

/**
 * Finds out whether the card was charged. If not, the service cancels the intent, so that it never is. "open": that isn't
 * certain yet.
 */
export async function bringToEnd(payment: OpenPayment) {
  const state = await cardPayment.stateOf(payment.secret)
  if (state === 'unknown') return 'open'
  if (state !== 'open') return state
  const reply = await updateIntent(payment, false, payment.failure)
  if (!isFailure(reply)) return 'cancelled'
  // The service refuses if it has ended the payment before, or if the card was charged just now.
  return isVerdict(reply) && (await cardPayment.stateOf(payment.secret)) === 'open' ? 'cancelled' : 'open'
}

type AppStore = Pick<Store<RootState>, 'dispatch' | 'getState'>

/**
 * Returns the state of the payment that a form has left open, if there is one, and notifies the member if it succeeded.
 */
async function followUp({dispatch, getState}: AppStore, key: DeviceKey, member: string) {
  /** An open form follows up by itself when "pay" is pressed. */
  const isFormOpen = () => Boolean(getState().stripePaymentAlternativeBilling.externalTransactionToken)

  const payment = await readOpenPayment(key)
  if (!payment) return undefined
  if (isFormOpen()) return 'open'
  await setUpProvider()
  const state = await bringToEnd(payment)
  const [kept, memberNow] = await Promise.all([readOpenPayment(key), getItemStorage('uuid')])
  if (state === 'open' || kept?.id !== payment.id || memberNow !== member || isFormOpen()) return state
  removeItemStorage(key)
  if (state !== 'paid') return state
  if (!payment.isPack) forgetPromoCode(dispatch)
  dispatch(displaySuccess('payment_success'))
  dispatch(renewToken())
  dispatch(getMyProfile(Number(member)))
  return state
}

/** Follows up all of the member's open payments. Never rejects. */
export function openPayments(store: AppStore) {
  async function followUpAll() {
    const [member, keys] = await Promise.all([getItemStorage('uuid'), keysInUse(deviceStorage)])
    if (!member) return
    for (const key of keys) if (key.startsWith(keysOf(member))) await followUp(store, key, member)
  }

  // A payment that can't be followed up now stays on the phone for the next time.
  return () => followUpAll().catch(() => {})
}

/** Whether a card has paid for the item after all, or may have. Shows the member which. Never rejects. */
export async function mayBePaidByCard(store: AppStore, item: Pick<Intent, 'item' | 'isPack'>) {
  const member = String(store.getState().sharedInfo.uuid)
  const state = await followUp(store, openPaymentKey(member, item), member).catch(() => 'open')
  if (state === 'open') store.dispatch(displayError('error_service_unavailable'))
  return state === 'open' || state === 'paid'
}
