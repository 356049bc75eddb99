import {useState} from 'react'
import {getDico} from '#/app/helpers/appUtils'
import {useAppStore, useRequestOutcome} from '#/app/hooks/appHooks'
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

/** Passes the member's messages to the outbox, which shows them at once and makes sure that they arrive. */
export function useSending({partner, threadId, you, messages}: Conversation) {
  const {dispatch, getState} = useAppStore()
  const [replyingMessage, setReplyingMessage] = useState<MessageDetail | null>(null)
  const askForProfile = useRequestOutcome('monprofil', {onFailure: () => dispatch(displayTryAgain())})

  /** Whether the member may send. If not, starts the verification that is missing. */
  function checkVerify() {
    const {monprofil, sharedInfo} = getState()
    const {uuid, faceVerified, requireValidateBy} = monprofil.monprofil
    if (!uuid) {
      // Nothing else requests the profile again after a failure.
      if (!monprofil.isFetching && sharedInfo.uuid) askForProfile(getMyProfile(sharedInfo.uuid))
      return false
    }
    if (faceVerified === false) requireVerifyFace()
    else if (requireValidateBy === 'email') dispatch(openOAuthVerificationPopup())
    else if (requireValidateBy === 'phone') dispatch(openVerifyPhonePopup())
    else return true
    return false
  }

  /** Only the next message is the reply, so the quote is cleared here. */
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

    /** Sends a text, or a GIF without a text. Returns whether it was sent; if not, the composer keeps it. */
    onSend(body: string, gif?: {giphy: string}) {
      if (!checkVerify()) return false
      const {quoted, pointer} = takeReply()
      const giphyImages = gif && getState().gifs.data.find(({id}) => id === gif.giphy)?.images
      const options = {...gif, ...(giphyImages && {giphyImages}), ...pointer, ...optionSendOtherDevice(you ?? {})}
      dispatch(sendMessageXmpp(threadId, partner, body, options, quoted))
      onTyping(false)
      return true
    },

    /** Returns false if the member has to be verified first. */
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
