/*
 * Shows one of two yellow cards, or nothing, depending on the boosts the member has left and on
 * whether they may buy one. The choice is made again when a selector's result changes, so a member
 * who spends the last boost loses the start card and gets the offer only if they may buy. Both
 * cards pass their press handler through the photo gate before the button gets it.
 */
import {StyleSheet, View} from 'react-native'
import {usePhotoGate} from '#/app/features/invitations/viewer'
import {useAppSelector, useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {BoostsLeft, OwnAvatar} from '#/app/ui/boost/BoostsLeft'
import {selectBoostsLeft, selectMayBuyBoost} from '#/app/ui/boost/boostRules'
import {useStartBoost} from '#/app/ui/boost/useStartBoost'
import {BtnTextWhite, BtnYellow, HeadingText, LoadingMaterialIndicator, Row, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import {showBuyBoostModal} from '#/core/store/actions/membership'

/** A button that starts a boost, or an offer if the member has none. */
export function BoostProfile() {
  const left = useAppSelector(selectBoostsLeft)
  const mayBuy = useAppSelector(selectMayBuyBoost)
  // A missing count falls through here just like 0, so the selector for buying has to keep the
  // offer hidden until the count is known.
  if (left) return <StartBoost />
  return mayBuy ? <OfferBoost /> : null
}

function StartBoost() {
  const {getDico} = useDictionary()
  const boost = useStartBoost()
  // The button is disabled from the next render on. A second press before that render still
  // reaches `boost.start`, because this component has no guard of its own.
  const {isSending} = boost
  const start = usePhotoGate()(boost.start)
  return (
    <Row alignItems="flex-start" style={[styles.card, styles.held]}>
      <OwnAvatar />
      <View style={styles.texts}>
        <HeadingText lineHeight={22}>{getDico('title_1_multi_boost')}</HeadingText>
        <BoostsLeft />
        <BtnYellow onPress={start} disabled={isSending} aria-busy={isSending} style={styles.start}>
          {isSending ? (
            <LoadingMaterialIndicator size={20} color={STYLES.WHITE} />
          ) : (
            <BtnTextWhite textTransform="uppercase">{getDico('title_2_multi_boost')}</BtnTextWhite>
          )}
        </BtnYellow>
      </View>
    </Row>
  )
}

function OfferBoost() {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const withPhoto = usePhotoGate()
  const offer = withPhoto(() => dispatch(showBuyBoostModal()))
  return (
    <View style={styles.card}>
      <HeadingText textAlign="center">{getDico('get_more_2x_visits')}</HeadingText>
      <BtnYellow accessibilityLabel="boost" onPress={offer} style={styles.offer}>
        <BtnTextWhite fontFamily={STYLES.FONT_MONTSERRAT_SB} lineHeight={24}>
          {getDico('get_more_visits')}
        </BtnTextWhite>
      </BtnYellow>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {marginTop: SPACING.SPACE_16, padding: SPACING.SPACE_32, borderRadius: 16, backgroundColor: STYLES.YELLOW_2},
  held: {padding: SPACING.SPACE_18},
  texts: {flex: 1, marginLeft: SPACING.SPACE_8},
  start: {marginTop: SPACING.SPACE_8, paddingHorizontal: SPACING.SPACE_12},
  offer: {marginTop: SPACING.SPACE_16, marginHorizontal: SPACING.SPACE_18},
})
