/*
 * Checks what surrounds the features: the tabs, the chat line, the banner and the dialogs that
 * belong to the whole app. Service and app are played against each other here. The service cuts
 * the line, ends a session, sends a message or makes a demand, and the app must react without a
 * press. Where a state may pass too quickly to be seen, a subscription to the store remembers it.
 */
import {closeDialogs, phone, press, screen, see, signIn, until} from '../phone'

test('a member signs in and visits the five tabs', async () => {
  await signIn('amina')
  const tabs = {
    'tab-discovery': 'Discovery',
    'tab-messages': 'Messages',
    'tab-invitation': 'Demandes',
    'tab-my-account': 'MyAccount',
    'tab-search': 'Search',
  }
  for (const [tab, route] of Object.entries(tabs)) {
    // A press waits until the member's profile is no longer being fetched, for each of the five
    // tabs.
    await until(() => !phone.store.getState().monprofil.isFetching)
    await press(tab)
    await until(() => phone.route() === route)
  }
  // React Native's touchables drop `role` on their way to the view that a screen reader meets.
  expect(screen.getAllByRole('tab')).toHaveLength(5)
  // getByRole throws when nothing fits, so the call is a check by itself.
  screen.getByRole('button', {name: 'boost-button'})
})

test('the chat line comes back after a cut, and the service can end the session over it', async () => {
  const {keyValueStore} = await import('#/platform/storage/keyValueStore')
  const isConnected = () => phone.store.getState().signin.isConnectedInRealTime
  await signIn('youssef')
  // The service must see his chat line too, as it is the service that cuts it later.
  await phone.online('youssef')
  await until(isConnected)
  expect(await keyValueStore.getItem('uuid')).toBe('3002')

  // The line may be back before anybody looks.
  let wasCut = false
  // Once true, wasCut stays true, even if the line is back by the next look. Without it, the wait
  // below could pass on the old connection before the cut was noticed.
  const stopWatching = phone.store.subscribe(() => {
    wasCut ||= !isConnected()
  })
  phone.service.cutLine('youssef')
  await until(() => wasCut && isConnected())
  stopWatching()
  phone.service.tell('youssef', {type: 'force_logout'})
  await see('login-button')
  // The stored token is read asynchronously and may go after the sign-in screen is drawn, so the
  // wait repeats the read.
  await until(async () => !(await keyValueStore.getItem('token')))
})

test('a banner and the dialogs of the whole app are drawn', async () => {
  const {showNonPremiumRestrict, hideNonPremiumRestrict} = await import('#/core/store/actions')
  const {batchSurveyQuestion} = await import('#/core/store/actions')
  // Set before the sign-in, so that the request for a rating is waiting when she arrives.
  phone.service.member('amina').demand = 'rating'
  await signIn('amina')
  await press('OK')
  await see('input-review')
  await press('Annuler')
  await press('Non, merci')
  await closeDialogs()
  // The message is said only when her line is up, because the banner has to come from a message
  // that arrives live.
  await phone.online('amina')
  phone.service.world.conversations.say({from: 'karim', to: 'amina', body: 'Salam'})
  await see('Karim vous a envoyé un message')
  phone.store.dispatch(showNonPremiumRestrict('photo'))
  await see(/Voir les photos en grand/)
  phone.store.dispatch(hideNonPremiumRestrict())
  await closeDialogs()
  phone.store.dispatch(batchSurveyQuestion('yes', 'night_game'))
  await see(/Merci pour votre participation/)
})

test('the notice of a required update opens while the sign-in is still closing, until the service takes it back', async () => {
  const {renewToken} = await import('#/core/store/actions')
  const amina = phone.service.member('amina')
  amina.demand = 'update'
  await signIn('amina')
  await see('Une nouvelle version est disponible')
  // Changing the member in the service alone tells the app nothing; the renewal of the token lets
  // it learn that the demand is gone.
  amina.demand = undefined
  phone.store.dispatch(renewToken())
  await until(() => !screen.queryByText('Une nouvelle version est disponible'))
})
