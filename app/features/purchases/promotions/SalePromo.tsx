/*
 * Offers a reduced first month on the pass that the member's profile names. The id of that pass
 * drives both the lookup of the product with its prices and a request for the promotion. Accepting
 * waits for the product and orders it; showing the screen, accepting and declining are each
 * reported to analytics.
 */
import {useEffect} from 'react'
import {StyleSheet, View} from 'react-native'
import {ANALYTIC_EVENTS, getAppname, inSentence, LogService} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary, useDispatch, useIsTiny} from '#/app/hooks/appHooks'
import {openLinkInappbrowser, type ScreenProps, useAppServices} from '#/app/navigation/appNavigation'
import {BodyText, CountDownTime, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import {getPromo} from '#/core/store/actions/membership'
import {device} from '#/platform/device'
import {BoldRuns} from '../BoldRuns'
import {useStorePurchase} from '../billing/useStorePurchase'
import {RenewalNotice} from '../notice/RenewalNotice'
import {BigFigure, LegalSentence, OfferPage, TakeOrLeave} from './offerParts'
import {GiftPicture} from './promotionPictures'
import {orderOf, useStorePass} from './storePass'

/** The English text has a space before its comma and its full stop. */
const SPACE_BEFORE_MARK = / (?=[,.])/g

/** The first month at half the price, for members whom the service has selected, while the countdown runs. */
export function SalePromo({navigation}: ScreenProps<'SalePromo'>) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const {onPressCheckPayFunction} = useAppServices()
  const {buy, isBuying} = useStorePurchase()
  const passId = useAppSelector(state => state.monprofil.monprofil.hasAndroidPromo)
  const pass = useStorePass(passId)
  const sale = pass.priced

  useEffect(() => {
    LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.PROMO_1_ANDROID)
  }, [])
  // The service gets the id in Base64: 332 is sent as 'MzMy'. Without a pass id no request is
  // made.
  useEffect(() => {
    if (passId) dispatch(getPromo({code: btoa(String(passId))}))
  }, [passId, dispatch])

  // `need` may yield no product, and then nothing is bought, though the click has already been
  // reported.
  async function purchaseGoogle() {
    LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.CLICK_PROFITE_PROMO)
    const product = await pass.need()
    if (product) await buy(orderOf(product))
  }
  // With a pass id, Android hands the purchase over together with that id; the click is then
  // reported when `purchaseGoogle` is called, not at the press.
  const take = () =>
    device.os === 'android' && passId ? onPressCheckPayFunction(passId, purchaseGoogle) : purchaseGoogle()

  // Belongs to the second button. The close button goes back without this report.
  function leave() {
    LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.CLICK_NOTNOW_PROMO)
    navigation.goBack()
  }

  const name = getAppname()
  // The name is put into the sentence and then marked in it. Comparing each run with the name,
  // rather than counting places, keeps it bold wherever a translation puts it; `replace` marks the
  // first occurrence.
  const promise = getDico('take_this_offer_and_access_all_the_features', {app_name: name})
  // The price line needs both prices, since its sentence has a place for each.
  return (
    <OfferPage
      onClose={() => navigation.goBack()}
      picture={!useIsTiny() && <GiftPicture size={124} />}
      foot={
        <TakeOrLeave
          isBusy={isBuying || pass.isLoading}
          notice={<RenewalNotice pass={sale} />}
          onTake={take}
          onLeave={leave}
        />
      }
    >
      <View>
        <BigFigure figure="50%" words={getDico('reduce')} />
        <View style={styles.prices}>
          {sale?.localizedPrice && sale.renewalPrice ? (
            <BodyText textAlign="center">
              <BoldRuns
                text={getDico('sale_per_half', {
                  price1: sale.localizedPrice,
                  price2: `${sale.renewalPrice}/${inSentence(getDico('month'))}`,
                }).replace(SPACE_BEFORE_MARK, '')}
                isBold={place => place === 1}
              />
            </BodyText>
          ) : null}
        </View>
      </View>
      <View style={styles.box}>
        <BodyText textAlign="center">
          <BoldRuns text={promise.replace(name, `<b>${name}</b>`)} isBold={(place, runs) => runs[place] === name} />
        </BodyText>
        <CountDownTime />
      </View>
      <LegalSentence open={openLinkInappbrowser} />
    </OfferPage>
  )
}

const styles = StyleSheet.create({
  // Two lines, so that nothing else moves when the prices arrive.
  prices: {minHeight: 48, justifyContent: 'center', marginTop: SPACING.SPACE_8},
  box: {
    gap: SPACING.SPACE_16,
    padding: SPACING.SPACE_16,
    borderRadius: 20,
    borderWidth: 2,
    borderColor: STYLES.PASTEL_GREEN_1,
  },
})
