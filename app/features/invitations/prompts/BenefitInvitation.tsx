/*
 * Fills an information sheet with one line, or with three if the member has a quota of
 * invitations. The button and the dismissal call the same handler, and useTurn has a say in when
 * the requested sheet really appears.
 */
import {capitalize, inSentence} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary} from '#/app/hooks/appHooks'
import {useTurn} from '#/app/navigation/appNavigation'
import {BottomInfoModal} from '#/app/ui/kit/uiKit'
import {invitationsLeft} from '../sending/sendingRules'
import {useViewer} from '../viewer'
import {selectDailyAllowance} from './dailyAllowance'

const RENEWED_AT_HOUR = 12

/** Explains how invitations work, after a member's very first one. */
export function BenefitInvitation(props: {visible: boolean; username?: string; onDismiss: () => void}) {
  const {getDico} = useDictionary()
  // With an allowance of 5, the first line is given 5 and the last one 4.
  const count = useAppSelector(selectDailyAllowance)
  const {isWoman} = useViewer()
  // Only undefined means that there is no quota. A member with 0 invitations left still has one.
  const hasQuota = useAppSelector(state => invitationsLeft(state) !== undefined)
  return (
    <BottomInfoModal
      visible={useTurn(props.visible)}
      onDismiss={props.onDismiss}
      title={`${getDico('user_received_invitation', {user: props.username ?? ''})} 🥳`}
      data={[
        ...(hasQuota ? [getDico('benefit_1_invitation', {time: RENEWED_AT_HOUR, count})] : []),
        getDico(isWoman ? 'you_can_chat_now' : 'benefit_2_invitation'),
        ...(hasQuota ? [getDico('benefit_3_invitation', {count: count - 1})] : []),
      ]}
      primaryBtnText={capitalize(inSentence(getDico('discovery_other_document')))}
      onPrimaryPress={props.onDismiss}
    />
  )
}
