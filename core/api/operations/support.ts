/*
 * Exchanges tickets, interviews and success stories with the service. The lists are read with
 * `model` and `readEach`, which turn the raw entries into the app's own objects, while tickets and
 * new stories return the service's confirmation. Failures reject, except for tickets: their sender
 * gets the refusal as a result. Reading interviews and stories needs no session; ticket categories
 * and writing a story do.
 */
import {formBody, type RequestBody} from '#/core/api/body'
import {operation} from '#/core/api/operation'
import {acknowledgement, type Confirmation, confirmation, errorAsData, model, plainRejection} from '#/core/api/outcome'
import {RequestFactory} from '#/core/api/request'
import {ENDPOINTS} from '#/core/config/endpoints'
import {readEach} from '#/core/model/record'
import {buildInterviewFromJson, buildTestimonyFromJson, buildTicketCategoryFromJson} from '#/core/model/support'

export class TicketCategoryFactory extends RequestFactory {
  /**
   * The list lies two levels below `CONTENT`. If a level is missing, the reader throws, and the
   * call rejects like any other failed request.
   */
  getTicketCategories() {
    return this.send(ENDPOINTS.PROFIL.GET_TICKETS_CATEGORIES, {
      signed: true,
      noStore: true,
      success: model(({CONTENT}: {CONTENT: {CATEGORIES: {category: unknown}}}) =>
        readEach(CONTENT.CATEGORIES.category, buildTicketCategoryFromJson),
      ),
      failure: plainRejection,
    })
  }
}

/** A form that the caller has built. It may contain a screenshot, so it gets the longer time limit of files. */
const ticketBody = (data: FormData): RequestBody => ({contentType: 'multipart/form-data', data, hasFiles: true})

export class TicketFactory extends RequestFactory {
  submitTicket(ticket: FormData) {
    return this.submit(ticket, true)
  }

  /** For visitors: no credentials are sent, even if the device has some. */
  submitAnonymousTicket(ticket: FormData) {
    return this.submit(ticket, false)
  }

  /**
   * Both kinds of ticket differ in `signed` alone. `confirmation` is strict: a record without
   * `success` gives undefined, so a ticket isn't taken as sent merely because the status was good.
   */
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

export class InterviewFactory extends RequestFactory {
  /**
   * Here the body itself is the list, with no `CONTENT` around it.
   */
  getInterviews() {
    return this.send(ENDPOINTS.INTERVIEWS.GET_INTERVIEWS, {
      noStore: true,
      success: model((interviews: unknown) => readEach(interviews, buildInterviewFromJson)),
      failure: plainRejection,
    })
  }
}

export class TestimonyFactory extends RequestFactory {
  /** An empty page is the last one. */
  getTestimonies(page = 1) {
    // Pages count from 1, so a caller that leaves `page` out gets the first.
    return this.send(ENDPOINTS.TESTIMONIES.GET_TESTIMONIES, {
      query: {page},
      noStore: true,
      success: model((testimonies: unknown) => readEach(testimonies, buildTestimonyFromJson)),
      failure: plainRejection,
    })
  }

  /**
   * `acknowledgement` accepts more than the `confirmation` used for tickets: a 204 without a body
   * gives `{}`, but `success: false` gives undefined.
   */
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
  getTicketCategories: operation(TicketCategoryFactory, 'getTicketCategories'),
  submitTicket: operation(TicketFactory, 'submitTicket'),
  submitAnonymousTicket: operation(TicketFactory, 'submitAnonymousTicket'),
}
