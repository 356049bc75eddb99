/*
 * Builds the actions for two GIF requests: a page of search results, and a lookup by id. Their
 * types belong to `MessageActionsTypes`, so a new GIF action needs its key there first.
 */
import type {GifImages} from '#/core/model/conversation'
import {MessageActionsTypes} from './messages'

export interface Gif {
  id: string
  images: GifImages
}

/** Without a search text it loads the most popular GIFs. */
export const getGifList = (limit: number, offset: number, search?: string) =>
  ({type: MessageActionsTypes.GET_GIF_LIST, search, limit, offset}) as const
/**
 * There is no variant with false: the success or the failure has to end the loading.
 */
export const getGifListAttempt = () => ({type: MessageActionsTypes.GET_GIF_LIST_ATTEMPT, isFetching: true}) as const
export const getGifListSuccess = (data: Gif[]) => ({type: MessageActionsTypes.GET_GIF_LIST_SUCCESS, data}) as const
export const getGifListError = (error: string) => ({type: MessageActionsTypes.GET_GIF_LIST_FAIL, error}) as const
/**
 * Takes no limit or offset, as the ids already fix the size of the result.
 */
export const getGifsById = (gifIds: string[]) => ({type: MessageActionsTypes.GET_GIFS_BY_ID, gifIds}) as const
export const getGifsByIdAttempt = () => ({type: MessageActionsTypes.GET_GIFS_BY_ID_ATTEMPT, isFetching: true}) as const
export const getGifsByIdSuccess = (data: Gif[]) => ({type: MessageActionsTypes.GET_GIFS_BY_ID_SUCCESS, data}) as const
export const getGifsByIdError = (error: string) => ({type: MessageActionsTypes.GET_GIFS_BY_ID_FAIL, error}) as const
