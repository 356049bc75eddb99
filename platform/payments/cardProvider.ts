import axios from 'axios'
import {device} from '../device'
import type {CardError, CardResult, IntentState} from './cardPayment'

/* The simulated card provider. A card's number decides what its bank does; every other valid number pays. */

/** Like the real provider, it explains the refusal in the phone's language. */
const declined = (declineCode: string, french: string, english: string) => () => ({
  code: 'Failed',
  type: 'card_error',
  declineCode,
  localizedMessage: device.locales()[0]?.languageTag.startsWith('fr') ? french : english,
})

export const TEST_CARDS = {
  pays: '4242424242424242',
  isDeclined: '4000000000000002',
  lacksFunds: '4000000000009995',
  /** The member leaves the bank's page without agreeing. */
  staysUnfinished: '4000000000003220',
  /** The money is taken, but the phone never hears of it. */
  losesAnswer: '4000000000000119',
}

const REFUSALS: Record<string, () => CardError> = {
  [TEST_CARDS.isDeclined]: declined('generic_decline', 'Votre carte a été refusée.', 'Your card was declined.'),
  [TEST_CARDS.lacksFunds]: declined(
    'insufficient_funds',
    'Le solde de votre carte est insuffisant.',
    'Your card has insufficient funds.',
  ),
  [TEST_CARDS.staysUnfinished]: () => ({code: 'Canceled', localizedMessage: 'The payment has been canceled'}),
}

const NO_CONNECTION = {code: 'Failed', localizedMessage: 'The connection was lost.'}
const IS_OVER = {code: 'Failed', type: 'invalid_request_error'}

/** The address to which the provider reports on an intent. The local service puts it into the intent's secret. */
const addressOf = (secret: string) => atob(secret.split('_secret_')[1] ?? '')

export async function charge(secret: string, number: string): Promise<CardResult> {
  const refusal = REFUSALS[number]
  if (refusal) return {error: refusal()}
  try {
    const {data} = await axios.post(addressOf(secret), undefined, {validateStatus: null})
    if (data?.state !== 'paid') return {error: IS_OVER}
    return number === TEST_CARDS.losesAnswer ? {error: NO_CONNECTION} : {}
  } catch {
    return {error: NO_CONNECTION}
  }
}

const STATES = new Map<unknown, IntentState>([
  ['open', 'open'],
  ['confirming', 'open'],
  ['paid', 'paid'],
  ['failed', 'cancelled'],
])

export async function stateOf(secret: string): Promise<IntentState> {
  try {
    const {data} = await axios.get(addressOf(secret))
    return STATES.get(data.state) ?? 'unknown'
  } catch {
    return 'unknown'
  }
}
