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

/** A message that nobody has confirmed yet, as the device keeps it. */
export interface Unsent {
  /** Its turn among all messages, and its id until the service has named it. */
  place: number
  from: number
  /** The same at every try: by it the partner knows a message that comes twice. */
  uuid: string
  action: SendAction
  /** Missing where the message can only go over HTTP. */
  chat?: XmppMessageBody
  /** The service has said no. It goes nowhere, and is kept only so that the member's words aren't lost. */
  isRefused?: boolean
}

export const partnerOf = ({action}: Pick<Unsent, 'action'>) =>
  Number(action.type === MessageActionsTypes.SEND_VOICE_MESSAGE ? action.input.to : action.uuid)

/** The photo or the recording that goes along. */
export function fileOf({action}: Pick<Unsent, 'action'>) {
  if (action.type === MessageActionsTypes.SEND_VOICE_MESSAGE) return action.input.voice
  const photo = action.options?.ephemeral
  return typeof photo === 'object' ? photo : undefined
}

/** What is seen of it in the conversation. A file shows that it is still on its way: only the service can name it. */
function shownOptions({action, uuid, chat}: Unsent): MessageOptions {
  const sending = {uuid, sending: true, read: false}
  if (action.type === MessageActionsTypes.SEND_VOICE_MESSAGE)
    return {...sending, voice_uuid: uuid, voice_length: '00:00'}
  const options = (action.options ?? {}) as MessageOptions
  return fileOf({action}) ? {...options, ...sending, ephemeral: 'loading'} : (chat?.options ?? {...options, uuid})
}

/** The message as the member sees it until the service knows it. */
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
