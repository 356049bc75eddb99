import {delay, put, select} from 'typed-redux-saga'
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
} from '#/core/store/actions/conversationExtras'
import {seenEphemeralMessageXmpp} from '#/core/store/actions/messages'
import type {RootState} from '#/core/store/rootReducer'
import {quietFailure, request, successToast, toldFailure} from './request'
import {latest} from './watching'

const SECOND = 1000

/** Counts the seconds of the photo on screen, then closes the viewer. Ends when the member is quicker. */
function* countDown() {
  const photo = yield* select(({ephemeralPicture}: RootState) => ephemeralPicture.data)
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
  yield* latest(
    EphemeralPictureActionsTypes.OPEN_EPHEMERAL_PICTURE,
    request({
      attempt: () => getEphemeralPictureAttempt(),
      ask: async (client, {picId}) => ({content: await client.getEphemeralPicture(picId)}),
      accepts: ({content}) => content,
      success: ({content}, {threadId, uuid, ephemeral, picId, delay, sendAt}) => [
        getEphemeralPictureSuccess({content, ephemeral: picId, ephemeral_delay: delay, send_at: sendAt}),
        seenEphemeralMessageXmpp(threadId, uuid, ephemeral),
      ],
      ...quietFailure(getEphemeralPictureError, 'Has error while get ephemeral picture!'),
    }),
  )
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
