/*
 * Follows photos from the phone to the test service and on to the eyes of another member, then
 * puts the face check through its failures. Helpers open the editor, upload generated pictures and
 * ask what Karim is shown, while the tests compare the screen with the member objects that the
 * service holds. Moderation is decided directly in the service's world, and this has to happen
 * between the upload and the look from outside.
 */
import type {Page} from 'playwright-core'
import sharp from 'sharp'
import {goTo} from './hands'
import {allowTrouble, FAKE_MEDIA, setUpJourney, until} from './journey'

const journey = setUpJourney({chromiumArgs: FAKE_MEDIA})

/**
 * Slots count from 0, which is the main photo.
 */
const slot = (page: Page, index: number) => page.getByLabel(`photo-slot-${index}`)
const validate = (page: Page) => page.getByLabel('Valider').click()
/**
 * This button is on the account screen from which the editor is opened, so its return means that
 * the editor has closed.
 */
const editorIsClosed = (page: Page) => page.getByLabel('avatar-camera').waitFor()

async function openEditor(page: Page) {
  await page.getByLabel('tab-my-account').click()
  await page.getByLabel('avatar-camera').click()
  await slot(page, 0).waitFor()
}

/** Picks a photo of that width, by which the service's copy is recognised: nothing else survives the recompression. */
async function pick(page: Page, width: number, picture?: string) {
  // The height is 700 for each picture, so the width alone tells them apart: 501 in one slot, 502
  // in the next.
  const buffer = await sharp('assets/images/faces/woman-personas.png').resize(width, 700).jpeg().toBuffer()
  // The wait must start before the click, or the event could pass unnoticed.
  const chooser = page.waitForEvent('filechooser')
  await page.getByText('Choisir dans la galerie').click()
  await (await chooser).setFiles({name: 'image.jpg', mimeType: 'image/jpeg', buffer})
  await page.getByText('Enregistrer').waitFor()
  if (picture) await journey.picture(page, picture)
  await page.getByText('Enregistrer').click()
}

async function choose(page: Page, index: number, option: string) {
  await slot(page, index).click()
  await page.getByText(option).click()
}

/** The addresses of the service's photos that a second member is shown on her profile, from the top. */
async function seenByOther(uuid: number) {
  // Opens a new phone for each call, so the answer does not come from a profile that was loaded
  // before the last change.
  const page = await journey.open({as: 'karim'})
  await page.getByLabel('tab-search').waitFor()
  const answer = page.waitForResponse(
    reply => reply.url().includes(`/photos/${uuid}?`) && reply.request().method() === 'GET',
  )
  await goTo(page, 'Profile', {uuid})
  const photos: {id: number; url: string; is_blurred: boolean}[] = (await (await answer).json()).CONTENT.PICTURES
  // It is enough that the image is in the document with that address, it need not be visible. At
  // least one photo is required, since the first is read without a check.
  await page.locator(`img[src="${photos[0]!.url}"]`).first().waitFor({state: 'attached'})
  await page.close()
  return photos
}

test('a woman deletes, reorders, replaces, adds and blurs her photos, and a second member sees exactly that', async () => {
  const sarah = journey.service.member('sarah')
  // Copies of Amina's first four photos with the ids 9000 to 9003. Spreading them into new objects
  // keeps changes to Sarah's list away from Amina's.
  sarah.photos = journey.service
    .member('amina')
    .photos.slice(0, 4)
    .map((photo, place) => ({...photo, id: 9000 + place}))
  const page = await journey.open({as: 'sarah'})
  await page.getByLabel('tab-my-account').click()
  await page.getByText('Je m’abonne').waitFor()
  await journey.picture(page, 'account')
  await openEditor(page)
  await journey.picture(page, 'photos-grid')

  // Deleting slot 1 leaves 9000, 9002, 9003. Making slot 2 the main photo gives 9003, 9000, 9002,
  // and replacing slot 1 then puts 501 in the place of 9000.
  await slot(page, 1).click()
  await journey.picture(page, 'photos-options')
  await page.getByText('Supprimer').click()
  await slot(page, 3).getByText('Ajouter').waitFor()
  await choose(page, 2, 'Définir comme photo principale')
  // The new order must have reached the service before slot 1 is replaced, since the slot decides
  // which photo goes.
  await until(() => sarah.photos[0]?.id === 9003)
  await choose(page, 1, 'Remplacer la photo')
  await pick(page, 501, 'photos-preview')
  // Slots 3 and 4 are still empty here. The picture is expected in fourth place all the same, so
  // the list keeps no gap.
  await slot(page, 5).click()
  await pick(page, 502)
  await slot(page, 4).click()
  await pick(page, 503)
  await validate(page)
  await editorIsClosed(page)
  // An uploaded photo has bytes and is named by its width, one from the start by its id.
  expect(sarah.photos.map(({id, bytes, width}) => (bytes ? width : id))).toEqual([9003, 501, 9002, 502, 503])

  journey.service.world.moderation.decide(sarah.id, 'accepted')
  const ids = sarah.photos.map(({id}) => id)
  expect((await seenByOther(sarah.id)).map(({id, is_blurred}) => [id, is_blurred])).toEqual(ids.map(id => [id, false]))

  await openEditor(page)
  await page.getByRole('switch').click()
  await journey.picture(page, 'photos-blurred')
  await validate(page)
  await page.getByText('Floutée').waitFor()
  for (const box of await page.getByRole('checkbox').all()) {
    // Checked before each click, so the button has to stay disabled until the last condition is
    // ticked.
    expect(await page.getByLabel('Valider').isDisabled()).toBe(true)
    await box.click()
  }
  await journey.picture(page, 'photos-conditions')
  await validate(page)
  await editorIsClosed(page)
  // The same ids in the same order as before: blurring may change nothing but the flag.
  expect((await seenByOther(sarah.id)).map(({id, is_blurred}) => [id, is_blurred])).toEqual(ids.map(id => [id, true]))
})

test('a man who owes a photo adds one, which is refused; then he adds another', async () => {
  // Changes the service's own member object in place, before the app asks for his photos.
  const youssef = Object.assign(journey.service.member('youssef'), {photos: []})
  const page = await journey.open({as: 'youssef', os: 'ios', brand: 'quorisant', lang: 'fr'})
  await page.getByLabel('tab-my-account').click()
  await page.getByText('Je m’abonne').waitFor()
  // The service must have answered with the empty list before the bell is pressed, as the request
  // to add a photo rests on it.
  await until(() => journey.service.requestsTo('GET /api/v4/photos/{{uuid}}').some(({status}) => status === 200))
  await page.getByLabel('notification-btn').last().click()
  await page.getByText('Ajoutez une photo à votre profil').waitFor()
  await journey.picture(page, 'photos-required')
  // Picks slot 1 although slot 0 is empty. The photo must still become the main one, which is
  // looked for in slot 0 below.
  await slot(page, 1).click()
  await pick(page, 501)
  await validate(page)
  await editorIsClosed(page)

  await openEditor(page)
  await slot(page, 0).getByText('Photo de profil').click()
  await page.getByText('Nous vérifions encore cette photo').waitFor()
  // The refusal has to appear in the open editor without a reload, so the real-time line must be
  // up before the decision falls.
  await journey.online('youssef')
  journey.service.world.moderation.decide(youssef.id, 'refused')
  await slot(page, 0).getByText('Photo refusée').waitFor()
  await journey.picture(page, 'photos-refused')
  await page.getByLabel('Voir les règles').click()
  await journey.picture(page, 'photos-rules')
  await page.getByLabel('C’est compris').click()
  await choose(page, 0, 'Remplacer la photo')
  await pick(page, 502)
  // Leaves by the back button and not by "Valider", so the replacement must have been stored
  // without a confirmation.
  await page.getByLabel('back').last().click()
  await editorIsClosed(page)
  // One entry only: the new photo takes the place of the refused one and does not inherit its
  // state.
  expect(journey.service.member('youssef').photos.map(({width, state}) => [width, state])).toEqual([[502, 'DEFAULT']])
})

test.each(['android', 'ios'] as const)('on %s the face check waits for a blink, and passes with one', async os => {
  const amina = Object.assign(journey.service.member('amina'), {faceVerified: false})
  // A function, so that each call reads the requests made up to that moment.
  const sent = () => journey.service.requestsTo('POST /api/v3/face-verify')
  const page = await journey.open({as: 'amina', os})
  const button = page.getByLabel('continue-button')
  const sees = (scene: 'a face' | 'two faces') => page.evaluate(scene => device.faceCamera.sees(scene), scene)
  await page.getByLabel('tab-search').waitFor()
  await goTo(page, 'VerificationLiveness')
  await button.waitFor()
  await journey.picture(page, `face-explanation-${os}`)
  await button.click()
  await page.getByText('Visage détecté', {exact: true}).waitFor()
  await journey.picture(page, `face-camera-${os}`)

  // Open eyes send nothing, and a second face ends the wait.
  await button.click()
  // The second face may come only when the check is already waiting for a blink, otherwise the
  // case tested would be another one.
  await page.locator('[aria-label=continue-button][aria-busy=true]').waitFor()
  await sees('two faces')
  await page.getByText('Aucun visage détecté').waitFor()
  await button.getByText('Vérifier').waitFor()
  expect(sent()).toEqual([])
  expect(amina.faceVerified).toBe(false)

  // Waits for a face, starts the check and blinks only then, since the blink has to fall into the
  // time in which the check is waiting.
  async function blink() {
    await page.getByText('Visage détecté', {exact: true}).waitFor()
    await button.click()
    await page.getByLabel('simulated-blink').click()
  }
  await sees('a face')
  allowTrouble(/status of 50\d/)
  // A server error, a gateway's HTML page where JSON is expected, and a success with an empty body
  // must all end in the same message. Each fault is set for one request, just before its blink.
  for (const fault of [{status: 500}, {status: 502, page: '<html>Bad Gateway</html>'}, {body: {}}]) {
    journey.service.failNext('POST /api/v3/face-verify', fault)
    await blink()
    await page.getByText('Nous n’avons pas pu vérifier votre visage').waitFor()
    await journey.picture(page, `face-failed-${os}`)
    await button.click()
  }
  // No fault is set any more, so this attempt shows that the failures before it have not blocked
  // the check.
  await blink()
  await page.getByRole('heading', {name: 'Votre profil est vérifié'}).waitFor()
  expect(amina.faceVerified).toBe(true)
  await button.click()
  await page.getByLabel('tab-search').waitFor()
})
