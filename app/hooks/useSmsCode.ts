import {useEffect, useState} from 'react'
import {device} from '#/platform/device'
import {smsCode} from '#/platform/signIn/smsCode'

/** Android: the code from a text message that arrived while the screen was open, for the prop `otp` of `InputCode`. */
export function useSmsCode() {
  const [otp, setOtp] = useState('')
  useEffect(() => (device.os === 'android' ? smsCode.onCode(setOtp) : undefined), [])
  return otp
}
