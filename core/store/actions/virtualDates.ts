/*
 * Builds the actions for loading, creating and updating virtual dates, and for a change that the
 * partner made. The three requests each go from a start action through an attempt without payload
 * to a success or a failure with a text. Creating and updating succeed with a `VirtualDateAnswer`,
 * and the partner's change wraps its date in the same `{data: date}` shape, so one piece of
 * reducer code can read all three.
 */
import type {VirtualDate} from '#/core/model/virtualDate'
import type {Id} from '#/core/store/collections'

/**
 * The XMPP type has no attempt or failure beside it, because such a change arrives without a
 * request from this client.
 */
export const VirtualdateActionsTypes = {
  GET_VIRTUALDATE: 'GET_VIRTUALDATE',
  GET_VIRTUALDATE_ATTEMPT: 'GET_VIRTUALDATE_ATTEMPT',
  GET_VIRTUALDATE_SUCCESS: 'GET_VIRTUALDATE_SUCCESS',
  GET_VIRTUALDATE_FAIL: 'GET_VIRTUALDATE_FAIL',
  CREATE_VIRTUALDATE: 'CREATE_VIRTUALDATE',
  CREATE_VIRTUALDATE_ATTEMPT: 'CREATE_VIRTUALDATE_ATTEMPT',
  CREATE_VIRTUALDATE_SUCCESS: 'CREATE_VIRTUALDATE_SUCCESS',
  CREATE_VIRTUALDATE_FAIL: 'CREATE_VIRTUALDATE_FAIL',
  UPDATE_VIRTUALDATE: 'UPDATE_VIRTUALDATE',
  UPDATE_VIRTUALDATE_ATTEMPT: 'UPDATE_VIRTUALDATE_ATTEMPT',
  UPDATE_VIRTUALDATE_SUCCESS: 'UPDATE_VIRTUALDATE_SUCCESS',
  UPDATE_VIRTUALDATE_FAIL: 'UPDATE_VIRTUALDATE_FAIL',
  XMPP_VIRTUALDATE_SUCCESS: 'XMPP_VIRTUALDATE_SUCCESS',
} as const

/** The service's answer: the current state of the date, and a text for the member. Either may be missing. */
export interface VirtualDateAnswer {
  /**
   * A reader has to handle an answer that has a text but no date, and must not overwrite a known
   * date with undefined.
   */
  data?: VirtualDate
  success?: unknown
}

export const getVirtualdate = () => ({type: VirtualdateActionsTypes.GET_VIRTUALDATE}) as const
export const getVirtualdateAttempt = () => ({type: VirtualdateActionsTypes.GET_VIRTUALDATE_ATTEMPT}) as const
/**
 * Here `action.data` is the list itself, whereas after a create or an update the date is one level
 * deeper, in `action.data.data`.
 */
export const getVirtualdateSuccess = (data: VirtualDate[]) =>
  ({type: VirtualdateActionsTypes.GET_VIRTUALDATE_SUCCESS, data}) as const
export const getVirtualdateFail = (error: string) =>
  ({type: VirtualdateActionsTypes.GET_VIRTUALDATE_FAIL, error}) as const
export const createVirtualdate = (id_to: Id) => ({type: VirtualdateActionsTypes.CREATE_VIRTUALDATE, id_to}) as const
export const createVirtualdateAttempt = () => ({type: VirtualdateActionsTypes.CREATE_VIRTUALDATE_ATTEMPT}) as const
export const createVirtualdateSuccess = (data: VirtualDateAnswer) =>
  ({type: VirtualdateActionsTypes.CREATE_VIRTUALDATE_SUCCESS, data}) as const
export const createVirtualdateFail = (error: string) =>
  ({type: VirtualdateActionsTypes.CREATE_VIRTUALDATE_FAIL, error}) as const
/**
 * `status` is any string to the compiler, so a misspelt one isn't noticed here.
 */
export const updateVirtualdate = (id: Id, status: string) =>
  ({type: VirtualdateActionsTypes.UPDATE_VIRTUALDATE, id, status}) as const
export const updateVirtualdateAttempt = () => ({type: VirtualdateActionsTypes.UPDATE_VIRTUALDATE_ATTEMPT}) as const
export const updateVirtualdateSuccess = (data: VirtualDateAnswer) =>
  ({type: VirtualdateActionsTypes.UPDATE_VIRTUALDATE_SUCCESS, data}) as const
export const updateVirtualdateFail = (error: string) =>
  ({type: VirtualdateActionsTypes.UPDATE_VIRTUALDATE_FAIL, error}) as const
/** A date that the partner has changed. `entity` is the signed-in member's: the partner has the other one. */
export const xmppVirtualdateSuccess = (date: VirtualDate, entity: Id | null) =>
  ({type: VirtualdateActionsTypes.XMPP_VIRTUALDATE_SUCCESS, data: {data: date}, entity}) as const
