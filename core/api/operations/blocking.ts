/*
 * Reads the block list, and blocks or unblocks a member. Reading needs the stored reference lists
 * as well as the reply, so it is asynchronous before it sends anything; the other two send at
 * once.
 */
import {jsonBody} from '#/core/api/body'
import {readReferenceLists} from '#/core/api/deviceKeys'
import {operation} from '#/core/api/operation'
import {
  acknowledgement,
  type Confirmation,
  confirmation,
  errorAsData,
  fieldErrors,
  plainRejection,
} from '#/core/api/outcome'
import {RequestFactory} from '#/core/api/request'
import {ENDPOINTS} from '#/core/config/endpoints'
import {buildBlocklistFromJson, type ProfileReply} from '#/core/model/profile'
import type {Blocklist, BlocklistQuery} from '#/core/store/actions/blocking'
import type {Id} from '#/core/store/collections'

export class BlocklistItemFactory extends RequestFactory {
  /** The service identifies the member by the session; the login is not sent. */
  async getBlocklist(_login: string | null, options?: BlocklistQuery) {
    // Loaded before the request, because the success reader below is synchronous and needs the
    // lists at hand.
    const lists = await readReferenceLists(this.storage)
    const {GET_BAN} = ENDPOINTS.PROFIL
    // `options` is spread last, so a caller can replace the defaults, such as `start` or `size`,
    // and add `lockUserId` to the query.
    return this.send(GET_BAN, {
      query: {start: 0, size: GET_BAN.size, timelimit: 0, timeStamp: Date.now(), ...options},
      signed: true,
      success: (reply: ProfileReply): Blocklist => {
        const blocklist = buildBlocklistFromJson(reply, lists)
        const lockUserId = options?.lockUserId
        // '3001' gives {lockUserId: '3001', blocklist}; the number 3001, or no id, gives the bare
        // list.
        return typeof lockUserId === 'string' ? {lockUserId, blocklist} : blocklist
      },
      failure: plainRejection,
    })
  }

  removeBlocklist(_login: string | null, uuid: Id) {
    // The endpoint takes a list of ids; this sends a list of one.
    return this.send(ENDPOINTS.PROFIL.DELETE_BAN, {
      encodedQuery: {uuids: [uuid]},
      signed: true,
      success: acknowledgement<Confirmation>,
      failure: fieldErrors,
    })
  }

  blockPerson(uuid: Id) {
    return this.send(ENDPOINTS.PROFIL.BAN, {
      path: {uuid},
      signed: true,
      body: jsonBody({}),
      success: confirmation<Confirmation>,
      failure: errorAsData,
    })
  }
}

export const blockingOperations = {
  getBlocklist: operation(BlocklistItemFactory, 'getBlocklist'),
  removeBlocklist: operation(BlocklistItemFactory, 'removeBlocklist'),
  blockPerson: operation(BlocklistItemFactory, 'blockPerson'),
}
