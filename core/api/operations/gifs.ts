/*
 * Looks up GIFs by text, by popularity or by id. Each method describes one request for the
 * inherited send, with a reader for the reply, and failures go through plainRejection, so callers
 * have to catch them. The table at the end turns the methods into operations.
 */
import {operation} from '#/core/api/operation'
import {model, plainRejection} from '#/core/api/outcome'
import {RequestFactory} from '#/core/api/request'
import {GIF_API, GIF_LIMIT} from '#/core/config/constants'
import {ENDPOINTS} from '#/core/config/endpoints'
import {readEach, type Wire} from '#/core/model/record'
import type {Gif} from '#/core/store/actions/gifs'

/**
 * Drops the other fields. The cast checks nothing, so a field that the reply lacks stays
 * undefined.
 */
const buildGif = ({id, images}: Wire) => ({id, images}) as Gif

const gifIn = ({data}: {data?: Gif}) => {
  if (!data) throw new Error('The reply holds no GIF.')
  return data
}

/** The GIF search belongs to another company, so it gets no data of the member. */
export class GifsFactory extends RequestFactory {
  /** Without a search text it returns the most popular GIFs. */
  getGifList(limit = GIF_LIMIT, offset = 0, q?: string) {
    const page = {api_key: GIF_API, limit, offset, timeStamp: Date.now()}
    // An empty text counts as none, so '' asks for the popular GIFs.
    return this.send(q ? ENDPOINTS.GIPHY.GET_BY_SEARCH : ENDPOINTS.GIPHY.GET_BY_TRENDING, {
      encodedQuery: q ? {q, ...page} : page,
      success: model(({data}: {data: unknown}) => readEach(data, buildGif)),
      failure: plainRejection,
    })
  }

  getGifsById(ids: string[]) {
    // The ids travel as one value: heart and tea become ids=heart%2Ctea.
    return this.send(ENDPOINTS.GIPHY.GET_BY_ID, {
      encodedQuery: {api_key: GIF_API, ids: ids.join(',')},
      success: model(({data}: {data: unknown}) => readEach(data, buildGif)),
      failure: plainRejection,
    })
  }

  getGifById(id: string) {
    return this.send(ENDPOINTS.GIPHY.GET_BY_ID, {
      segment: id,
      encodedQuery: {api_key: GIF_API},
      success: model(gifIn),
      failure: plainRejection,
    })
  }
}

export const gifsOperations = {
  getGifList: operation(GifsFactory, 'getGifList'),
  getGifsById: operation(GifsFactory, 'getGifsById'),
  getGifById: operation(GifsFactory, 'getGifById'),
}
