import type * as Stripe from '@stripe/stripe-react-native'
import {settings} from '../settings'
import {unavailable} from '../vendors/unavailable'
import {vendorKit} from '../vendors/vendorKit'
import {links} from '../web/links'
import type {CardFormProps, CardPayment, CardResult} from './cardPayment'

const stripe = vendorKit('Stripe', (): typeof Stripe => require('@stripe/stripe-react-native'))

/** The bank has agreed, though the money may still be on its way. */
const CONFIRMED = ['Succeeded', 'Processing', 'RequiresCapture']

function resultOf(intent?: {status: string}, error?: Stripe.StripeError<string>): CardResult {
  if (error) {
    // The error also holds the provider's whole answer, which must not reach a log.
    const {code, declineCode, localizedMessage, message, type} = error
    return {error: {code, declineCode, localizedMessage: localizedMessage || message, type}}
  }
  if (intent && CONFIRMED.includes(intent.status)) return {}
  return {error: {code: intent?.status === 'Canceled' ? 'Canceled' : 'Failed', type: 'payment_not_completed'}}
}

/** Passes links on to the provider while it confirms: a bank's page returns to the app by such a link. */
async function followingLinks<T>(confirm: () => Promise<T>) {
  const stop = links.onUrl(stripe.need().handleURLCallback)
  return confirm().finally(stop)
}

const card = (country?: string) =>
  ({paymentMethodType: 'Card', paymentMethodData: {billingDetails: {address: {country}}}}) as const

function Form({placeholders, defaultCountry, preferredNetworks, colors, style, onChange}: CardFormProps) {
  const {CardForm, CardBrand} = stripe.need()
  return (
    <CardForm
      placeholders={placeholders}
      defaultValues={{countryCode: defaultCountry}}
      preferredNetworks={preferredNetworks.map(network => CardBrand[network])}
      cardStyle={{textColor: colors.text, placeholderColor: colors.placeholder, backgroundColor: colors.background}}
      style={style}
      onFormComplete={({complete, country}) => onChange({complete, country: country || undefined})}
    />
  )
}

export const cardPayment: CardPayment = {
  async init({publishableKey}) {
    if (!publishableKey) throw unavailable('Stripe')
    // A bank's page returns to the app by the app's own URL scheme, which is the brand's name.
    await stripe.need().initStripe({publishableKey, urlScheme: settings.brand})
  },
  Form,
  async confirmPayment(clientSecret, {country}) {
    const {paymentIntent, error} = await followingLinks(() => stripe.need().confirmPayment(clientSecret, card(country)))
    return resultOf(paymentIntent, error)
  },
  async confirmSetup(clientSecret, {country}) {
    const {setupIntent, error} = await followingLinks(() =>
      stripe.need().confirmSetupIntent(clientSecret, card(country)),
    )
    return resultOf(setupIntent, error)
  },
  async stateOf(clientSecret) {
    const {retrievePaymentIntent, retrieveSetupIntent} = stripe.need()
    const intent = clientSecret.startsWith('seti_')
      ? (await retrieveSetupIntent(clientSecret)).setupIntent
      : (await retrievePaymentIntent(clientSecret)).paymentIntent
    if (!intent) return 'unknown'
    if (intent.status === 'Canceled') return 'cancelled'
    return CONFIRMED.includes(intent.status) ? 'paid' : 'open'
  },
}
