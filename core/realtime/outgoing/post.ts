import {operation} from '#/core/api/operation'
import {MessageFactory} from '#/core/api/operations/messages'
import {isFailure, isVerdict, messageOf, plainRejection, type RequestFailure} from '#/core/api/outcome'
import {convertTimeLocale} from '#/core/config/formatting'
import {type MessageDetail, MessageParams} from '#/core/model/conversation'
import {MessageActionsTypes} from '#/core/store/actions/messages'
import {pictures} from '#/platform/photos/pictures'
import {fileOf, partnerOf, type Unsent} from './unsent'

/**
 * Like the facade's requests, but rejects where those return an error: whether to try again depends on the kind of
 * failure.
 */
class SendingFactory extends MessageFactory {
  protected override readonly onUnsent = plainRejection
  protected override readonly onUnread = plainRejection

  /** A closed service has not refused the message. */
  protected override signalMaintenance(failure: RequestFailure, isOutside: boolean): never {
    super.signalMaintenance(failure, isOutside)
    throw failure
  }
}

const calls = {
  sendMessage: operation(SendingFactory, 'sendMessage'),
  sendVoiceMessage: operation(SendingFactory, 'sendVoiceMessage'),
  getMessageDetail: operation(SendingFactory, 'getMessageDetail'),
}

/** The service has refused this message. Its text is for the member. */
export class Refused extends Error {}

/** Sends over HTTP. Rejects with `Refused`, or with any other error if it should be tried again. */
export async function post(message: Unsent): Promise<MessageDetail> {
  const file = fileOf(message)
  // The file may be gone after a restart of the app.
  if (file) await pictures.md5(file.uri).catch(() => Promise.reject(new Refused('error_try_again')))
  const reply = await request(message).catch(failure => {
    throw isVerdict(failure) ? new Refused(messageOf(failure)) : failure
  })
  if (isFailure(reply)) throw new Refused(messageOf(reply))
  return reply
}

function request({action, uuid}: Unsent) {
  if (action.type === MessageActionsTypes.SEND_VOICE_MESSAGE) return calls.sendVoiceMessage({...action.input, uuid})
  const {threadId, uuid: partner, body, options} = action
  return calls.sendMessage(threadId, partner, body, {...options, uuid})
}

/** How far a phone's clock may be behind, in milliseconds. */
const LATE_CLOCK = 600_000

/**
 * Finds out which of the unconfirmed messages the service has, by uuid. If all were sent again, apps that load the
 * conversation would show them twice.
 */
export async function arrivedAmong(doubtful: Unsent[]) {
  const [{action, place}] = doubtful as [Unsent]
  const threadId = action.type === MessageActionsTypes.SEND_VOICE_MESSAGE ? action.input.thread_id : action.threadId
  const written = convertTimeLocale(new Date(place - LATE_CLOCK).toISOString())
  const arrived = new Map<string | undefined, MessageDetail>()
  const params = Object.assign(new MessageParams(), {size: 100})
  while (true) {
    const page = await calls.getMessageDetail(threadId, partnerOf({action}), params)
    if (isFailure(page)) throw new Error(messageOf(page))
    for (const message of page.messages) arrived.set(message.options?.uuid, message)
    const oldest = page.messages.at(-1)
    if (!oldest || oldest.datetime < written || doubtful.every(({uuid}) => arrived.has(uuid))) return arrived
    params.start += page.messages.length
  }
}
