import {ENDPOINTS} from '#/core/config/endpoints'
import type {Wire} from '#/core/model/record'
import {buildVirtualDateFromJson} from '#/core/model/virtualDate'
import type {VirtualDateAnswer} from '#/core/store/actions/conversationExtras'
import type {Id} from '#/core/store/collections'
import {emptyBody, multipartRecord} from '../body'
import {errorAsData, model} from '../outcome'
import {RequestFactory} from '../request'

const answerIn = ({data, success}: {data?: Wire; success?: unknown}): VirtualDateAnswer => ({
  ...(data && {data: buildVirtualDateFromJson(data)}),
  ...(success !== undefined && {success}),
})

export class VirtualDateFactory extends RequestFactory {
  getVirtualdate() {
    return this.send(ENDPOINTS.MESSAGE.GET_VIRTUAL_DATE, {
      query: {timeStamp: Date.now()},
      signed: true,
      noStore: true,
      body: emptyBody('multipart'),
      // Without any date the service may send something else than a list.
      success: model(({data}: {data?: Wire[] | object}) =>
        Array.isArray(data) ? data.map(buildVirtualDateFromJson) : [],
      ),
      failure: errorAsData,
    })
  }

  /** `id_to` is the member who is invited. */
  createVirtualdate(id_to: Id) {
    return this.send(ENDPOINTS.MESSAGE.CREATE_VIRTUAL_DATE, {
      signed: true,
      noStore: true,
      body: multipartRecord({id_to}),
      success: model(answerIn),
      failure: errorAsData,
    })
  }

  /** `status`: 2 ends an accepted date, -1 withdraws an own proposal, 0 refuses the other's. */
  updateVirtualdate(id: Id, status: Id) {
    return this.send(ENDPOINTS.MESSAGE.UPDATE_VIRTUAL_DATE, {
      signed: true,
      noStore: true,
      body: multipartRecord({id, status}),
      success: model(answerIn),
      failure: errorAsData,
    })
  }
}
