/*
 * Runs the photo steps of registration in the whole app, against a simulated service whose
 * requests can be made to fail. Both tests start from a member without photos, bring a photo
 * through the preview into the grid, send it and look at what the service holds afterwards. They
 * share the picture counter and the replaced `pictures.part`, which is restored after each test.
 */
import {fireEvent, screen} from '@testing-library/react'
import {NavigationService} from '#/app/navigation/NavigationService'
import {allowCutLine} from '#/app/testing/outages'
import {openApp, until} from '#/app/testing/renderInApp'
import {press} from '#/app/testing/screenOnTop'
import {pictures} from '#/platform/photos/pictures'

const UPLOAD = 'POST /api/medias/{{uuid}}.json'
/** As on a phone, the same file has a new address each time it is picked. */
let picked = 0
/**
 * Only the address changes between calls. The digest stays the same, so a second pick stands for
 * the same picture.
 */
const aPhoto = () => ({uri: `blob:photo-${picked++}`, name: 'photo.png', size: 1, type: 'image/png', hash: 'digest'})

async function signingUp(photosPrivate: boolean) {
  const bytes = new Uint8Array(require('node:fs').readFileSync('assets/images/faces/woman-personas.png'))
  // The `blob:` addresses of `aPhoto` lead to no data, so the upload gets the bytes of a real
  // image instead.
  jest.spyOn(pictures, 'part').mockImplementation(async ({name, type}) => new File([bytes], name, {type}))
  const app = await openApp({
    as: 'amina',
    prepare: service => Object.assign(service.member('amina'), {photos: [], photosPrivate}),
  })
  // The profile must be loaded before the navigation is reset, because the grid reads
  // `photoPrivate` from it.
  await until(() => app.state.monprofil.monprofil.uuid)
  await app.atRest()
  NavigationService.resetNavigate('RegisterInfo')
  await until(() => app.route() === 'Congratulation')
  return app
}

async function pick(app: Awaited<ReturnType<typeof openApp>>, showBlur?: boolean) {
  await app.navigate('PreviewPhoto', {data: aPhoto(), showBlur})
  await press('to_safeguard')
  await until(() => app.route() === 'UploadPhotos')
}

afterEach(() => jest.restoreAllMocks())

test('a photo whose answer was lost is sent only once even if it is picked again, and stays blurred', async () => {
  allowCutLine()
  const app = await signingUp(false)
  await pick(app, true)
  fireEvent.click(await screen.findByRole('switch'))
  app.service.failNext(UPLOAD, {drop: 'answer'})
  // The photo list fails too, so the app cannot learn from it that the photo has arrived.
  app.service.failAlways('GET /api/v4/photos/{{uuid}}', {status: 500})
  await press('validate')
  await until(() => app.state.uploadProfilPicture.error)
  await app.atRest()
  app.service.recover()

  // Picked without `showBlur` and without touching the switch, so the blur can only come from the
  // wish of the first attempt.
  await pick(app)
  await press('validate')
  await until(() => app.route() === 'WelcomeScreen')
  expect(app.service.requestsTo(UPLOAD)).toHaveLength(1)
  expect(app.service.member('amina').photosPrivate).toBe(true)
})

test('a reopened grid knows that the photos are already blurred', async () => {
  const app = await signingUp(true)
  await pick(app)
  // No `showBlur` was passed, so the switch appears only because the profile is already private.
  await screen.findByRole('switch')
  await press('validate')
  await until(() => app.route() === 'WelcomeScreen')
  expect(app.service.member('amina').photosPrivate).toBe(true)
})
