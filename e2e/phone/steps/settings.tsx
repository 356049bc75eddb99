/*
 * Opens what lies behind the settings: their dialogs, the change of address, the notifications and
 * the sign-out. The tables pair a row with words from its dialog, and closing each dialog before
 * the next press keeps the rows within reach. The last test sets up a refused message first,
 * because the question about it must appear on the way out. The visitor's screens are opened with
 * no sign-in at all.
 */
import {closeDialogs, goTo, phone, press, see, signIn, type, until} from '../phone'

test('a member opens the dialogs of the settings', async () => {
  await signIn('karim')
  await goTo('Settings')
  // The groups are pressed first, before the walk turns to the rows.
  for (const group of ['Numéro de téléphone', 'Mode Incognito', 'Qui peut me contacter', 'Mon compte'])
    await press(group)
  for (const [row, words] of [
    ['Mot de passe', 'Changer de mot de passe'],
    ['Membres bloqués', 'Débloquer ce membre'],
    ['Filtre par âge', /^Entre \d+ et/],
    ['Filtre photo', /^Certaines femmes/],
    ['Visibilité à l’international', 'J’AI COMPRIS'],
    ['Mon abonnement', /^Renouvellement le/],
    ['Suspendre mon compte', 'Votre abonnement reste actif'],
    ['Supprimer mon compte', 'Toutes vos données seront supprimées.'],
    ['Service client', 'Ajouter une capture d’écran'],
  ] as const) {
    await press(row)
    await see(words)
    await closeDialogs()
  }
})

test('an address that is in use leads to its notice, and the notifications are drawn', async () => {
  await signIn('amina')
  await goTo('SettingNotification')
  await see('Notifications push')
  await goTo('ChangeEmail')
  await type('Mot de passe', 'velunora')
  // This address belongs to karim, another member of the service, so saving it for amina must end
  // at the notice and not in a change.
  await type('Adresse e-mail', 'karim@velunora.test')
  await press('Enregistrer')
  await until(() => phone.route() === 'EmailDuplicated')
  await see('service client')
})

test('the screens of a visitor are drawn', async () => {
  await goTo('VPN')
  await see('Je désactive mon VPN')
  await goTo('Secret')
  await see('Staging')
  await goTo('Contact')
  await see('category')
})

test('the question about a refused message opens although the question before it is not gone yet', async () => {
  const {leave} = await import('#/app/navigation/signOut')
  const {sendMessageXmpp, setCanSendMessage} = await import('#/core/store/actions')
  const [karim, thread] = [3001, 500_001]
  phone.service.member('amina').connectBy = 'email'
  await signIn('amina')
  // Only the next message to a thread is refused, so this has to be arranged before the message is
  // sent.
  phone.service.failNext('POST /api/thread/{{threadId}}/{{uuid}}.json', {error: 'you_cannot_write_to'})
  phone.store.dispatch(setCanSendMessage({uuid: karim, forceApi: true}))
  phone.store.dispatch(sendMessageXmpp(thread, karim, 'Salam', {}))
  // The refusal has to be in the store before she signs out, or there would be nothing to ask
  // about.
  await until(() => phone.store.getState().refusedMessages.data.length)
  await goTo('Settings')
  await press('Se déconnecter')
  await see(/^Pour rappel/)
  // A press on its button closes the question, but on a slow machine that would be over too soon.
  leave(phone.store)
  await see(/n’a pas pu être envoyé/)
  await press('submit')
  // Answering the question completes the sign-out, which ends on the first screen.
  await until(() => phone.route() === 'Home')
})
