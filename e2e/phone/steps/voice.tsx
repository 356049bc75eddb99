import {fireEvent, goTo, phone, press, see, signIn, until} from '../phone'

test('a recording that begins while a voice message plays keeps its microphone', async () => {
  await signIn('amina')
  const {conversations} = phone.service.world
  const thread = conversations.between(2001, 3001)!
  const talk = {from: 3001, to: 2001}
  conversations.voices.set('2', {...talk, type: 'audio/aac', bytes: Buffer.alloc(1)})
  conversations.add(thread, {...talk, body: '', options: {uuid: 'voice', voice_uuid: '2', voice_length: '00:07'}})
  await until(() => phone.store.getState().monprofil.monprofil.uuid)
  await goTo('Chat', {uuid: 3001, threadId: thread.id})
  await press('play-btn')
  await see('pause-btn')
  fireEvent(await see('icon-mic'), 'accessibilityAction', {nativeEvent: {actionName: 'activate'}})
  // By this time a package would have ended the sound session, which the phone reports as an error.
  await see('0:01')
  await see('play-btn')
  await press(/^Annuler$/i)
})
