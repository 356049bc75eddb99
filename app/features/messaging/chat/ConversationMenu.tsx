/*
 * Builds the options sheet of a conversation and the dialogs for deleting the connection and
 * reporting the partner. Which of them is visible follows from the one overlay in shown, so two of
 * them can't be open together. Choosing an option either replaces the sheet with a dialog through
 * closeThen, or closes it and acts at once. The requests themselves come from the member's
 * actions.
 */
import {ConversationOptionsSheet} from '#/app/features/calls/conversation/ConversationOptionsSheet'
import {onCheckDisabledAudioCall} from '#/app/features/calls/conversation/recall'
import {capitalize} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary} from '#/app/hooks/appHooks'
import {BodyText, ConfirmModal, Icon, ReportForm, STYLES} from '#/app/ui/kit/uiKit'
import type {MemberFields} from '#/core/model/member'
import type {Conversation} from './useConversation'
import type {MemberActions} from './useMemberActions'
import type {Overlays} from './useOverlays'

interface ConversationMenuProps {
  /**
   * Required here, because the screen renders the menu only once the partner is known.
   */
  you: MemberFields
  conversation: Conversation
  overlays: Overlays
  member: MemberActions
}

/** The options of the conversation, and the dialogs that they open. */
export function ConversationMenu({you, conversation, overlays, member}: ConversationMenuProps) {
  const {canSend, messages} = conversation
  const ownId = useAppSelector(state => state.sharedInfo.uuid)
  const {getDico} = useDictionary()
  const {shown, show, close, closeThen, onModalHide} = overlays
  const options = [
    {
      title: getDico('delete_connection'),
      icon: <Icon name="IconDelete" iconOutline size={20} />,
      // Sheet and dialog share one overlay state, so the sheet has to give way before the dialog
      // is shown. The sheet passes onModalHide back to the overlays for this handover.
      action: () => closeThen(() => show({name: 'deleteConnection'})),
    },
    {
      title: getDico(member.isBlocked ? 'unblock_this_person' : 'block'),
      icon: <Icon name="IconBan" />,
      // Needs no second dialog, so it runs directly after closing. The title depends on the same
      // isBlocked, which keeps label and effect in step.
      action() {
        close()
        if (member.isBlocked) member.unblock()
        else member.addToBlacklist()
      },
    },
    {
      title: getDico('report'),
      icon: <Icon name="IconMapFlag" iconOutline size={28} />,
      action: () => closeThen(() => show({name: 'reportMember'})),
    },
  ]

  // Without an audioCall permission, disabled is true at once and the messages are not examined.
  // Reloading through retry also asks for the permissions again.
  return (
    <>
      <ConversationOptionsSheet
        you={you}
        visible={shown?.name === 'options'}
        options={options}
        canSend={canSend}
        disabled={!canSend.audioCall?.can || onCheckDisabledAudioCall(messages, canSend.audioCall?.status, ownId)}
        getDataChatDetail={conversation.retry}
        onViewProfile={member.onViewProfile}
        onDismiss={close}
        onModalHide={onModalHide}
      />
      <ConfirmModal
        visible={shown?.name === 'deleteConnection'}
        headIcon={<Icon name="IconDelete" iconOutline size={28} color={STYLES.RED_COLOR_1} />}
        headIconBoxColor={STYLES.RED_COLOR_3}
        redConfirm
        submitBtnText={capitalize(getDico('delete_connection_confirm'))}
        cancelBtnText=""
        onSubmit={() => closeThen(member.deleteConnection)}
        onDismiss={close}
        onModalHide={onModalHide}
      >
        <BodyText textAlign="center">{getDico('delete_connection_confirm_description')}</BodyText>
      </ConfirmModal>
      <ReportForm
        visible={shown?.name === 'reportMember'}
        about={you?.uuid}
        slice="reportMessage"
        toRequest={member.reportRequest}
        onDismiss={close}
      />
    </>
  )
}
