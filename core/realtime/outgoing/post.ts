import {operation} from '#/core/api/operation'
import {MessageFactory} from '#/core/api/operations/messages'
import {isFailure, isPassing, messageOf, plainRejection, type Reply, RequestFailure} from '#/core/api/outcome'
import {convertTimeLocale} from '#/core/config/formatting'
import {type MessageDetail, MessageParams} from '#/core/model/conversation'
import {MessageActionsTypes} from '#/core/store/actions/messages'
import {pictures} from '#/platform/photos/pictures'
import {fileOf, partnerOf, type Unsent} from './unsent'

/** The calls of the facade, which rejects here where it gives an error: whether to try again depends on what went wrong. */
class SendingFactory extends MessageFactory {
  protected override readonly onUnsent = plainRejection
  protected override readonly onUnread = plainRejection

  /** A closed service has said nothing of the message. */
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

/** The service has said no to this very message, in words for the member. */
export class Refused extends Error {}

const NO_SESSION = 401
const FAULT = 500

const statusOf = (failure: unknown) => (failure instanceof RequestFailure ? failure.response?.status : undefined)
/** Only such an answer says that the service hasn't taken the message. After any other failure it may have. */
export const isTurnedAway = (failure: unknown) => Number(statusOf(failure)) < FAULT
export const isStale = (failure: unknown) => statusOf(failure) === NO_SESSION
/** An internal error of the service, which this very message may have caused. */
export const isFault = (failure: unknown) => statusOf(failure) === FAULT
/** Nobody has answered, or nobody could just then. */
export function isSilence(failure: unknown) {
  const status = statusOf(failure)
  return failure instanceof RequestFailure && !isFault(failure) && (!status || isPassing(status))
}

/** Sends over HTTP. Rejects with `Refused`, or with anything else where it is worth another try. */
export async function post(message: Unsent): Promise<MessageDetail> {
  const file = fileOf(message)
  // A file doesn't always outlive the app's restart.
  if (file) await pictures.md5(file.uri).catch(() => Promise.reject(new Refused('error_try_again')))
  const reply = await request(message).catch(failure => {
    const answer: Reply | undefined = failure.response ?? (failure.status ? failure : undefined)
    throw answer && !isPassing(answer.status) ? new Refused(messageOf(answer)) : failure
  })
  if (isFailure(reply)) throw new Refused(messageOf(reply))
  return reply
}

function request({action, uuid}: Unsent) {
  if (action.type === MessageActionsTypes.SEND_VOICE_MESSAGE) return calls.sendVoiceMessage({...action.input, uuid})
  const {threadId, uuid: partner, body, options} = action
  return calls.sendMessage(threadId, partner, body, {...options, uuid})
}

/** A phone's clock may be late by so many milliseconds. */
const LATE_CLOCK = 600_000

/**
 * What the service has of the messages that were sent without an answer, by uuid. Whoever reads the conversation
 * elsewhere would see each of them twice if they simply went again.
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
