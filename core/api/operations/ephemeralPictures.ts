import {multipartRecord} from '#/core/api/body'
import {operation} from '#/core/api/operation'
import {
  acknowledgement,
  bodyAsResult,
  type Confirmation,
  errorAsData,
  plainRejection,
  type Reply,
} from '#/core/api/outcome'
import {RequestFactory} from '#/core/api/request'
import {ENDPOINTS} from '#/core/config/endpoints'
import type {PictureReport} from '#/core/store/actions/ephemeralPictures'

/** In bytes. Each byte is an argument of one call, and more would be too many. */
const CHUNK = 8192

function toBase64(data: ArrayBuffer) {
  const bytes = new Uint8Array(data)
  let text = ''
  for (let start = 0; start < bytes.length; start += CHUNK) {
    text += String.fromCharCode(...bytes.subarray(start, start + CHUNK))
  }
  return btoa(text)
}

/** Throws unless it is a picture: an error page must not count as the only view of a photo. */
function pictureIn({data, headers}: Reply<ArrayBuffer>) {
  const type = String(headers['content-type'])
  if (/html|json/.test(type)) throw new Error('The reply holds no picture.')
  return `data:${type};base64,${toBase64(data)}`
}

/** Photos that the partner can view once, for a few seconds. They are sent with `sendMessage`. */
export class EphemeralPictureFactory extends RequestFactory {
  /** Returns the photo as a `data:` URL, so that no file remains on the device. */
  getEphemeralPicture(id: string) {
    return this.send(ENDPOINTS.EPHEMERAL.GET_PICTURE, {
      segment: id,
      fixedQuery: {type: 'big'},
      signed: true,
      noStore: true,
      bytes: true,
      success: pictureIn,
      failure: plainRejection,
    })
  }

  reportPicture(report: PictureReport) {
    return this.send(ENDPOINTS.REPORTS.PICTURE_MESSAGE, {
      signed: true,
      noStore: true,
      body: multipartRecord(report),
      success: acknowledgement<Confirmation>,
      failure: errorAsData,
    })
  }

  getEphemeralCanSend() {
    return this.send(ENDPOINTS.EPHEMERAL.CAN_SEND, {
      signed: true,
      noStore: true,
      success: bodyAsResult<{data?: {can_send?: unknown}}>,
      failure: plainRejection,
    })
  }

  /** Reports to the sender that a screenshot was taken while the photo was open. */
  takenScreenshot(uuid: string) {
    return this.send(ENDPOINTS.EPHEMERAL.TAKE_SCREENSHOT, {
      signed: true,
      noStore: true,
      body: multipartRecord({screen_timestamp: Math.floor(Date.now() / 1000), uuid}),
      success: acknowledgement<Confirmation>,
      failure: errorAsData,
    })
  }
}

export const ephemeralPicturesOperations = {
  getEphemeralPicture: operation(EphemeralPictureFactory, 'getEphemeralPicture'),
  reportPicture: operation(EphemeralPictureFactory, 'reportPicture'),
  getEphemeralCanSend: operation(EphemeralPictureFactory, 'getEphemeralCanSend'),
  takenScreenshot: operation(EphemeralPictureFactory, 'takenScreenshot'),
}
