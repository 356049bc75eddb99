import {addListener, getOtp} from 'react-native-otp-verify'
import type {SmsCode} from './smsCode'

// The message ends with the app's hash, which may have digits of its own.
const CODE = /(?<![\w+/])\d{4,8}(?![\w+/])/

/** Android hands over the next message that carries the app's hash, or says after five minutes that none came. */
function awaitMessage() {
  // Without Google's services the member types the code.
  getOtp().catch(() => {})
}

export const smsCode: SmsCode = {
  onCode(hear) {
    const subscription = addListener(message => {
      const code = message?.match(CODE)?.[0]
      if (code) hear(code)
      // The member may request another code.
      awaitMessage()
    })
    awaitMessage()
    return () => subscription.remove()
  },
}
