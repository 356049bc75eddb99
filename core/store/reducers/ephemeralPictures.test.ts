/*
 * Checks the photo viewer's state through the root reducer: a photo is shown when it arrives for
 * the open viewer, and otherwise kept under its id until that photo is opened.
 */
import {
  closeEphemeralPicture,
  getEphemeralPictureSuccess,
  openEphemeralPicture,
  updateTimeLeftEphemeralPicture,
} from '#/core/store/actions/ephemeralPictures'
import {rootReducer} from '#/core/store/rootReducer'
import {stateAfter} from '#/core/testing/stateAfter'

describe('a photo that can be seen for a few seconds', () => {
  const open = openEphemeralPicture(2, 12, 'photo', 'photo', 5, 'a minute ago')
  const photo = {
    content: 'data:',
    ephemeral: 'photo',
    ephemeral_delay: 5,
    send_at: 'a minute ago',
    threadId: 2,
    uuid: 12,
  }

  test('is shown until its time is over', () => {
    const {ephemeralPicture} = stateAfter(open, getEphemeralPictureSuccess(photo), updateTimeLeftEphemeralPicture(4))
    expect(ephemeralPicture).toMatchObject({open: true, data: photo, timeLeft: 4})
  })

  test('that arrives after the viewer was closed waits for the next tap, and doesn’t replace another photo', () => {
    // Closing resets `picId`, so the late photo only goes to `unseen`.
    const late = stateAfter(open, closeEphemeralPicture(), getEphemeralPictureSuccess(photo))
    const other = openEphemeralPicture(2, 12, 'other', 'other', 5, 'a minute ago')
    // Nothing is stored under 'other', so `data` is null. Opening 'photo' from the same state
    // finds the stored one without another request.
    expect(rootReducer(late, other).ephemeralPicture).toMatchObject({open: true, data: null})
    expect(rootReducer(late, open).ephemeralPicture).toMatchObject({open: true, data: photo})
  })
})
