/*
 * Runs the effects around photos that can be seen once on a signed-in test phone with a simulated
 * service, then compares the actions that follow, or the state they leave, with the expected ones.
 * receivePhoto writes a photo and its message directly into the service's world and returns the
 * action that opens it. Opening a photo and starting its countdown are separate actions, so tests
 * can close the viewer or switch photos in between. The table at the end lets reporting,
 * screenshots and the permission to send fail in two ways, and fixes the exact list of actions for
 * both.
 */
import {
  closeEphemeralPicture,
  getEphemeralCanSend,
  getEphemeralCanSendAttempt,
  getEphemeralCanSendError,
  getEphemeralPictureAttempt,
  getEphemeralPictureError,
  getEphemeralPictureSuccess,
  makeScreenshotAttemp,
  makeScreenshotFail,
  openEphemeralPicture,
  reportPicture,
  reportPictureAttemp,
  reportPictureFail,
  reportPictureSuccess,
  setTimerEphemeralPicture,
  takenPictureScreenshot,
  updateTimeLeftEphemeralPicture,
} from '#/core/store/actions/ephemeralPictures'
import {seenEphemeralMessageXmpp} from '#/core/store/actions/messages'
import {catchError, displayError, displaySuccess} from '#/core/store/actions/notices'
import {type Phone, signedIn} from '#/core/testing/phone'
import {shortenWaits} from '#/core/testing/time'
import {until} from '#/core/testing/until'

/** Karim has sent Amina a photo. */
function receivePhoto({service}: Phone, delay = 2) {
  // The photo is addressed to Amina, which is why the tests that open it sign in as her.
  const [karim, amina] = [service.member('karim'), service.member('amina')]
  const {world} = service
  // This one string is the key of the stored photo, the ephemeral option of the message and both
  // picture arguments of the open action, so it can be compared with what the state and the
  // actions hold.
  const photo = String(world.nextId())
  world.conversations.photos.set(photo, {
    bytes: Buffer.from('pixels'),
    type: 'image/jpeg',
    from: karim.id,
    to: amina.id,
  })
  const thread = world.conversations.open(karim.id, amina.id)
  // The message has no text, only the reference to the photo. The thread is returned too, because
  // the screenshot test reads from it what the service has recorded.
  world.conversations.add(thread, {from: karim.id, to: amina.id, body: '', options: {ephemeral: photo}})
  return {photo, open: openEphemeralPicture(thread.id, karim.id, photo, photo, delay, 'il y a 2 min'), thread, karim}
}

test('a photo can be seen once, and counts as seen when it was drawn', async () => {
  const phone = await signedIn('amina')
  const {photo, open, thread, karim} = receivePhoto(phone)
  // The store holds the photo as a data URL: the bytes of "pixels" become
  // "data:image/jpeg;base64,cGl4ZWxz".
  const [content, from] = [`data:image/jpeg;base64,${btoa('pixels')}`, {threadId: thread.id, uuid: karim.id}]
  expect(await phone.answersTo(open)).toEqual([
    getEphemeralPictureAttempt(),
    getEphemeralPictureSuccess({content, ephemeral: photo, ephemeral_delay: 2, send_at: 'il y a 2 min', ...from}),
  ])

  // The viewer closes before the photo is drawn, as for a call.
  phone.dispatch(closeEphemeralPicture())
  // No action follows, because the photo is still among the unseen ones in the store. A second
  // request would be refused by the service, which sends a photo only once.
  expect(await phone.answersTo(open)).toEqual([])
  expect(phone.state.ephemeralPicture).toMatchObject({open: true, data: {content}})
  shortenWaits(1000)
  // The countdown also reports the seconds left and closes the viewer, so only the presence of the
  // seen message is checked here.
  expect(await phone.answersTo(setTimerEphemeralPicture())).toContainEqual(
    seenEphemeralMessageXmpp(thread.id, karim.id, photo),
  )

  // The photo has now been seen and is no longer kept in the store, so this tap does reach the
  // service, and its refusal becomes the reason given.
  expect(await phone.answersTo(open)).toEqual([
    getEphemeralPictureAttempt(),
    getEphemeralPictureError('photo_cannot_be_viewed_again', photo),
    catchError(),
  ])
  // Empties the list in place after the refusal that this test provokes on purpose.
  phone.service.complaints.length = 0
})

test('a photo that still loads when the viewer closes, or opens for another, is kept for the next tap', async () => {
  const phone = await signedIn('amina')
  const [first, second] = [receivePhoto(phone), receivePhoto(phone)]
  const held = phone.service.hold('GET /api/ephemeral/{{id}}')
  phone.dispatch(first.open)
  // Without this wait the viewer could close before the request is under way, and the test would
  // no longer cover a photo that is loading.
  await held.arrived
  phone.dispatch(closeEphemeralPicture())
  // This second tap on the same photo sends nothing, since its id is still in the set of photos on
  // their way.
  phone.dispatch(first.open)
  phone.dispatch(closeEphemeralPicture())
  phone.dispatch(second.open)
  await until(() => phone.state.ephemeralPicture.data?.ephemeral === second.photo)
  held.release()
  await phone.atRest()
  // The first photo arrives late, after its viewer was closed, and must not replace the one that
  // is now open.
  expect(phone.state.ephemeralPicture.data?.ephemeral).toBe(second.photo)
  await phone.answersTo(first.open)
  expect(phone.state.ephemeralPicture.data?.ephemeral).toBe(first.photo)
  // Four taps, but one request for each of the two photos: the repeated tap was dropped, and the
  // last one was served from the store.
  expect(phone.service.requestsTo('GET /api/ephemeral/{{id}}')).toHaveLength(2)
})

test('a photo that didn’t arrive may count as seen, and can be asked for again', async () => {
  const phone = await signedIn('amina')
  const {photo, open} = receivePhoto(phone)
  // The phone gets no answer while it is connected, so the effect can't tell whether the photo was
  // used up and says that it was perhaps seen.
  phone.service.failNext('GET /api/ephemeral/{{id}}', {drop: 'request'})
  expect(await phone.answersTo(open)).toContainEqual(getEphemeralPictureError('photo_perhaps_seen', photo))
  // The failed run has removed the id from the set of loading photos. If it stayed there, this tap
  // would be dropped without a request.
  await phone.answersTo(open)
  expect(phone.state.ephemeralPicture.data?.ephemeral).toBe(photo)
})

describe('the seconds of a photo', () => {
  // Leaves the photo open with its countdown not yet started; the tests dispatch the timer
  // themselves.
  async function onScreen(delay: number) {
    const phone = await signedIn('amina')
    await phone.answersTo(receivePhoto(phone, delay).open)
    shortenWaits(1000)
    return phone
  }

  test('are counted down, then the photo closes', async () => {
    const phone = await onScreen(3)
    const seconds = [3, 2, 1].map(updateTimeLeftEphemeralPicture)
    const told = await phone.answersTo(setTimerEphemeralPicture())
    // A delay of 3 announces 3, 2 and 1, each before its wait, and 0 is not announced. Only the
    // last four actions are compared, since the seen message comes first.
    expect(told.slice(-4)).toEqual([...seconds, closeEphemeralPicture()])
  })

  test('end when the member closes the photo; those of the next photo have not begun', async () => {
    const phone = await onScreen(3)
    phone.dispatch(setTimerEphemeralPicture())
    phone.dispatch(closeEphemeralPicture())
    const told = await phone.answersTo(receivePhoto(phone).open)
    // Only the type matters here, the 2 is arbitrary. The old countdown finds another photo in the
    // store when it wakes, and ends without a further update.
    expect(told.map(({type}) => type)).not.toContain(updateTimeLeftEphemeralPicture(2).type)
    expect(phone.state.ephemeralPicture).toMatchObject({open: true, timeLeft: 0})
  })

  test('are over at once when there are none', async () => {
    // With a delay of 0 the loop doesn't run, so the closing action is the last one without any
    // wait.
    const phone = await onScreen(0)
    expect((await phone.answersTo(setTimerEphemeralPicture())).at(-1)).toEqual(closeEphemeralPicture())
  })
})

test('a photo is reported, and its sender is notified of a screenshot', async () => {
  const phone = await signedIn('amina')
  const {photo, thread, karim} = receivePhoto(phone)
  const report = reportPicture({id_from: phone.member.id, id_to: karim.id, id_thread: thread.id, id_ephemeral: photo})
  expect(await phone.answersTo(report)).toEqual([
    reportPictureAttemp(),
    reportPictureSuccess({success: {message: 'abuse_reported'}}),
    displaySuccess('abuse_reported'),
  ])
  await phone.answersTo(takenPictureScreenshot(photo))
  expect(phone.state.takenScreenshot).toMatchObject({isFetching: false, error: ''})
  // The notice to the sender is checked in the service's own record of the message, not in the
  // state of the phone.
  expect(thread.messages.at(-1)?.options).toMatchObject({ephemeral_captured: 1})
})

test('the service is asked whether a photo may be sent; until it answers, it may', async () => {
  const phone = await signedIn('amina')
  // Despite the name of failNext, this replaces only the body of the answer, and the effect
  // handles it as a success.
  const cannot = {body: {data: {can_send: false}}}
  phone.service.failNext('GET /api/v3/ephemeralCanSend', cannot)
  await phone.answersTo(getEphemeralCanSend())
  expect(phone.state.ephemeralCanSend.canSend).toBe(false)
})

/**
 * These ids belong to nothing in the service's world. They needn't, because the requests in the
 * table below are made to fail.
 */
const report = reportPicture({id_from: 1, id_to: 2, id_thread: 3, id_ephemeral: '4'})

/**
 * A refusal with a text from the service. Reports and screenshots pass that text on, while the
 * question whether a photo may be sent replaces it with a fixed one.
 */
const refused = {error: 'error_try_again'}

/**
 * A page in place of the expected data, although the status is 200. It must end as a failure with
 * the effect's own text.
 */
const page = {page: 'Welcome', status: 200}

const unknown = getEphemeralCanSendError('Has error while get ephemeral can send!')

test.each([
  {
    asked: report,
    endpoint: 'POST /api/v3/ephemeralPicReport',
    fault: refused,
    told: [reportPictureAttemp(), reportPictureFail('error_try_again'), displayError('error_try_again')],
  },
  {
    asked: report,
    endpoint: 'POST /api/v3/ephemeralPicReport',
    fault: page,
    told: [
      reportPictureAttemp(),
      reportPictureFail('Error occured while fetching report picture.'),
      displayError('error_try_again'),
      catchError(),
    ],
  },
  {
    asked: takenPictureScreenshot('4'),
    endpoint: 'POST /api/ephemeral-screenshot.json',
    fault: refused,
    told: [makeScreenshotAttemp(), makeScreenshotFail('error_try_again')],
  },
  {
    asked: takenPictureScreenshot('4'),
    endpoint: 'POST /api/ephemeral-screenshot.json',
    fault: page,
    told: [makeScreenshotAttemp(), makeScreenshotFail('Error occured while fetching taken picture screenshot.')],
  },
  {
    asked: getEphemeralCanSend(),
    endpoint: 'GET /api/v3/ephemeralCanSend',
    fault: refused,
    told: [getEphemeralCanSendAttempt(), unknown, catchError()],
  },
  {
    asked: getEphemeralCanSend(),
    endpoint: 'GET /api/v3/ephemeralCanSend',
    fault: {...refused, status: 200},
    told: [getEphemeralCanSendAttempt(), unknown, catchError()],
  },
] as const)('$asked.type fails on $fault', async ({asked, endpoint, fault, told}) => {
  const phone = await signedIn('amina')
  // The fault stays in place, because a report can be sent a second time to confirm it, and that
  // request must fail as well.
  phone.service.failAlways(endpoint, fault)
  expect(await phone.answersTo(asked)).toEqual(told)
})
