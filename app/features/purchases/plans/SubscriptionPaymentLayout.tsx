/*
 * Builds the page on which a pass is bought: a header, the scrolling offers passed as children,
 * the buy button and the terms. The parent holds the selection and the purchase and passes them as
 * props, while restoring is handled here through useRestore. `isPaid` changes what the page is
 * for: the renewal notice goes, and the button asks for the pass that was paid. While a purchase
 * runs the restore link is disabled, and while a restore runs an overlay is shown.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {ANALYTIC_EVENTS, capitalize, LogService, onSendEventTrackingPaymentAmount} from '#/app/helpers/appUtils'
import {useDictionary, useIsShort} from '#/app/hooks/appHooks'
import {
  ButtonLoading,
  CaptionText,
  DefaultHeader,
  Link,
  LoadingOverlay,
  OpenBrowerPrivacy,
  ScrollView,
  SPACING,
  STYLES,
} from '#/app/ui/kit/uiKit'
import type {IapSubscriptionOffer} from '#/core/store/actions/purchases'
import {device} from '#/platform/device'
import {useRestore} from '../billing/useRestore'
import {RenewalNotice} from '../notice/RenewalNotice'
import {PaidNotice} from './PaidNotice'

interface PaymentLayoutProps {
  title: string
  onBack: () => void
  onPurchase: () => void
  /** The selected offer. */
  pass?: IapSubscriptionOffer
  /** A pass is already paid: the button asks the service for it instead of selling another. */
  isPaid: boolean
  /**
   * Takes precedence over `disabled`: while it's true the button shows as loading and isn't marked
   * as disabled.
   */
  processing: boolean
  /**
   * Concerns a sale alone. With `isPaid` the button can still be pressed, as asking for a paid
   * pass needs no offer.
   */
  disabled: boolean
  /** The offers, and what stands above them. */
  children: ReactNode
}

/** The terms of the phone's store. */
function PaymentNotice() {
  const {getDico} = useDictionary()
  const isIos = device.os === 'ios'
  return (
    <View style={styles.notice}>
      <OpenBrowerPrivacy
        defaultKey={isIos ? 'description_payment_7_module' : undefined}
        customStyleText={styles.small}
      />
      {!isIos && <CaptionText style={styles.small}>{getDico('policy_for_adnroid_app')}</CaptionText>}
    </View>
  )
}

/**
 * The amount is sent without waiting, and the catch keeps a failure from becoming an unhandled
 * rejection.
 */
function reportRestored() {
  LogService.sendLogPaymentSucessEvent()
  onSendEventTrackingPaymentAmount().catch(() => {})
}

/**
 * The page around the offers: the button that buys, the button that restores a purchase (only on iPhones), and the
 * terms.
 */
export function SubscriptionPaymentLayout(props: PaymentLayoutProps) {
  const {isPaid, processing} = props
  // A paid pass counts as a selection even with no offer chosen, so the button doesn't turn grey
  // when the offers are absent.
  const hasSelection = Boolean(props.pass) || isPaid
  const {getDico} = useDictionary()
  // An inset of 0 is falsy, so `||` below then gives SPACE_16.
  const {bottom} = useSafeAreaInsets()
  // On a low screen the button and what it costs are still in sight.
  const gap = useIsShort() ? SPACING.SPACE_12 : SPACING.SPACE_24
  // Called on both platforms because a hook can't be conditional; the link that uses `restore` is
  // drawn on iOS alone.
  const {restore, isRestoring} = useRestore({clickEvent: ANALYTIC_EVENTS.CLICK_RESTORE, onRestored: reportRestored})
  return (
    <View style={styles.page}>
      <DefaultHeader title={props.title} right={null} onBackPress={props.onBack} />
      <ScrollView
        contentContainerStyle={[styles.content, {gap, paddingTop: gap, paddingBottom: bottom || SPACING.SPACE_16}]}
      >
        <PaidNotice />
        {props.children}
        <View style={styles.actions}>
          {!isPaid && <RenewalNotice pass={props.pass} />}
          <ButtonLoading
            textButton={isPaid ? getDico('activate_my_pass') : capitalize(getDico('description_payment_1_module'))}
            textTransform="none"
            accessibilityLabel="buy-plan"
            colorText={hasSelection ? undefined : STYLES.GRAY_COLOR_10}
            loading={processing}
            disabled={!processing && !isPaid && (props.disabled || !hasSelection)}
            onPress={props.onPurchase}
            style={[styles.button, !hasSelection && !processing && styles.idle]}
          />
          {device.os === 'ios' && (
            <Link
              text={`${getDico('already_paid')} ${getDico('restore')}`}
              color={STYLES.PASTEL_GREEN_23}
              textDecorationLine="underline"
              disabled={processing || isRestoring}
              onPress={restore}
              style={styles.restore}
            />
          )}
        </View>
        <PaymentNotice />
      </ScrollView>
      <LoadingOverlay visible={isRestoring} />
    </View>
  )
}

/**
 * `flexGrow` on the content and the automatic top margin of the notice push the terms to the
 * bottom of a short page; on a long one they follow the button.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: STYLES.WHITE},
  content: {flexGrow: 1},
  actions: {gap: SPACING.SPACE_12, paddingHorizontal: SPACING.SPACE_16},
  button: {height: 50},
  idle: {backgroundColor: STYLES.GRAY_COLOR_1, borderColor: STYLES.GRAY_COLOR_4},
  restore: {alignSelf: 'center'},
  notice: {gap: SPACING.SPACE_4, marginTop: 'auto', paddingHorizontal: SPACING.SPACE_16},
  small: {
    fontFamily: STYLES.FONT_WORKSANS_R,
    fontSize: 12,
    lineHeight: 16,
    textAlign: 'justify',
    color: STYLES.GRAY_COLOR_12,
  },
})
