/*
 * A bottom sheet that leads from a used-up allowance to the plans. It holds no state of its own:
 * the caller decides when it is visible, the promised number comes from the store through
 * `selectDailyAllowance`, and a press on the button closes the sheet before the plans open.
 */
import {StyleSheet, View} from 'react-native'
import {useAppSelector, useAppStore, useDictionary} from '#/app/hooks/appHooks'
import {openPlans} from '#/app/navigation/appNavigation'
import {BodyText, BottomModal, BtnGreen, BtnTextWhite, HeadingText, SPACING} from '#/app/ui/kit/uiKit'
import {selectDailyAllowance} from './dailyAllowance'

/** Says that the last free invitation of the day is used: there are more at noon, or with a membership. */
export function LastFreeInvitationModal({visible, onDismiss}: {visible: boolean; onDismiss: () => void}) {
  const {getDico} = useDictionary()
  const store = useAppStore()
  const number = useAppSelector(selectDailyAllowance)

  function subscribe() {
    // Read at the moment of the press, so the sheet doesn't have to subscribe to the offers. While
    // they load, the press does nothing and the sheet stays open for another try.
    if (store.getState().offers.isFetching) return
    onDismiss()
    openPlans(store.getState())
  }

  return (
    <BottomModal visible={visible} onDismiss={onDismiss} showClose>
      <HeadingText role="heading" textAlign="center">
        {getDico('last_free_invitation')}
      </HeadingText>
      <View style={styles.lines}>
        <BodyText textAlign="center">{getDico('dont_worry')}</BodyText>
        <BodyText textAlign="center">
          {getDico('you_will_receive_new_free_invitations_every_day_at_noon', {number})}
        </BodyText>
      </View>
      <BtnGreen onPress={subscribe}>
        <BtnTextWhite>{getDico('i_get_a_subscription')}</BtnTextWhite>
      </BtnGreen>
    </BottomModal>
  )
}

const styles = StyleSheet.create({lines: {marginTop: SPACING.SPACE_16, marginBottom: SPACING.SPACE_32}})
