import {ENDPOINTS} from '#/core/config/endpoints'
import {buildStatisticFromJson} from '#/core/model/account'
import type {Wire} from '#/core/model/record'
import {buildInterviewFromJson, buildTestimonyFromJson, buildTicketCategoryFromJson} from '#/core/model/support'
import type {AppRatingRecord} from '#/core/store/actions/session'
import type {CampaignLogRecord, PushClickEvent, SurveyAnswer} from '#/core/store/actions/statistics'
import type {LocalFile} from '#/platform/photos/pictures'
import {formBody, jsonBody, multipartBody, multipartRecord, type RequestBody} from '../body'
import {operation} from '../operation'
import {
  acknowledgement,
  bodyAsResult,
  type Confirmation,
  confirmation,
  contentAsResult,
  errorAsData,
  fieldErrorsMessageFirst,
  listOf,
  model,
  plainRejection,
} from '../outcome'
import {RequestFactory} from '../request'

export class StatisticFactory extends RequestFactory {
  /** The counters of the tabs and the bell. `frontend` is 2 on Android, 3 on iOS. */
  getStatistic(frontend?: number) {
    return this.send(ENDPOINTS.PROFIL.STAR_TIME, {
      query: {frontend, timeStamp: Date.now(), deviceos: this.config.getConfigs()?.deviceOS || undefined},
      signed: true,
      noStore: true,
      success: model(({CONTENT}: {CONTENT: Wire}) => buildStatisticFromJson(CONTENT)),
      failure: errorAsData,
    })
  }
}

export class TicketCategoryFactory extends RequestFactory {
  getTicketCategories() {
    return this.send(ENDPOINTS.PROFIL.GET_TICKETS_CATEGORIES, {
      signed: true,
      noStore: true,
      success: model(({CONTENT}: {CONTENT: {CATEGORIES: {category: Wire[]}}}) =>
        CONTENT.CATEGORIES.category.map(buildTicketCategoryFromJson),
      ),
      failure: plainRejection,
    })
  }
}

/** A form that the caller has put together; it may hold a screenshot, which takes its time. */
const ticketBody = (data: FormData): RequestBody => ({contentType: 'multipart/form-data', data, hasFiles: true})

export class TicketFactory extends RequestFactory {
  submitTicket(ticket: FormData) {
    return this.submit(ticket, true)
  }

  /** From a visitor: no credentials go along, even when the device holds some. */
  submitAnonymousTicket(ticket: FormData) {
    return this.submit(ticket, false)
  }

  private submit(ticket: FormData, signed: boolean) {
    return this.send(ENDPOINTS.PROFIL.POST_TICKETS, {
      signed,
      noStore: true,
      body: ticketBody(ticket),
      success: confirmation<Confirmation>,
      failure: errorAsData,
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

  /** The same again, from those who have praised the app in words. */
  updateAppReview(rating: AppRatingRecord) {
    return this.rate('put', rating)
  }

  private rate(method: 'post' | 'put', rating: AppRatingRecord) {
    return this.send(ENDPOINTS.META.RATING_REQUEST, {
      method,
      signed: true,
      noStore: true,
      body: multipartRecord(rating),
      success: confirmation<Confirmation>,
      failure: errorAsData,
    })
  }

  /** Where the installation came from. */
  appReferrer(install_referrer: string) {
    return this.send(ENDPOINTS.DEEPLINK.APP_REFERRER, {
      signed: true,
      body: multipartRecord({install_referrer}),
      success: bodyAsResult<{success?: unknown}>,
      failure: errorAsData,
    })
  }
}

export class FirebaseClickEventFactory extends RequestFactory {
  sendFirebaseClickEvent(event: PushClickEvent) {
    return this.send(ENDPOINTS.FIREBASE_CLICK_EVENT.SEND, {
      signed: true,
      noStore: true,
      body: jsonBody(event),
      success: bodyAsResult<{success?: unknown}>,
      failure: errorAsData,
    })
  }
}

export class CampaignLogsFactory extends RequestFactory {
  postCampaignLogs(log: CampaignLogRecord) {
    return this.send(ENDPOINTS.CAMPAIGN_LOGS.POST, {
      noStore: true,
      body: jsonBody(log),
      success: contentAsResult<unknown>,
      failure: plainRejection,
    })
  }
}

interface FacePhoto {
  uri: string
  name: string
}

export class LivelessFactory extends RequestFactory {
  /** Shows the service the member's face; `isBlink` says that it was seen to blink. */
  postLiveless({files, isBlink = false}: {files: readonly (FacePhoto | null | undefined)[]; isBlink?: boolean}) {
    const photos = files.flatMap(file => file ?? [])
    return this.send(ENDPOINTS.LIVELESS.FACE_VERIFY, {
      signed: true,
      noStore: true,
      body: multipartBody([
        ...photos.map(({uri, name}): [string, LocalFile] => ['files', {uri, name, type: 'image/jpeg'}]),
        ['is_blink', isBlink ? '1' : '0'],
      ]),
      success: confirmation<Confirmation>,
      failure: errorAsData,
    })
  }
}

export class BatchSurveyQuestionFactory extends RequestFactory {
  /** The survey of an in-app message. Only a reply with `success` counts as taken. */
  batchSurveyQuestion(chosen: string, question: string) {
    return this.send(ENDPOINTS.BATCH.BATCH_EVENT_QUESTION, {
      signed: true,
      noStore: true,
      body: formBody({chosen, question}),
      success: bodyAsResult<Pick<SurveyAnswer, 'success' | 'message'>>,
      failure: fieldErrorsMessageFirst,
    })
  }
}

export class InterviewFactory extends RequestFactory {
  getInterviews() {
    return this.send(ENDPOINTS.INTERVIEWS.GET_INTERVIEWS, {
      noStore: true,
      success: model((interviews: Wire[]) => listOf(interviews).map(buildInterviewFromJson)),
      failure: plainRejection,
    })
  }
}

export class TestimonyFactory extends RequestFactory {
  /** An empty page is the last one. */
  getTestimonies(page = 1) {
    return this.send(ENDPOINTS.TESTIMONIES.GET_TESTIMONIES, {
      query: {page},
      noStore: true,
      success: model((testimonies: Wire[]) => listOf(testimonies).map(buildTestimonyFromJson)),
      failure: plainRejection,
    })
  }

  postTestimonies(testimony: Readonly<Record<string, string>>) {
    return this.send(ENDPOINTS.TESTIMONIES.POST_TESTIMONY, {
      signed: true,
      noStore: true,
      body: formBody(testimony),
      success: acknowledgement<Confirmation>,
      failure: plainRejection,
    })
  }
}

export const supportOperations = {
  getInterviews: operation(InterviewFactory, 'getInterviews'),
  getTestimonies: operation(TestimonyFactory, 'getTestimonies'),
  postTestimonies: operation(TestimonyFactory, 'postTestimonies'),
  getStatistic: operation(StatisticFactory, 'getStatistic'),
  getTicketCategories: operation(TicketCategoryFactory, 'getTicketCategories'),
  submitTicket: operation(TicketFactory, 'submitTicket'),
  submitAnonymousTicket: operation(TicketFactory, 'submitAnonymousTicket'),
  getAppversion: operation(AppVersionFactory, 'getAppVersion'),
  pushAppReferrer: operation(AppVersionFactory, 'appReferrer'),
  requestAppRating: operation(AppVersionFactory, 'requestAppRating'),
  updateAppReview: operation(AppVersionFactory, 'updateAppReview'),
  sendFirebaseClickEvent: operation(FirebaseClickEventFactory, 'sendFirebaseClickEvent'),
  postCampaignLogs: operation(CampaignLogsFactory, 'postCampaignLogs'),
  postLiveless: operation(LivelessFactory, 'postLiveless'),
  batchSurveyQuestion: operation(BatchSurveyQuestionFactory, 'batchSurveyQuestion'),
}
