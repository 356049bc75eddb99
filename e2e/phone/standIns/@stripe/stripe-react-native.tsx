/*
 * Takes a card through a drawn form and settles payments with it through `charge` and `stateOf`.
 * The form and `confirm` share the variable `card`: the form fills it, and a payment confirmed
 * without it gets an error. `answering` then gives the answers the shape that callers of the
 * package expect.
 */
import type * as Package from '@stripe/stripe-react-native'
import {type ComponentProps, useEffect, useState} from 'react'
import {TextInput, View} from 'react-native'
import {charge, stateOf} from '#/platform/payments/cardProvider'

/* The card provider's package as on Android, over the simulated provider. */

const {CardBrand}: typeof Package = require('@stripe/stripe-react-native/lib/commonjs/types/Common')

export {CardBrand}

const FIELDS = ['number', 'expiration', 'cvc', 'postalCode'] as const
const EMPTY = {number: '', expiration: '', cvc: '', postalCode: ''}

/** The number in the form that is drawn, once all its fields are filled in. */
let card: string | undefined

export function CardForm({placeholders, style, onFormComplete}: ComponentProps<typeof Package.CardForm>) {
  const [entered, setEntered] = useState(EMPTY)
  useEffect(
    () => () => {
      // A number doesn't outlive its form, so confirming after the form has closed fails as
      // incomplete.
      card = undefined
    },
    [],
  )
  function change(next: typeof EMPTY) {
    setEntered(next)
    // Complete means that no field is empty; the digits aren't checked. With the postal code still
    // missing, `card` is undefined and the details are `{}`. Emptying a field later takes the
    // number back.
    const isComplete = FIELDS.every(field => next[field])
    card = isComplete ? next.number : undefined
    // The package gives no details of an incomplete card: even `complete` is missing.
    const details = isComplete ? {complete: true, country: 'FR', postalCode: next.postalCode} : {}
    onFormComplete?.(details as Package.CardFormView.Details)
  }
  return (
    <View style={style}>
      {FIELDS.map(field => (
        <TextInput
          key={field}
          accessibilityLabel={placeholders?.[field]}
          value={entered[field]}
          onChangeText={text => change({...entered, [field]: text})}
        />
      ))}
    </View>
  )
}

type Answer = {status: string} | {error: {code: string; message: string}}

async function confirm(secret: string): Promise<Answer> {
  if (!card) return {error: {code: 'Failed', message: 'Card details not complete'}}
  const {error} = await charge(secret, card)
  return error ? {error: {...error, message: error.localizedMessage ?? ''}} : {status: 'Succeeded'}
}

/**
 * `unknown` has no entry, because `look` turns it into an error first.
 */
const STATUS = {paid: 'Succeeded', cancelled: 'Canceled', open: 'RequiresPaymentMethod'}

async function look(secret: string): Promise<Answer> {
  const state = await stateOf(secret)
  return state === 'unknown' ? {error: {code: 'Unknown', message: 'No network'}} : {status: STATUS[state]}
}

/** Whatever goes wrong, the package answers with an error and never rejects. */
const answering = (intent: 'paymentIntent' | 'setupIntent', ask: typeof look) =>
  jest.fn(async (secret: string) => {
    const answer = await ask(secret)
    // `{status: 'Succeeded'}` becomes `{paymentIntent: {status: 'Succeeded'}}`, while an error is
    // returned as it is.
    return 'error' in answer ? answer : {[intent]: answer}
  })

export const confirmPayment = answering('paymentIntent', confirm)
/**
 * Saving a card also goes through `charge`; only the key of the answer differs.
 */
export const confirmSetupIntent = answering('setupIntent', confirm)
export const retrievePaymentIntent = answering('paymentIntent', look)
export const retrieveSetupIntent = answering('setupIntent', look)
export const initStripe = jest.fn(async () => {})
export const handleURLCallback = async () => false
