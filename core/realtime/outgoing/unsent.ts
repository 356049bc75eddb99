import {MessageDetail, type MessageOptions, MessageType} from '#/core/model/conversation'
import {
  MessageActionsTypes,
  type sendMessage,
  type sendMessageXmpp,
  type sendVoiceMessage,
} from '#/core/store/actions/messages'
import {localTime} from '#/core/store/reducers/threadList'
import type {XmppMessageBody} from '../line/stanzas'

export type SendAction = ReturnType<typeof sendMessageXmpp | typeof sendMessage | typeof sendVoiceMessage>

/** A message that hasn't been confirmed yet, as stored on the device. */
export interface Unsent {
  /** Its place in the order of all messages, and its id until the service has given one. */
  place: number
  from: number
  /** The same for every attempt, so that the partner's app can drop duplicates. */
  uuid: string
  action: SendAction
  /** Missing if the message can only be sent over HTTP. */
  chat?: XmppMessageBody
  /** When a request for it first failed in a way that it may have caused itself. */
  faultySince?: number
  /** The service has refused it. It isn't sent again, and is only kept so that the member's text isn't lost. */
  isRefused?: boolean
}

export const partnerOf = ({action}: Pick<Unsent, 'action'>) =>
  Number(action.type === MessageActionsTypes.SEND_VOICE_MESSAGE ? action.input.to : action.uuid)

/** The photo or the recording that is sent with the message. */
export function fileOf({action}: Pick<Unsent, 'action'>) {
  if (action.type === MessageActionsTypes.SEND_VOICE_MESSAGE) return action.input.voice
  const photo = action.options?.ephemeral
  return typeof photo === 'object' ? photo : undefined
}

/** The options while the message is unsent. A file is shown as loading, since only the service can give it an id. */
function shownOptions({action, uuid}: Unsent): MessageOptions {
  const sending = {uuid, sending: true, read: false}
  if (action.type === MessageActionsTypes.SEND_VOICE_MESSAGE)
    return {...sending, voice_uuid: uuid, voice_length: '00:00'}
  const options = (action.options ?? {}) as MessageOptions
  return fileOf({action}) ? {...options, ...sending, ephemeral: 'loading'} : {...options, uuid}
}

/** The message as the member sees it until the service has it. */
export function shownMessage(message: Unsent) {
  const {action, place, from} = message
  const isRecording = action.type === MessageActionsTypes.SEND_VOICE_MESSAGE
  const {parent_message} = isRecording ? action.input : action
  return new MessageDetail({
    id: place,
    datetime: localTime(new Date(place).toISOString()),
    threadId: Number(isRecording ? action.input.thread_id : action.threadId),
    isRead: false,
    body: isRecording ? '' : action.body,
    options: shownOptions(message),
    ...(parent_message && {parentMessage: parent_message}),
    from,
    to: partnerOf(message),
    type: MessageType.Text,
  })
}
