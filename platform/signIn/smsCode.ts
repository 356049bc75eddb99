import {listeners, type Unsubscribe} from '../listeners'
import {simulate} from '../simulation'

/** Android: reads the one-time code out of an arriving text message. */
export interface SmsCode {
  onCode(hear: (code: string) => void): Unsubscribe
}

const arrivals = listeners<[string]>()

export const smsCode: SmsCode = {onCode: arrivals.add}

export const controls = simulate('smsCode', {arrives: arrivals.tell})
