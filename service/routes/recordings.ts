/*
 * Carries voice messages and one-time photos between two members, using the maps and sets in
 * `world.conversations`. An uploaded voice is stored under a new id that its chat message also
 * carries, and a later request trades that id for a link. A viewed photo leaves its map, while the
 * message that carried it is found through `carrierOf` and its options are changed in place. Both
 * kinds of abuse report pass through `report`.
 */
import {type Call, done, type Fields, get, misuse, post, Refusal} from './kit'

/**
 * The reporter must give their own id, and this is checked before the other member is looked up or
 * blocked.
 */
function report({world, me}: Call, body: Fields) {
  if (body.number('id_from') !== me.id) throw misuse('id_from is somebody else')
  const member = world.member(body.text('id_to'))
  if (body.flag('is_block')) world.contacts.block(me, member)
}

/** Voice messages, and photos that can be seen once. */
export const recordings = [
  post(
    '/api/v3/voiceMessage',
    {parts: ['uuid', 'thread_id', 'voice', 'voice_length', 'to', 'parent_uuid?']},
    ({world, me, body}) => {
      const voice = body.file('voice')
      if (!voice) throw misuse('part "voice" is no file')
      // Made before the message, because the message's options must already name the voice. The
      // client's own `uuid` is a separate value and isn't the key of the `voices` map.
      const id = String(world.nextId())
      const to = world.member(body.text('to')).id
      const {thread, message} = world.conversations.say({
        from: me.id,
        to,
        body: '',
        options: {uuid: body.text('uuid'), voice_uuid: id, voice_length: body.text('voice_length')},
        ...(body.has('parent_uuid') && {parentUuid: body.text('parent_uuid')}),
      })
      // Sender and receiver are stored with the sound so that the GET route can check who is
      // asking without searching for the message.
      world.conversations.voices.set(id, {...voice, from: me.id, to})
      return {data: {id: message.id, thread_id: thread.id, options: message.options}}
    },
  ),

  get('/api/v3/voiceMessage', {query: ['thread_id', 'uuid']}, ({world, me, query, at}) => {
    const id = query.text('uuid')
    // Both sender and receiver may listen. An unknown id and a voice between two others get the
    // same 404.
    const voice = world.conversations.voices.get(id)
    if (!voice || (voice.from !== me.id && voice.to !== me.id))
      throw misuse(`no voice message "${id}" of this member`, 404)
    return {data: {url: at(`/voices/${id}`)}}
  }),

  post('/api/v3/reportVoiceMessage', {parts: ['id_from', 'id_to', 'id_thread', 'voice_uuid', 'is_block?']}, call => {
    const {body, world, me} = call
    const {reportedVoices} = world.conversations
    // One key per reporter, reported member and voice, such as "7,9,41". Another member who
    // reports the same voice has another key.
    const reported = [me.id, body.text('id_to'), body.text('voice_uuid')].join()
    // Refused as a whole: it blocks nobody either.
    if (reportedVoices.has(reported)) throw new Refusal('voice_message_is_already_reported')
    report(call, body)
    // Added only after `report` has returned. If that throws, for instance over a wrong `id_from`,
    // the member can still send the report again.
    reportedVoices.add(reported)
    const isBlocked = body.flag('is_block')
    return done(
      isBlocked ? 'your_report_voice_message_and_block_successful_submitted' : 'your_report_voice_successful_submited',
    )
  }),

  // Deleted once it has been seen, for the sender too.
  get('/api/ephemeral/{{id}}', {query: ['type']}, async ({world, me, slots}) => {
    const photo = world.conversations.photos.get(slots.id)
    // A photo that is gone gives undefined here, which equals no id, so it's refused just like a
    // photo meant for somebody else.
    if (photo?.to !== me.id) throw new Refusal('photo_cannot_be_viewed_again', 404)
    // Removed before the bytes are awaited, so a second request that arrives during loading finds
    // nothing.
    world.conversations.photos.delete(slots.id)
    const {message} = world.conversations.carrierOf('ephemeral', slots.id) ?? {}
    // `read_at` is in whole seconds: 5999 milliseconds become 5.
    if (message) Object.assign(message.options, {read: true, read_at: Math.floor(Date.now() / 1000)})
    // The bytes are either at hand in a Buffer or come from a function that loads them when
    // called.
    const bytes = Buffer.isBuffer(photo.bytes) ? photo.bytes : await photo.bytes()
    return new Response(new Uint8Array(bytes), {headers: {'Content-Type': photo.type || 'image/jpeg'}})
  }),

  get('/api/v3/ephemeralCanSend', {}, () => ({data: {can_send: true}})),

  post('/api/ephemeral-screenshot.json', {parts: ['screen_timestamp', 'uuid']}, ({world, me, body}) => {
    const {thread, message} = world.conversations.carrierOf('ephemeral', body.text('uuid')) ?? {}
    if (!thread || message?.to !== me.id) throw misuse(`no photo "${body.text('uuid')}" was sent to this member`, 404)
    // Set before the notice is built, because the notice copies these options and so tells the
    // sender of the capture too.
    Object.assign(message.options, {ephemeral_captured: 1})
    world.post.chat(
      message.from,
      {
        type: 'ephemeral_capture',
        body: 'pseudo_made_screenshot',
        id_from: me.id,
        id_to: message.from,
        id_thread: thread.id,
        pseudo_from: me.name,
        options: {...message.options, ephemeral_uuid: message.options.ephemeral},
      },
      me.id,
    )
    return done('screenshot_added')
  }),

  post('/api/v3/ephemeralPicReport', {parts: ['id_from', 'id_to', 'id_thread', 'id_ephemeral']}, call => {
    report(call, call.body)
    return done('abuse_reported')
  }),
]
