import {emptyBody, formBody, multipartBody, multipartRecord} from '#/core/api/body'
import {operation} from '#/core/api/operation'
import {
  acknowledgement,
  type Confirmation,
  errorAsData,
  type Failure,
  fieldErrors,
  guardedErrorAsData,
  isAborted,
  model,
  type Refusal,
  type Reply,
  refusal,
  responseRejection,
} from '#/core/api/outcome'
import {RequestFactory} from '#/core/api/request'
import {ENDPOINTS} from '#/core/config/endpoints'
import {
  buildMessageDetailFromJson,
  buildMessageFromJson,
  buildOptions,
  MessageDetail,
  type MessageOptions,
  type MessageParams,
  type MessagesThread,
} from '#/core/model/conversation'
import {buildPermissionsFromJson} from '#/core/model/permissions'
import {buildSimpleProfileFromJson} from '#/core/model/profile'
import {isOne, isSet, readEach, section, type Wire} from '#/core/model/record'
import {buildServiceMessageFromJson} from '#/core/model/serviceMessage'
import type {VoiceInput, VoiceReport} from '#/core/store/actions/messages'
import type {AbuseReport} from '#/core/store/actions/profiles'
import type {Id} from '#/core/store/collections'
import type {LocalFile} from '#/platform/photos/pictures'
import {randomUuid} from '#/platform/randomUuid'

/** The options of a message. Other fields of the caller's record are not sent. */
interface SendOptions {
  /** Set if the message is sent again. */
  uuid?: string
  giphy?: string
  /** A new photo, or the id of one that was sent before. */
  ephemeral?: LocalFile | string
  ephemeral_delay?: number | string
  parent_uuid?: string
  feeling?: string
  feeling_onlast?: boolean
}

interface SentMessage {
  id: Id
  body?: string
  isRead?: unknown
  options?: {uuid?: unknown}
}

interface SentContent {
  thread: {id: Id}
  message: [SentMessage]
}

interface ThreadContent {
  /** Missing if no message was written yet. */
  thread?: {id: Id; ME?: Wire; YOU?: Wire}
  message: unknown
}

/** The service may leave out the uuid, though it has stored it. */
function sentOptions(wire: unknown, uuid: string): MessageOptions {
  const options = buildOptions(wire)
  return {...options, uuid: options.uuid || uuid}
}

const memberIn = (user?: Wire) => (user ? buildSimpleProfileFromJson(user) : null)

export class MessageFactory extends RequestFactory {
  /** The result for a message that the service didn't accept. A subclass that retries needs the failure itself. */
  protected readonly onUnsent: (failure: Failure) => Refusal | string = errorAsData
  /** The same for a conversation that couldn't be read. */
  protected readonly onUnread: (failure: Failure) => Refusal | string = errorAsData

  getMessages(params: {start?: number; filter?: string} = {}) {
    return this.send(ENDPOINTS.MESSAGE.MESSAGES, {
      fixedQuery: {
        options: true,
        long_subject: true,
        unread_counter: true,
        without_fixtimezone: true,
        timeStamp: Date.now(),
      },
      encodedQuery: params,
      signed: true,
      noStore: true,
      success: model(({CONTENT: {threads, linkable}}: {CONTENT: {threads: unknown; linkable?: unknown}}) => ({
        // `WITH` is missing if the partner's account no longer exists.
        messages: readEach(threads, thread => (thread.WITH ? buildMessageFromJson(thread) : undefined)),
        linkable: isSet(linkable),
      })),
      failure: responseRejection,
    })
  }

  deleteMessages(threads: {id: Id}[]) {
    return this.send(ENDPOINTS.MESSAGE.DELETE_MESSAGES, {
      bracketQuery: {threads: threads.map(({id}) => id)},
      signed: true,
      noStore: true,
      body: emptyBody('form'),
      success: acknowledgement<Confirmation>,
      failure: errorAsData,
    })
  }

  /** The returned message has the `uuid` that identifies it on every device: the one in `options`, or a new one. */
  async sendMessage(threadId: Id, to: Id, body: string, options: SendOptions = {}) {
    const {uuid = randomUuid(), giphy, ephemeral, ephemeral_delay, parent_uuid, feeling, feeling_onlast} = options
    const photo = typeof ephemeral === 'object' ? ephemeral : undefined
    // Without a viewing time the service would treat the photo as an empty message.
    if (photo && !ephemeral_delay) return refusal('error_try_again')
    const from = await this.ownNumber()
    return this.send(ENDPOINTS.MESSAGE.SEND_MESSAGE, {
      path: {threadId: threadId || 0, uuid: to},
      signed: true,
      noStore: true,
      body: multipartBody([
        ['body', body],
        ['options', giphy ? JSON.stringify({giphy}) : undefined],
        ['delay', photo && ephemeral_delay],
        ['picture', photo],
        ['parent_uuid', parent_uuid || undefined],
        ['feeling', feeling || undefined],
        ['feeling_onlast', feeling_onlast || undefined],
        ['uuid', uuid],
      ]),
      success: model(({CONTENT: {thread, message}}: {CONTENT: SentContent}) => {
        const [sent] = message
        return new MessageDetail({
          id: Number(sent.id),
          threadId: Number(thread.id),
          isRead: isOne(sent.isRead),
          // Beside other options than its own, the text of the answer is for another purpose.
          body: sent.options?.uuid ? sent.body : body,
          options: sentOptions(sent.options, uuid),
          from,
          to: Number(to),
        })
      }),
      failure: this.onUnsent,
    })
  }

  async sendVoiceMessage({uuid = randomUuid(), thread_id, voice, voice_length, to, parent_message}: VoiceInput) {
    const from = await this.ownNumber()
    return this.send(ENDPOINTS.MESSAGE.SEND_VOICE_MESSAGE, {
      signed: true,
      noStore: true,
      body: multipartBody([
        ['uuid', uuid],
        ['thread_id', thread_id],
        ['voice', voice],
        ['voice_length', voice_length],
        ['to', to],
        ['parent_uuid', parent_message?.uuid || undefined],
      ]),
      success: model(({data}: {data: {id: Id; thread_id: Id; options?: unknown}}) => {
        const [id, threadId] = [Number(data.id), Number(data.thread_id)]
        return new MessageDetail({id, threadId, to, from, isRead: false, options: sentOptions(data.options, uuid)})
      }),
      failure: failure => (isAborted(failure) ? responseRejection(failure) : this.onUnsent(failure)),
    })
  }

  /** Returns the recording's address. Any result that isn't a text is a failure. */
  getVoiceMessage(thread_id: Id, uuid: string) {
    return this.send(ENDPOINTS.MESSAGE.GET_VOICE_MESSAGE, {
      query: {thread_id, uuid},
      signed: true,
      noStore: true,
      success: model(({data: {url}}: {data: {url?: string}}) => url || refusal()),
      failure: fieldErrors,
    })
  }

  getMessageDetail(threadId: Id, uuid: Id, params?: MessageParams) {
    return this.send(ENDPOINTS.MESSAGE.MESSAGE_DETAIL, {
      path: {threadId: threadId || 0, uuid},
      query: {
        answered: true,
        with_voicereply: true,
        options: true,
        virtualdate: this.config.hasVirtualDates(),
        without_fixtimezone: true,
        with_blur_photo: true,
        timeStamp: Date.now(),
      },
      encodedQuery: params,
      signed: true,
      noStore: true,
      success: model(({CONTENT: {thread, message}}: {CONTENT: ThreadContent}): MessagesThread => {
        if (!thread) return {id: 0, me: null, you: null, messages: []}
        const id = Number(thread.id) || 0
        return {
          id,
          me: memberIn(thread.ME),
          you: memberIn(thread.YOU),
          messages: readEach(message, item => buildMessageDetailFromJson(item, id)),
        }
      }),
      failure: this.onUnread,
    })
  }

  /** Rejects with the reply if the session was refused, so that the caller can react to the status. */
  getCanSendMessage(uuid: Id) {
    return this.send(ENDPOINTS.MESSAGE.CAN_SEND, {
      path: {uuid},
      query: {checkGhost: true, timeStamp: Date.now()},
      signed: true,
      noStore: true,
      success: ({data}: Reply<Wire>) => section(data) && buildPermissionsFromJson(data),
      failure: guardedErrorAsData,
    })
  }

  reportMessage(threadId: Id, report: AbuseReport) {
    return this.send(ENDPOINTS.REPORTS.POST_MESSAGE_REPORT, {
      path: {threadId},
      signed: true,
      noStore: true,
      body: formBody(report),
      success: acknowledgement<Confirmation>,
      failure: errorAsData,
    })
  }

  reportVoiceMessage(report: VoiceReport) {
    return this.send(ENDPOINTS.REPORTS.VOICE_MESSAGE, {
      signed: true,
      noStore: true,
      body: multipartRecord(report),
      success: acknowledgement<Confirmation>,
      failure: errorAsData,
    })
  }

  /** `state` is "on" or "off". The reply may contain the notice that both members see in the conversation. */
  revealPhoto(uuid: Id, state: string) {
    return this.send(ENDPOINTS.MESSAGE.REVEAL_PHOTO, {
      path: {uuid},
      query: {timeStamp: Date.now()},
      signed: true,
      noStore: true,
      body: formBody({state}),
      success: acknowledgement<Confirmation & {message?: MessageDetail}>,
      failure: fieldErrors,
    })
  }

  private async ownNumber() {
    return Number(await this.storage.getItem('uuid'))
  }
}

/** The result of a change to one of the team's messages. */
interface ServiceMessageReply {
  CONTENT?: {success?: boolean}
}

type ChangeOfServiceMessage = (typeof ENDPOINTS.MESSAGE)['VELUNORA_DELETE_MESSAGE' | 'READ_VELUNORA_MESSAGE_DETAIL']

/** Messages from the service's team. `type` is the code of the member's platform. */
export class ServiceMessageFactory extends RequestFactory {
  getServiceMessage(type: Id) {
    return this.send(ENDPOINTS.MESSAGE.VELUNORA_MESSAGE_DETAIL, {
      path: {type},
      signed: true,
      noStore: true,
      success: model(({CONTENT}: {CONTENT: {messages: unknown}}) =>
        readEach(CONTENT.messages, buildServiceMessageFromJson),
      ),
      failure: errorAsData,
    })
  }

  deleteServiceMessage(id: Id, type: Id) {
    return this.change(ENDPOINTS.MESSAGE.VELUNORA_DELETE_MESSAGE, id, type)
  }

  readServiceMessage(id: Id, type: Id) {
    return this.change(ENDPOINTS.MESSAGE.READ_VELUNORA_MESSAGE_DETAIL, id, type)
  }

  private change(endpoint: ChangeOfServiceMessage, id: Id, type: Id) {
    return this.send(endpoint, {
      path: {type, id},
      signed: true,
      noStore: true,
      body: emptyBody('form'),
      success: acknowledgement<ServiceMessageReply>,
      failure: errorAsData,
    })
  }
}

/** Opening lines that the service suggests. */
export class ChatInspirationFactory extends RequestFactory {
  getInspirationMessage() {
    return this.send(ENDPOINTS.MESSAGE.GET_INSPIRATION_MESSAGE, {
      signed: true,
      noStore: true,
      success: model(({data}: {data?: unknown[]}) => data || refusal()),
      failure: errorAsData,
    })
  }

  /** Reports which one the member has chosen. */
  setInspirationMessage(id: Id) {
    return this.send(ENDPOINTS.MESSAGE.SET_INSPIRATION_MESSAGE, {
      signed: true,
      noStore: true,
      body: multipartRecord({id}),
      success: acknowledgement<object>,
      failure: errorAsData,
    })
  }
}

export const messagesOperations = {
  getMessages: operation(MessageFactory, 'getMessages'),
  deleteMessages: operation(MessageFactory, 'deleteMessages'),
  sendMessage: operation(MessageFactory, 'sendMessage'),
  sendVoiceMessage: operation(MessageFactory, 'sendVoiceMessage'),
  getVoiceMessage: operation(MessageFactory, 'getVoiceMessage'),
  getMessageDetail: operation(MessageFactory, 'getMessageDetail'),
  reportMessage: operation(MessageFactory, 'reportMessage'),
  reportVoiceMessage: operation(MessageFactory, 'reportVoiceMessage'),
  getCanSendMessage: operation(MessageFactory, 'getCanSendMessage'),
  revealPhoto: operation(MessageFactory, 'revealPhoto'),
  getServiceMessage: operation(ServiceMessageFactory, 'getServiceMessage'),
  deleteServiceMessage: operation(ServiceMessageFactory, 'deleteServiceMessage'),
  readServiceMessage: operation(ServiceMessageFactory, 'readServiceMessage'),
  getInspirations: operation(ChatInspirationFactory, 'getInspirationMessage'),
  setInspiration: operation(ChatInspirationFactory, 'setInspirationMessage'),
}
