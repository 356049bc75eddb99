/*
 * Shows the offer of a pass with a free trial and buys it through the store. The pass is looked up
 * for the promotion named in the route, and a press on the first button waits for its product and
 * turns it into an order. The trial is reported separately, once the validation of the purchase
 * has ended with a result.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {ANALYTIC_EVENTS, LogService, sentence} from '#/app/helpers/appUtils'
import {hasEnded, useDictionary, useSliceChange} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {BodyText} from '#/app/ui/kit/uiKit'
import {device} from '#/platform/device'
import {links} from '#/platform/web/links'
import {BoldRuns} from '../BoldRuns'
import {useStorePurchase} from '../billing/useStorePurchase'
import {RenewalNotice} from '../notice/RenewalNotice'
import {Advantages, BigFigure, LegalSentence, OfferPage, TakeOrLeave} from './offerParts'
import {GiftPicture} from './promotionPictures'
import {orderOf, useStorePass} from './storePass'

const ADVANTAGES = [
  'send_as_many_message_you_want',
  'have_access_people_like_you',
  'send_photo_message',
  'search_profile_unlimited',
] as const

function reportTrial() {
  LogService.sendIosFreeTrialEventAdjust()
  LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.CONFIRM_3_DAY_OFFER)
}

/** A pass that begins with three free days. */
export function Offer3DaysFree({navigation, route: {params}}: ScreenProps<'Offer3DaysFree'>) {
  const {getDico} = useDictionary()
  const {buy, isBuying} = useStorePurchase()
  // Keeps the id from the first render, so a later change of the route's parameters doesn't swap
  // the pass.
  const [promoId] = useState(params?.promoId)
  const pass = useStorePass(
    promoId,
    device.os === 'android' ? 'No matching subscription on google play found' : undefined,
  )
  // Waits for the end of the validation and for a result: one that ends without a result isn't
  // reported.
  useSliceChange('validatePurchaseIOS', reportTrial, (now, before) => hasEnded(now, before) && Boolean(now.result))

  async function take() {
    const product = await pass.need()
    if (product) buy(orderOf(product))
  }
  const leave = () => navigation.goBack()

  // The big figure already says 03, so the first word of the text is cut: '3 jours gratuits' would
  // leave 'jours gratuits'. A link that fails to open is ignored.
  return (
    <OfferPage
      onClose={leave}
      picture={<GiftPicture size={124} />}
      isSheet={device.os === 'ios'}
      foot={
        <TakeOrLeave
          isExclaimed
          isBusy={isBuying || pass.isLoading}
          notice={<RenewalNotice pass={pass.priced} />}
          onTake={take}
          onLeave={leave}
        />
      }
    >
      <View>
        <BigFigure figure="03" words={getDico('abo_61_pid').replace(/^\S+\s/, '')} />
        <BodyText textAlign="center">
          <BoldRuns text={getDico('exceptional_offer_without_commitment')} isBold={place => place === 1} />
        </BodyText>
      </View>
      <Advantages texts={ADVANTAGES.map(key => sentence(getDico(key)))} />
      <LegalSentence open={address => links.open(address).catch(() => {})} />
    </OfferPage>
  )
}
