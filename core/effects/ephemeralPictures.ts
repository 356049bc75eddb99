import {call, delay, put, select} from 'typed-redux-saga'
import {RequestFailure} from '#/core/api/outcome'
import {onePerFacade} from '#/core/realtime/line/onePerFacade'
import {
  closeEphemeralPicture,
  EphemeralPictureActionsTypes,
  getEphemeralCanSendAttempt,
  getEphemeralCanSendError,
  getEphemeralCanSendSuccess,
  getEphemeralPictureAttempt,
  getEphemeralPictureError,
  getEphemeralPictureSuccess,
  makeScreenshotAttemp,
  makeScreenshotFail,
  makeScreenshotSuccess,
  reportPictureAttemp,
  reportPictureFail,
  reportPictureSuccess,
  updateTimeLeftEphemeralPicture,
} from '#/core/store/actions/ephemeralPictures'
import {seenEphemeralMessageXmpp} from '#/core/store/actions/messages'
import {catchError, TRY_AGAIN} from '#/core/store/actions/notices'
import type {RootState} from '#/core/store/rootReducer'
import {network} from '#/platform/network'
import {carryOut, quietFailure, request, successToast, toldFailure} from './request'
import {type ActionOf, every, latest} from './watching'

const SECOND = 1000

type Opened = ActionOf<typeof EphemeralPictureActionsTypes.OPEN_EPHEMERAL_PICTURE>

/** The service gives the photo once. If the phone was connected, it may have done so in the answer that was lost. */
function* reasonOf(failure: unknown) {
  const status = failure instanceof RequestFailure ? failure.response?.status : undefined
  if (status === 403 || status === 404 || status === 410) return 'photo_cannot_be_viewed_again'
  const {isConnected} = yield* call(network.fetch)
  return isConnected ? 'photo_perhaps_seen' : TRY_AGAIN
}

const fetchPhoto = request({
  attempt: () => getEphemeralPictureAttempt(),
  ask: async (client, {picId}: Opened) => ({content: await client.getEphemeralPicture(picId)}),
  accepts: ({content}) => content,
  success: ({content}, {threadId, uuid, picId, delay, sendAt}) =>
    getEphemeralPictureSuccess({content, ephemeral: picId, ephemeral_delay: delay, send_at: sendAt, threadId, uuid}),
  *exception(failure, {picId}) {
    yield* carryOut([getEphemeralPictureError(yield* reasonOf(failure), picId), catchError()])
  },
})

/** The photos that are being fetched. A second request for one would be refused. */
const onTheirWay = onePerFacade(() => new Set<string>())

/** Fetches the photo, unless it is here: the member may have closed the viewer before it came. */
function* openPhoto(action: Opened) {
  const photos = onTheirWay()
  const isHere = yield* select(({ephemeralPicture}: RootState) => Boolean(ephemeralPicture.unseen[action.picId]))
  if (isHere || photos.has(action.picId)) return
  photos.add(action.picId)
  try {
    yield* fetchPhoto(action)
  } finally {
    photos.delete(action.picId)
  }
}

/**
 * The photo has been drawn: only now it counts as seen. Counts its seconds, then closes the viewer. Ends when the member is
 * quicker.
 */
function* countDown() {
  const photo = yield* select(({ephemeralPicture}: RootState) => ephemeralPicture.data)
  if (photo) yield* put(seenEphemeralMessageXmpp(photo.threadId, photo.uuid, photo.ephemeral))
  // The viewer may have been closed and opened for another photo, whose time doesn't run yet.
  const isOnScreen = ({ephemeralPicture}: RootState) => ephemeralPicture.open && ephemeralPicture.data === photo

  for (let left = Number(photo?.ephemeral_delay); left > 0; left--) {
    if (!(yield* select(isOnScreen))) return
    yield* put(updateTimeLeftEphemeralPicture(left))
    yield* delay(SECOND)
  }
  if (yield* select(isOnScreen)) yield* put(closeEphemeralPicture())
}

export function* ephemeralPictureSaga() {
  // A newer one doesn't end it: what is on its way would be lost.
  yield* every(EphemeralPictureActionsTypes.OPEN_EPHEMERAL_PICTURE, openPhoto)
  yield* latest(EphemeralPictureActionsTypes.SET_TIMER_EPHEMERAL_PICTURE, countDown)

  yield* latest(
    EphemeralPictureActionsTypes.REPORT_PICTURE,
    request({
      attempt: () => reportPictureAttemp(),
      ask: (client, {params}) => client.reportPicture(params),
      accepts: reply => reply.success,
      success: reply => [reportPictureSuccess(reply), successToast(reply)],
      ...toldFailure(reportPictureFail, 'Error occured while fetching report picture.'),
    }),
  )

  yield* latest(
    EphemeralPictureActionsTypes.GET_EPHEMERAL_CAN_SEND,
    request({
      attempt: () => getEphemeralCanSendAttempt(),
      ask: client => client.getEphemeralCanSend(),
      success: ({data}) => getEphemeralCanSendSuccess(Boolean(data!.can_send)),
      ...quietFailure(getEphemeralCanSendError, 'Has error while get ephemeral can send!'),
    }),
  )

  yield* latest(
    EphemeralPictureActionsTypes.MAKE_SCREENSHOT,
    request({
      attempt: () => makeScreenshotAttemp(),
      ask: (client, {picUuid}) => client.takenScreenshot(picUuid),
      accepts: reply => reply.success,
      success: reply => makeScreenshotSuccess(reply),
      refusal: message => makeScreenshotFail(message),
      exception: () => makeScreenshotFail('Error occured while fetching taken picture screenshot.'),
    }),
  )
}
