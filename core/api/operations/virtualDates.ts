/*
 * Lists, proposes and changes virtual dates, all of them with the member's session. `datesIn`
 * reads the list, and `answerIn` reads the reply to a change, so that a proposal and an update
 * give the same kind of result. A refusal is returned as a value with `errors`, not thrown.
 */
import {emptyBody, multipartRecord} from '#/core/api/body'
import {operation} from '#/core/api/operation'
import {acknowledgement, errorAsData, isFailure, messageOf, type Refusal, type Reply, refusal} from '#/core/api/outcome'
import {RequestFactory} from '#/core/api/request'
import {ENDPOINTS} from '#/core/config/endpoints'
import {list, readEach, type Wire} from '#/core/model/record'
import {buildVirtualDateFromJson} from '#/core/model/virtualDate'
import type {VirtualDateAnswer} from '#/core/store/actions/virtualDates'
import type {Id} from '#/core/store/collections'

/**
 * A body that `acknowledgement` doesn't accept is undefined here. It counts as a failure and
 * becomes a refusal with the general message.
 */
function answerIn(reply: Reply<{data?: Wire; success?: unknown}>): VirtualDateAnswer | Refusal {
  const body = acknowledgement(reply)
  if (isFailure(body)) return refusal(messageOf(body))
  const {data, success} = body
  // Missing fields are left out altogether: a reply with just `success` gives an object with that
  // one key. An empty text as `data` counts as missing.
  return {...(data && {data: buildVirtualDateFromJson(data)}), ...(success !== undefined && {success})}
}

function datesIn(reply: Reply<{data?: Wire[] | object}>) {
  // The outer `data` is the body of the reply, the inner one a field of it.
  const {data} = reply.data
  // If there are no dates, the reply may not be a list.
  if (list(data)) return readEach(data, buildVirtualDateFromJson)
  // Without the field, the body must at least be an answer of the service: `{}` gives an empty
  // list, `{nonsense: true}` gives undefined.
  return data !== undefined || acknowledgement(reply) ? [] : undefined
}

export class VirtualDateFactory extends RequestFactory {
  getVirtualdate() {
    return this.send(ENDPOINTS.MESSAGE.GET_VIRTUAL_DATE, {
      query: {timeStamp: Date.now()},
      signed: true,
      noStore: true,
      body: emptyBody('multipart'),
      success: datesIn,
      failure: errorAsData,
    })
  }

  /** `id_to` is the invited member. */
  createVirtualdate(id_to: Id) {
    return this.send(ENDPOINTS.MESSAGE.CREATE_VIRTUAL_DATE, {
      signed: true,
      noStore: true,
      body: multipartRecord({id_to}),
      success: answerIn,
      failure: errorAsData,
    })
  }

  /** `status`: 2 ends an accepted date, -1 withdraws the member's own proposal, 0 refuses the partner's. */
  updateVirtualdate(id: Id, status: Id) {
    // A status of 0 is a real answer and has to be sent, as `status=0`.
    return this.send(ENDPOINTS.MESSAGE.UPDATE_VIRTUAL_DATE, {
      signed: true,
      noStore: true,
      body: multipartRecord({id, status}),
      success: answerIn,
      failure: errorAsData,
    })
  }
}

export const virtualDatesOperations = {
  getVirtualdate: operation(VirtualDateFactory, 'getVirtualdate'),
  createVirtualdate: operation(VirtualDateFactory, 'createVirtualdate'),
  updateVirtualdate: operation(VirtualDateFactory, 'updateVirtualdate'),
}
