/*
 * Checks how pages of a GIF search are joined and counted, and that GIFs loaded by id are kept
 * once.
 */
import {type Gif, getGifList, getGifListError, getGifListSuccess, getGifsByIdSuccess} from '#/core/store/actions/gifs'
import {stateAfter} from '#/core/testing/stateAfter'

const gif = (id: number, url = `${id}.gif`): Gif => ({id: `${id}`, images: {fixed_height_small: {url}}})

const gifs = (count: number, from = 0) => Array.from({length: count}, (_, place) => gif(from + place))

// In the case with repeats, the second page holds ids 20 to 44. Five of them are known, so 45 GIFs
// remain, while the offset still advances by the full limit to 50.
test.each([
  ['a full page', [getGifListSuccess(gifs(25))], {offset: 25, hasMore: true, count: 25}],
  ['a page that is not full', [getGifListSuccess(gifs(24))], {offset: 25, hasMore: false, count: 24}],
  [
    'a page that repeats some',
    [getGifListSuccess(gifs(25)), getGifList(25, 25, 'cat'), getGifListSuccess(gifs(25, 20))],
    {offset: 50, hasMore: true, count: 45},
  ],
  ['no page', [getGifListSuccess(gifs(25)), getGifListError('no answer')], {offset: 25, hasMore: false, count: 25}],
  ['another search', [getGifListSuccess(gifs(25)), getGifList(25, 0, 'dog')], {offset: 0, hasMore: true, count: 0}],
])('a search for GIFs: %s', (_, actions, {count, ...expected}) => {
  // The search has to be requested first, as it sets the limit of 25 against which a page counts
  // as full.
  const state = stateAfter(getGifList(25, 0, 'cat'), ...actions).gifs
  expect(state).toMatchObject(expected)
  expect(state.data).toHaveLength(count)
})

test('a known GIF is not replaced', () => {
  // GIF 1 comes again with another address, but the held entry wins and only GIF 2 is added.
  const {data} = stateAfter(getGifsByIdSuccess([gif(1)]), getGifsByIdSuccess([gif(1, 'other.gif'), gif(2)])).gifsById
  expect(data).toEqual([gif(1), gif(2)])
})
