import {StyleSheet} from 'react-native'
import {inSentence, sentence} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {CaptionText, STYLES} from '#/app/ui/kit/uiKit'
import type {IapSubscriptionOffer} from '#/core/store/actions/purchases'
import {device} from '#/platform/device'
import {durationOf} from '../plans/planRules'

interface RenewalNoticeProps {
  /** Missing until its price is known. */
  pass?: IapSubscriptionOffer | null
  /** For a page that doesn't name the lower price of the first period itself. */
  namesFirstPrice?: boolean
  /** A pass that is paid by card is cancelled in the app's settings. */
  isByCard?: boolean
}

const STORE = {ios: 'App Store', android: 'Google Play'}

/** What a pass costs at each renewal, and where the member stops it. It stands beside every button that sells one. */
export function RenewalNotice({pass, namesFirstPrice, isByCard}: RenewalNoticeProps) {
  const {getDico} = useDictionary()
  const price = pass?.renewalPrice || pass?.localizedPrice
  const {count, unit} = durationOf(pass ?? {})
  const length = `${count} ${inSentence(getDico(unit))}`
  const isCheaperFirst = pass?.renewalPrice && pass.renewalPrice !== pass.localizedPrice
  const texts = [
    namesFirstPrice && isCheaperFirst && sentence(`${pass.localizedPrice} / ${length}`),
    pass?.renewalPrice && sentence(getDico('after_that'), ':'),
    getDico('pass_renews', {price: price ?? '', length, place: isByCard ? getDico('my_pass') : STORE[device.os]}),
  ]
  return (
    <CaptionText textAlign="center" color={STYLES.GRAY_TEXT} style={styles.notice}>
      {price && texts.filter(Boolean).join(' ')}
    </CaptionText>
  )
}

const styles = StyleSheet.create({
  // Three lines, so that the buttons don't move when the price arrives.
  notice: {minHeight: 48},
})
