import {useDictionary} from '#/app/config/appHooks'
import {br2nl} from '#/app/config/appUtils'
import {BodyText, CenterInfoModal, Icon} from '#/app/ui/kit/uiKit'

/** Explains the super invitations that stand at the top of a list. */
export function SuperInvitationHelp(props: {visible: boolean; onDismiss: () => void}) {
  const {getDico} = useDictionary()
  return (
    <CenterInfoModal
      {...props}
      icon={<Icon name="IconStarSuper" width={120} height={120} />}
      title={getDico('super_invitation_request_title')}
      btnText="got_it"
    >
      <BodyText textAlign="center">{br2nl(getDico('super_invitation_request_description'))}</BodyText>
    </CenterInfoModal>
  )
}
