/*
 * Signs a member in, waits until her own profile has its uuid, and only then opens the
 * conversations and the team's messages.
 */
import {goTo, phone, press, see, signIn, until} from '../phone'

test('the conversations and the messages of the team are drawn', async () => {
  await signIn('amina')
  await until(() => phone.store.getState().monprofil.monprofil.uuid)
  await goTo('Messages')
  await see('thread-Karim')
  await press(/^Équipe/)
  await see('Protégez votre compte')
})
