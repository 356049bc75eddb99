/*
 * Fills an information sheet with the member's daily allowance, which is passed to both the title
 * and the text. It keeps no state: the caller decides when it is visible, and the button does the
 * same as the dismissal.
 */
import {sentence} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary} from '#/app/hooks/appHooks'
import {BottomInfoModal} from '#/app/ui/kit/uiKit'
import {selectDailyAllowance} from './dailyAllowance'

/** Says that the free invitations of the day are available. */
export function FreeInvitation({visible, onDismiss}: {visible: boolean; onDismiss: () => void}) {
  const {getDico} = useDictionary()
  const count = useAppSelector(selectDailyAllowance)
  return (
    <BottomInfoModal
      visible={visible}
      onDismiss={onDismiss}
      title={`${getDico('free_invitation', {count})}👋`}
      data={[`${sentence(getDico('bravo'), '!')} ${getDico('free_invitation_now', {number: count})}`]}
      showItemDot={false}
      primaryBtnText={getDico('discover_the_profiles')}
      onPrimaryPress={onDismiss}
    />
  )
}
