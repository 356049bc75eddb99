/*
 * Words the help by the viewer: a man reads the Super Like title and description, anyone else
 * those of the super invitation. Whether it is open is the parent's state, since `visible` and
 * `onDismiss` go straight through to the modal.
 */
import {br2nl, selectIsMan} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary} from '#/app/hooks/appHooks'
import {BodyText, CenterInfoModal, Icon} from '#/app/ui/kit/uiKit'

/** Explains the super invitations, or the Super Likes, at the top of a list. */
export function SuperInvitationHelp(props: {visible: boolean; onDismiss: () => void}) {
  const {getDico} = useDictionary()
  const isMan = useAppSelector(selectIsMan)
  return (
    <CenterInfoModal
      {...props}
      icon={<Icon name="IconStarSuper" width={120} height={120} />}
      title={getDico(isMan ? 'super_like_request_title' : 'super_invitation_request_title')}
      btnText="got_it"
    >
      <BodyText textAlign="center">
        {br2nl(getDico(isMan ? 'super_like_request_description' : 'super_invitation_request_description'))}
      </BodyText>
    </CenterInfoModal>
  )
}
