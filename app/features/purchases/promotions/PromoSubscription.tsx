/*
 * Presents one promoted pass and sells it. The route's code is requested as a promotion, whose
 * reply reaches the screen through the Redux state; depending on that state the panel shows a
 * progress line, a failure that can be retried, a refusal, or the offer itself. The offer then
 * looks up its pass by the promotion's id, and the purchase starts from there, on Android by way
 * of a function shared by the app.
 */
import {useCallback, useEffect} from 'react'
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {variantIn} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary, useDispatch, useUnmountEffect} from '#/app/hooks/appHooks'
import {NavigationService, type ScreenProps, useAppServices} from '#/app/navigation/appNavigation'
import {
  BodyText,
  ButtonLoading,
  CloseButton,
  FailedState,
  Link,
  LoadingMaterialIndicator,
  ScrollOverFoot,
  SPACING,
  STYLES,
  TitleText,
} from '#/app/ui/kit/uiKit'
import type {Offer} from '#/core/model/offer'
import {resetPaymentIntent} from '#/core/store/actions/cardPayments'
import {getPromo} from '#/core/store/actions/membership'
import {TRY_AGAIN} from '#/core/store/actions/notices'
import {device} from '#/platform/device'
import {useStorePurchase} from '../billing/useStorePurchase'
import {RenewalNotice} from '../notice/RenewalNotice'
import {OfferItem} from '../plans/OfferItem'
import {useStorePass} from './storePass'

/** Requests the promotion once the member's experiment is known. Returns the function that requests it again. */
function usePromotionRequest(code?: string) {
  const dispatch = useDispatch()
  const {data, isFetching} = useAppSelector(state => state.canExpressPay)
  const isSignedIn = useAppSelector(state => Boolean(state.sharedInfo.uuid))
  // Undefined both without data and for data without an experiment; the promotion is then
  // requested all the same, with no change of the tracked page.
  const experiment = data ? data.experiment_id : undefined
  // Does nothing without a code, while the experiment is being fetched, or before the member is
  // signed in. Each of these values is a dependency, so `ask` becomes a new function when one
  // changes, and the effect below tries again.
  const ask = useCallback(() => {
    if (!code || isFetching || !isSignedIn) return
    variantIn(experiment).then(variant => {
      dispatch(getPromo({code, ...variant}))
      if (experiment) NavigationService.changePageTracking('Payment')
    })
  }, [code, experiment, isFetching, isSignedIn, dispatch])
  useEffect(ask, [ask])
  return ask
}

function PromotedOffer({promotion}: {promotion: Offer}) {
  const {getDico} = useDictionary()
  const {onPressCheckPayFunction} = useAppServices()
  const {buy, isBuying} = useStorePurchase()
  // With this token present the button is disabled and the spinner of a running purchase is held
  // back; the spinner for loading the pass isn't.
  const goesToCard = useAppSelector(state => Boolean(state.stripePaymentAlternativeBilling.externalTransactionToken))
  const {priced: pass, isLoading, problem, need} = useStorePass(promotion.id)

  // Takes two presses when the pass has no price yet: the first has `need` look for it, and a
  // later one, with the pass on the screen, buys it.
  async function onContinue() {
    // The member sees the price before the store's sheet opens.
    if (!pass) return need()
    const id = String(pass.id)
    // The text id stands last, so that it replaces the pass's own id in `info` and matches
    // `productId`.
    const purchase = () => buy({productId: id, offerToken: pass.offerToken, info: {...pass, id}})
    // On Android the purchase is handed over as a function and doesn't start here.
    if (device.os === 'android') onPressCheckPayFunction(id, purchase)
    else purchase()
  }

  // The pass is spread over the promotion, so where both have a field, the tile gets the one from
  // the pass.
  return (
    <ScrollOverFoot
      contentContainerStyle={styles.offer}
      foot={
        <View style={styles.foot}>
          <RenewalNotice pass={pass} />
          <ButtonLoading
            textTransform="uppercase"
            accessibilityLabel="take-offer"
            loading={isLoading || (isBuying && !goesToCard)}
            disabled={goesToCard}
            onPress={onContinue}
            style={[styles.button, isBuying && styles.busy]}
          />
        </View>
      }
    >
      <TitleText size={32} lineHeight={40} textAlign="center">
        {promotion.title}
      </TitleText>
      <BodyText size={18} textAlign="center" color={STYLES.PASTEL_GREEN_23} fontFamily={STYLES.FONT_WORKSANS_M}>
        {promotion.headline}
      </BodyText>
      <View style={styles.tile}>
        {pass && <OfferItem item={{...promotion, ...pass}} isSelected />}
        {problem && (
          <BodyText role="alert" textAlign="center" color={STYLES.RED_COLOR_1} style={styles.problem}>
            {getDico(problem)}
          </BodyText>
        )}
      </View>
    </ScrollOverFoot>
  )
}

function Content({onRetry}: {onRetry: () => void}) {
  const {getDico} = useDictionary()
  const {data, error, isFetching} = useAppSelector(state => state.promotion)
  // Order matters: TRY_AGAIN is the one error with a retry, any other error ends at
  // 'promo_not_available' below.
  if (error === TRY_AGAIN) return <FailedState onRetry={onRetry} />
  // A reply without an id draws nothing, as there would be no pass to look up.
  if (!error && !isFetching) return data?.id ? <PromotedOffer promotion={data} /> : null
  return (
    <View style={styles.notice}>
      {!error && <LoadingMaterialIndicator color={STYLES.RED_COLOR_1} />}
      <BodyText role={error ? 'alert' : undefined} textAlign="center" color={STYLES.RED_COLOR_1}>
        {getDico(error ? 'promo_not_available' : 'being_verified')}
      </BodyText>
    </View>
  )
}

/** One promoted pass, opened from a link or a message of the service. */
export function PromoSubscription({navigation, route: {params}}: ScreenProps<'PromoSubscription'>) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const {top, bottom} = useSafeAreaInsets()
  const askAgain = usePromotionRequest(params?.code)
  useUnmountEffect(() => dispatch(resetPaymentIntent()))

  const link = {color: STYLES.WHITE, size: 12, textDecorationLine: 'underline'} as const
  return (
    <View style={[styles.page, {paddingTop: top}]}>
      <View style={styles.band}>
        <Link {...link} text={getDico('cgu')} onPress={() => navigation.navigate('CGU')} />
        <Link {...link} text={getDico('confidentiality_policy')} onPress={() => navigation.navigate('Privacy')} />
      </View>
      <View style={[styles.panel, {paddingBottom: bottom}]}>
        <CloseButton onPress={() => navigation.goBack()} size={24} color={STYLES.PASTEL_GREEN_2} style={styles.close} />
        <Content onRetry={askAgain} />
      </View>
    </View>
  )
}

/**
 * `tile` reserves its height, so the page hardly moves when the pass arrives. `close` pulls the
 * content up by its negative margin.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: STYLES.GRAY_COLOR_11},
  band: {alignItems: 'center', gap: SPACING.SPACE_12, padding: SPACING.SPACE_12},
  panel: {flex: 1, borderTopLeftRadius: 24, borderTopRightRadius: 24, backgroundColor: STYLES.WHITE},
  close: {alignSelf: 'flex-end', margin: SPACING.SPACE_16, marginBottom: -SPACING.SPACE_8},
  notice: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: SPACING.SPACE_12, padding: SPACING.SPACE_32},
  offer: {
    flexGrow: 1,
    justifyContent: 'center',
    gap: SPACING.SPACE_8,
    paddingHorizontal: SPACING.SPACE_24,
  },
  tile: {width: '56%', minHeight: 220, flexDirection: 'row', alignSelf: 'center'},
  problem: {flex: 1, alignSelf: 'center'},
  foot: {paddingHorizontal: SPACING.SPACE_24, paddingTop: SPACING.SPACE_8},
  button: {
    height: 50,
    marginTop: SPACING.SPACE_12,
    marginBottom: SPACING.SPACE_12,
    backgroundColor: STYLES.YELLOW_1,
    borderColor: STYLES.YELLOW_1,
  },
  busy: {backgroundColor: STYLES.GRAY_COLOR_9, borderColor: STYLES.GRAY_COLOR_9},
})
