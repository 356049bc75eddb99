import type {SmsCode} from './smsCode'

/** An iPhone lets no app read messages. Its keyboard offers the code to fields that are marked for one. */
export const smsCode: SmsCode = {onCode: () => () => {}}
