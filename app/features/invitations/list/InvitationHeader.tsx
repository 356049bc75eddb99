/*
 * Renders a banner with the number from `invitationsLeft`, and adds a link to the plans when that
 * number is 0. It follows the store, so the count changes without any props.
 */
import {StyleSheet} from 'react-native'
import {useAppSelector, useAppStore, useDictionary} from '#/app/hooks/appHooks'
import {openPlans} from '#/app/navigation/appNavigation'
import {BtnText, Icon, Row, SmallText, SPACING, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import {invitationsLeft} from '../sending/sendingRules'

/** Shown above the invitations of a man without membership: how many he may still send today, once that is known. */
export function InvitationHeader() {
  const {getDico} = useDictionary()
  // The store itself is needed only at the press: `openPlans` gets the state of that moment, and
  // the banner doesn't render again for unrelated changes.
  const store = useAppStore()
  const left = useAppSelector(invitationsLeft)
  // Compared with undefined and not tested for truth, because 0 is a real count: it must show the
  // banner, together with the link.
  if (left === undefined) return null
  return (
    <Row style={styles.banner}>
      <Icon name="IconEmail" color={STYLES.PASTEL_GREEN_2} />
      <SmallText style={styles.count}>{getDico('free_invitations', {number: left})}</SmallText>
      {left === 0 && (
        <Touchable hitSlop={20} onPress={() => openPlans(store.getState(), {limitType: 'invitation'})}>
          <BtnText style={styles.link}>{getDico('subscribe')}</BtnText>
        </Touchable>
      )}
    </Row>
  )
}

const styles = StyleSheet.create({
  banner: {
    gap: SPACING.SPACE_12,
    margin: SPACING.SPACE_16,
    marginBottom: 0,
    paddingVertical: SPACING.SPACE_12,
    paddingHorizontal: SPACING.SPACE_16,
    borderRadius: 16,
    backgroundColor: STYLES.PASTEL_GREEN_5,
  },
  count: {flex: 1},
  link: {textDecorationLine: 'underline'},
})
