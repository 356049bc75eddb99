/*
 * Walks the app through the screens around a call: the request before it, the call itself, the
 * questions after it and the banner. The tests sign a member in against the local service, mostly
 * put the call into the store themselves, and then wait for texts or routes. Whether the phone has
 * left the mode of a call is read from the native call module, not from the screen.
 */
import {NativeModules} from 'react-native'
import {closeDialogs, draw, goTo, phone, press, see, signIn, type, until} from '../phone'

const KARIM = {name: 'Karim', photo: 'https://static.invalid/karim.jpg'}

test('the screens before a call, the call itself and the question after it are drawn', async () => {
  await signIn('amina')
  const {conversations} = phone.service.world
  const thread = conversations.between(2001, 3001)!
  // Member 3001 has asked for permission to call and 2001 hasn't answered yet, which is what the
  // chat must show and let her refuse.
  Object.assign(thread.calls, {status: 'pending', requestBy: 3001})
  conversations.add(thread, {from: 3001, to: 2001, body: '', type: 3, options: {call_status: 'missed'}})
  await until(() => phone.store.getState().monprofil.monprofil.uuid)
  await goTo('Chat', {uuid: 3001, threadId: thread.id})
  await see(/Karim attend votre réponse/)
  await press('Pas pour le moment')
  await see(/Vous avez refusé/)
  await closeDialogs()
  await press('call')
  await see(/Envie de vous parler/)
  await closeDialogs()
  await press('thread-menu')
  await see('Options de sécurité')

  const {setCurrentCall} = await import('#/core/store/actions')
  // The store gets call 7 before the screen opens with the same id, as it would when a call comes
  // in.
  phone.store.dispatch(setCurrentCall({from: 3001, call: {id: 7, action: 'new'}}))
  await goTo('Call', {...KARIM, callId: 7, incoming: true})
  await press(/Masquer l’appel/)
  await until(() => phone.route() === 'Chat')

  await goTo('Call', {name: 'Karim', toId: 3001})
  await see('Haut-parleur')
  await goTo('CallFeedback', {...KARIM, callId: 7, callTime: '01:05', youId: 3001})
  await press('Pas très bien')
  await press('4')
  await type('Autre', 'écho')
})

test.each([
  ['a call', false],
  ['a call during which another one came, and of that one too,', true],
])('after the end of %s the phone has left the mode of a call', async (_, hasAnother) => {
  // Works without its object because it reads no "this". It is true from the module's start()
  // until a stop() that takes effect.
  const {isInCall} = NativeModules.InCallManager
  const {setCurrentCall, setLocalTrack, setRemoteTrack} = await import('#/core/store/actions')
  const {callMedia} = await import('#/platform/sound/callMedia')
  const voice = await callMedia.getUserMedia({audio: true, video: false})
  await signIn('amina')
  // Used here for a success: it sets a 200 with empty data as the answer to the next accept
  // request.
  phone.service.failNext('PUT /api/v3/calls/{{callId}}/accept', {status: 200, body: {data: {}}})
  phone.store.dispatch(setCurrentCall({from: 3001, call: {id: 7, action: 'new'}}))
  await goTo('Call', {...KARIM, callId: 7, byId: 3001, incoming: true})
  // One audio stream serves as both the local and the remote track, because the simulated
  // connection is never established and would deliver none.
  for (const take of [setLocalTrack, setRemoteTrack]) phone.store.dispatch(take(voice))
  await press('Répondre')
  await until(isInCall)
  // Call 8 arrives while 7 is still running, and is cancelled only after 7 has been hung up. So
  // the phone must leave the mode of a call although another call was known when the first one
  // ended.
  if (hasAnother) phone.store.dispatch(setCurrentCall({from: 3002, call: {id: 8, action: 'new'}}))
  await press('Raccrocher')
  await until(() => phone.route() !== 'Call')
  if (hasAnother) phone.store.dispatch(setCurrentCall({from: 3002, call: {id: 8, action: 'cancel'}}))
  await until(() => !isInCall())
})

test('a call is drawn over a dialog', async () => {
  await signIn('amina')
  const {modalFlag} = await import('#/app/navigation/modalFlag')
  const {setCurrentCall} = await import('#/core/store/actions')
  await until(() => phone.store.getState().monprofil.monprofil.uuid)
  // Holds the flag as an open dialog would, until the returned function releases it. The call has
  // to be drawn and hidden while it is still held.
  const closeDialog = modalFlag.hold()
  phone.store.dispatch(setCurrentCall({from: 3001, call: {id: 7, action: 'new'}}))
  await goTo('Call', {...KARIM, callId: 7, incoming: true})
  await press(/Masquer l’appel/)
  await until(() => phone.route() !== 'Call')
  closeDialog()
})

test('the banner of a call is drawn', async () => {
  await signIn('amina')
  const {CallBanner} = await import('#/app/features/calls/incoming/CallBanner')
  await draw(<CallBanner caller={KARIM} onAnswer={() => {}} onRefuse={() => {}} />)
  await see('Répondre')
})
