import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {useAppSelector, useDictionary, useDispatch} from '#/app/config/appHooks'
import {BodyText, Icon, Link, Row, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import {openContactServicePopup} from '#/core/store/actions/myProfile'
import {PAID_NOT_CREDITED, PAID_REFUSED} from '#/core/store/actions/notices'
import {selectPassIsRefused, selectPassWaits} from '../billing/storePurchases'

/** Stands above the plans while a pass is paid that the service hasn't granted yet, or never will. */
export function PaidNotice({style}: {style?: StyleProp<ViewStyle>}) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const isWaiting = useAppSelector(selectPassWaits)
  const isRefused = useAppSelector(selectPassIsRefused)
  if (!isWaiting && !isRefused) return null
  return (
    <Row role="status" alignItems="flex-start" style={[styles.card, style]}>
      <Icon name={isWaiting ? 'IconCheckCircle' : 'IconAlert'} />
      <View style={styles.texts}>
        <BodyText>{getDico(isWaiting ? PAID_NOT_CREDITED : PAID_REFUSED)}</BodyText>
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
