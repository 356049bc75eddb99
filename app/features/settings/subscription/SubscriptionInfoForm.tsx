/*
 * Shows the subscription page in a full-screen modal with two steps: the pass, then a confirmation
 * for which the member types a word. The pass comes from the app's store, and the requests go
 * through useUnsubscription. The form checks the typed word before askToStop runs, while a
 * withdrawal skips that step.
 */
import {useState} from 'react'
import {ANALYTIC_EVENTS, capitalize, getDico, inCapitals, LogService, sentence} from '#/app/helpers/appUtils'
import {useAppSelector, useDispatch} from '#/app/hooks/appHooks'
import {Form, type FormInputs} from '#/app/ui/kit/higherOrderComponents'
import {DefaultHeader, FailedState, Field, FullScreenModal, Icon, SmallText, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import type {FormValues} from '#/core/store/actions/forms'
import {getMySubscription} from '#/core/store/actions/membership'
import {Card, type DialogProps, PageButton, SettingsPage, Waiting} from '../SettingsPage'
import {BorderInput, faultOfWord, Stressed} from '../typedWord'
import {PassInformation} from './PassInformation'
import {useUnsubscription} from './useUnsubscription'

/**
 * An untouched field is undefined and is checked as empty text, which gives the error for an empty
 * field. The word must have the same key as the one that Confirmation displays, or members would
 * be told to type a word that is then refused.
 */
const validate = ({confirm}: FormValues) => ({confirm: faultOfWord(String(confirm ?? ''), getDico('unsubscribe'))})

function Confirmation({onConfirm, onCancel}: {onConfirm: () => void; onCancel: () => void}) {
  // The profile's address comes first. The next source is used only if it is null or undefined,
  // not if it is empty text.
  const email = useAppSelector(state => state.monprofil.monprofil.email ?? state.sharedInfo.email ?? '')
  const word = getDico('unsubscribe')
  return (
    <Card>
      <Stressed text={sentence(getDico('confirm_unsub_des', {word}), ':')} />
      <Stressed text={getDico('confirm_email_will_send_to', {email})} look={{fontFamily: STYLES.FONT_WORKSANS_SB}} />
      <SmallText textAlign="center">
        {getDico('you_must_click_verify_link_in_email_to_validate_cancel_subscription')}
      </SmallText>
      <Field name="confirm" component={BorderInput} placeholder={getDico('write_delete_account', {word})} />
      <PageButton look="danger" title={inCapitals(getDico('i_unsub'))} onPress={onConfirm} />
      <PageButton look="plain" title={capitalize(getDico('cancel'))} onPress={onCancel} />
    </Card>
  )
}

/** Shows the member's pass, and lets the member cancel it. */
function SubscriptionInfo({visible, onDismiss, handleSubmit, reset}: DialogProps & FormInputs) {
  const dispatch = useDispatch()
  const {subscription: pass, isFetching, error} = useAppSelector(state => state.subscription)
  const {stop, withdraw} = useUnsubscription()
  const [isConfirming, setConfirming] = useState(false)

  // Returns to the first step before dismissing, so the next opening starts with the pass. The
  // cancel button of the confirmation also comes here, so it closes the whole page.
  function close() {
    setConfirming(false)
    onDismiss()
  }

  /** The page stays, since the pass isn't cancelled before the member has followed the link in the e-mail. */
  function askToStop() {
    stop()
    reset()
    setConfirming(false)
  }

  // Unlike askToStop, this closes the page, since no e-mail has to be confirmed afterwards.
  function takeBack() {
    withdraw()
    reset()
    close()
  }

  function askForWord() {
    // JSON.stringify keeps the quotation marks, so the kind stripe is logged as "stripe" with its
    // quotes.
    const kindSubscription = JSON.stringify(pass?.kind ?? '')
    LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.DISPLAY_UNSUBSCRIPTION_SCREEN, {kindSubscription})
    setConfirming(true)
  }

  // The confirmation comes first, so that a reload can't replace it while the member types.
  // Waiting and failure show only without a pass; one that is already loaded stays visible during
  // a reload or after a failed one.
  function content() {
    if (isConfirming) return <Confirmation onConfirm={handleSubmit(askToStop)} onCancel={close} />
    if (!pass && isFetching) return <Waiting />
    if (!pass && error) return <FailedState onRetry={() => dispatch(getMySubscription())} />
    return <PassInformation pass={pass} onStop={askForWord} onWithdraw={takeBack} />
  }

  return (
    <FullScreenModal visible={visible} onDismiss={close}>
      <SettingsPage
        icon="IconSubscription"
        title={capitalize(getDico(isConfirming ? 'unsubscribe' : 'information_about_your_subscription'))}
        header={
          <DefaultHeader
            onBackPress={close}
            middle={<Icon name="Logo" width={144} height={24} />}
            right={null}
            containerStyle={{marginBottom: SPACING.SPACE_16}}
          />
        }
      >
        {content()}
      </SettingsPage>
    </FullScreenModal>
  )
}

export const SubscriptionInfoForm = Form({form: 'SubpendSubscriptionForm', validate})(SubscriptionInfo)
