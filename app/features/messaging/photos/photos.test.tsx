/*
 * Opens a chat whose message carries a photo that can be seen once, presses its placeholder and
 * follows the request, the store and the screen. The cases differ in what the service does: it has
 * no such photo, it has one, or the line is cut.
 */
import {screen} from '@testing-library/react'
import {getDico} from '#/app/helpers/appUtils'
import {allowCutLine} from '#/app/testing/outages'
import {until} from '#/app/testing/renderInApp'
import {pressText} from '#/app/testing/screenOnTop'
import {screenCapture} from '#/platform/photos/screenCapture'
import {AMINA, KARIM, openChat} from '../testing/chat'

const PHOTO = {ephemeral: '7', ephemeral_delay: '5', read: '0'}

test('a photo that could not be loaded can be opened again', async () => {
  const app = await openChat(undefined, PHOTO)
  // The count covers both rounds, so the second needs a second request. Waiting for the close
  // matters, because the placeholder ignores a press while a photo is open.
  for (const count of [1, 2]) {
    await pressText(getDico('ephemeral_receiver_not_read'))
    await until(() => app.service.requestsTo('GET /api/ephemeral/{{id}}').length === count)
    await screen.findAllByText(getDico('photo_cannot_be_viewed_again'))
    await until(() => !app.state.ephemeralPicture.open)
  }
})

test('a photo that can be seen once is shown only once captures are forbidden', async () => {
  // Replaced by the promise's `resolve`, so the test decides when captures count as forbidden.
  let forbid = () => {}
  jest.spyOn(screenCapture, 'forbid').mockReturnValueOnce(new Promise<void>(resolve => (forbid = resolve)))
  const app = await openChat(
    ({world: {conversations}}) =>
      void conversations.photos.set('7', {type: 'image/png', from: KARIM, to: AMINA, bytes: Buffer.alloc(1)}),
    PHOTO,
  )
  const photo = () => document.querySelector('[alt="ephemeral-picture"], [aria-label="ephemeral-picture"]')
  await pressText(getDico('ephemeral_receiver_not_read'))
  await until(() => app.state.ephemeralPicture.data)
  // Gives a picture that is wrongly shown the time to appear. Without this wait the check for null
  // could pass too early.
  await app.atRest()
  expect(photo()).toBeNull()
  forbid()
  await until(photo)
})

// A cut line gives another text than a photo the service doesn't have, since the app can't tell
// whether the photo was sent.
test('a photo that fails to load may count as seen', async () => {
  allowCutLine()
  const app = await openChat(undefined, PHOTO)
  app.service.failNext('GET /api/ephemeral/{{id}}', {drop: 'request'})
  await pressText(getDico('ephemeral_receiver_not_read'))
  await screen.findByText(getDico('photo_perhaps_seen'))
})
