/*
 * Tests the photo editor in the whole app against the simulated service, above all that blurred
 * photos don't become visible by accident. `openEditor` starts on the editor with chosen photos,
 * while `openHome` first loads the member's data, so that it can become outdated before the editor
 * opens. The tests then compare what the screen shows, what the service has stored in `member`,
 * and how many uploads it received. jsdom can't pick files, so `libraryHolds` must run before
 * `pick`.
 */
import {fireEvent, screen} from '@testing-library/react'
import {getDico} from '#/app/i18n/getDico'
import {allowCutLine} from '#/app/testing/outages'
import {openApp, until} from '#/app/testing/renderInApp'
import {labelled, pressLabel, pressText} from '#/app/testing/screenOnTop'
import {banner} from '#/app/ui/banners/banner'
import {getMyPictures, getMyProfile} from '#/core/store/actions/myProfile'
import {controls as system} from '#/platform/permissions'
import {photoPicker} from '#/platform/photos/photoPicker'
import {pictures} from '#/platform/photos/pictures'
import {signIn} from '#/service/testing'

const UPLOAD = 'POST /api/medias/{{uuid}}.json'
const PHOTOS = 'GET /api/v4/photos/{{uuid}}'
const PROFILE = 'GET /api/v4/profile/{{uuid}}'
const NOTHING_ADDED = 'Vous n’avez pas ajouté de photo. Merci de réessayer.'

/**
 * Waits for the switch, and fails if there is more than one.
 */
const moveSwitch = async () => fireEvent.click(await screen.findByRole('switch'))

/**
 * Without `count` all photos stay, because `slice(0, undefined)` keeps everything; with 0 the
 * member has none. It returns after the first slot has appeared. `uploads` is a function, so that
 * each call reads the requests sent by then.
 */
async function openEditor(as: string, arrange: {photosPrivate?: boolean; count?: number} = {}) {
  const app = await openApp({
    as,
    at: ['BlurPhoto'],
    prepare(service) {
      const member = service.member(as)
      Object.assign(member, {photosPrivate: arrange.photosPrivate, photos: member.photos.slice(0, arrange.count)})
    },
  })
  await screen.findByLabelText('photo-slot-0')
  return {app, member: app.service.member(as), uploads: () => app.service.requestsTo(UPLOAD)}
}

/** jsdom has no file dialog and no files, so the photo library returns this photo. */
function libraryHolds(type = 'image/png') {
  // The bytes are a real picture, but `type` may claim another format. Each pick gets a uri of its
  // own, while the digest is the same for all, so a second pick counts as the same file unless a
  // test mocks another digest.
  const bytes = require('node:fs').readFileSync('assets/images/faces/man-personas.png')
  jest.spyOn(pictures, 'part').mockImplementation(async ({name}) => new File([new Uint8Array(bytes)], name, {type}))
  jest.spyOn(pictures, 'md5').mockResolvedValue('digest')
  let picked = 0
  return jest.spyOn(photoPicker, 'openLibrary').mockImplementation(async () => ({
    assets: [{uri: `blob:photo-${picked++}`, fileName: 'photo.png', fileSize: bytes.length, type}],
  }))
}

/**
 * Slots count from 0, so the slot with the number of existing photos is the first free one.
 */
async function pick(slot: number) {
  await pressLabel(`photo-slot-${slot}`)
  await pressText('Choisir dans la galerie')
}

/**
 * Validates twice: the first press opens the confirmation, the second agrees to it. In between,
 * its button stays disabled until all boxes are ticked.
 */
async function confirmBlurring() {
  await pressLabel('Valider')
  await screen.findByText('Floutée')
  for (const box of screen.getAllByRole('checkbox')) fireEvent.click(box)
  await until(() => screen.getByLabelText('Valider').getAttribute('aria-disabled') !== 'true')
  await pressLabel('Valider')
}

// Removes the mocks of the photo library, so that a test without `libraryHolds` doesn't inherit
// them.
afterEach(() => jest.restoreAllMocks())

// After the upload the app reloads both the photos and the profile. Each case holds back one of
// them, so that for a while the store has the new photo without the blurring, or the blurring
// without the photo.
test.each([PHOTOS, PROFILE] as const)('a first photo with blurring stays blurred while %s is delayed', async late => {
  const {app, member, uploads} = await openEditor('amina', {count: 0})
  libraryHolds()
  await pick(0)
  await pressText('Enregistrer')
  await moveSwitch()
  // The feed beneath sends the same kind of requests for other members.
  await app.atRest()
  // Held from here on, so that the requests before the upload pass.
  const held = app.service.hold(late)
  await confirmBlurring()
  await held.arrived
  const {monprofil: now} = app.state
  expect(late === PHOTOS ? now.isFetchingMedias : now.isFetching).toBe(true)
  // The other answer has to arrive while the first is still held, or the store would not be in the
  // half-updated state that is tested.
  await until(() => (late === PHOTOS ? app.state.monprofil.monprofil.photoPrivate : app.state.monprofil.photos.length))
  held.release()
  await until(() => app.route() !== 'BlurPhoto')
  await app.atRest()
  // A second upload would mean that the app took the half-updated state for a change by the
  // member.
  expect(uploads()).toHaveLength(1)
  expect(member).toMatchObject({photosPrivate: true, photos: [{state: 'DEFAULT'}]})
})

// The service stores the photo but the answer is lost, and both reloads fail. The app can't know
// whether the photo exists or is blurred, and must not send the next one unblurred.
test('if the result of uploading a first blurred photo is unknown, the next one is blurred too', async () => {
  const {app, member} = await openEditor('amina', {count: 0})
  libraryHolds()
  await pick(0)
  await pressText('Enregistrer')
  await moveSwitch()
  allowCutLine()
  app.service.failNext(UPLOAD, {drop: 'answer'})
  app.service.failAlways(PROFILE, {status: 500})
  app.service.failAlways(PHOTOS, {status: 500})
  await confirmBlurring()
  await screen.findByText('Photo de profil')
  // Only the photos load again. The profile keeps failing, so the app still can't read there
  // whether the photos are blurred.
  app.service.recover(PHOTOS)
  // With the old digest the second pick would count as the same file.
  jest.spyOn(pictures, 'md5').mockResolvedValue('another')
  await pick(1)
  await pressText('Enregistrer')
  await confirmBlurring()
  await until(() => member.photos.length === 2)
  expect(member.photosPrivate).toBe(true)
})

/** A phone that has loaded her profile and photos before they change. */
async function openHome() {
  // Waits for both the photos and the profile, so that what a test changes in `member` afterwards
  // is unknown to the app.
  const app = await openApp({as: 'amina'})
  await until(() => app.state.monprofil.photosStatus === 'known' && app.state.monprofil.monprofil.uuid)
  await app.atRest()
  return {app, member: app.service.member('amina')}
}

// The store still holds the old state when the editor opens, so the right switch and the refused
// photo prove a reload.
test('photos that were blurred on another phone meanwhile are shown as blurred, and refused ones as refused', async () => {
  const {app, member} = await openHome()
  Object.assign(member, {photosPrivate: true}).photos[1]!.state = 'DELETED'
  await app.navigate('BlurPhoto')
  await until(() => screen.queryByLabelText('Flouter mes photos')?.getAttribute('aria-checked') === 'true')
  await screen.findByText('Photo refusée')
})

// Moving the switch to and fro ends where it began, so it must not count as a decision to unblur.
test.each([
  ['fails', false],
  ['fails, and she has moved the switch to and fro', true],
])('photos that she has blurred on her laptop stay blurred if the reload on her phone %s', async (_, movesSwitch) => {
  const {app, member} = await openHome()
  const laptop = await signIn(app.service, 'amina')
  // Blurs the photos without sending a file, from a second session that the phone doesn't hear of.
  await laptop.post(`/api/medias/${member.id}.json`, {parts: {photo_blurred: '1'}})
  // Counted after the request from the laptop, so that the later comparison covers what the phone
  // sends.
  const [before, sent] = [member.photos.length, app.service.requestsTo(UPLOAD).length]
  app.service.failAlways(PROFILE, {status: 500})
  await app.navigate('BlurPhoto')
  libraryHolds()
  await pick(before)
  await pressText('Enregistrer')
  // The phone still believes that the photos are unblurred, since the reload of the profile
  // failed.
  expect((await screen.findByRole('switch')).getAttribute('aria-checked')).toBe('false')
  if (movesSwitch) for (const _press of [1, 2]) await moveSwitch()

  await pressLabel('Valider')
  await screen.findByText(getDico('error_try_again'))
  // The first press reports an error and sends nothing, as long as the profile can't be reloaded.
  // After the recovery the same press sends the photo and leaves the blurring alone.
  expect(app.service.requestsTo(UPLOAD)).toHaveLength(sent)
  app.service.recover(PROFILE)
  await pressLabel('Valider')
  await until(() => app.route() !== 'BlurPhoto')
  expect(member).toMatchObject({photosPrivate: true, photos: {length: before + 1}})
})

// An empty list after a failed load looks like that of a member without photos. The editor must
// offer a retry instead, then show the stored blurring and upload nothing.
test('photos that failed to load are not treated as missing', async () => {
  const app = await openApp({
    as: 'amina',
    at: ['BlurPhoto'],
    prepare(service) {
      service.member('amina').photosPrivate = true
      service.failAlways(PHOTOS, {status: 500})
    },
  })
  await screen.findByLabelText('Réessayer')
  app.service.recover()
  await pressLabel('Réessayer')
  expect((await screen.findByRole('switch')).getAttribute('aria-checked')).toBe('true')
  expect(app.service.requestsTo(UPLOAD)).toEqual([])
})

// The blurring succeeds but the profile in the store stays old. An editor built on it would show
// the photos as unblurred.
test('after blurring, the editor does not open until the profile could be reloaded', async () => {
  const {app, member} = await openEditor('amina')
  await moveSwitch()
  app.service.failAlways(PROFILE, {status: 500})
  await confirmBlurring()
  // Waits for both the stored change and the end of the work on the button, since the failing
  // reload comes after the upload.
  await until(() => member.photosPrivate && screen.getByLabelText('Valider').getAttribute('aria-busy') === 'false')
  // The first press leaves the confirmation for the editor, the second leaves the editor.
  await pressText('Annuler')
  await screen.findByRole('switch')
  await pressText('Annuler')
  await until(() => app.route() !== 'BlurPhoto')
  await app.navigate('BlurPhoto')
  await labelled('Réessayer')
  app.service.recover()
  await pressLabel('Réessayer')
  expect((await screen.findByRole('switch')).getAttribute('aria-checked')).toBe('true')
})

test('a new photo after deleting refused blurred ones is blurred too, unless she moves the switch', async () => {
  const {app, member, uploads} = await openEditor('amina', {photosPrivate: true, count: 2})
  for (const photo of member.photos) photo.state = 'DELETED'
  // The states were changed behind the app's back, so the photos are loaded again before it can
  // show them as refused.
  await app.answersTo(getMyPictures(member.id))
  // Deletes from slot 0 twice, because the remaining photo moves up. Refused photos can be deleted
  // down to the last one, unlike the accepted one in a later test.
  for (const left of [1, 0]) {
    await pressLabel('photo-slot-0')
    await pressText('Supprimer')
    await until(() => app.state.monprofil.photos.length === left && !screen.queryByText('Supprimer'))
    await app.atRest()
  }
  expect(screen.getByRole('switch').getAttribute('aria-checked')).toBe('true')
  libraryHolds()
  await pick(0)
  await pressText('Enregistrer')
  // No confirmation follows here, because the photos were blurred before and the switch hasn't
  // moved.
  await pressLabel('Valider')
  await until(() => app.route() !== 'BlurPhoto')
  expect(uploads()).toHaveLength(1)
  expect(member).toMatchObject({photosPrivate: true, photos: [{state: 'DEFAULT'}]})
})

// The profile changes while a picked photo waits to be sent. The switch must keep the value under
// which it was picked, or the photo would be sent unblurred.
test('a photo that was picked to be blurred stays so if the profile changes meanwhile', async () => {
  const {app, member} = await openEditor('amina', {photosPrivate: true, count: 1})
  libraryHolds()
  await pick(1)
  await pressText('Enregistrer')
  member.photosPrivate = false
  await app.answersTo(getMyProfile(member.id))
  // Proves that the new profile has reached the store, so that the next line doesn't pass merely
  // because it came too early.
  expect(app.state.monprofil.monprofil.photoPrivate).toBe(false)
  expect((await screen.findByRole('switch')).getAttribute('aria-checked')).toBe('true')
})

// There is nothing to upload here, so the change must be stored without pressing "Valider".
test('without a photo the switch can still be moved', async () => {
  const {app, member} = await openEditor('amina', {photosPrivate: true, count: 0})
  await moveSwitch()
  await pressLabel('back')
  await until(() => app.route() !== 'BlurPhoto')
  expect(member.photosPrivate).toBe(false)
})

test('a deleted photo disappears from the grid even if the answer is lost', async () => {
  const {app, member} = await openEditor('amina', {count: 2})
  allowCutLine()
  // The service deletes the photo and the app hears nothing, so it has to find out by itself.
  app.service.failNext('DELETE /api/v4/photos/single/{{pictureId}}', {drop: 'answer'})
  await pressLabel('photo-slot-1')
  await pressText('Supprimer')
  await until(() => app.state.monprofil.photos.length === 1)
  expect(member.photos).toHaveLength(1)
})

test('the editor closes after a woman has unblurred her photos', async () => {
  const {app, member} = await openEditor('amina', {photosPrivate: true})
  await moveSwitch()
  await pressLabel('back')
  await until(() => app.route() !== 'BlurPhoto')
  expect(member.photosPrivate).toBe(false)
})

// Both changes are made before validating, and one upload must do for them. Unlike the woman in
// the test before, he has to dismiss a message before the editor closes.
test('a man who unblurs his photos and adds one is congratulated, and the new photo is sent once', async () => {
  const {app, member, uploads} = await openEditor('karim', {photosPrivate: true, count: 2})
  libraryHolds()
  await pick(2)
  await pressText('Enregistrer')
  await moveSwitch()
  await pressLabel('Valider')
  // Both reloads must have arrived, because the count of uploads below is meant to cover what they
  // might trigger.
  await until(() => app.state.monprofil.photos.length === 3 && !app.state.monprofil.monprofil.photoPrivate)
  banner.hide()
  await pressLabel('J’ai compris')
  await until(() => app.route() !== 'BlurPhoto')
  expect(uploads()).toHaveLength(1)
  expect(member.photos).toHaveLength(3)
})

test('without a change, "validate" shows a message, and the arrow goes back', async () => {
  const {app, uploads} = await openEditor('amina')
  await pressLabel('Valider')
  await screen.findByText(NOTHING_ADDED)
  await pressLabel('back')
  await until(() => app.route() !== 'BlurPhoto')
  expect(uploads()).toEqual([])
})

test('after a failed upload the picked photo can be sent again, and the same file can’t be picked twice', async () => {
  const {app, member} = await openEditor('amina', {count: 2})
  const library = libraryHolds()
  await pick(2)
  await pressText('Enregistrer')
  await pick(3)
  // The second pick leaves no trace on the grid to wait for, so the test waits until the library
  // was opened twice. The final count of 3 shows that just one of the two picks was added to the 2
  // photos.
  await until(() => library.mock.calls.length === 2)
  app.service.failNext(UPLOAD, {error: 'Pas aujourd’hui'})
  await pressLabel('Valider')
  await screen.findByText('Pas aujourd’hui')
  // Sends without picking again, so the failed upload must have kept the photo.
  await pressLabel('Valider')
  await until(() => app.route() !== 'BlurPhoto')
  expect(member.photos).toHaveLength(3)
})

test('the last photo can’t be deleted', async () => {
  const {member} = await openEditor('amina', {count: 1})
  await pressLabel('photo-slot-0')
  await pressText('Supprimer')
  await screen.findByText('Vous ne pouvez pas supprimer votre photo de profil')
  expect(member.photos).toHaveLength(1)
})

// Two failures in a row show that the first one leaves nothing behind that blocks the slot.
test('a failed deletion can be repeated', async () => {
  const {app} = await openEditor('amina', {count: 2})
  for (const fails of [true, true, false]) {
    if (fails) app.service.failNext('DELETE /api/v4/photos/single/{{pictureId}}', {error: 'Pas aujourd’hui'})
    await pressLabel('photo-slot-1')
    await pressText('Supprimer')
    // The cover and the menu must both be gone, or the next turn would press before the slot is
    // free again.
    await until(() => !screen.queryByTestId('grid-cover') && !screen.queryByText('Supprimer'))
  }
  await until(() => app.state.monprofil.photos.length === 1)
})

// The GIF is refused after picking, by its type and not by its content, which is still a PNG. The
// limited camera is refused with a request to allow access.
test('a file of another type and a camera with limited access are refused', async () => {
  await openEditor('amina', {count: 1})
  libraryHolds('image/gif')
  await pick(1)
  await screen.findByText(/Fichier non valide/)
  system.willAnswer('camera', 'limited')
  await pressLabel('photo-slot-1')
  await pressText('Prendre une photo')
  await screen.findByText('Veuillez autoriser Velunora à utiliser votre appareil photo')
})
