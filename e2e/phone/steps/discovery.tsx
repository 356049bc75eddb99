/*
 * Draws the discovery lists, the search with its promotions and filters, and the prompts around
 * the feed, and waits for something typical of each. The first two tests go through the app as
 * karim, while the last one draws components on their own after amina has signed in.
 */
import type {ReactElement} from 'react'
import {draw, goTo, phone, press, see, signIn, until} from '../phone'

async function draws(element: ReactElement, text: string) {
  await draw(element)
  await see(text)
}

/**
 * Reads the id of the profile in the store. It is falsy until a profile has loaded, so the
 * function can itself serve as a condition for until.
 */
const shown = () => phone.store.getState().profil.profil.uuid

test('the lists, the feed and its promotions are drawn', async () => {
  await signIn('karim')
  await until(shown)
  await press('tab-discovery')
  await press('item-2-JUST_REGISTER')
  // The pressed item is numbered 2 while the list in the store counts from 0, so the profile shown
  // must be the one at index 1.
  await until(() => shown() === phone.store.getState().recentRegisteredUsers.data[1]?.uuid)
  await goTo('Search', {boostPromo: true})
  await see('Booster mon profil 24h')
  await goTo('Search', {incognitoPromo: true})
  await see('Mode Incognito')
  await goTo('Search', {superInvitationPromo: true})
  await see('Votre invitation est prioritaire')
})

test('the criteria and a saved search are drawn', async () => {
  // Set before signing in, so that the saved search is there when the app loads the member's data.
  phone.service.member('karim').searches = [{time: '1', title: 'Bruxelles', parameters: {country: 'BE'}}]
  await signIn('karim')
  await press('search-filter')
  await see('Critères avancés')
  await until(() => !phone.store.getState().monprofil.isFetching)
  await press('Recherches enregistrées')
  // The saved code BE must come out as the country's French name, with a no-break space before the
  // colon.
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
  await draws(<AppTour scrollToBottom={nothing} hideAppTour={nothing} />, 'app-tour')
  await draws(<LastBackProfile visible onDismiss={nothing} />, 'Seconde chance')
  await draws(<NotMatchingSheet visible onDismiss={nothing} />, 'En savoir plus')
  await draws(<NumberOfSuperInvitation visible onDismiss={nothing} />, 'Super Like envoyé')
  await draws(<EmbeddedVideo id="00000000000" title="Conseils" site="https://velunora.invalid" />, 'Conseils')
})
