/*
 * Takes a woman through one long session per dialect: sign-up, feed, invitation, conversation,
 * block, purchase and an expired session. She acts through the page, while the test reaches into
 * `service.world` for what others do, such as the moderation or the man's answer, and to check
 * what her presses led to. Each step starts from the state that the one before it left, so they
 * can't be reordered.
 */
import texts from '#/app/i18n/generated/fr.json'
import {labelInSight, press, say, see} from './hands'
import {allowTrouble, setUpJourney} from './journey'
import {hurryToAccount, hurryToTabs} from './signingUp'

const journey = setUpJourney()

test.each(['terse', 'mild'] as const)(
  'from her sign-up to the end of her session, a woman notices nothing of the service’s dialect "%s"',
  async dialect => {
    const {service} = journey
    service.dialect = dialect
    // `page` is declared further down. This works because the function reads it when called, so
    // the first picture has to come after `hurryToAccount` has returned.
    const picture = (name: string) => journey.picture(page, `dialect-${dialect}-${name}`)

    const email = 'nour@example.org'
    const {page, ...hands} = await hurryToAccount(journey, {email})
    await hands.see('J’ajoute ma plus belle photo')
    await hands.next()
    await hands.press('upload-photo')
    await hands.pick('woman2-personas')
    await hands.keep()
    await hands.leaveBy('Valider')
    await hurryToTabs(page, hands)
    const nour = service.world.memberByLogin(email)!
    await journey.online(nour.handle)
    service.world.moderation.decide(nour.id, 'accepted')
    await picture('feed')

    // Read while his profile is still in front, because the thread and the notice of the block are
    // found by this name later.
    const name = await labelInSight(page, 'name').innerText()
    await labelInSight(page, 'love').click()
    await labelInSight(page, 'invitation-message').fill('Salam, votre profil m’a plu.')
    await press(page, 'send')
    await see(page, `Votre message a été envoyé à ${name}`)
    await press(page, 'Voir le profil suivant')
    await press(page, 'Je découvre d’autres profils')
    // The test doesn't choose the man: he is whoever the feed showed, found again through the
    // invitation that she sent.
    const him = service.member(service.world.contacts.invitations.find(({from}) => from === nour.id)!.to)
    him.membership = 'premium'
    service.world.conversations.say({from: him.id, to: nour.id, body: 'Wa alaykum salam, avec plaisir.'})
    await labelInSight(page, 'tab-messages').click()
    await labelInSight(page, `thread-${name}`).click()
    await see(page, 'Wa alaykum salam, avec plaisir.')
    await say(page, 'Comment s’est passée votre journée ?')
    await say(page, 'Moi, j’ai planté des tomates.')
    await labelInSight(page, texts.message_status_sent).waitFor()
    await picture('conversation')

    await labelInSight(page, 'thread-menu').click()
    await page.getByText('Bloquer').click()
    await see(page, `Vous ne pouvez pas écrire à ${name}`)
    expect(service.world.contacts.areBlocked(nour, him)).toBe(true)
    await press(page, 'Retour')
    await picture('blocked')

    await labelInSight(page, 'tab-my-account').click()
    await page.getByText('Je m’abonne').click()
    await labelInSight(page, 'see-offers').click()
    await labelInSight(page, 'buy-plan').click()
    await labelInSight(page, 'notice-continue').click()
    // The wait for `load` starts together with the press. Started afterwards, it could miss a
    // quick load and run into its timeout.
    await Promise.all([page.waitForEvent('load'), press(page, 'Je me lance\u00a0!')])
    expect(nour.membership).toBe('premium')
    await labelInSight(page, 'name').waitFor()
    await picture('pass')

    // A refusal without `errors` ends the session only after minutes, since it may come from a server on the way.
    service.dialect = 'mild'
    allowTrouble(/stale or unknown token/, /stale credentials/)
    service.expire(nour.handle)
    await page.reload()
    await labelInSight(page, 'register-button').waitFor()
    await picture('end')
  },
)
