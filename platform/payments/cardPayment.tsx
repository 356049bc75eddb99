import {type ComponentType, useState} from 'react'
import {type StyleProp, StyleSheet, TextInput, View, type ViewStyle} from 'react-native'
import {isDevelopment, simulate} from '../simulation'
import {charge, stateOf} from './cardProvider'

export type CardNetwork =
  'CartesBancaires' | 'Visa' | 'Mastercard' | 'Discover' | 'Amex' | 'DinersClub' | 'JCB' | 'UnionPay'

export interface CardFormProps {
  placeholders: {number: string; expiration: string; cvc: string; postalCode: string}
  /** Two letters. */
  defaultCountry?: string
  /** For a card that belongs to several networks. */
  preferredNetworks: CardNetwork[]
  colors: {text: string; placeholder: string; background: string}
  style?: StyleProp<ViewStyle>
  /** The form sends the card's details to the provider only, never to the app. */
  onChange(form: {complete: boolean; country?: string}): void
}

export interface CardError {
  /** "Failed", "Canceled" or "Unknown". */
  code: string
  /** Why the bank refused, such as "insufficient_funds". */
  declineCode?: string
  /** Only a "card_error" has one for the member, in the phone's language. All others are in English, for developers. */
  localizedMessage?: string
  type?: string
}

/** Without an error the intent is confirmed. An intent that comes back unfinished is reported as an error. */
export interface CardResult {
  error?: CardError
}

/** "open": it can still be paid. "unknown": the provider doesn't answer. */
export type IntentState = 'paid' | 'cancelled' | 'open' | 'unknown'

/** Payment by card. Both confirmations take the card from the form that is shown, and never reject. */
export interface CardPayment {
  /** Rejects without a key. */
  init(options: {publishableKey: string}): Promise<void>
  Form: ComponentType<CardFormProps>
  confirmPayment(clientSecret: string, billing: {country?: string}): Promise<CardResult>
  /** Keeps the card for later payments. */
  confirmSetup(clientSecret: string, billing: {country?: string}): Promise<CardResult>
  /** What became of an intent of either kind, whatever its confirmation said. Never rejects. */
  stateOf(clientSecret: string): Promise<IntentState>
}

const EMPTY = {number: '', expiration: '', cvc: '', postalCode: ''}
const FIELDS = ['number', 'expiration', 'cvc', 'postalCode'] as const

let entered = EMPTY

const isComplete = ({number, expiration, cvc}: typeof EMPTY) =>
  /^\d{14,19}$/.test(number.replaceAll(' ', '')) && /^\d\d\/?\d\d$/.test(expiration) && /^\d{3,4}$/.test(cvc)

function Form({placeholders, defaultCountry, colors, style, onChange}: CardFormProps) {
  const [card, setCard] = useState(EMPTY)
  entered = card
  function change(next: typeof EMPTY) {
    setCard(next)
    onChange({complete: isComplete(next), country: defaultCountry})
  }
  return (
    <View style={[{backgroundColor: colors.background}, style]}>
      {FIELDS.map((field, place) => (
        <TextInput
          key={field}
          aria-label={placeholders[field]}
          placeholder={placeholders[field]}
          placeholderTextColor={colors.placeholder}
          autoComplete="off"
          value={card[field]}
          onChangeText={text => change({...card, [field]: text})}
          style={[styles.field, {color: colors.text, borderTopWidth: place && 1}]}
        />
      ))}
    </View>
  )
}

async function confirm(clientSecret: string): Promise<CardResult> {
  if (!isComplete(entered)) return {error: {code: 'Failed', localizedMessage: 'Card details not complete'}}
  return charge(clientSecret, entered.number.replaceAll(' ', ''))
}

export const cardPayment: CardPayment = {
  async init() {
    // This form is simulated and takes no money, so release builds refuse it.
    if (!isDevelopment) throw new Error('Cards are taken in the phone app only')
  },
  Form,
  confirmPayment: confirm,
  confirmSetup: confirm,
  stateOf,
}

export const controls = simulate('cardPayment', {
  /** In place of typing, where no form is drawn. */
  holds(number: string) {
    entered = {...EMPTY, number, expiration: '12/39', cvc: '123'}
  },
})

const styles = StyleSheet.create({
  field: {
    flexGrow: 1,
    minHeight: 46,
    paddingHorizontal: 16,
    fontSize: 16,
    borderColor: '#8883',
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
})
