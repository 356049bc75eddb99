/*
 * Keeps the list of open dates, and one slice each for creating and updating a date. A successful
 * creation or update reaches two of these reducers: its own slice stores the answer, and
 * `GetVirtualdateReducer` puts the date into the list, so the list needn't be loaded again. Of the
 * three, only the list follows live messages.
 */
import type {VirtualDate} from '#/core/model/virtualDate'
import {VirtualdateActionsTypes} from '#/core/store/actions/virtualDates'
import type {ActionsOf} from '#/core/store/actionsOf'
import {sameId} from '#/core/store/collections'
import {requestSlice} from '#/core/store/requestSlice'

type Action = ActionsOf<typeof import('#/core/store/actions/virtualDates')>

export const initialGetVirtualdateApiState = {isFetching: false, data: [] as VirtualDate[] | null, error: ''}

const virtualDatesRequest = requestSlice({
  initial: initialGetVirtualdateApiState,
  attempt: VirtualdateActionsTypes.GET_VIRTUALDATE_ATTEMPT,
  success: VirtualdateActionsTypes.GET_VIRTUALDATE_SUCCESS,
  failure: VirtualdateActionsTypes.GET_VIRTUALDATE_FAIL,
  successKeepsError: true,
  failureLeaves: null,
})

/**
 * Typed as unknown so that `includes` accepts any status. A date whose status isn't in here is
 * taken off the list.
 */
const OPEN_DATES: unknown[] = ['created', 'accepted']

/** The upcoming dates, each once. */
export function GetVirtualdateReducer(state = initialGetVirtualdateApiState, action: Action) {
  switch (action.type) {
    case VirtualdateActionsTypes.CREATE_VIRTUALDATE_SUCCESS:
    case VirtualdateActionsTypes.UPDATE_VIRTUALDATE_SUCCESS:
    case VirtualdateActionsTypes.XMPP_VIRTUALDATE_SUCCESS: {
      const date = action.data.data
      // An answer can succeed without a date; then the list and `isFetching` stay as they are.
      if (!date?.id) return state
      // Taking the old entry out first prevents a duplicate. After a failed load `data` is null,
      // so the date starts a list of its own.
      const others = (state.data ?? []).filter(({id}) => !sameId(id, date.id))
      return {...state, data: OPEN_DATES.includes(date.status) ? [...others, date] : others, isFetching: false}
    }
    default:
      return virtualDatesRequest(state, action)
  }
}

export const CreateVirtualdateReducer = requestSlice({
  attempt: VirtualdateActionsTypes.CREATE_VIRTUALDATE_ATTEMPT,
  success: VirtualdateActionsTypes.CREATE_VIRTUALDATE_SUCCESS,
  failure: VirtualdateActionsTypes.CREATE_VIRTUALDATE_FAIL,
  successKeepsError: true,
  failureLeaves: null,
})

export const UpdateVirtualdateReducer = requestSlice({
  attempt: VirtualdateActionsTypes.UPDATE_VIRTUALDATE_ATTEMPT,
  success: VirtualdateActionsTypes.UPDATE_VIRTUALDATE_SUCCESS,
  failure: VirtualdateActionsTypes.UPDATE_VIRTUALDATE_FAIL,
  successKeepsError: true,
  failureLeaves: null,
})

export const virtualDatesReducers = {
  virtualdate: GetVirtualdateReducer,
  createdVirtualdate: CreateVirtualdateReducer,
  updatedVirtualdate: UpdateVirtualdateReducer,
}
