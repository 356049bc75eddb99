/*
 * Plays one story on two pages at once, hers and his, against one shared service. What one of them
 * does has to show up on the other's page, so the steps alternate and wait for text there. The
 * members' objects come from the service itself, and their fields are read directly to check what
 * the screens have brought about.
 */
import type {Page} from 'playwright-core'
import texts from '#/app/i18n/generated/fr.json'
import {labelInSight, press, say, see} from './hands'
import {FAKE_MEDIA, setUpJourney, until} from './journey'
import {hurryToAccount, hurryToTabs} from './signingUp'

const journey = setUpJourney({
  chromiumArgs: [...FAKE_MEDIA, '--autoplay-policy=no-user-gesture-required'],
})

const keep = (page: Page, name: string) => journey.picture(page, `story-${name}`)

/** From the welcome to the tabs, with one photo and the first answer to every question. */
async function signUp(name: string, sex: 'man' | 'woman', os: 'android' | 'ios') {
  // The address is also the key by which the new member is found in the service after the sign-up.
  const email = `${name.toLowerCase()}@example.org`
  const {page, ...hands} = await hurryToAccount(journey, {email, sex, name}, {os, permissions: ['microphone']})
  // Women get one more screen before the upload, and their button for it has another name.
  if (sex === 'woman') {
    await hands.see('J’ajoute ma plus belle photo')
    await hands.next()
  }
  await hands.press(sex === 'woman' ? 'upload-photo' : 'Ajouter')
  await hands.pick(`${sex}2-personas`)
  await hands.keep()
  await hands.leaveBy('Valider')
  await hurryToTabs(page, hands, sex)

  const member = journey.service.world.memberByLogin(email)!
  await journey.online(member.handle)
  journey.service.world.moderation.decide(member.id, 'accepted')
  return {page, member}
}

async function recordAndSend(page: Page) {
  // The recording lasts as long as the button is held, so the pointer goes down and up separately.
  // The pattern accepts 0:02 to 0:59. That leaves enough sound for the later check that playback
  // has passed half a second.
  await labelInSight(page, 'icon-mic').hover()
  await page.mouse.down()
  await page
    .getByRole('timer')
    .getByText(/0:0[2-9]|0:[1-5]\d/)
    .waitFor()
  await page.mouse.up()
}

test('two strangers sign up, find each other, write and call; then she blocks him and leaves', async () => {
  // Nobody else is new, so a search for new members finds only one.
  for (const member of journey.service.world.members) member.joined = '2020-01-01'
  // Both must have signed up and been accepted before he searches, as the search has to find her.
  const [{page: hers, member: warda}, {page: his, member: sami}] = await Promise.all([
    signUp('Warda', 'woman', 'ios'),
    signUp('Sami', 'man', 'android'),
  ])
  await keep(his, 'first-face')

  await labelInSight(his, 'search-filter').click()
  await labelInSight(his, `switch-${texts.description_advanced_2_search}`).click()
  await labelInSight(his, 'search-btn').click()
  await labelInSight(his, 'name').getByText('Warda').waitFor()
  await keep(his, 'found')

  await labelInSight(his, 'love').click()
  const words =
    'Salam Warda, votre profil m’a beaucoup plu. J’aimerais faire votre connaissance, si vous le voulez bien.'
  await labelInSight(his, 'invitation-message').fill(words)
  await press(his, 'send')
  await see(his, 'Votre message a été envoyé à Warda')
  await press(his, 'Voir le profil suivant')
  await press(his, 'Je découvre d’autres profils')

  await labelInSight(hers, 'tab-invitation').click()
  await hers.getByTestId('invitation').filter({hasText: 'Sami'}).getByLabel('accept').click()
  await press(hers, 'Répondre par un message')
  await say(hers, 'Wa alaykum salam, avec plaisir.')

  await labelInSight(his, 'tab-my-account').click()
  await his.getByText('Je m’abonne').click()
  await labelInSight(his, 'see-offers').click()
  await labelInSight(his, 'buy-plan').click()
  await labelInSight(his, 'notice-continue').click()
  // The purchase reloads the page. The wait for `load` starts together with the press, since a
  // load that ended earlier would be missed.
  await Promise.all([his.waitForEvent('load'), press(his, 'Je me lance\u00a0!')])
  expect(sami.membership).toBe('premium')

  await his.getByLabel('tab-messages').click()
  await labelInSight(his, 'thread-Warda').click()
  await see(his, 'Wa alaykum salam, avec plaisir.')
  await say(his, 'Merci ! Comment s’est passée votre journée ?')
  await see(hers, 'Merci ! Comment s’est passée votre journée ?')
  await recordAndSend(hers)
  await labelInSight(his, 'play-btn').click()
  // The position moves on only if the sound really plays, which a visible player alone wouldn't
  // show.
  await until(() => his.locator('audio').evaluate((sound: HTMLAudioElement) => sound.currentTime > 0.5))
  await keep(his, 'conversation')

  await labelInSight(his, 'call').click()
  for (let slide = 0; slide < 3; slide++) await press(his, 'Suivant')
  await press(his, texts.send_request)
  await press(hers, texts.yes_lets_go)
  await see(his, texts.here_we_go_your_appeal_request_has_been_accepted_get_ready_to_chat)
  await labelInSight(his, 'call').click()
  await press(hers, texts.answer)
  // The call must be running on both sides before she hangs up. Afterwards his button has to
  // vanish without a press of his own.
  await Promise.all([see(hers, texts.call_inprogress), see(his, texts.call_inprogress)])
  await keep(hers, 'call')
  await press(hers, texts.hang_up)
  await labelInSight(his, texts.hang_up).waitFor({state: 'detached'})

  await labelInSight(hers, 'thread-menu').click()
  await hers.getByText('Bloquer').click()
  await see(hers, 'Vous ne pouvez pas écrire à Sami')
  expect(journey.service.world.contacts.areBlocked(warda, sami)).toBe(true)
  await keep(hers, 'blocked')
  await press(hers, 'Retour')

  await labelInSight(hers, 'tab-my-account').click()
  await press(hers, texts.settings)
  await press(hers, 'Mon compte')
  await press(hers, 'Supprimer mon compte')
  await see(hers, 'Toutes vos données seront supprimées.')
  // The same words are pressed twice: first to open the explanation, then to go on from it to the
  // field where the word must be typed.
  await press(hers, 'Supprimer mon compte')
  await hers.getByPlaceholder(/Supprimer/).fill('supprimer')
  await press(hers, 'Supprimer')
  await see(hers, 'Donner mon avis')
  expect(warda.closed).toBe('deleted')
})
