/*
 * Takes a member's card details and starts the payment, while useCardPayment holds the state of
 * it. Route params supply the item, from which useTexts derives the labels. Rendering follows the
 * hook's state: a lone spinner while the provider starts, an error under the header if that fails,
 * a spinner until the payment is prepared, then the form. CardForm reports through onCardChange
 * whether the card is complete, and the button calls pay. While isBusy is true, the ways out of
 * the screen are closed.
 */
import {useState} from 'react'
import {StyleSheet, useColorScheme, View} from 'react-native'
import {checkAppQuorisant, WEB_URL} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary, useDisableHardwareBackPress} from '#/app/hooks/appHooks'
import {openLinkInappbrowser, type ScreenProps} from '#/app/navigation/appNavigation'
import {
  ButtonLoading,
  DefaultHeader,
  ErrorMsg,
  KeyboardAware,
  LoadingMaterialIndicator,
  SmallText,
  SPACING,
  STYLES,
  Touchable,
} from '#/app/ui/kit/uiKit'
import {type CardNetwork, cardPayment} from '#/platform/payments/cardPayment'
import {RenewalNotice} from '../notice/RenewalNotice'
import {planNameKey} from '../plans/planRules'
import {CardSummary} from './CardSummary'
import {type CardPaymentParams, hasTallForm, isFreeTrial, isPass} from './cardRules'
import {useCardPayment} from './useCardPayment'

const NETWORKS: CardNetwork[] = [
  'CartesBancaires',
  'Visa',
  'Mastercard',
  'Discover',
  'Amex',
  'DinersClub',
  'JCB',
  'UnionPay',
]

const SET_UP_FAILED = 'Can not config Stripe payment'

const LIGHT = {text: STYLES.PASTEL_GREEN_2, placeholder: STYLES.GRAY_COLOR_6, background: STYLES.WHITE}
const DARK = {text: STYLES.WHITE, placeholder: STYLES.GRAY_COLOR_9, background: STYLES.BLACK_COLOR_2}

const Spinner = () => (
  <View style={styles.waiting}>
    <LoadingMaterialIndicator size={48} color={STYLES.PASTEL_GREEN_1} />
  </View>
)

/** The provider's form doesn't size itself, and has one more row for countries with a postal code. */
function CardForm({country, onChange}: {country: string; onChange: (isComplete: boolean) => void}) {
  const {getDico} = useDictionary()
  const colors = useColorScheme() === 'dark' ? DARK : LIGHT
  // The country only sets the first height, since useState ignores later values; from then on
  // follow adjusts it.
  const [isTall, setTall] = useState(hasTallForm(country))
  // True after the form has named a country without a postal code row, so that follow can tell
  // when that choice has been dropped.
  const [isOtherCountry, setOtherCountry] = useState(false)

  // An event without a country normally leaves the height alone. Starting from FR the form is 190
  // high; an event with US makes it 240, and one with DE makes it 190 again and sets
  // isOtherCountry. If the next event has no country and the card is incomplete, the form returns
  // to 240 and the flag is cleared.
  function follow(form: {complete: boolean; country?: string}) {
    if (form.country || (isOtherCountry && !form.complete)) {
      const isOther = Boolean(form.country && !hasTallForm(form.country))
      setTall(!isOther)
      setOtherCountry(isOther)
    }
    // Passed on for incomplete cards too, so the screen also learns when a complete card stops
    // being one.
    onChange(form.complete)
  }

  return (
    <View style={styles.frame}>
      <cardPayment.Form
        placeholders={{
          number: getDico('card_number'),
          expiration: 'MM/YY',
          cvc: 'CVC',
          postalCode: getDico('postal_code'),
        }}
        defaultCountry={country}
        preferredNetworks={NETWORKS}
        colors={colors}
        onChange={follow}
        style={{minHeight: isTall ? 240 : 190}}
      />
    </View>
  )
}

function useTexts({paymentInfo, promoInfo, isPromoEmptyInfor}: CardPaymentParams) {
  const {getDico} = useDictionary()
  const {ridezOffers} = useAppSelector(state => state.offers)
  // Compared as strings, because an item's id may be a number or a string: 213 and '213' must
  // match.
  const isRidez = ridezOffers.some(({id}) => String(id) === String(paymentInfo.id))
  const title = getDico(promoInfo || !isPass(paymentInfo) ? 'offer' : 'description_15_choose_plan_subcriptions')
  const plan = getDico(planNameKey(isRidez))
  // Only a pass bought without a promotion, promo code or sale gets the plan's name in its title
  // and the offer to pay by cheque.
  const isPlainPass = isPass(paymentInfo) && !promoInfo && !isPromoEmptyInfor
  // The price appears on the button only for a promotion, promo code or sale that isn't free. A
  // missing localizedPrice counts as empty text, which keeps "undefined" off the button.
  function button() {
    if (!promoInfo && !isPromoEmptyInfor) return getDico('description_payment_3_module')
    return isFreeTrial(paymentInfo)
      ? getDico('validate_and_accept_cgu')
      : `${getDico('validate_pay')} ${paymentInfo.localizedPrice ?? ''}`
  }

  return {
    title: ridezOffers.length && isPlainPass ? `${title} ${plan}` : title,
    button: button(),
    cheque: isPlainPass && !checkAppQuorisant() && getDico('description_payment_2_screen'),
  }
}

/** Pays for a pass or a pack by card, for a member who chose our own billing in Google Play's sheet. */
export function CardPaymentScreen({navigation, route: {params}}: ScreenProps<'CardPayment'>) {
  const {getDico} = useDictionary()
  // An empty country code falls back to FR as well. The payment and the form get the same value.
  const country = useAppSelector(state => state.monprofil.monprofil.countryCode) || 'FR'
  const {provider, isPrepared, isBusy, problem, onCardChange, pay} = useCardPayment(params.paymentInfo, country)
  const texts = useTexts(params)
  // While busy this yields true without navigating, so the member stays until the payment has an
  // outcome. The header's left slot is emptied in the same state.
  const goBack = () => isBusy || navigation.goBack()
  useDisableHardwareBackPress(goBack)

  // Must stay below the hooks, because React needs them called in the same order on every render.
  if (provider === 'starting') return <Spinner />
  return (
    <View style={styles.page}>
      <DefaultHeader title={texts.title} right={null} left={isBusy ? null : undefined} />
      {provider === 'failed' && <ErrorMsg role="alert">{SET_UP_FAILED}</ErrorMsg>}
      {provider === 'ready' && !isPrepared && <Spinner />}
      {provider === 'ready' && isPrepared && (
        <KeyboardAware isKeyboardAware>
          <View style={styles.column}>
            <CardSummary {...params} />
            <CardForm country={country} onChange={onCardChange} />
            {problem && (
              <SmallText role="alert" color={STYLES.RED_COLOR_1} textAlign="center">
                {'key' in problem ? getDico(problem.key) : problem.text}
              </SmallText>
            )}
            {isPass(params.paymentInfo) && <RenewalNotice pass={params.paymentInfo} isByCard />}
            <ButtonLoading
              textButton={texts.button}
              textTransform="none"
              accessibilityLabel="pay"
              loading={isBusy}
              onPress={pay}
            />
            {texts.cheque && (
              <Touchable
                disabled={isBusy}
                onPress={() => openLinkInappbrowser(`${WEB_URL.PROD}/check-payment`)}
                style={styles.cheque}
              >
                <SmallText style={styles.link}>{texts.cheque}</SmallText>
              </Touchable>
            )}
          </View>
        </KeyboardAware>
      )}
    </View>
  )
}

/**
 * The frame needs overflow hidden to clip the provider's form to the rounded corners.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: STYLES.WHITE},
  waiting: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: STYLES.WHITE},
  column: {gap: SPACING.SPACE_16, padding: SPACING.SPACE_16},
  frame: {borderRadius: 16, borderWidth: 1, borderColor: STYLES.BORDER_COLOR_3, overflow: 'hidden'},
  cheque: {alignSelf: 'center', padding: SPACING.SPACE_12},
  link: {textDecorationLine: 'underline'},
})
