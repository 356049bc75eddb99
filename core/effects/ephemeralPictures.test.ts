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
} from '#/core/store/actions/conversationExtras'
import {seenEphemeralMessageXmpp} from '#/core/store/actions/messages'
import {catchError, displayError, displaySuccess} from '#/core/store/actions/notices'
import {type Phone, signedIn} from '#/core/testing/phone'
import {shortenWaits} from '#/core/testing/time'

/** Karim has sent Amina a photo. */
function receivePhoto({service}: Phone, delay = 2) {
  const [karim, amina] = [service.member('karim'), service.member('amina')]
  const {world} = service
  const photo = String(world.nextId())
  world.conversations.photos.set(photo, {
    bytes: Buffer.from('pixels'),
    type: 'image/jpeg',
    from: karim.id,
    to: amina.id,
  })
  const thread = world.conversations.open(karim.id, amina.id)
  world.conversations.add(thread, {from: karim.id, to: amina.id, body: '', options: {ephemeral: photo}})
  return {photo, open: openEphemeralPicture(thread.id, karim.id, photo, photo, delay, 'il y a 2 min'), thread, karim}
}

const notShown = getEphemeralPictureError('Has error while get ephemeral picture!')

test('a photo can be seen once, and its sender is told only when it was', async () => {
  const phone = await signedIn('amina')
  const {photo, open, thread, karim} = receivePhoto(phone)
  const content = `data:image/jpeg;base64,${btoa('pixels')}`
  expect((await phone.answersTo(open)).slice(0, 3)).toEqual([
    getEphemeralPictureAttempt(),
    getEphemeralPictureSuccess({content, ephemeral: photo, ephemeral_delay: 2, send_at: 'il y a 2 min'}),
    seenEphemeralMessageXmpp(thread.id, karim.id, photo),
  ])
  expect(phone.state.ephemeralPicture).toMatchObject({open: true, data: {content}})

  phone.dispatch(closeEphemeralPicture())
  expect(await phone.answersTo(open)).toEqual([getEphemeralPictureAttempt(), notShown, catchError()])
  phone.service.complaints.length = 0
})

describe('the seconds of a photo', () => {
  async function onScreen(delay: number) {
    const phone = await signedIn('amina')
    await phone.answersTo(receivePhoto(phone, delay).open)
    shortenWaits(1000)
    return phone
  }

  test('are counted down, then the photo closes', async () => {
    const phone = await onScreen(3)
    const seconds = [3, 2, 1].map(updateTimeLeftEphemeralPicture)
    expect(await phone.answersTo(setTimerEphemeralPicture())).toEqual([...seconds, closeEphemeralPicture()])
  })

  test('end when the member closes it; those of the next photo have not begun', async () => {
    const phone = await onScreen(3)
    phone.dispatch(setTimerEphemeralPicture())
    phone.dispatch(closeEphemeralPicture())
    const told = await phone.answersTo(receivePhoto(phone).open)
    expect(told.map(({type}) => type)).not.toContain(updateTimeLeftEphemeralPicture(2).type)
    expect(phone.state.ephemeralPicture).toMatchObject({open: true, timeLeft: 0})
  })

  test('are over at once when there are none', async () => {
    const phone = await onScreen(0)
    expect(await phone.answersTo(setTimerEphemeralPicture())).toEqual([closeEphemeralPicture()])
  })
})

test('a photo is reported, and its capture told to the sender', async () => {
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
  expect(thread.messages.at(-1)?.options).toMatchObject({ephemeral_captured: 1})
})

test('whether a photo may be sent is asked; until it is known, it may', async () => {
  const phone = await signedIn('amina')
  const cannot = {body: {data: {can_send: false}}}
  phone.service.failNext('GET /api/v3/ephemeralCanSend', cannot)
  await phone.answersTo(getEphemeralCanSend())
  expect(phone.state.ephemeralCanSend.canSend).toBe(false)
})

const report = reportPicture({id_from: 1, id_to: 2, id_thread: 3, id_ephemeral: '4'})
const refused = {error: 'error_try_again'}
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
    told: [getEphemeralCanSendAttempt(), unknown],
  },
] as const)('$asked.type fails on $fault', async ({asked, endpoint, fault, told}) => {
  const phone = await signedIn('amina')
  phone.service.failNext(endpoint, fault)
  expect(await phone.answersTo(asked)).toEqual(told)
})
