/*
 * Follows one member through another's profile: from the notification of a visit to a reaction, a
 * block, an unblock and a report. The steps share one page and depend on their order, as each
 * starts from the state that the one before it left. Effects are checked both in the page and in
 * the service, whose list of blocked members is polled because requests arrive after the press.
 */
import type {Page} from 'playwright-core'
import {emptyLists} from '#/service/testing'
import {labelInSight} from './hands'
import {setUpJourney, until} from './journey'

const journey = setUpJourney()

beforeEach(() => emptyLists(journey.service))

/**
 * Only within the floating bar, as the same label may occur elsewhere in the profile.
 */
const floating = (page: Page, label: string) => page.getByTestId('floating-bar').getByLabel(label, {exact: true})

async function scroll(page: Page, distance: number) {
  // The wheel scrolls what lies under the mouse, so the mouse has to be over the profile first.
  await page.mouse.move(195, 400)
  await page.mouse.wheel(0, distance)
}

async function chooseFromMenu(page: Page, entry: string) {
  await labelInSight(page, 'menu').click()
  await page.getByRole('dialog').getByText(entry).click()
}

test('Amina reads the profile of Karim, reacts to an answer, blocks, unblocks and reports him', async () => {
  const {service} = journey
  const karim = service.member('karim')
  const isBlocked = () => service.member('amina').blocked.length > 0
  const amina = await journey.open({as: 'amina'})
  await journey.online('amina')
  // Karim's visit gives the list of notifications the entry that is pressed below.
  service.world.notices.visit(karim.id, 2001)
  await labelInSight(amina, 'notification-btn').click()
  await amina.getByRole('button').filter({hasText: 'Karim', visible: true}).first().click()
  await amina.getByText('À propos de moi').last().waitFor()
  await journey.picture(amina, 'profile-top')

  // The floating button to the conversation appears only after reading to the end, and never over the bar there.
  await floating(amina, 'discuss').waitFor({state: 'hidden'})
  await scroll(amina, 9000)
  // Waits until the top of the last text is less than 844 pixels from the top of the view, since
  // scrolling goes on after the wheel has turned.
  await until(() =>
    amina
      .getByText('Respect et bienveillance')
      .last()
      .evaluate(text => text.getBoundingClientRect().top < 844),
  )
  await journey.picture(amina, 'profile-end')
  await floating(amina, 'discuss').waitFor({state: 'hidden'})
  await scroll(amina, -700)
  await floating(amina, 'discuss').waitFor()

  await labelInSight(amina, 'reaction').click()
  await journey.picture(amina, 'profile-reactions')
  await labelInSight(amina, 'reaction-love').click()
  await amina.getByText('Sourire envoyé').waitFor()
  // The address must name Karim and the kind of reaction, and the body the question of his first
  // answer.
  expect(service.requestsTo('POST /api/v4/reaction/{{uuid}}/{{type}}')).toMatchObject([
    {address: expect.stringContaining(`${karim.id}/love`), body: `answer_id=${karim.says![0]!.question}`},
  ])

  await chooseFromMenu(amina, 'Bloquer cette personne')
  await until(isBlocked)
  await floating(amina, 'discuss').waitFor({state: 'detached'})
  await chooseFromMenu(amina, 'Débloquer ce membre')
  // Attached and not visible, because the button may be in the document and yet hidden by the
  // scroll position.
  await floating(amina, 'discuss').waitFor({state: 'attached'})
  expect(isBlocked()).toBe(false)

  await chooseFromMenu(amina, 'Signaler ce membre')
  await amina.getByText('Manque de respect').click()
  await journey.picture(amina, 'profile-report-reason')
  await labelInSight(amina, 'submit').click()
  await labelInSight(amina, 'textarea').fill(
    'Il revient sans cesse à la charge, alors que je lui ai demandé d’arrêter.',
  )
  await journey.picture(amina, 'profile-report-description')
  await labelInSight(amina, 'submit-report').click()
  // A report blocks the member as well, without a separate press.
  await until(isBlocked)
  await floating(amina, 'discuss').waitFor({state: 'detached'})
})
