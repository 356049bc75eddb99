import {call, delay, put, select} from 'typed-redux-saga'
import {refuserOf} from '#/core/api/outcome'
import {isSet} from '#/core/model/record'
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
import {REPORTED, sentAgain} from './parting'
import {carryOut, quietFailure, request, successToast, toldFailure} from './request'
import {type ActionOf, every, inOrder, latest} from './watching'

const SECOND = 1000

type Opened = ActionOf<typeof EphemeralPictureActionsTypes.OPEN_EPHEMERAL_PICTURE>

/** The service sends the photo only once. If the phone was connected, the lost answer may have held it. */
function* reasonOf(failure: unknown) {
  if (refuserOf(failure)) return 'photo_cannot_be_viewed_again'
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

/** The photos that are loading. The service would refuse a second request for one of them. */
const onTheirWay = onePerFacade(() => new Set<string>())

/** Loads the photo, unless the store already has it: the member may have closed the viewer before it arrived. */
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
 * Starts when the photo has been drawn, since only then it counts as seen. Counts down its seconds, then closes the
 * viewer. Ends early if the member closes it first.
 */
function* countDown() {
  const photo = yield* select(({ephemeralPicture}: RootState) => ephemeralPicture.data)
  if (photo) yield* put(seenEphemeralMessageXmpp(photo.threadId, photo.uuid, photo.ephemeral))
  // The member may have closed the viewer and opened it for another photo, whose countdown hasn't started yet.
  const isOnScreen = ({ephemeralPicture}: RootState) => ephemeralPicture.open && ephemeralPicture.data === photo

  for (let left = Number(photo?.ephemeral_delay); left > 0; left--) {
    if (!(yield* select(isOnScreen))) return
    yield* put(updateTimeLeftEphemeralPicture(left))
    yield* delay(SECOND)
  }
  if (yield* select(isOnScreen)) yield* put(closeEphemeralPicture())
}

export function* ephemeralPictureSaga() {
  // A newer request doesn't cancel this one: the photo that is loading would be lost.
  yield* every(EphemeralPictureActionsTypes.OPEN_EPHEMERAL_PICTURE, openPhoto)
  yield* latest(EphemeralPictureActionsTypes.SET_TIMER_EPHEMERAL_PICTURE, countDown)

  yield* inOrder(
    EphemeralPictureActionsTypes.REPORT_PICTURE,
    request({
      attempt: () => reportPictureAttemp(),
      ask: (client, {params}) => client.reportPicture(params),
      confirm: (client, {params}) => sentAgain(client.reportPicture(params)),
      success: reply => [reportPictureSuccess(reply), successToast(reply, REPORTED)],
      ...toldFailure(reportPictureFail, 'Error occured while fetching report picture.'),
    }),
    {passesHanging: true},
  )

  yield* latest(
    EphemeralPictureActionsTypes.GET_EPHEMERAL_CAN_SEND,
    request({
      attempt: () => getEphemeralCanSendAttempt(),
      ask: client => client.getEphemeralCanSend(),
      success: ({data}) => getEphemeralCanSendSuccess(isSet(data!.can_send)),
      ...quietFailure(getEphemeralCanSendError, 'Has error while get ephemeral can send!'),
    }),
  )

  yield* latest(
    EphemeralPictureActionsTypes.MAKE_SCREENSHOT,
    request({
      attempt: () => makeScreenshotAttemp(),
      ask: (client, {picUuid}) => client.takenScreenshot(picUuid),
      success: reply => makeScreenshotSuccess(reply),
      refusal: message => makeScreenshotFail(message),
      exception: () => makeScreenshotFail('Error occured while fetching taken picture screenshot.'),
    }),
  )
}
