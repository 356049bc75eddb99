/*
 * Keeps the pages of a GIF search and a separate collection of GIFs loaded by id. A search request
 * stores offset and limit, and the success action uses both to add the page and work out where the
 * next one starts. So the request has to be dispatched before its page arrives.
 */
import {GIF_LIMIT} from '#/core/config/constants'
import type {Gif} from '#/core/store/actions/gifs'
import {MessageActionsTypes} from '#/core/store/actions/messages'
import type {ActionsOf} from '#/core/store/actionsOf'
import {sameData, unionBy} from '#/core/store/collections'

type MessageAction = ActionsOf<typeof import('#/core/store/actions/gifs')>

const initialGifListState = {
  isFetching: false,
  data: [] as Gif[],
  /** The last page. */
  lastData: [] as Gif[],
  /** Where the next page starts. */
  offset: 0,
  limit: GIF_LIMIT as number,
  search: '' as string | undefined,
  error: '',
  hasMore: true,
}

export function GifListReducer(state = initialGifListState, action: MessageAction): typeof initialGifListState {
  switch (action.type) {
    case MessageActionsTypes.GET_GIF_LIST: {
      const {offset, limit, search} = action
      // Offset 0 means a new search, so the old results disappear at once and not only when the
      // page arrives. Any other offset keeps them.
      return {...state, data: offset === 0 ? [] : state.data, offset, limit, search, isFetching: true, hasMore: true}
    }
    case MessageActionsTypes.GET_GIF_LIST_ATTEMPT:
      return {...state, isFetching: true, error: ''}
    case MessageActionsTypes.GET_GIF_LIST_SUCCESS: {
      const data = [...state.data]
      // `data` grows inside the loop, so a GIF that occurs twice within the page is also added
      // once.
      for (const gif of action.data) if (!data.some(held => sameData(held, gif))) data.push(gif)
      // Offset and `hasMore` depend on the page as it was sent, not on how many GIFs were new.
      // With a limit of 25, a page of 24 moves the offset from 0 to 25 and ends the search.
      return {
        ...state,
        data,
        lastData: action.data,
        offset: state.offset + state.limit,
        hasMore: action.data.length >= state.limit,
        isFetching: false,
        error: '',
      }
    }
    case MessageActionsTypes.GET_GIF_LIST_FAIL:
      // The offset stays where it was, and `hasMore` remains false until the next request sets it
      // again.
      return {...state, isFetching: false, hasMore: false, error: action.error}
    default:
      return state
  }
}

const initialGifsByIdState = {isFetching: false, data: [] as Gif[], error: ''}

export function GifsByIdReducer(state = initialGifsByIdState, action: MessageAction): typeof initialGifsByIdState {
  switch (action.type) {
    case MessageActionsTypes.GET_GIFS_BY_ID:
      return {...state, isFetching: true}
    case MessageActionsTypes.GET_GIFS_BY_ID_ATTEMPT:
      return {...state, isFetching: true, error: ''}
    case MessageActionsTypes.GET_GIFS_BY_ID_SUCCESS:
      // The held GIFs come first in the union, so a GIF that is already known keeps its entry.
      return {data: unionBy(({id}) => id, state.data, action.data), isFetching: false, error: ''}
    case MessageActionsTypes.GET_GIFS_BY_ID_FAIL:
      return {...state, isFetching: false, error: action.error}
    default:
      return state
  }
}

export const gifsReducers = {
  gifs: GifListReducer,
  gifsById: GifsByIdReducer,
}
