/*
 * Opens the chat between members 2001 and 3001, and checks that special kinds of messages are
 * drawn, that an answer is sent, and that a late photo waits for an open sheet. The first test
 * puts its messages into the service's world before the chat opens, so they are there as history.
 */
import {goTo, phone, press, see, signIn, type, until} from '../phone'

test('a conversation is drawn with every kind of message, and the member answers', async () => {
  await signIn('amina')
  const {conversations} = phone.service.world
  const thread = conversations.between(2001, 3001)!
  const theirs = {from: 3001, to: 2001, body: ''}
  conversations.add(thread, {...theirs, type: 0, options: {reveal_photo: 'on'}})
  conversations.add(thread, {...theirs, options: {virtualdate: 'finish'}})
  conversations.add(thread, {...theirs, options: {giphy: 'tea'}})
  conversations.add(thread, {...theirs, options: {ephemeral: '1', ephemeral_delay: 5}})
  conversations.add(thread, {...theirs, options: {uuid: 'voice', voice_uuid: '2', voice_length: '00:07'}})
  // The answer refers to the message above through the uuid 'voice', so the two must keep the same
  // value.
  conversations.add(thread, {from: 2001, to: 3001, body: 'Quelle voix', parentUuid: 'voice', options: {feeling: 'joy'}})
  await until(() => phone.store.getState().monprofil.monprofil.uuid)
  await goTo('Chat', {uuid: 3001, threadId: thread.id})
  await see('Quelle voix')

  await press('gif-btn')
  await see(/POWERED BY/)
  await press('gif-btn')
  await type('chat-input', 'Salam')
  await press('send')
  await see('Salam')
  // The text on the screen doesn't prove that it was sent, so this waits until the service has it
  // as the thread's last message.
  await until(() => thread.messages.at(-1)?.body === 'Salam')
  // This word makes the app ask the member to change the message.
  await type('chat-input', 'idiot')
  await press('send')
  await see(/Modifier mon message/)
})

test('a chosen photo that is ready late opens once the sheet that was opened meanwhile has closed', async () => {
  const {permissions} = await import('#/platform/permissions')
  const {photoPicker} = await import('#/platform/photos/photoPicker')
  const check = jest.spyOn(permissions, 'check').mockResolvedValue('granted')
  const photo = {uri: 'file:///cache/late.jpg', fileName: 'late.jpg', type: 'image/jpeg', fileSize: 9}
  // Opens the thread's menu before it returns the photo, so the preview becomes due while another
  // sheet is open. That is the delay a slow photo library would cause.
  const openLibrary = jest.spyOn(photoPicker, 'openLibrary').mockImplementationOnce(async () => {
    await press('thread-menu')
    await see('Options de sécurité')
    return {assets: [photo]}
  })
  await signIn('amina')
  await goTo('Chat', {uuid: 3001, threadId: phone.service.world.conversations.between(2001, 3001)!.id})
  await press('pick-photo-btn')
  await press('Choisir dans la galerie')
  await see('photo-preview')
  // Undoes the spies on these shared objects, so that later tests get the real functions.
  for (const spy of [check, openLibrary]) spy.mockRestore()
})
