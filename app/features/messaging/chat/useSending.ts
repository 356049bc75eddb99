import {useState} from 'react'
import {useAppStore, useRequestOutcome} from '#/app/config/appHooks'
import {getDico} from '#/app/config/appUtils'
import {requireVerifyFace} from '#/app/navigation/appNavigation'
import {optionSendOtherDevice} from '#/core/config/conversation'
import {getParentMessage, type MessageDetail} from '#/core/model/conversation'
import {
  discardRefusedMessage,
  sendMessage,
  sendMessageXmpp,
  sendVoiceMessage,
  typingMessageXmpp,
} from '#/core/store/actions/messages'
import {getMyProfile, openOAuthVerificationPopup, openVerifyPhonePopup} from '#/core/store/actions/myProfile'
import {displayTryAgain} from '#/core/store/actions/notices'
import type {LocalFile} from '#/platform/photos/pictures'
import {reactionTo} from './chatRules'
import type {Conversation} from './useConversation'

export type Sending = ReturnType<typeof useSending>

/** Hands what the member says to the outbox, which shows it at once and sees that it arrives. */
export function useSending({partner, threadId, you, messages}: Conversation) {
  const {dispatch, getState} = useAppStore()
  const [replyingMessage, setReplyingMessage] = useState<MessageDetail | null>(null)
  const askForProfile = useRequestOutcome('monprofil', {onFailure: () => dispatch(displayTryAgain())})

  /** Whether the member may send. If not, the verification that they lack is begun. */
  function checkVerify() {
    const {monprofil, sharedInfo} = getState()
    const {uuid, faceVerified, requireValidateBy} = monprofil.monprofil
    if (!uuid) {
      // If it could not be loaded, nothing else would ask for it again.
      if (!monprofil.isFetching && sharedInfo.uuid) askForProfile(getMyProfile(sharedInfo.uuid))
      return false
    }
    if (faceVerified === false) requireVerifyFace()
    else if (requireValidateBy === 'email') dispatch(openOAuthVerificationPopup())
    else if (requireValidateBy === 'phone') dispatch(openVerifyPhonePopup())
    else return true
    return false
  }

  /** The next message answers it, and only that one. */
  function takeReply() {
    const quoted = getParentMessage(replyingMessage)
    setReplyingMessage(null)
    return {quoted, pointer: quoted && {parent_uuid: quoted.uuid}}
  }

  const onTyping = (isTyping: boolean, isVoice?: boolean) =>
    void dispatch(typingMessageXmpp(threadId, partner, isTyping, isVoice))

  return {
    replyingMessage,
    setReplyingMessage,
    checkVerify,
    onTyping,

    /** A text, or a GIF without one. Says whether it has left: if not, the composer keeps it. */
    onSend(body: string, gif?: {giphy: string}) {
      if (!checkVerify()) return false
      const {quoted, pointer} = takeReply()
      const giphyImages = gif && getState().gifs.data.find(({id}) => id === gif.giphy)?.images
      const options = {...gif, ...(giphyImages && {giphyImages}), ...pointer, ...optionSendOtherDevice(you ?? {})}
      dispatch(sendMessageXmpp(threadId, partner, body, options, quoted))
      onTyping(false)
      return true
    },

    /** Says whether the member was let through. */
    onSendFeeling(message: MessageDetail, feeling: string) {
      if (!checkVerify()) return false
      if (!message.options?.uuid) return true
      const options = reactionTo(message, feeling, messages)
      const notice = getDico('dico.pseudo_react_your_message_notice', {pseudo: getState().sharedInfo.name})
      dispatch(sendMessageXmpp(threadId, partner, options.feeling === 'remove' ? '' : notice, options))
      return true
    },

    onResend(message: MessageDetail) {
      if (!checkVerify()) return
      dispatch(discardRefusedMessage(message))
      dispatch(sendMessageXmpp(threadId, partner, message.body ?? '', message.options, message.parentMessage))
    },

    onSendPhoto(ephemeral: LocalFile, ephemeral_delay: number) {
      if (!checkVerify()) return
      const {quoted, pointer} = takeReply()
      dispatch(sendMessage(threadId, partner, '', {ephemeral, ephemeral_delay, ...pointer}, quoted))
    },

    onSendVoiceMessage(voice: LocalFile, voice_length: string) {
      const {quoted} = takeReply()
      const input = {voice, voice_length, to: partner, thread_id: threadId || ''}
      dispatch(sendVoiceMessage(quoted ? {...input, parent_message: quoted} : input))
    },
  }
}
