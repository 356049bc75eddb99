import {goTo, phone, press, see, signIn, type, until} from '../phone'

test('a member opens the dialogs of the settings', async () => {
  await signIn('karim')
  await goTo('Settings')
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
  }
  await press('Annuler')
})

test('an address that is in use leads to its notice, and the notifications are drawn', async () => {
  await signIn('amina')
  await goTo('SettingNotification')
  await see('Notifications push')
  await goTo('ChangeEmail')
  await type('Mot de passe', 'velunora')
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
