import {draw, goTo, phone, press, see, signIn, until} from '../phone'

const shown = () => phone.store.getState().profil.profil.uuid

test('the lists, the feed and its promotions are drawn', async () => {
  await signIn('karim')
  await until(shown)
  await press('tab-discovery')
  await press('item-2-JUST_REGISTER')
  await until(() => shown() === phone.store.getState().recentRegisteredUsers.data[1]?.uuid)
  await goTo('Search', {boostPromo: true})
  await see('Booster mon profil 24h')
  await goTo('Search', {incognitoPromo: true})
  await see('Mode Incognito')
  await goTo('Search', {superInvitationPromo: true})
  await see('Votre invitation est prioritaire')
})

test('the criteria and a saved search are drawn', async () => {
  phone.service.member('karim').searches = [{time: '1', title: 'Bruxelles', parameters: {country: 'BE'}}]
  await signIn('karim')
  await press('search-filter')
  await see('Critères avancés')
  await until(() => !phone.store.getState().monprofil.isFetching)
  await press('Recherches enregistrées')
  await see('Pays\u00a0: Belgique')
})

test('the tour, the prompts and the video are drawn', async () => {
  const {AppTour} = await import('#/app/features/discovery/feed/prompts/AppTour')
  const {LastBackProfile} = await import('#/app/features/discovery/feed/prompts/LastBackProfile')
  const {NotMatchingSheet} = await import('#/app/features/discovery/feed/prompts/NotMatchingSheet')
  const {NumberOfSuperInvitation} = await import('#/app/features/profile/contact/NumberOfSuperInvitation')
  const {EmbeddedVideo} = await import('#/platform/web/EmbeddedVideo')
  const nothing = () => {}
  await signIn('amina')
  await draw(
    <>
      <AppTour scrollToBottom={nothing} hideAppTour={nothing} />
      <LastBackProfile visible onDismiss={nothing} />
      <NotMatchingSheet visible onDismiss={nothing} />
      <NumberOfSuperInvitation visible onDismiss={nothing} />
      <EmbeddedVideo id="00000000000" title="Conseils" site="https://velunora.invalid" />
    </>,
  )
  for (const text of ['app-tour', 'Seconde chance', 'En savoir plus', 'Super Like envoyé', 'Conseils']) await see(text)
})
