/*
 * Asks the service whether it is open and which app version it knows, and reports ratings and the
 * source of an install. The maintenance check has a reader of its own, which turns a reply into a
 * refusal, an empty text or the content sent. Both rating methods run through one private helper.
 */
import {multipartRecord} from '#/core/api/body'
import {operation} from '#/core/api/operation'
import {
  acknowledgement,
  bodyAsResult,
  type Confirmation,
  errorAsData,
  plainRejection,
  type Refusal,
  type Reply,
  RequestFailure,
} from '#/core/api/outcome'
import {RequestFactory} from '#/core/api/request'
import {ENDPOINTS} from '#/core/config/endpoints'
import {isSet, section} from '#/core/model/record'
import type {AppRatingRecord} from '#/core/store/actions/appVersion'

const IN_MAINTENANCE: Refusal = {errors: [{message: 'message_maintenance', code: 503}]}

type MaintenanceReply = Reply<{CONTENT?: {MAINTENANCE?: unknown}}>

/** The service counts as open only if it says so. */
function maintenanceIn(reply: MaintenanceReply) {
  // This has to come first, because the lines below read `data` as the body of a good reply.
  if (reply instanceof RequestFailure) return IN_MAINTENANCE
  // A reply without a usable body, such as a 204, gives an empty text and not a refusal.
  if (!section(reply.data)) return ''
  const {CONTENT} = reply.data
  // `?? true` makes a missing or null flag count as closed: {} gives the refusal, while {CONTENT:
  // {MAINTENANCE: '0'}} returns its `CONTENT`.
  return isSet(CONTENT?.MAINTENANCE ?? true) ? IN_MAINTENANCE : CONTENT
}

export class CheckMaintenanceFactory extends RequestFactory {
  checkMaintenance() {
    return this.send(ENDPOINTS.MAINTENANCE, {
      signed: true,
      noStore: true,
      success: maintenanceIn,
      failure: plainRejection,
    })
  }
}

export class AppVersionFactory extends RequestFactory {
  getAppVersion(app: string) {
    return this.send(ENDPOINTS.META.GET_VERSION, {
      query: {app},
      signed: true,
      noStore: true,
      success: bodyAsResult<{data?: {version?: string}}>,
      failure: plainRejection,
    })
  }

  requestAppRating(rating: AppRatingRecord) {
    return this.rate('post', rating)
  }

  /** Sent in addition by members who gave a good rating with a review. */
  updateAppReview(rating: AppRatingRecord) {
    return this.rate('put', rating)
  }

  /**
   * Both calls send the same record to the same endpoint; the HTTP method alone tells a first
   * rating from an added review.
   */
  private rate(method: 'post' | 'put', rating: AppRatingRecord) {
    return this.send(ENDPOINTS.META.RATING_REQUEST, {
      method,
      signed: true,
      noStore: true,
      body: multipartRecord(rating),
      success: acknowledgement<Confirmation>,
      failure: errorAsData,
    })
  }

  /** Reports where the app was installed from. */
  appReferrer(install_referrer: string) {
    return this.send(ENDPOINTS.DEEPLINK.APP_REFERRER, {
      signed: true,
      body: multipartRecord({install_referrer}),
      success: bodyAsResult<{success?: unknown}>,
      failure: errorAsData,
    })
  }
}

/**
 * Two keys differ from the method they run: `getAppversion` calls `getAppVersion`, and
 * `pushAppReferrer` calls `appReferrer`.
 */
export const appVersionOperations = {
  checkMaintenance: operation(CheckMaintenanceFactory, 'checkMaintenance'),
  getAppversion: operation(AppVersionFactory, 'getAppVersion'),
  pushAppReferrer: operation(AppVersionFactory, 'appReferrer'),
  requestAppRating: operation(AppVersionFactory, 'requestAppRating'),
  updateAppReview: operation(AppVersionFactory, 'updateAppReview'),
}
