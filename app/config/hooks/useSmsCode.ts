import {useEffect, useState} from 'react'
import {device} from '#/platform/device'
import {smsCode} from '#/platform/signIn/smsCode'

/** Android: the one-time code of the text message that came while the screen was open, for `InputCode`'s `otp`. */
export function useSmsCode() {
  const [otp, setOtp] = useState('')
  useEffect(() => (device.os === 'android' ? smsCode.onCode(setOtp) : undefined), [])
  return otp
}
