/*
 * Takes a member from typing a phone number to having it verified by an SMS code. One `step` value
 * says what the popup shows: `sendNumber` asks for a code and the reply opens the 'code' step,
 * then `sendCode` submits the code, and its outcome leads to 'success' or 'in use', or puts an
 * error on the 'code' step. Requests can outlast the popup, so outcomes check `isOpen` before they
 * change the step on success.
 */
import {useEffect, useRef, useState} from 'react'
import {ANALYTIC_EVENTS, formatPhoneNumber, LogService, type PhoneInputValue} from '#/app/helpers/appUtils'
import {useAfter, useAppSelector, useAppStore, useRequestOutcome} from '#/app/hooks/appHooks'
import {leave} from '#/app/navigation/appNavigation'
import {closeVerifyPhonePopup, getMyProfile} from '#/core/store/actions/myProfile'
import {checkPhoneNumber, checkSmsCodeVerify, resendSmsCodeVerify} from '#/core/store/actions/verification'
import {
  dataStorageCheckEditPhone,
  forgetTry,
  removeCheckEditPhoneSmsStorage,
  saveTimeRequestCode,
} from '../codes/codeRequests'
import {type SentCode, useCodeRequest} from '../codes/useCodeRequest'
import {renewNumber} from '../login/lastSignIn'

/** The time that the popup needs to close. */
const CLOSING_MS = 500

type Step =
  | {name: 'ask' | 'number'}
  | {name: 'code'; sent: SentCode; error?: string}
  | {name: 'success'; phone: string}
  | {name: 'in use'; phone: string; email: string}

const forgetLimits = () => removeCheckEditPhoneSmsStorage(true, true)

/** The steps from a typed number to a verified one. */
export function usePhoneVerification() {
  const store = useAppStore()
  const {dispatch} = store
  const after = useAfter()
  const {open: isOpen, isUpdate} = useAppSelector(state => state.verifyPhonePopup)
  const {uuid, phoneNumber: ownNumber} = useAppSelector(state => state.sharedInfo)
  const [step, setStep] = useState<Step>({name: 'ask'})
  // Kept outside `step`, so that the typed number survives going back to the 'number' step and is
  // still there for `renewNumber` after a success.
  const [lastNumber, setLastNumber] = useState<PhoneInputValue>()
  /** The state when the code was submitted, because a success changes the member's number before it is reported. */
  const checked = useRef({phone: '', isUpdate, hadNumber: false})
  const editNumber = () => setStep({name: 'number'})

  // The limits apply to one member and one run of the app.
  useEffect(() => {
    // Runs at mount and, as the cleanup, at unmount.
    forgetLimits()
    return forgetLimits
  }, [])

  useEffect(() => {
    if (!isOpen) return
    if (isUpdate) setStep({name: 'number'})
    else LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.ACCOUNT_VERIFICATION_PN)
  }, [isOpen, isUpdate])

  const {ask, forgetCode} = useCodeRequest('checkPhoneNumberVerify', dataStorageCheckEditPhone, sent =>
    setStep({name: 'code', sent}),
  )

  function sendNumber(number?: PhoneInputValue) {
    const phone = formatPhoneNumber(number)
    setLastNumber(number)
    ask(phone, checkPhoneNumber(phone))
  }

  function countSuccess() {
    const {ACCOUNT_VERIFIED, ACCOUNT_VERIFIED_PN, NUMBER_CHANGE_SUCCESSFUL_SETTINGS} = ANALYTIC_EVENTS
    if (!checked.current.hadNumber) LogService.sendLogAnalyticEvent(ACCOUNT_VERIFIED)
    LogService.sendLogAnalyticEvent(checked.current.isUpdate ? NUMBER_CHANGE_SUCCESSFUL_SETTINGS : ACCOUNT_VERIFIED_PN)
  }

  // Touches only the 'code' step. A failure that arrives after the member has gone back to the
  // number leaves the shown step as it is.
  const showError = (error?: string) => setStep(shown => (shown.name === 'code' ? {...shown, error} : shown))

  const check = useRequestOutcome('checkSmsCodeVerify', {
    onSuccess({phoneExist, data}) {
      const {phone} = checked.current
      forgetCode()
      if (phoneExist && isOpen) setStep({name: 'in use', phone, email: phoneExist.email ?? ''})
      // A taken number usually ends here. What follows also runs with the popup closed, because
      // the number is verified either way; only the 'success' step needs an open popup.
      if (!data?.success) return
      if (lastNumber) renewNumber(lastNumber)
      if (isOpen) setStep({name: 'success', phone})
      forgetLimits()
      countSuccess()
      if (uuid) dispatch(getMyProfile(uuid))
    },
    onFailure(error, {dateError}) {
      showError(error)
      if (dateError) saveTimeRequestCode(dateError, dataStorageCheckEditPhone)
      else forgetTry(dataStorageCheckEditPhone)
    },
  })

  function sendCode(code: string, {target, request_id}: SentCode) {
    // Must be filled before the request starts, since `onSuccess` reads it. `target` is the number
    // that the code was sent to.
    checked.current = {phone: target, isUpdate, hadNumber: Boolean(ownNumber)}
    showError(undefined)
    check(checkSmsCodeVerify(code, request_id, target, false, true))
  }

  function close() {
    setStep({name: 'ask'})
    dispatch(closeVerifyPhonePopup())
  }

  // Closes first and leaves 500 ms later, so that the popup has time to disappear.
  function logout() {
    close()
    after(CLOSING_MS, () => leave(store))
  }

  return {
    isOpen,
    isUpdate,
    ownNumber,
    lastNumber,
    // A member who is changing the number needs no explanation of why to verify.
    step: isUpdate && step.name === 'ask' ? ({name: 'number'} as const) : step,
    editNumber,
    sendNumber,
    sendCode,
    // Uses the same `request_id`, so the step and the code's target stay unchanged.
    resend: ({request_id}: SentCode) => dispatch(resendSmsCodeVerify(request_id)),
    goBack: step.name === 'code' ? editNumber : close,
    close,
    logout,
  }
}
