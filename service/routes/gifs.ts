/*
 * Answers picture searches with a page of finds, its position and a status. The three list routes
 * differ only in what they hand to `page`, while the route for a single picture looks it up and
 * checks for itself.
 */
import {findGifs} from '../world/gifs'
import {type Call, get} from './kit'

const gifQuery = ['api_key', 'limit?', 'offset?', 'timeStamp?']

function page({query, at}: Call, found: {text?: string; ids?: string[]}) {
  // The key must be exactly 32 letters, digits or underscores.
  if (!/^\w{32}$/.test(query.text('api_key')))
    return Response.json({meta: {status: 401, msg: 'Unauthorized'}}, {status: 401})
  const [offset, limit] = [query.number('offset') ?? 0, query.number('limit') ?? 25]
  const data = findGifs(found, at)
  // `count` is the size of this page: of 30 finds, offset 25 with limit 25 gives 5, and offset 40
  // gives 0 with empty `data`.
  return {
    data: data.slice(offset, offset + limit),
    pagination: {total_count: data.length, offset, count: Math.min(limit, Math.max(0, data.length - offset))},
    meta: {status: 200, msg: 'OK'},
  }
}

/** The moving pictures of another company. */
export const gifs = [
  get('/v1/gifs/search', {outside: true, query: [...gifQuery, 'q']}, call => page(call, {text: call.query.text('q')})),
  get('/v1/gifs/trending', {outside: true, query: gifQuery}, call => page(call, {text: ''})),
  get('/v1/gifs', {outside: true, query: [...gifQuery, 'ids']}, call =>
    page(call, {ids: call.query.text('ids').split(',')}),
  ),
  get('/v1/gifs/{{id}}', {outside: true, query: gifQuery}, ({query, slots, at}) => {
    // An id without a find leaves `gif` undefined, which leads to the 404.
    const [gif] = findGifs({ids: [slots.id]}, at)
    if (!gif || !query.has('api_key')) return Response.json({meta: {status: 404, msg: 'Not Found'}}, {status: 404})
    return {data: gif, meta: {status: 200, msg: 'OK'}}
  }),
]
