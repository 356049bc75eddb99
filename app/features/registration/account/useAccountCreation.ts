/*
 * Follows one sign-up attempt through three store slices: the identity check, the registration and
 * the sign-in. A press opens the attempt, and each slice's result either advances it or ends it. A
 * known member skips the registration, and the reason for the return is kept in the attempt until
 * the sign-in. Failures end the attempt but keep the form, while success and fraud discard it.
 */
import {useRef, useState} from 'react'
import type {Provider} from '#/app/features/auth/social/SocialButton'
import {ANALYTIC_EVENTS, LogService, REACTIVATION_TYPE, translator, valueLocal} from '#/app/helpers/appUtils'
import {hasEnded, useAppStore, useRequestOutcome, useSliceChange} from '#/app/hooks/appHooks'
import {type Navigation, NavigationService, resetNavigation} from '#/app/navigation/appNavigation'
import {changeForm, discardForms} from '#/core/store/actions/forms'
import {displayError} from '#/core/store/actions/notices'
import {clearCheckGoogleApple} from '#/core/store/actions/session'
import {clearCheckLocationSignUp, getRegistration} from '#/core/store/actions/signUp'
import {device} from '#/platform/device'
import {SIGNUP} from '../signupForm'
import {useFailureNotice} from '../useFailureNotice'
import {useSignupTracking} from './useSignupTracking'

const COMEBACK_EVENTS: Record<string, string> = {
  [REACTIVATION_TYPE.SUSPENDED]: ANALYTIC_EVENTS.REACTIVATION_SUSPENSION_SIGNUP,
  [REACTIVATION_TYPE.EXISTED]: ANALYTIC_EVENTS.REACTIVATION_EXISTING_ACCOUNT,
  [REACTIVATION_TYPE.DELETED]: ANALYTIC_EVENTS.REACTIVATION_DELETION_SIGNUP,
}

/**
 * A reason without an entry in the table sends no event.
 */
function reportComeback(reason: string) {
  if (reason === REACTIVATION_TYPE.DELETED) LogService.reactivationUser()
  const event = COMEBACK_EVENTS[reason]
  if (event) LogService.sendLogAnalyticEvent(event)
}

/**
 * Handles a press on a provider's button until the sign-in. The service checks the identity. For a new person the
 * account is created, and that of a known member is reactivated. After a failure the answers are kept for another
 * attempt.
 */
export function useAccountCreation(navigation: Navigation) {
  const store = useAppStore()
  const {dispatch} = store
  const {trackingOtherLib} = useSignupTracking()
  const notice = useFailureNotice()
  const [pendingProvider, setPendingProvider] = useState<Provider | ''>('')
  // A ref, because the store may report the request before the next render.
  const attempt = useRef<{comeback?: string}>(undefined)

  // Also ends an attempt when isStarted is false, for instance through end(). The ref and the
  // state must change together: the ref decides whether store changes count, the state what the
  // buttons show.
  function onClickButton(isStarted: boolean, provider: Provider | '') {
    if (isStarted) notice.begin()
    attempt.current = isStarted ? {} : undefined
    setPendingProvider(isStarted ? provider : '')
  }
  const end = () => onClickButton(false, '')

  function fail(reason?: string) {
    end()
    if (reason) dispatch(displayError(reason))
    else notice.tellUnlessTold()
  }

  function forgetLocationCheck() {
    if (store.getState().checkLocationSignup.data?.validby) dispatch(clearCheckLocationSignUp())
  }

  function finish() {
    end()
    dispatch(discardForms(SIGNUP))
    forgetLocationCheck()
  }

  const create = useRequestOutcome('registration', {
    onSuccess({duplicateUser}) {
      // A created account doesn't end the attempt. The buttons stay busy until the sign-in slice
      // reports.
      if (!duplicateUser) return
      dispatch(changeForm(SIGNUP, 'signUpEmail', ''))
      fail('this_email_is_already_in_use_by_another_account')
    },
    onFailure: () => fail(),
  })

  /**
   * Whether this sign-up has already requested an account with that address. If the answer was lost or the first
   * sign-in failed, the service reports a known member, who is in fact new.
   */
  const wasMadeHere = (email?: string) =>
    Boolean(email) && String(store.getState().form[SIGNUP]?.values.signUpEmail).toLowerCase() === email?.toLowerCase()

  // Without a running attempt, sign-ins from other screens would also be handled here while this
  // screen is still mounted.
  const endsAttempt = (now: {isFetching: boolean}, before: {isFetching: boolean}) =>
    Boolean(attempt.current) && hasEnded(now, before)

  useSliceChange(
    'checkGoogleApple',
    async ({data, error}) => {
      dispatch(clearCheckGoogleApple())
      if (error) return fail()
      if (data?.reactivate_user) {
        // Even without a reason, comeback becomes a string. Only undefined stands for a new
        // person.
        attempt.current = {comeback: data.reactivate_user.reason ?? ''}
        return
      }
      const {email, authid} = data?.new_user ?? {}
      if (!data?.success || !email || !authid) return fail()
      // Stored before the request, so that wasMadeHere recognises the address even if the answer
      // to the creation is lost.
      dispatch(changeForm(SIGNUP, 'signUpEmail', email))
      create(getRegistration(device.os, await valueLocal().catch(() => translator.locale), 0, '', authid))
    },
    endsAttempt,
  )

  useSliceChange(
    'signin',
    ({signin, error, fraud}) => {
      // Tested first, so that a refusal because of fraud doesn't end in fail(), which would keep
      // the answers for another attempt.
      if (fraud) {
        finish()
        return navigation.navigate('VPN', {referrer: 'signin'})
      }
      if (error || !signin?.uuid) return fail()
      // Must be read before finish(), which clears the attempt and discards the form with the
      // address. Example: the creation answer was lost, and the second press reports a known
      // member. The address matches the stored one, so comeback is undefined and the person is
      // greeted as new.
      const comeback = wasMadeHere(signin.email) ? undefined : attempt.current?.comeback
      trackingOtherLib()
      finish()
      if (comeback === undefined) {
        NavigationService.changePageTracking('Congratulation')
        return resetNavigation(navigation, 'RegisterInfo')
      }
      const comebackFrom = signin.comeback_from || comeback
      reportComeback(comebackFrom)
      resetNavigation(navigation, 'Main', {comebackFrom})
    },
    endsAttempt,
  )

  return {pendingProvider, onClickButton, forgetLocationCheck}
}
