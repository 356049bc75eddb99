/*
 * Checks how GIFs get into a conversation and into the list to choose from, on a signed-in test
 * phone with a simulated service. The conversation tests put one fixed conversation into the
 * store, ask for GIFs by id and read the picture addresses back from the open conversation and its
 * cached copy. Holding or failing the request shows that the conversation still appears. The list
 * tests look at paging, at answers that arrive out of order and at silent failures.
 */
import {MessageDetail, type MessagesThread} from '#/core/model/conversation'
import {
  getGifList,
  getGifListAttempt,
  getGifListError,
  getGifsById,
  getGifsByIdAttempt,
  getGifsByIdError,
  getGifsByIdSuccess,
} from '#/core/store/actions/gifs'
import {getMessageDetailAttemptSuccess, updateMessageDetailAttempt} from '#/core/store/actions/messages'
import {catchError} from '#/core/store/actions/notices'
import {type Phone, signedIn} from '#/core/testing/phone'
import {shortenWaits} from '#/core/testing/time'
import {until} from '#/core/testing/until'
import {getGifDataFromNewMessage} from './gifs'

const BY_ID = 'GET /v1/gifs'

/**
 * Requests by id and requests for the list fail with this same text, which must match the one in
 * the effects.
 */
const failed = 'Has error while get gifs!'

/** A conversation of Amina and Karim: she sent a heart, he answered it with a cup of tea. */
const conversation: MessagesThread = {
  id: 12,
  me: null,
  you: null,
  numberOfNewMessage: 0,
  messages: [
    new MessageDetail({id: 2, from: 3001, to: 2001, options: {giphy: 'tea'}, parentMessage: {giphy: 'heart'}}),
    new MessageDetail({id: 1, from: 2001, to: 3001, options: {giphy: 'heart'}}),
  ],
}

/**
 * Compares only the end of the address, so that the host and the rest of the path don't matter:
 * "tea" matches whatever contains "/tea.gif".
 */
const picture = (id: string) => expect.stringContaining(`/${id}.gif`)

/**
 * Gives two views, first the open conversation and then the copy cached under the partner's id.
 * Each message becomes a pair, the address of its own GIF and that of the GIF it quotes, with
 * undefined where there is no picture.
 */
const shown = ({messageDetail, cache}: Phone['state'], partner: number) =>
  [messageDetail.data, cache.precacheMessageDetail[partner]].map(page =>
    page?.messages.map(({options, parentMessage}) =>
      [options, parentMessage].map(gif => gif?.giphyImages?.fixed_width?.url),
    ),
  )

test('a conversation is shown with all its GIFs, including those that were known before', async () => {
  const phone = await signedIn('amina')
  // Makes "heart" known beforehand, so that the request below for "tea" alone has to be combined
  // with what the store already holds.
  phone.dispatch(getGifsByIdSuccess(await phone.client.getGifsById(['heart'])))
  phone.dispatch(getMessageDetailAttemptSuccess(conversation))
  await phone.answersTo(getGifsById(['tea']))

  // In the order of the messages, newest first: Karim's tea, which quotes the heart, then Amina's
  // heart, which quotes nothing.
  const withPictures = [
    [picture('tea'), picture('heart')],
    [picture('heart'), undefined],
  ]
  // The newest message is from 3001 to Amina, so the copy is cached under 3001, and both views
  // must be equal.
  expect(shown(phone.state, 3001)).toEqual([withPictures, withPictures])
  expect(phone.state.messageDetail).toMatchObject({isFetching: false, isUpdating: false})
})

test('a conversation whose GIFs fail to load is shown with those that are known', async () => {
  const phone = await signedIn('amina')
  phone.dispatch(getGifsByIdSuccess(await phone.client.getGifsById(['heart'])))
  phone.dispatch(getMessageDetailAttemptSuccess(conversation))
  phone.service.failNext(BY_ID, {status: 500})
  const told = await phone.answersTo(getGifsById(['tea']))

  // The failure is recorded first, and then the known GIFs are passed on all the same. Without
  // that last step the conversation would stay hidden.
  expect(told.slice(0, 4)).toEqual([
    getGifsByIdAttempt(),
    getGifsByIdError(failed),
    catchError(),
    updateMessageDetailAttempt(true),
  ])
  expect(phone.state.messageDetail.isFetching).toBe(false)
  // Only the picture of the tea is missing. The quoted heart in the same message is filled in,
  // since a message's own and quoted GIFs are looked up separately.
  expect(shown(phone.state, 3001)[0]).toEqual([
    [undefined, picture('heart')],
    [picture('heart'), undefined],
  ])
})

test('a conversation is not held back for long by GIFs that load slowly', async () => {
  const phone = await signedIn('amina')
  phone.dispatch(getMessageDetailAttemptSuccess(conversation))
  const held = phone.service.hold(BY_ID)
  // The same 5000 milliseconds as GIFS_LIMIT. If that limit changes, this number has to follow.
  shortenWaits(5000)
  phone.dispatch(getGifsById(['heart', 'tea']))
  expect(phone.state.messageDetail.isFetching).toBe(true)
  await held.arrived
  // The request is still held at this point, so only the time limit can have ended the waiting.
  await until(() => !phone.state.messageDetail.isFetching)
  held.release()
  await phone.atRest()
  // The late answer is not lost: it fills in the picture after the conversation was already shown
  // without it. Index 1 is the older message.
  expect(shown(phone.state, 3001)[0]?.[1]).toEqual([picture('heart'), undefined])
})

test('the GIFs of a conversation that was closed while they loaded are kept for the next one', async () => {
  const phone = await signedIn('amina')
  await phone.answersTo(getGifsById(['tea']))
  // No conversation is open, so the pictures have no message to go to, but they stay in the store
  // for later.
  expect(phone.state.gifsById).toMatchObject({isFetching: false, data: [{id: 'tea'}]})
  expect(phone.state.messageDetail.data).toBeNull()
})

test('the GIF of a new message is requested once', async () => {
  const phone = await signedIn('amina')
  const {newData, giphyImages} = await getGifDataFromNewMessage([], 'heart')
  expect(newData).toMatchObject({id: 'heart', images: giphyImages})
  const asked = phone.service.requests.length
  // The known GIF comes back with null as its new data, which tells the caller that there is
  // nothing to add to its list.
  expect(await getGifDataFromNewMessage([newData!], 'heart')).toEqual({newData: null, giphyImages})
  expect(phone.service.requests).toHaveLength(asked)
})

describe('the list to choose from', () => {
  test('loads more pages until one is not full', async () => {
    const phone = await signedIn('amina')
    await phone.answersTo(getGifList(25, 0))
    // The page of 25 is full, so there may be more, and the next one starts at 25.
    expect(phone.state.gifs).toMatchObject({isFetching: false, hasMore: true, offset: 25})
    await phone.answersTo(getGifList(25, 25))
    // The second page brings the remaining 8 of 33. Since 8 is less than the limit of 25, it was
    // the last.
    expect(phone.state.gifs).toMatchObject({hasMore: false, data: {length: 33}})
    // A search that starts at offset 0 replaces the list instead of adding to it, so an empty
    // result leaves no GIFs of the former list.
    await phone.answersTo(getGifList(25, 0, 'xyz'))
    expect(phone.state.gifs).toMatchObject({hasMore: false, data: [], error: ''})
  })

  test('shows the results for the newest text, in whatever order the answers arrive', async () => {
    const phone = await signedIn('amina')
    const held = phone.service.hold('GET /v1/gifs/search')
    phone.dispatch(getGifList(25, 0, 'tea'))
    // Makes sure that the older search has reached the service before the newer one starts.
    await held.arrived
    await phone.answersTo(getGifList(25, 0, 'moon'))
    held.release()
    await phone.atRest()
    // The answer for "tea" is released last but must not appear, because the newer search has
    // cancelled the run that waited for it.
    expect(phone.state.gifs.data.map(({id}) => id)).toEqual(['moon', 'moon-2', 'moon-3'])
  })

  test('shows no error when it fails', async () => {
    const phone = await signedIn('amina')
    phone.service.failNext('GET /v1/gifs/trending', {status: 500})
    // There is no action that displays an error: the failure is only recorded in the state.
    expect(await phone.answersTo(getGifList(25, 0))).toEqual([
      getGifListAttempt(),
      getGifListError(failed),
      catchError(),
    ])
  })
})
