import type {Element} from 'ltx'
import {objectIn, Refusal} from '../http/reply'
import type {World} from '../world/world'
import {NS} from './stanza'

const refuse = (reason: string) => new Refusal('error_invalid_resources_received', 400, reason)

/**
 * Applies what a stanza from one member to another changes in the world. Throws if the stanza is refused. Returns
 * whether it may be delivered: if not, it is dropped silently.
 */
export function takeMessage(world: World, from: number, to: number, stanza: Element) {
  const [sender, receiver] = [world.member(from), world.member(to)]
  if (stanza.attrs.type === 'chat' && stanza.getChild('body')) {
    takeChat(world, from, to, objectIn(stanza.getChildText('body') ?? ''))
    return true
  }
  const thread = world.conversations.between(from, to)
  // The marker's own time is that of the sender's phone, whose clock may be wrong.
  if (thread && stanza.getChild('received', NS.markers)) world.conversations.markRead(thread, from)
  const displayed = stanza.getChild('displayed', NS.markers)
  if (displayed) markSeen(world, from, String(objectIn(displayed.attrs.id).ephemeralId))
  return !world.contacts.areBlocked(sender, receiver) && world.canMeet(sender, receiver)
}

function takeChat(world: World, from: number, to: number, body: Record<string, unknown>) {
  const {type, body: text, id_thread, parent_message} = body
  if (type !== 'message' && type !== 'feeling') throw refuse(`members cannot send "${type}"`)
  const options = (body.options ?? {}) as Record<string, string | undefined>
  if (!options.uuid) throw refuse('the message has no options.uuid')
  const thread = world.conversations.between(from, to)
  if (Number(id_thread) !== (thread?.id ?? 0)) throw refuse(`id_thread is ${id_thread}, their thread is ${thread?.id}`)
  const parentUuid = options.parent_uuid ?? (parent_message as {uuid?: string} | undefined)?.uuid
  world.conversations.record({
    from,
    to,
    body: String(text ?? ''),
    // The rest of the options tells the sender's other devices about the partner.
    options: {
      uuid: options.uuid,
      ...(options.giphy && {giphy: options.giphy}),
      ...(type === 'feeling' && options.feeling && {feeling: options.feeling}),
    },
    ...(parentUuid && {parentUuid}),
  })
}

function markSeen(world: World, reader: number, photo: string) {
  const {message} = world.conversations.carrierOf('ephemeral', photo) ?? {}
  if (message?.to === reader) Object.assign(message.options, {read: '1', read_at: Math.floor(Date.now() / 1000)})
}
