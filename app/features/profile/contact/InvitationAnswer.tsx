/*
 * Handles the answer to a received invitation. The bar refuses directly, while accepting first
 * opens a modal that asks whether to write now or later. Both ways of accepting send the same
 * update; writing also opens the conversation and then reloads the profile.
 */
import {useNavigation} from '@react-navigation/native'
import {useState} from 'react'
import {InvitationAcceptModal} from '#/app/features/invitations/answering/InvitationAcceptModal'
import {InvitationAnswerBar} from '#/app/features/invitations/answering/InvitationAnswerBar'
import {useAfter, useAppSelector, useDispatch} from '#/app/hooks/appHooks'
import {NavigationService} from '#/app/navigation/appNavigation'
import {guestOf} from '#/app/ui/kit/uiKit'
import {ContactRequestStatus} from '#/core/model/member'
import {updateContactRequest} from '#/core/store/actions/invitations'
import type {ProfileDetailProps} from '../profileDetailProps'

interface InvitationAnswerProps extends ProfileDetailProps {
  /**
   * Controls the bar alone. The modal is rendered apart from it, so it is not removed if the
   * request stops being open.
   */
  isAsked: boolean
  /** The distance from the profile's bottom edge. */
  bottom: number
}

/** The time that the service needs to create the conversation. */
const BEFORE_RELOAD_MS = 1000

/** Lets a woman accept or refuse an invitation on the profile of the man who sent it. */
export function InvitationAnswer(props: InvitationAnswerProps) {
  const {invitation, profile} = props
  const dispatch = useDispatch()
  const navigation = useNavigation()
  const after = useAfter()
  const isAnswering = useAppSelector(state => state.updateContactRequests.isFetching)
  const [isAccepting, setAccepting] = useState(false)

  // Without an invitation there is nothing to refuse, so the screen is just left and the parent's
  // callback is not called.
  function refuse() {
    if (!invitation) return navigation.goBack()
    dispatch(updateContactRequest(invitation, ContactRequestStatus.refused))
    props.refuseInvitationCb?.()
  }

  // Also serves as the "later" choice. Without an invitation it merely closes the modal.
  function accept() {
    setAccepting(false)
    if (invitation) dispatch(updateContactRequest(invitation, ContactRequestStatus.accepted))
  }

  // The acceptance is dispatched before navigating, so it is under way when the conversation
  // opens. A missing or unreadable thread id is passed as 0.
  function acceptAndWrite() {
    accept()
    if (!invitation) return navigation.goBack()
    const threadId = Number(invitation.threadId) || 0
    // The chat gets the loaded profile for its header data, or the guest data if the profile has
    // not arrived yet.
    if (props.uuid)
      NavigationService.navigate('Chat', {threadId, uuid: props.uuid, guest: guestOf(profile ?? props.guest)})
    after(BEFORE_RELOAD_MS, () => props.refetchProfile?.())
  }

  return (
    <>
      {props.isAsked && (
        <InvitationAnswerBar
          onAccept={() => setAccepting(true)}
          onRefuse={refuse}
          disabled={isAnswering}
          bottom={props.bottom}
        />
      )}
      <InvitationAcceptModal
        visible={isAccepting}
        onDismiss={() => setAccepting(false)}
        onMessage={acceptAndWrite}
        onLater={accept}
      />
    </>
  )
}
