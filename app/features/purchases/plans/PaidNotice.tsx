/*
 * Turns the state of an ordered pass into a card with a message and a link to the contact popup.
 * selectNews reduces the store's state to one text key, and the component derives both the icon
 * and the wording from that key, or renders nothing when there is none. It keeps no state of its
 * own, so the card disappears once the selectors no longer match.
 */
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {useAppSelector, useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {BodyText, Glyph, Icon, Link, Row, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import {openContactServicePopup} from '#/core/store/actions/myProfile'
import {PAID_NOT_CREDITED, PAID_REFUSED} from '#/core/store/actions/notices'
import type {RootState} from '#/core/store/rootReducer'
import {selectPassIsAwaited, selectPassIsRefused, selectPassWaits} from '../billing/orderStates'

/**
 * The order decides which message wins when several selectors match: a paid pass that waits comes
 * before a refusal, and an awaited payment comes last.
 */
function selectNews(state: RootState) {
  if (selectPassWaits(state)) return PAID_NOT_CREDITED
  if (selectPassIsRefused(state)) return PAID_REFUSED
  return selectPassIsAwaited(state) ? 'payment_awaited' : undefined
}

/**
 * Shown above the plans while a pass that the member has ordered isn't credited yet, or after the service has refused
 * it.
 */
export function PaidNotice({style}: {style?: StyleProp<ViewStyle>}) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const news = useAppSelector(selectNews)
  if (!news) return null
  return (
    <Row role="status" alignItems="flex-start" style={[styles.card, style]}>
      {news === 'payment_awaited' ? (
        <Glyph name="clock" size={20} />
      ) : (
        <Icon name={news === PAID_REFUSED ? 'IconAlert' : 'IconCheckCircle'} />
      )}
      <View style={styles.texts}>
        <BodyText>{getDico(news)}</BodyText>
        <Link
          text={getDico('contact_us')}
          color={STYLES.PASTEL_GREEN_23}
          textDecorationLine="underline"
          onPress={() => dispatch(openContactServicePopup())}
          style={styles.link}
        />
      </View>
    </Row>
  )
}

const styles = StyleSheet.create({
  card: {
    gap: SPACING.SPACE_12,
    marginHorizontal: SPACING.SPACE_16,
    padding: SPACING.SPACE_16,
    borderRadius: 16,
    backgroundColor: STYLES.PASTEL_GREEN_8,
  },
  texts: {flex: 1, gap: SPACING.SPACE_8},
  link: {alignSelf: 'flex-start'},
})
