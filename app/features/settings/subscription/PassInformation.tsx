/*
 * Shows the member's pass as a card of facts, then one control and a notice about the time limit.
 * A store pass gets a link to its store; otherwise the control cancels the pass or withdraws a
 * confirmed cancellation. The rules in stopRules decide which facts and control appear. No request
 * is sent from here: presses go to the parent through onStop and onWithdraw.
 */
import dayjs from 'dayjs'
import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {capitalize, getExperimentID} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {BodyText, CaptionText, Link, SmallText, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import type {Subscription} from '#/core/model/account'
import {remoteConfig} from '#/platform/vendors/remoteConfig'
import {Card, PageButton} from '../SettingsPage'
import {StoreLink} from './StoreLink'
import {isEnding, isOnFirstDay, isUnconfirmed, mayStop, storeOf} from './stopRules'

/** Whether this phone takes part in the experiment that prevents cancelling a pass paid by card on its first day. */
function useFirstDayExperiment() {
  // Starts as false, so the usual rules apply until the experiment's key has arrived, and also if
  // the lookup fails. A configured "1" turns it on; "0" or text that isn't a number leaves it off.
  const [isOn, setOn] = useState(false)
  useEffect(() => {
    getExperimentID('UnsubscribeStripe').then(
      key => setOn(Boolean(key) && Number(remoteConfig.getString(key)) > 0),
      () => setOn(false),
    )
  }, [])
  return isOn
}

/**
 * The value fills the rest of the row. Without one, the name stands alone, as with the renewal
 * sentence, which already contains its date.
 */
const Fact = ({name, value, isStressed}: {name: string; value?: string; isStressed: boolean}) => (
  <View style={[styles.fact, isStressed && styles.stressed]}>
    <SmallText>{name}</SmallText>
    {value && (
      <SmallText fontFamily={STYLES.FONT_WORKSANS_SB} textAlign="right" style={styles.value}>
        {value}
      </SmallText>
    )}
  </View>
)

interface PassInformationProps {
  pass: Subscription | null
  /**
   * Opens the typed confirmation; the request follows only after that.
   */
  onStop: () => void
  /**
   * Sends the withdrawal at once, without a typed confirmation.
   */
  onWithdraw: () => void
}

export function PassInformation({pass, onStop, onWithdraw}: PassInformationProps) {
  const {getDico} = useDictionary()
  // The hook stands before the && because React needs it to run on every render. With the kind
  // tested first, it would be skipped for some passes.
  const isInExperiment = useFirstDayExperiment() && pass?.kind === 'stripe'
  const store = storeOf(pass)
  const ends = isEnding(pass)
  const date = pass?.dateRebill && dayjs(pass.dateRebill).format('DD/MM/YYYY')

  // The ending pass is tested first, so that its cancellation can be withdrawn even at times when
  // mayStop is false.
  function stopControl() {
    const stop = getDico('cancel_my_subscription')
    if (ends) {
      return (
        <PageButton
          look="danger"
          title={capitalize(getDico('cancel_request_cancel_subscription'))}
          onPress={onWithdraw}
        />
      )
    }
    // For a renewal on 10 May, the idle button shows from just after 00:00 on 9 May until the end
    // of 10 May. It also shows when there is no pass or no renewal date.
    if (!pass || !mayStop(pass)) return <PageButton look="idle" title={stop} disabled />
    // Half an hour after the start counts as hour 0 and isn't locked; 5 hours is locked, and 24
    // hours is free again.
    const isLocked = isInExperiment && isOnFirstDay(pass)
    return (
      <Link
        text={stop}
        size={16}
        color={STYLES.ERROR_COLOR_1}
        font={STYLES.FONT_WORKSANS_SB}
        textDecorationLine="none"
        disabled={isLocked}
        onPress={onStop}
        style={[styles.stop, isLocked && styles.locked]}
      />
    )
  }

  return (
    <>
      {Boolean(pass?.id) && (
        <Card>
          {store && <BodyText textAlign="center">{getDico(store.text)}</BodyText>}
          {!store && Boolean(pass?.subscriptionTitle) && (
            <Fact name={getDico('pass')} value={pass?.subscriptionTitle} isStressed={ends} />
          )}
          {ends ? (
            <Fact name={getDico('pass_expiration_date')} value={date} isStressed />
          ) : (
            // Whether a pass of a store ends there, only the store knows.
            date && <Fact name={getDico(store ? 'paid_until' : 'renew_on', {date})} isStressed={Boolean(store)} />
          )}
          {!store && isUnconfirmed(pass) && (
            <BodyText role="status" textAlign="center">
              {getDico('you_must_click_verify_link_in_email_to_validate_cancel_subscription')}
            </BodyText>
          )}
        </Card>
      )}
      {store ? <StoreLink store={store} /> : stopControl()}
      <CaptionText textAlign="center" color={STYLES.GRAY_TEXT} style={styles.notice}>
        {getDico(
          isInExperiment ? 'for_ab_test_cancel_subscription_must_24_before' : 'cancel_subscription_must_24_before',
        )}
      </CaptionText>
    </>
  )
}

const styles = StyleSheet.create({
  fact: {
    flexDirection: 'row',
    gap: SPACING.SPACE_12,
    padding: SPACING.SPACE_16,
    borderRadius: 12,
    backgroundColor: STYLES.PASTEL_GREEN_6,
  },
  stressed: {backgroundColor: STYLES.PASTEL_GREEN_7},
  value: {flex: 1},
  stop: {alignSelf: 'center', padding: SPACING.SPACE_12},
  locked: {opacity: 0.45},
  notice: {marginHorizontal: SPACING.SPACE_24},
})
