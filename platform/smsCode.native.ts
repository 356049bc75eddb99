import type {SmsCode} from './smsCode'

/**
 * Only Google's own library reads messages without asking for all of them, and this build has none. The code fields are
 * marked as such, so that the phone's keyboard offers the code of an arriving message.
 */
export const smsCode: SmsCode = {onCode: () => () => {}}
